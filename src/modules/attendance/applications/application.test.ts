/*
 * Checks that a leave reads the same whether its server counts hours or days, and whose words an
 * approver's answer yields.
 */
import { expect, it } from 'vitest';
import { headline, readAudit } from './application';

// From 08:00 to 18:00 is ten hours, at most one day: a count of 8 exceeds that and is divided by
// 8, a count of 1 stands.
it.each([
  ['09 08:00', '09 18:00', 8, '1 天'],
  ['09 08:00', '09 18:00', 1, '1 天'],
  ['09 08:00', '09 12:00', 4, '0.5 天'],
  ['09 08:00', '09 12:00', 0.5, '0.5 天'],
  ['09 09:00', '09 10:00', 1, '1 小时'],
  ['09 13:00', '11 12:00', 16, '2 天'],
  ['09 13:00', '11 12:00', 2, '2 天'],
  // A weekend lies between.
  ['12 13:00', '15 12:00', 8, '1 天'],
  ['12 13:00', '15 12:00', 1, '1 天'],
])('a leave from %s to %s that its server counts as %d is %s', (from, to, timeLength, words) => {
  const times = { startTime: `2027-03-${from}:00`, endTime: `2027-03-${to}:00` };
  expect(headline({ kind: 'Proposal', detail: '年假', timeLength, ...times })).toBe(`年假 ${words}`);
});

it('what else an answer to an approver holds is no word about the application', () => {
  const answer = {
    type: 'Proposal',
    userName: '审批人',
    proposalModel: { type: '年假', userName: '林晓梅', proposalAuditDetailList: [] },
    proposalAuditDetailList: [{ auditUserName: '周建国', auditStatus: 'Waiting' }],
  };
  // The outer `type` and `userName` lack the prefix, so they aren't merged over the model.
  const application = readAudit('Proposal', answer);
  expect(application).toMatchObject({ detail: '年假', operatorName: '林晓梅', state: 'Waiting' });
});
