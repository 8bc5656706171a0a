/*
 * Looks up single people, the department tree and a paged, searchable list of colleagues, all from
 * the company's directory.
 */
import { pageOf } from '../base/collection';
import { asOperator, tree } from '../base/directory';
import { refuse } from '../base/sandbox';
import { at, erp } from './backEnd';

/** The directory of the ERP service. Everybody belongs to one department, and is offered there. */
erp.get(at('operatorInfo'), 'UserId', ({ company, args }) => {
  const person = company.person(args.UserId) ?? refuse('职工信息不存在');
  const { userGuid: id, realName, departmentId: deptId } = person;
  return { id, realName, deptId, deptName: company.departmentName(person) };
});
erp.get(at('departmentTree'), '', () => tree());
// A department matches exactly, without those below it. Leaving out the department or the query
// lifts that condition, as every name includes the empty string.
erp.get(at('pagedOperators'), 'Page Rows', ({ company, args }) =>
  pageOf(
    company.people
      .filter(
        ({ departmentId, realName }) =>
          (!args.DepartmentGuid || departmentId === args.DepartmentGuid) && realName.includes(args.query ?? ''),
      )
      .map((person) => ({ ...asOperator(person), deptTitle: company.departmentName(person) })),
    args,
  ),
);
