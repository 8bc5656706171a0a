/*
 * Opens two approval pages on sandbox data and changes the document between its being read and its
 * being decided. Both tests make 10001 the approver of an undecided document before the page
 * opens, then press 通过 on outdated content. A document decided meanwhile loses its buttons; one
 * with new content has to be read and approved again.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { audits } from '../../../../server/sandbox/crm/audits';
import { plans } from '../../../../server/sandbox/crm/plans/plans';

it('offers no decision any more when somebody else was faster', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  // `isPass` is undefined while nobody has decided, true after an approval and false after a
  // refusal.
  const gift = audits(company()).all.find(({ code, isPass }) => code === 'GiftRegistration' && isPass === undefined)!;
  gift.approverId = company().guidOf('10001');
  const params = { record: { id: gift.id }, isCanBeApproved: true };
  await openScreen('CrmGiftRegistrationDetailApprove', params, 'administrator');
  const agree = await screen.findByRole('button', { name: '通过' });
  // The refusal falls together with the sending, when the page has long shown its button.
  rightBefore('auditMultiCombineBiz', () => {
    gift.isPass = false;
  });
  await userEvent.click(agree);
  await screen.findByText(`${gift.name}已被处理`);
  await waitFor(() => expect(screen.queryByRole('button', { name: '通过' })).toBeNull());
  await screen.findAllByText('驳回');
});

it('approves a plan only as it was read', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const audit = audits(company()).all.find(({ code, isPass }) => code === 'FollowPlan' && isPass === undefined)!;
  audit.approverId = company().guidOf('10001');
  const params = { item: { id: audit.id }, isCanBeApproved: true };
  await openScreen('FollowPlanDetailForApprove', params, 'administrator');
  const agree = await screen.findByRole('button', { name: '通过' });
  // This has to come after the button is found, so that the page still holds the former content.
  plans(company()).change(audit.id, { content: '去三亚度假', travelCost: '9800' });
  await userEvent.click(agree);
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByRole('heading', { name: '去三亚度假' });
  expect(audit.isPass).toBeUndefined();
  // The same element is pressed again, so it has to survive the reload of the content.
  await userEvent.click(agree);
  await waitFor(() => expect(audit.isPass).toBe(true));
});
