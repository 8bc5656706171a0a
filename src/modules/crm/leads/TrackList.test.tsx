/*
 * Opens the pool on sandbox data in which one free lead has lost its customer, and expects a
 * button for taking on all free leads but that one.
 */
import { screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { leads } from '../../../../server/sandbox/crm/leads';

it('a free lead without a customer isn’t offered: it would be taken by its customer', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const free = leads(company()).all.filter(({ isFree }) => isFree);
  Object.assign(free[0]!, { customerid: '00000000-0000-0000-0000-000000000000', customername: undefined });
  await openScreen('TrackList', { tab: '2' }, 'administrator');
  // Waits until the rows are drawn, as getAllByRole looks only once and doesn't wait.
  await screen.findByText(free[0]!.name);
  expect(screen.getAllByRole('button', { name: '领取线索' })).toHaveLength(free.length - 1);
});
