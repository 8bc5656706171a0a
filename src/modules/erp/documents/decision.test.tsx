/*
 * Tests the decision on a document, the start of a new one and the link from a cost to its trips.
 * The first two sign in to the sandbox, prepare their case and only then open the screen, which
 * they use by roles and names as a user would. The last calls readCost directly.
 */
import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { erpIdentity } from '@/api/erpIdentity';
import { company, loseAnswer, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { documents, nextStep } from '../../../../server/sandbox/erp/records';
import { ErpApiService } from '../api';
import { readCost } from './lines';

it('offers whoever decides in two steps no second one after a lost answer', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const document = documents(company()).all.find(({ steps }) => steps.length > 1 && !steps[0]?.isPass)!;
  // All steps go to the same approver and are open again. After the first approval the document
  // would thus still wait for the same person, and the key can't vanish merely because it is
  // somebody else's turn.
  for (const step of document.steps) Object.assign(step, { approverId: company().guidOf('10001'), isPass: undefined });
  await openScreen('ErpReimbursementAuditDetailApprove', { preData: { id: document.id } }, 'administrator');
  await userEvent.click(await screen.findByRole('button', { name: '通过' }));
  // Set once the screen has loaded and just before the confirming press, so that the answer lost
  // is that of the decision.
  loseAnswer('auditBatchReturnExpense');
  await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: '通过' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: '通过' })).toBeNull());
  // The second step is next, so the decision did arrive, and just once, although its answer was
  // lost.
  expect(nextStep(document)).toBe(document.steps[1]);
});

it('begins a document also where the service doesn’t say who somebody is', async () => {
  await signIn();
  await erpIdentity.signIn('20418', PASSWORD, '1');
  // The failed call must not keep the form from opening: the title field still has to appear.
  vi.spyOn(ErpApiService, 'operatorInfo').mockRejectedValue(new ApiException(ApiException.ERROR_CONNECT));
  await openScreen('ErpMyReimbursementAdd');
  await screen.findByRole('textbox', { name: /报销标题/ });
});

it('leads from a cost to the trips of whose it is, or of the applicant, and never to the reader’s own', () => {
  const line = {
    date: '2027-03-09',
    expenseType: '餐费',
    expenseTypeCode: '00100003',
    belongerName: '陈志远',
    amount: 5,
  };
  // Only the two ids vary; the rest of the line stays the same, so the link depends on them alone.
  const leads = (belongerId: string, applicantId?: string) => !!readCost({ ...line, belongerId }, applicantId).link;
  // In order: the cost's own person, the applicant in their place, and nobody at all, which gives
  // no link.
  expect([leads('his'), leads('', 'applicant'), leads('')]).toEqual([true, true, false]);
});
