/*
 * Makes sure that withChecks joins checks to people by clientId and keeps the person's own id.
 */
import { expect, it, vi } from 'vitest';
import { ForOthersApi } from './api';
import { withChecks } from './checks';

it('a check with an id of its own is still about its person', async () => {
  // Were the whole check spread over the person, 90 would replace 7.
  const check = { id: '90', clientId: '7', isAllowOrder: true, isEnoughMoney: false };
  vi.spyOn(ForOthersApi, 'ClientsCheck').mockResolvedValue([check]);
  const people = async () => [
    { id: '7', name: '林晓梅' },
    { id: '8', name: '徐敏' },
  ];
  // Person 8 has no check and is therefore left out.
  expect(await withChecks(people, { mealId: '1' })).toEqual([
    { id: '7', name: '林晓梅', isAllowOrder: true, isEnoughMoney: false },
  ]);
});
