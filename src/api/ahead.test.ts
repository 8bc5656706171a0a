import { expect, it, vi } from 'vitest';
import { send } from './http';

const address = '/main/api/Attendance/FindAttendanceDayRecord?operatorGuid=1';
const ask = () => send({ method: 'get', url: address, headers: { token: 'mine' } });

it.each([
  ['got no answer in time', new DOMException('', 'TimeoutError'), 0],
  ['met a broken line', new TypeError('network'), 1],
])('when the question of the page’s head %s, says so or asks again', async (_, failure, times) => {
  const again = vi.fn(async () => new Response('{}'));
  vi.stubGlobal('fetch', again);
  // The page has just opened.
  vi.spyOn(performance, 'now').mockReturnValue(1000);
  window.askedAhead = { address, answer: Promise.reject(failure) };
  const answer = ask();
  await (times ? expect(answer).resolves.toMatchObject({ status: 200 }) : expect(answer).rejects.toThrow('超时'));
  expect(again).toHaveBeenCalledTimes(times);
});
