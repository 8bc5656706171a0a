/*
 * Tells the CRM who its people are: lists of colleagues to choose from, the department tree with
 * or without people, and one person's own data. The lists and the tree start from users, which
 * leaves the workshop's operators out. What a caller sees in the lists and the personal data
 * depends on their department and on whom they lead; the tree is the same for everybody.
 */
import { type Company, departments, type Person } from '../base/company';
import { allow } from '../base/sandbox';
import { at, crm, SALES } from './backEnd';

/** The CRM's users: everybody but the workshop's operators. */
const users = (company: Company) => company.people.filter(({ position }) => position !== '操作工');

/**
 * The shape shared by both lists and the personal data; isSale follows from the department, not
 * from the position.
 */
const asCrmPerson = (company: Company, person: Person) => ({
  id: person.userGuid,
  realName: person.realName,
  phoneNumber: person.phoneNumber,
  deptId: person.departmentId,
  deptTitle: company.departmentName(person),
  isSale: person.departmentId === SALES,
});

/** The colleagues whom one may choose: the own department, and the salespeople for those who lead them. */
crm.get(at('operator/comboPageList'), '', ({ company, me }) => {
  // Salespeople come first: with b in sales and a elsewhere the comparison gives 1 - 0 = 1, which
  // puts b ahead. Equal ones keep their order, and the sort works on the filtered copy, so
  // company.people isn't reordered.
  const rows = users(company)
    .filter((person) => person.departmentId === me.departmentId || company.leads(me, person))
    .sort((a, b) => Number(b.departmentId === SALES) - Number(a.departmentId === SALES))
    .map((person) => asCrmPerson(company, person));
  return { rows, total: rows.length };
});
crm.get(at('operator/underOpertorComboPage'), '', ({ company, me }) => {
  // Narrower than the list above: oneself, and of those one leads just the salespeople.
  const rows = users(company)
    .filter((person) => person === me || (person.departmentId === SALES && company.leads(me, person)))
    .map((person) => asCrmPerson(company, person));
  return { rows, total: rows.length };
});

/**
 * Departments have type 0 and people type 9; the fields from userId on are filled for people
 * alone.
 */
interface Node {
  id: string;
  text: string;
  type: number;
  parentId?: string;
  children?: Node[];
  userId?: string;
  phoneNumber?: string;
  deptTitle?: string;
  isSale?: boolean;
}
/**
 * Calls itself with each department's id as the next parent and ends at departments that are
 * nobody's parent. Subdepartments come before people among the children.
 */
const tree = (company: Company, parentId: string | undefined, withPeople: boolean): Node[] =>
  departments
    .filter((department) => department.parentId === parentId)
    .map(({ id, text }) => {
      const people = users(company).filter(({ departmentId }) => withPeople && departmentId === id);
      return {
        id,
        text,
        type: 0,
        parentId,
        children: [
          ...tree(company, id, withPeople),
          ...people.map((person) => ({
            id: person.userGuid,
            text: person.realName,
            type: 9,
            userId: person.userGuid,
            phoneNumber: person.phoneNumber,
            parentId: id,
            deptTitle: text,
            isSale: person.departmentId === SALES,
          })),
        ],
      };
    });
// Departments without a parent are the roots, hence undefined.
crm.get(at('operator/deptOperatorTree'), '', ({ company }) => tree(company, undefined, true));
crm.get(at('operator/deptNormalTree'), '', ({ company }) => tree(company, undefined, false));

/** What a sale brings the salesperson, in yuan. */
export const rewardOf = ({ departmentId }: Person) => (departmentId === SALES ? 800 : undefined);

crm.get(at('operator/operatorHeadInfo'), 'id', ({ company, me, args }) => {
  const person = company.person(args.id);
  // A missing person is refused with the same words as a foreign one, and the lines below rely on
  // this check for person being set.
  allow(person && (person === me || company.leads(me, person)), '只能查看自己的资料');
  return { ...asCrmPerson(company, person!), amount: rewardOf(person!) };
});
