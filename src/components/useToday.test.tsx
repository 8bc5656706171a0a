import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { startAppEvents } from '@/app/AppEvents';
import { useToday, useUntilChosen } from './useToday';

let stop = () => {};
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-03-31T23:58:30+08:00') });
  stop = startAppEvents();
});
afterEach(() => {
  stop();
});

it('a page that stays open goes on with the day, unless somebody chose another', () => {
  const { result } = renderHook(() => useUntilChosen(useToday()));
  const shown = () => result.current[0];
  expect(shown()).toBe('2027-03-31');
  act(() => void vi.advanceTimersByTime(90_000));
  expect(shown()).toBe('2027-04-01');

  act(() => result.current[1]('2027-03-20'));
  act(() => void vi.advanceTimersByTime(86_400_000));
  expect(shown()).toBe('2027-03-20');
  act(() => result.current[1]('2027-04-02'));
  act(() => void vi.advanceTimersByTime(86_400_000));
  expect(shown()).toBe('2027-04-03');
});

it('a phone that slept over night wakes with the new day', () => {
  const { result } = renderHook(useToday);
  vi.setSystemTime(new Date('2027-04-01T07:40:00+08:00'));
  expect(result.current).toBe('2027-03-31');
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  expect(result.current).toBe('2027-04-01');
});
