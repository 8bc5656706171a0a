/*
 * Plays through the transfer of staff as an administrator, typing codes by hand, and reads the
 * sandbox company directly to see which department the person ended up in. The blocks form one
 * continuous run: each starts from the department and the count left by the one before, so they
 * can't be reordered or run singly.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
async function scan(code: string) {
  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox'), code);
  await press('查找');
}
async function choose(department: string) {
  await press(/调往部门/);
  await userEvent.click(await screen.findByRole('radio', { name: `选择${department}` }));
  await press('选定');
}

it('moves nobody before a department is chosen, then each person once, and starts anew for another department', async () => {
  await openScreen('QGStaffMobilize', undefined, 'administrator');
  const person = company().people[0]!;
  const before = person.departmentId;
  await scan('PASS-20418-0');
  expect(await screen.findByText('请先选择部门')).toBeTruthy();
  expect(person.departmentId).toBe(before);

  await choose('质量部');
  await scan('PASS-nobody');
  expect(await screen.findByText(/没有找到这个员工码/)).toBeTruthy();
  // The same code goes in twice, yet the count below is 1: a repeat adds nobody. A code that is
  // found also clears the earlier message about an unknown one.
  for (const _ of [1, 2]) await scan('PASS-20418-0');
  expect(await screen.findByText(/已调动人员（1）/)).toBeTruthy();
  expect(screen.queryByText(/没有找到这个员工码/)).toBeNull();
  expect(company().departmentName(person)).toBe('质量部');

  // A new department sets the count back to 0, so the person already counted before can be moved
  // again.
  await choose('销售一部');
  expect(await screen.findByText(/已调动人员（0）/)).toBeTruthy();
  await scan('PASS-20418-0');
  expect(await screen.findByText(/已调动人员（1）/)).toBeTruthy();
  expect(company().departmentName(person)).toBe('销售一部');
});
