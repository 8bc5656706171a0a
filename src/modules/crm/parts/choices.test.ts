/*
 * Checks the typed names of chosen fields, and how the people of the department tree are flattened
 * and identified.
 */
import { expect, it, vi } from 'vitest';
import type { Field } from '@/components/form/fields';
import { CrmApi } from '../api';
import { type Chosen, chosenField, departments, salesStaff, staff } from './choices';

it('a chosen field keeps its name, so that a misspelt one is refused by the types', () => {
  // The expected error counts only when types are checked; at run time both fields are made, hence
  // two labels.
  const fields: Field<{ department?: Chosen }>[] = [
    chosenField('department', departments),
    // @ts-expect-error the record has no such field
    chosenField('departmnet', departments),
  ];
  expect(fields.map(({ label }) => label)).toEqual(['部门', '部门']);
});

it('knows people by their place in the tree, and sales members by their sign-in', async () => {
  const person = { id: 'n1', userId: 'u1', text: '陈志远', type: 9 };
  // The same person stands in both departments and must come out once, as n1 for `staff` and u1
  // for `salesStaff`.
  const departments = ['a', 'b'].map((id) => ({ id, text: id, type: 0, children: [person] }));
  vi.spyOn(CrmApi, 'deptOperatorTree').mockResolvedValue(departments);
  const idsOf = (people: Chosen[]) => people.map(({ id }) => id);
  expect([idsOf(await staff.load()), idsOf(await salesStaff.load())]).toEqual([['n1'], ['u1']]);
  // One more level on top: the company is no person, so the search goes down through it.
  const company = { id: 'root', text: '公司', type: 1, children: departments };
  vi.spyOn(CrmApi, 'deptOperatorTree').mockResolvedValue([company]);
  expect(idsOf(await staff.load())).toEqual(['n1']);
});
