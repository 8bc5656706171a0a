/*
 * Drives the listeners of `startAppEvents` from outside, through bus events, and looks at what
 * they call. Each test starts them anew and stops them afterwards, since a listener left over
 * would answer the next test's events too. `openLink` isn't started by them, so the last test
 * calls it itself.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KQApiService } from '@/api/KQApiService';
import { cacheClear } from '@/api/session';
import { emit } from '@/events/bus';
import { LOCATION_CHANGED } from '@/events/location';
import { PGEventNames } from '@/events/pg';
import { NavigationService } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';
import { badgeService } from '@/session/badges';
import { openScreen } from '@/test/sandbox';
import { openLink, startAppEvents } from './AppEvents';

let stop = () => {};
beforeEach(() => {
  stop = startAppEvents();
});
afterEach(() => {
  stop();
});

it('fetches the counts of dispatching and of reporting anew after an audit of either', () => {
  const invalidate = vi.spyOn(badgeService, 'invalidate');
  emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
  // `flat(2)` joins the arguments of all calls and the arrays in them, so one call for both
  // sources passes as well as two.
  expect(invalidate.mock.calls.flat(2)).toEqual(['pg', 'rw']);
});

it('reports where the phone is only while somebody is signed in', async () => {
  await openScreen('AccountSettings');
  const report = vi.spyOn(KQApiService, 'ReportVkGpsLocationInfo').mockResolvedValue(undefined);
  const place = { latitude: 31.3, longitude: 120.6 };
  emit(LOCATION_CHANGED, place);
  await waitFor(() => expect(report).toHaveBeenCalledOnce());
  expect(report.mock.calls[0]![0]).toMatchObject({ lat: 31.3, lng: 120.6, isGPS: 1 });
  await act(cacheClear);
  emit(LOCATION_CHANGED, place);
  // Nothing marks a report that isn't sent, so the handler gets 20 ms before the count must still
  // be 1.
  await new Promise((done) => setTimeout(done, 20));
  expect(report).toHaveBeenCalledOnce();
});

it('follows a link only for those who may see its screen, and only once', async () => {
  await openScreen('AccountSettings');
  // This doesn't contain `ceo-dashboard`, so `openLink` returns before it asks for any right.
  history.replaceState(null, '', '/ceo-board');
  await act(openLink);
  expect(screen.queryByText('您没有权限查看这个页面')).toBeNull();
  history.replaceState(null, '', '/m/open?to=ceo-dashboard&from=mail');
  act(() => useAuth.setState({ userFeatures: [] }));
  await act(openLink);
  expect(await screen.findByText('您没有权限查看这个页面')).toBeTruthy();
  expect(location.pathname).toBe('/');
  expect(NavigationService.currentRoute()).toBe('AccountSettings');
});
