/*
 * Drives the trip picker with one sparse trip, from the list to the answer, to hold `tripRelation`
 * and the row's words to missing fields.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { listenTo } from '@/test/listenTo';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { RelatedApi, type TravelPath } from './api';

it('a trip can be chosen that names neither task, end nor day, and says nothing of them', async () => {
  await signIn();
  await erpIdentity.signIn('20418', PASSWORD, '1');
  // The cast lets the required `endPlaceName` and `signDate` be absent.
  vi.spyOn(RelatedApi, 'getSignInfos').mockResolvedValue([{ vkBillId: 'T7', startPlaceName: '精工路' } as TravelPath]);
  const answer = vi.fn();
  await openScreen('ErpSignlnfoSelectedList', listenTo('ErpSignlnfoSelectedList', answer));
  // With no task or end the title is only the general fallback, so the row is found by its
  // starting place.
  await userEvent.click(await screen.findByText(/精工路/), { pointerEventsCheck: 0 });
  await userEvent.click(screen.getByRole('button', { name: /选定/ }));
  const [[trip]] = answer.mock.calls[0]!;
  expect(trip).toMatchObject({ type: 3, relationId: 'T7', routeStart: '精工路' });
  expect(trip.date).toBeUndefined();
});
