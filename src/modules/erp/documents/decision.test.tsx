import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, loseAnswer, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { documents, nextStep } from '../../../../server/sandbox/erp/records';

it('offers whoever decides in two steps no second one after a lost answer', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const document = documents(company()).all.find(({ steps }) => steps.length > 1 && !steps[0]?.isPass)!;
  for (const step of document.steps) Object.assign(step, { approverId: company().guidOf('10001'), isPass: undefined });
  await openScreen('ErpReimbursementAuditDetailApprove', { preData: { id: document.id } }, 'administrator');
  await userEvent.click(await screen.findByRole('button', { name: '通过' }));
  loseAnswer('auditBatchReturnExpense');
  await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: '通过' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: '通过' })).toBeNull());
  expect(nextStep(document)).toBe(document.steps[1]);
});
