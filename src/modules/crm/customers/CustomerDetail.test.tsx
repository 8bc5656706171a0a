import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { Overlays } from '@/components/overlay/overlay';
import { company, openScreen, signIn } from '@/test/sandbox';
import { customers } from '../../../../server/sandbox/crm/customers';
import { PASSWORD } from '../../../../server/sandbox/people';

const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);

it('says in the server’s words that a colleague was quicker, and shows whose the customer is now', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const free = customers(company()).all.findLast(({ pool }) => pool === 'public')!;
  await openScreen('CustomerDetail', { item: { id: free.id }, position: 3 }, 'administrator');
  render(<Overlays />);
  await screen.findByRole('heading', { name: free.name });
  Object.assign(free, { pool: undefined, chargeId: company().guidOf('30212'), chargeName: '黄嘉怡' });
  await press('领取客户');
  await screen.findByText(`领取${free.name}？`);
  await press('领取客户');
  await screen.findByText(`客户「${free.name}」已被黄嘉怡领取`);
  await screen.findByText(/^归属 黄嘉怡/);
  expect(screen.queryByRole('button', { name: '领取客户' })).toBeNull();
});
