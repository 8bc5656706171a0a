/*
 * Plays a user whose answer fails twice before it is taken, then one who gives up at once.
 */
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { askAndSend } from './askAndSend';

it('asks again with the same answer until the server has taken it, and says when it may have arrived', async () => {
  const ask = vi.fn(async (before = '不再合作') => before);
  const send = vi
    .fn()
    .mockRejectedValueOnce(new ApiException(ApiException.ERROR_FORBIDDEN, '正在审批'))
    .mockRejectedValueOnce(Object.assign(new ApiException(ApiException.ERROR_NETWORK), { ofChange: true }));
  expect(await askAndSend(ask, send)).toBe(true);
  // The first question has no arguments; the refusal then passes false, the broken connection of a
  // change true.
  expect(ask.mock.calls).toEqual([[], ['不再合作', false], ['不再合作', true]]);
  expect(await askAndSend(async () => undefined, send)).toBe(false);
  expect(send).toHaveBeenCalledTimes(3);
});
