import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { Overlays } from '@/components/overlay/overlay';
import { company, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { audits } from '../../../../server/sandbox/crm/audits';

it('offers no decision any more when somebody else was faster', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const gift = audits(company()).all.find(({ code, isPass }) => code === 'GiftRegistration' && isPass === undefined)!;
  gift.approverId = company().guidOf('10001');
  const params = { record: { id: gift.id }, isCanBeApproved: true };
  await openScreen('CrmGiftRegistrationDetailApprove', params, 'administrator');
  render(<Overlays />);
  const agree = await screen.findByRole('button', { name: '通过' });
  gift.isPass = false;
  await userEvent.click(agree);
  await screen.findByText(`${gift.name}已被处理`);
  await waitFor(() => expect(screen.queryByRole('button', { name: '通过' })).toBeNull());
  await screen.findAllByText('驳回');
});
