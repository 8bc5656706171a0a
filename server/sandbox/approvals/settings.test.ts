import { expect, it } from 'vitest';
import { app } from '../../app';
import { companyOf } from '../base/company';
import { issueToken } from '../base/sandbox';

it.each([
  ['20418', '20107', 403],
  ['20107', '20418', 200],
  ['20107', '20107', 200],
])('%s sets a limit for what %s approves: %i', async (who, approver, status) => {
  const company = companyOf('limits');
  const token = issueToken(company, company.people.find(({ number }) => number === who)!, 1);
  const limit = { businessType: 'EXPENSE', singleLimit: 1, monthlyLimit: 2, overLimitAction: 'TRANSFER_TO_BOSS' };
  const answer = await app.request('/kanban/mobilemasterapi/approval/settings/thresholds', {
    method: 'POST',
    headers: { token, 'x-sandbox-company': company.name, 'content-type': 'application/json' },
    body: JSON.stringify({ ...limit, approverId: company.guidOf(approver) }),
  });
  expect(answer.status).toBe(status);
});
