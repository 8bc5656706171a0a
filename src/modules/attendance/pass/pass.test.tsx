/*
 * Checks the pass in two layers: first the pure rules for how long a code is shown and how times
 * and phone numbers read, then the screens under a fake clock with GetQRCode spied on. The screen
 * tests rely on the sandbox's code being replaced about two minutes after it came.
 */
import { act, screen } from '@testing-library/react';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseApiService } from '@/api/BaseApiService';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { openScreens } from '@/navigation/screens';
import { openScreen } from '@/test/sandbox';
import { replaceIdCardChars } from '@/utils/ComUtils';
import { countDownText, secondsToShow } from './passCode';

describe('a pass code', () => {
  const createTime = '2027-03-09 08:00:00';
  it.each([
    ['five minutes less than it is good for', { createTime, expirationTime: '2027-03-09 08:07:05' }, 125],
    ['ten seconds at least', { createTime, expirationTime: '2027-03-09 08:05:01' }, 10],
    ['ten seconds without times', { createTime }, 10],
  ])('is shown for %s', (_, times, seconds) => {
    // From 08:00:00 to 08:07:05 is 425 seconds, less 300 makes 125. An end at 08:05:01 leaves 1,
    // which is raised to 10.
    expect(secondsToShow({ code: '1', ...times })).toBe(seconds);
  });

  it.each([
    [124, `02'04"`],
    [120, `02'00"`],
    [60, `00'60"`],
    [5, `00'05"`],
    [0, ''],
  ])('with %i seconds left reads %s', (seconds, text) => {
    expect(countDownText(seconds)).toBe(text);
  });

  it.each([
    ['13812906000', '138****6000'],
    ['1381290', '1381290'],
  ])('names its owner by a phone number as %s → %s', (text, masked) => {
    expect(replaceIdCardChars(text, 3, 4)).toBe(masked);
  });
});

describe('the pass', () => {
  // The fake clock also moves along with real time, since the findBy queries poll by timer and
  // would otherwise hang.
  beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }));
  // Run inside act so that the renewals set off by the timers have reached the screen before the
  // next check.
  const wait = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));

  it('is renewed in time and after a punch, but never twice within ten seconds', async () => {
    const ask = vi.spyOn(BaseApiService, 'GetQRCode');
    await openScreen('MyPassQrCode');
    await screen.findByRole('img', { name: '通行证二维码' });
    // Both punches fall within ten seconds of the first request, so they share one delayed request
    // instead of making two.
    const punch = () => act(async () => emit(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH));
    await punch();
    await punch();
    expect(ask).toHaveBeenCalledTimes(1);
    await wait(10);
    expect(ask).toHaveBeenCalledTimes(2);
    await wait(60);
    expect(ask).toHaveBeenCalledTimes(2);
    await wait(61);
    expect(ask).toHaveBeenCalledTimes(3);
  });

  it('shows its newest code enlarged too, and one step leads back from there', async () => {
    await openScreen('MyPassQrCode');
    await act(async () => (await screen.findByRole('button', { name: '放大二维码' })).click());
    // Two renewals pass while the enlarged code is in front; had they pushed screens, the list
    // below would be longer.
    await wait(125);
    await wait(125);
    expect(openScreens().map(({ name }) => name)).toEqual(['TabScreen', 'MyPassQrCode', 'MyPassQrCodeLarge']);
  });

  it('keeps the old code when a new one fails, and says that it may have ended', async () => {
    await openScreen('MyPassQrCode');
    await screen.findByRole('img', { name: '通行证二维码' });
    // Replaced only after the first code is on screen, so that the failure hits the renewal.
    vi.spyOn(BaseApiService, 'GetQRCode').mockRejectedValue(new Error());
    await wait(121);
    await screen.findByText(/没有更新成功/);
    screen.getByRole('img', { name: '通行证二维码' });
  });
});
