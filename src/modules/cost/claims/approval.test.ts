/*
 * These cases feed small approval instances to `stepsOf` and `orderOf` and compare the words,
 * names and amounts that come back, without any service.
 */
import { expect, it } from 'vitest';
import type { ApprovalNode } from './api';
import { orderOf, stepsOf } from './approval';

const node = (status: string, more?: Partial<ApprovalNode>): ApprovalNode => ({ name: '部门审批', status, ...more });
it('names the step of each approver, and says when it began', () => {
  const participants = [{ userName: '周建国', status: 'Active' }];
  const nodes = [node('Active', { participants, activatedAt: '2020-03-09 08:00:00' }), node('Pending')];
  expect(
    stepsOf({ id: '1', applicantName: '林晓梅', nodes }).map(({ name, word, when }) => [name, word, when]),
  ).toEqual([
    ['林晓梅', '提交', undefined],
    ['周建国', '部门审批 · 审批中', '2020年3月9日 08:00 开始'],
    ['部门审批', '待审批', undefined],
  ]);
});

// `Amount` turns into `amount` when the form is recased, and `orderOf` then overwrites it with
// undefined. A total of 0 must come through as 0, not be dropped as if it were empty.
it('knows the amount only from its own field', () => {
  expect(orderOf({ id: '1', formData: { Amount: 50 } }).amount).toBeUndefined();
  expect(orderOf({ id: '1', formData: { Amount: 50, TotalReimburseAmount: 0 } }).totalReimburseAmount).toBe(0);
});

it('finds an approver’s name by their id, in whichever letters the service writes that', () => {
  const id = 'A0B1C2D3-0000-4000-8000-000000000001';
  // Step 0 is the applicant, so the approver is at index 1.
  const nodes = [node('Active', { participants: [{ userId: id.toLowerCase() }], assigneeNames: { [id]: '周建国' } })];
  expect(stepsOf({ id: '1', nodes })[1]?.name).toBe('周建国');
});
