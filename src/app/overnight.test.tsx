/*
 * Opens each listed screen in the evening, moves the clock past midnight, wakes the page and
 * expects its request to name the new day. The way there leads through `startAppEvents`, whose
 * listener for `visibilitychange` compares the days and emits `NEW_DAY`.
 */
import { act, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import { startAppEvents } from './AppEvents';

/** What was asked, with its query and body. */
let asked: string[] = [];
let stop = () => {};
beforeEach(() => {
  // Only `Date` is faked, so timers and `waitFor` run on. It must come before `startAppEvents`,
  // which compares its remembered day with this clock at once.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-31T20:10:00+08:00') });
  stop = startAppEvents();
  // Kept so that the stub can pass requests on without calling itself.
  const send = fetch;
  vi.stubGlobal('fetch', (url: string, init: RequestInit = {}) => {
    asked.push(`${url} ${init.body}`);
    return send(url, init);
  });
});
afterEach(() => {
  stop();
});

it.each([
  ['FSTakeFoodProgress', 'AppGetDinnerMenuDaysMenu'],
  ['FSScanBreakRulesTakeFood', 'AppGetDinnerMenuDaysMenu'],
  ['FSOrderMealsConfirmData', 'OrderStatisticsIncludeCategory'],
  ['FSFoodMaterialsBuyRecordsList', 'GetReceivingSheetPageList'],
  ['FSVelkorMealTicketRecordList', 'GetAllCouponMain'],
  ['HistoricalTrack', 'ThisTimeBindGpsDeviceUserList'],
  ['TodayIdlePage', 'IdleDetail'],
  ['AttendanceManagement', 'TeamManageUserList'],
  ['PGReportingWorkMyRecordsList', 'GetMyWorkDataList'],
  ['DayRecordReListByPage', 'GetDayRecordReListByPage'],
  ['TripPathInfoList', 'GeneratingTripPathInfo'],
] as const)('%s, left open over night, asks about the new day', async (route, operation) => {
  const question = (day: string) => () =>
    expect(asked.some((each) => each.includes(operation) && each.includes(day))).toBe(true);
  asked = [];
  await openScreen(route, undefined, 'administrator');
  await waitFor(question('2027-03-31'));
  // Emptied because a range asked for in the evening could already contain the next day.
  asked = [];
  vi.setSystemTime(new Date('2027-04-01T07:40:00+08:00'));
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await waitFor(question('2027-04-01'));
});
