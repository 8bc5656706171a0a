import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { changing } from '@/api/changes';
import { useSureSend } from './useSureSend';

it.each([
  ['where the line broke, it hasn’t arrived', false, 0, 'lost'],
  ['a slow server may still be at it', true, 0, 'unsure'],
  ['a minute later it isn’t any more', true, 61_000, 'lost'],
])('a record isn’t there after a lost answer: %s', async (_, timedOut, later, fate) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { result } = renderHook(() => useSureSend(async () => 'the last one'));
  const failure = Object.assign(new ApiException(ApiException.ERROR_CONNECT), { timedOut });
  const sent = await result.current.send(() => changing(() => Promise.reject(failure)));
  vi.setSystemTime(Date.now() + later);
  expect(later ? await result.current.settle() : sent).toBe(fate);
});

it('what a slow server stored after all isn’t sent again', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  let last = '08:00';
  const { result } = renderHook(() => useSureSend(async () => last));
  const failure = Object.assign(new ApiException(ApiException.ERROR_CONNECT), { timedOut: true });
  await result.current.send(() => changing(() => Promise.reject(failure)));
  vi.setSystemTime(Date.now() + 61_000);
  expect(await result.current.settle()).toBe('lost');
  last = '09:00';
  const again = vi.fn();
  expect(await result.current.send(again)).toBe('done');
  expect(again).not.toHaveBeenCalled();
  await result.current.send(again);
  expect(again).toHaveBeenCalledOnce();
});

it('what was given up goes out again where the server can’t say what it holds', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const mark = vi.fn(async () => '08:00');
  const { result } = renderHook(() => useSureSend(mark));
  const failure = Object.assign(new ApiException(ApiException.ERROR_CONNECT), { timedOut: true });
  await result.current.send(() => changing(() => Promise.reject(failure)));
  vi.setSystemTime(Date.now() + 61_000);
  await result.current.settle();
  mark.mockRejectedValue(new ApiException(ApiException.ERROR_CONNECT));
  const again = vi.fn();
  await result.current.send(again);
  expect(again).toHaveBeenCalledOnce();
});
