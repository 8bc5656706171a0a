/*
 * Checks which accounts may read the work of salesperson 30211, and that the month's and hours'
 * totals agree with the rows behind them. Both tests sign in through enter and then erpIdentity
 * before they ask TeamApi.
 */
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { quiet } from '@/api/Request';
import { enter } from '@/test/enter';
import { company } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { TeamApi } from './api';

const day = dayjs().format('YYYY-MM-DD');
const month = day.slice(0, 7);
/**
 * Each entry asks for one kind of data about the given id, so the access test can put the same
 * account through all of them.
 */
const questions: [name: string, ask: (id: string) => Promise<unknown>][] = [
  ['month', (id) => TeamApi.androidGetWorkDayDetail({ month, operId: id }, quiet)],
  ['counts', (id) => TeamApi.androidGetWorkHourPage({ Month: month, OperId: id }, 1, 1, quiet)],
  ['hours', (id) => TeamApi.androidGetOperHourDetail({ id }, quiet)],
  ['customers', (id) => TeamApi.androidLetCustomerInfo({ userId: id }, quiet)],
  ['calendar', (id) => TeamApi.cALMainPagePlanInfo({ Date: day, UserId: id }, quiet)],
  ['marks', (id) => TeamApi.cALGetPlanMarking({ BeginDate: day, EndDate: day, UserId: id }, quiet)],
];

it.each([
  ['30101', true],
  ['20107', false],
  ['30212', false],
])('%s reads what 30211 does: %s', async (account, allowed) => {
  await enter(account, PASSWORD);
  await erpIdentity.signIn(account, PASSWORD, '1');
  const id = company().guidOf('30211');
  for (const [name, ask] of questions) {
    // A rejected promise counts as refused and a resolved one as answered, whatever it holds. The
    // name goes into the comparison below so that a failure tells which question it was.
    const answered = await ask(id).then(
      () => true,
      () => false,
    );
    expect([name, answered]).toEqual([name, allowed]);
  }
});

it('the month counts what stands in the calendar, and the hours what was reported', async () => {
  await enter('30101', PASSWORD);
  await erpIdentity.signIn('30101', PASSWORD, '1');
  const id = company().guidOf('30211');
  // A month that is over, so the count doesn't depend on how far the current one has gone.
  const past = dayjs().subtract(1, 'month').format('YYYY-MM');
  const [row] = (await TeamApi.androidGetWorkHourPage({ Month: past, OperId: id }, 1, 1)).rows;
  const days = (await TeamApi.androidGetWorkDayDetail({ month: past, operId: id })) ?? [];
  const plans = days.reduce((sum, { planList }) => sum + (planList?.length ?? 0), 0);
  expect((row?.totalInner ?? 0) + (row?.totalVisit ?? 0)).toBe(plans);
  // Without this floor two empty answers would agree at 0 and prove nothing.
  expect(plans).toBeGreaterThan(10);
  const detail = await TeamApi.androidGetOperHourDetail({ id });
  const hours = detail?.groupInternals?.flatMap(({ internalList }) => internalList ?? []) ?? [];
  // Sums of fractional hours can differ in their last binary digits, hence closeness instead of
  // equality.
  expect(detail?.totalHours).toBeCloseTo(hours.reduce((sum, report) => sum + (report.hours ?? 0), 0));
});
