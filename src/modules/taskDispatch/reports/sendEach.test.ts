/*
 * Feeds `sendEach` strings in which each character is one item, and looks up in a table how its
 * request ends. The checks then cover the words of the failure, whether something may have
 * arrived, and what is left to send. The last test covers a failure that ends the whole run.
 */
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { sendEach } from './sendEach';

/** What becomes of each request. */
const fates: Record<string, Partial<ApiException> | undefined> = {
  林: undefined,
  王: { code: ApiException.ERROR_FALSE, message: '只剩 2 件' },
  徐: { code: ApiException.ERROR_FALSE, message: '徐不是报工人' },
  周: { code: ApiException.ERROR_NETWORK, message: '没有收到回音', ofChange: true },
  何: { code: ApiException.ERROR_CONNECT, message: '网络连接失败', ofChange: true, unsent: true },
};

// In 林王徐林 two are sent and two refused. 王 is put before its message, while the message of 徐
// already holds the name and gets no second one.
it.each([
  ['林林', '', undefined],
  ['林王徐林', '王徐', '已提交 2 项，还剩 2 项。王：只剩 2 件；徐不是报工人'],
  ['王王', '王王', '王、王：只剩 2 件'],
  ['林何林', '何林', '已提交 1 项，还剩 2 项。何：网络连接失败'],
  ['王周林', '王周林', '王：只剩 2 件；周：没有收到回音'],
  ['何林', '何林', '网络连接失败'],
])('of %s there stay "%s"', async (items, left, words) => {
  let rest = items.split('');
  const work = sendEach(items.split(''), {
    name: (item) => item,
    async send(item) {
      const fate = fates[item];
      if (fate) throw Object.assign(new ApiException(0), fate);
    },
    keep(next) {
      rest = next;
    },
  });
  if (!words) return expect(await work).toBeUndefined();
  // Turns the failure into a plain value, so that its fields can be read below.
  const error: ApiException = await work.then(
    () => undefined,
    (failure) => failure,
  );
  expect(error.message).toBe(words);
  // Only what may have arrived is to be looked for before it is sent again.
  expect(error.mayHaveArrived).toBe(items.includes('周'));
  expect(rest.join('')).toBe(left);
});

it('ends when somebody else has signed in: the rest would go out in their name', async () => {
  const send = vi.fn(async () => {
    throw new ApiException(ApiException.ERROR_LEFT);
  });
  // Two items go in and one call is counted, so the second is never tried.
  await expect(sendEach(['林', '王'], { name: String, send, keep: () => {} })).rejects.toThrow(ApiException);
  expect(send).toHaveBeenCalledOnce();
});
