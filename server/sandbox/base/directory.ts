/*
 * Serves the department tree and the people lists of the pickers. Both list addresses share
 * `search` and `asOperator` and differ in their argument spelling and in whether a department
 * narrows the result.
 */
import { pageOf } from './collection';
import { type Company, departments, type Person } from './company';
import { main } from './sandbox';

/** The departments as a tree, and the people as the pickers show them. */
export interface Node {
  id: string;
  text: string;
  children: Node[];
}

/**
 * Without an argument it starts at the departments that have no parent. `tree('D1')` gives D11 and
 * D12, but not D1 itself.
 */
export const tree = (parentId?: string): Node[] =>
  departments
    .filter((department) => department.parentId === parentId)
    .map(({ id, text }) => ({ id, text, children: tree(id) }));

export const asOperator = (person: Person) => ({
  id: person.userGuid,
  realName: person.realName,
  position: person.position,
  image: person.image ?? null,
  phoneNumber: person.phoneNumber,
});

/**
 * An empty filter matches everybody. A department includes those below it: D1 also finds the
 * people of D11 and D12.
 */
const search = (company: Company, filter = '', departmentId?: string) => {
  const below = departmentId && company.departmentsBelow(departmentId);
  return company.people.filter(
    (person) =>
      (person.realName.includes(filter) || person.phoneNumber.includes(filter)) &&
      (!below || below.includes(person.departmentId)),
  );
};

for (const path of ['/api/Cafeteria/GetDepartmentTree', '/api/Visitor/GetDepartmentTree'])
  main.get(path, '', () => tree());

main.get('/api/Operator/GetOperatorListByPage', 'Status page rows', ({ company, args }) =>
  pageOf(search(company, args.Filter).map(asOperator), args),
);
main.get('/api/Visitor/GetOperatorListByPage', 'Status Page Rows DepartmentGuid', ({ company, args }) =>
  pageOf(search(company, args.filter, args.DepartmentGuid).map(asOperator), args),
);
