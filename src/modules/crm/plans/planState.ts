import type { Tone } from '@/components/Status';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import type { CalendarPlan } from './records';

/** What the states of a plan mean, and what can be done next. */

/** What somebody may have emptied: a plan's detail says so by `null`, and may leave to the list what it doesn't tell. */
export const optional: (keyof CalendarPlan)[] = [
  'planEndTime',
  'calPlanRule',
  'positionDictCode',
  'positionDictName',
  'hours',
  'travelMode',
  'travelCost',
  'memo',
  'remark',
  'remindTime',
  'reminderType',
];

const statuses: Record<number, [label: string, kind: Tone]> = {
  0: ['待完成', 'waiting'],
  2: ['已计划', 'waiting'],
  3: ['已审批', 'running'],
  4: ['进行中', 'running'],
  5: ['已完成', 'done'],
  6: ['已取消', 'withdrawn'],
  10: ['已过期', 'withdrawn'],
};
export function getPlanStatus({ followPlanState, followPlanStateStr }: CalendarPlan): { label: string; kind: Tone } {
  const [label, kind] = statuses[followPlanState ?? -1] ?? [followPlanStateStr || '未知状态', 'withdrawn'];
  return { label, kind };
}

/** Done, cancelled or too late: nothing more happens with such a plan. */
export const isClosed = ({ followPlanState = -1 }: CalendarPlan) => [5, 6, 10].includes(followPlanState);

/** A plan that doesn't say what it is counts as a visit. */
export const isDesk = ({ isVisit }: CalendarPlan) => isVisit === false;

/** What a plan allows: signing in or out at the customer's, and registering the visit. */
export function getWorkPlanClockActions(plan: CalendarPlan = {}) {
  const { isClocked, isSignedOut, isVisited, followPlanState, isShowClock, isShowVisit } = plan;
  const isReported = typeof isClocked === 'boolean' && !isDesk(plan);
  const canStart =
    !isSignedOut && (typeof followPlanState === 'number' ? [3, 4].includes(followPlanState) : isShowClock === true);
  const isVisitOpen = typeof isVisited === 'boolean' ? !isVisited : isShowVisit === true;
  return {
    clockLabel: isClocked ? '打卡签退' : '外勤签到',
    canClock: !isDesk(plan) && (isClocked ? !isSignedOut : canStart),
    canVisit: isVisitOpen && !isClosed(plan) && (!isReported || isSignedOut === true),
  };
}

interface PlanAction {
  key: 'signIn' | 'signOut' | 'visit';
  label: string;
  enabled: boolean;
}

/** The one thing that comes next, as the calendar offers it. */
export function getPrimaryAction(plan: CalendarPlan): PlanAction {
  const { isClocked, isSignedOut, isVisited, isShowVisit, followPlanState } = plan;
  if (!isDesk(plan) && isVisited) return { key: 'visit', label: '已登记', enabled: false };
  const { canClock, canVisit } = getWorkPlanClockActions(plan);
  if (isDesk(plan) || isSignedOut || followPlanState === 5) {
    const mayVisit = isDesk(plan) || (typeof isVisited === 'boolean' ? canVisit : isShowVisit !== false);
    return { key: 'visit', label: '添加记录', enabled: !isClosed(plan) && mayVisit };
  }
  const enabled = !isClosed(plan) && canClock;
  return isClocked ? { key: 'signOut', label: '打卡签退', enabled } : { key: 'signIn', label: '打卡签到', enabled };
}

/** How long a visit took, "1.50"; before the sign-out the way there. */
export function visitHours({ clockTime, signOutTime, lastSignTime }: CalendarPlan): string | undefined {
  const [from, to] = clockTime && signOutTime ? [clockTime, signOutTime] : [lastSignTime, clockTime];
  const hours = from && to ? dayjs(to).diff(from, 'minute') / 60 : NaN;
  return Number.isFinite(hours) ? hours.toFixed(2) : undefined;
}

/** "10:00 - 11:30". */
export function planTime({ isFullDay, planStartTime, planEndTime }: CalendarPlan): string {
  if (isFullDay) return '全天';
  if (!planStartTime || !dayjs(planStartTime).isValid()) return '时间待定';
  const times = [planStartTime, planEndTime].filter((time) => time && dayjs(time).isValid());
  return times.map((time) => dayjs(time).format('HH:mm')).join(' - ');
}

const hourOf = ({ planStartTime: time }: CalendarPlan) => (time ? dayjs(time).format('HH:mm') : '');
/** Whole days first, then by the hour: a plan that comes again may carry the day on which it first did. */
export const byTime = (a: CalendarPlan, b: CalendarPlan) =>
  Number(!!b.isFullDay) - Number(!!a.isFullDay) || hourOf(a).localeCompare(hourOf(b));

export const titleOf = ({ content }: CalendarPlan) => content || '未命名计划';

/** The day on which something is done about a plan: the one that is shown, or else the plan's own. */
export const occurrenceDate = ({ viewDate, planStartTime }: CalendarPlan, date?: string) =>
  dayjs(date || viewDate || planStartTime || companyNow()).format('YYYY-MM-DD');

/** The same for a plan as it is now: one that was moved away from the day on which it was shown has its own again. */
export function dayNow(
  { planStartTime: from, planEndTime: to = from, calPlanRule: rule }: CalendarPlan,
  shown: string,
) {
  const comesAgain = rule && rule.isActive !== false;
  if (!from || comesAgain) return shown;
  const isThere = !dayjs(shown).isBefore(from, 'day') && !dayjs(shown).isAfter(to, 'day');
  return isThere ? shown : occurrenceDate({ planStartTime: from });
}

/** Of a plan that comes again only the days to come change. */
export const canChange = (plan: CalendarPlan) =>
  !plan.calPlanRule || !dayjs(occurrenceDate(plan)).isBefore(dayjs(companyNow()), 'day');
