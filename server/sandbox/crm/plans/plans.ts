import dayjs from 'dayjs';
import { addressIn } from '../../../../src/modules/crm/customers/address';
import { occursOn } from '../../../../src/modules/crm/plans/occursOn';
import type { CalendarPlan, Participant, RepeatRule, VisitLog } from '../../../../src/modules/crm/plans/records';
import { DateUtils } from '../../../../src/utils/DateUtils';
import { collection } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { refuse } from '../../base/sandbox';
import { mayActFor } from '../backEnd';
import { customers } from '../customers';
import { filesOf } from '../files';
import { guard } from '../rights';
import { dispatchId, namesOf } from './parts';
import { newPlans, newProgress, planSamples, progressSamples } from './planSamples';

/** A plan: one's own of the calendar, a follow plan, or a special mission for somebody else. The last two are approved. */
export interface PlanRecord {
  id: string;
  kind: 'calendar' | 'follow' | 'mission';
  content: string;
  /** What it is about: a customer (0), a lead (15) or an opportunity (5). */
  relationId?: string | null;
  relationName?: string | null;
  relationBusiness?: number | null;
  customerId?: string;
  customerName?: string;
  /** "2027-03-09 10:00"; of a plan that comes again, the first time. */
  planStartTime: string;
  planEndTime?: string;
  isFullDay?: boolean;
  /** Whose plan it is. */
  chargeOperId: string;
  chargeOperName: string;
  /** Who takes part: 0 invited, 1 declined, 2 accepted. */
  operList: Participant[];
  recentlyFollowWay?: string;
  recentlyFollowWayName?: string;
  contactName?: string;
  contactPhone?: string;
  positionDictCode?: string;
  positionDictName?: string;
  hours?: string;
  isVisit?: boolean;
  travelMode?: number;
  travelCost?: string;
  memo?: string;
  remindTime?: string;
  reminderType?: number;
  isLock?: boolean;
  lockOperName?: string;
  rule?: RepeatRule | null;
  /** 0 withdrawn, 1 waits for its approver, 3 passed, 4 refused. */
  auditStatus: 0 | 1 | 3 | 4;
  isCancelled?: boolean;
  specialStartTime?: string;
  specialEndTime?: string;
  /** The day from which it stands like this, and how it stood before. */
  since?: string;
  before?: PlanRecord;
}

/** What somebody has done about a plan on one of its days; its id is the dispatch's. */
export interface Progress {
  id: string;
  clockTime?: string;
  clockAddress?: string;
  lastSignTime?: string;
  signOutTime?: string;
  signOutAddress?: string;
  isVisited?: boolean;
  /** Worked off at the desk, or marked as done. */
  isFinished?: boolean;
  /** Hours that were reported. */
  hours?: number;
  visitContents?: string[];
  visits?: Omit<VisitLog, 'clockTime' | 'address' | 'files'>[];
  recordings?: { group: string; recordingStartTime?: string; recordingEndTime?: string; duration?: number }[];
}

export const plans = collection<PlanRecord>('crmPlan', planSamples, newPlans);
export const progress = collection<Progress>(
  'crmPlanProgress',
  progressSamples,
  // Only of plans that nobody has deleted.
  (company, day) => newProgress(company, day).filter(({ id }) => plans(company).find(id.split('-')[0]!)),
);

/** A plan on one of its days, for one of its people. */
export interface Dispatch {
  id: string;
  plan: PlanRecord;
  person: Person;
  /** The day on which it begins. */
  day: string;
}
const dispatchOf = (plan: PlanRecord, person: Person, day: string): Dispatch => ({
  id: dispatchId(plan, person.number, day),
  plan,
  person,
  day,
});

/** A plan as it stood on a day: a change doesn't reach back. */
const asOf = (plan: PlanRecord, day: string): PlanRecord =>
  plan.before && day < plan.since! ? asOf(plan.before, day) : plan;

/** A plan with all that it was before. */
const allOf = (plan: PlanRecord): PlanRecord[] => [plan, ...(plan.before ? allOf(plan.before) : [])];

export function dispatchBy(company: Company, id: string): Dispatch {
  const [planId = '', account, digits = ''] = String(id).split('-');
  const plan = plans(company).find(planId);
  const person = company.people.find(({ number }) => number === account);
  if (!plan || !person) return refuse('计划不存在或已被删除');
  const day = digits.replace(/^(\d{4})(\d{2})(\d{2})$/, '$1-$2-$3') || plan.planStartTime.slice(0, 10);
  const then = digits ? asOf(plan, day) : plan;
  return occursOn(then.planStartTime, then.rule, day) ? dispatchOf(then, person, day) : refuse('计划当天没有安排');
}

/** Whether a plan stands in somebody's calendar: it is theirs, or they take part. A mission does so once it is approved. */
function concerns({ kind, auditStatus, chargeOperId, operList }: PlanRecord, { userGuid }: Person) {
  const takesPart = operList.some(({ operId, handleType }) => operId === userGuid && handleType === 2);
  if (auditStatus === 0 || auditStatus === 4) return false;
  return kind === 'mission' ? takesPart && auditStatus === 3 : takesPart || chargeOperId === userGuid;
}

/** Whoever takes part in a visit, or is sent on one, knows the customer, if whose plan it is may act for the owner. */
guard((company, me, id) => {
  const customer = customers(company).find(id);
  const mayShow = (owner?: Person) => owner && mayActFor(company, owner, customer?.chargeId);
  const read = plans(company).all.some(
    (plan) => plan.customerId === id && concerns(plan, me) && mayShow(company.person(plan.chargeOperId)),
  );
  return customer && { read };
});

/** How many days it takes after the first one. */
const lengthOf = ({ planStartTime: start, planEndTime: end = start }: PlanRecord) =>
  dayjs(end.slice(0, 10)).diff(start.slice(0, 10), 'day');

/** The plan as it stands on its day: one that comes again begins and ends then. */
export function onItsDay({ plan, day }: Dispatch): PlanRecord {
  const later = dayjs(day).diff(plan.planStartTime.slice(0, 10), 'day');
  const moved = (time: string) => dayjs(time).add(later, 'day').format('YYYY-MM-DD HH:mm');
  const { planStartTime, planEndTime, remindTime } = plan;
  return {
    ...plan,
    planStartTime: moved(planStartTime),
    planEndTime: planEndTime && moved(planEndTime),
    remindTime: remindTime && moved(remindTime),
  };
}

/** Those of them who have plans at all: a large company has thousands who don't. */
export function planners(company: Company, people: Person[]) {
  const known = new Set(
    plans(company)
      .all.flatMap(allOf)
      .flatMap(({ chargeOperId, operList }) => [chargeOperId, ...operList.map(({ operId }) => operId)]),
  );
  return people.filter(({ userGuid }) => known.has(userGuid));
}

/** Somebody's plans on a day; one that takes several days stands on each of them. */
export const dispatchesOn = (company: Company, person: Person, day: string): Dispatch[] =>
  plans(company)
    .all.flatMap((now) => allOf(now).map((plan) => ({ plan, now })))
    .filter(({ plan }) => concerns(plan, person))
    .flatMap(({ plan, now }) => {
      for (let ago = 0; ago <= Math.min(lengthOf(plan), 31); ago++) {
        const first = dayjs(day).subtract(ago, 'day').format('YYYY-MM-DD');
        if (asOf(now, first) === plan && occursOn(plan.planStartTime, plan.rule, first))
          return [dispatchOf(plan, person, first)];
      }
      return [];
    })
    .sort((a, b) => (a.plan.planStartTime.slice(11) < b.plan.planStartTime.slice(11) ? -1 : 1));

export const daysOf = (month: string) =>
  Array.from({ length: dayjs(`${month.slice(0, 7)}-01`).daysInMonth() }, (_, index) =>
    dayjs(`${month.slice(0, 7)}-01`)
      .add(index, 'day')
      .format('YYYY-MM-DD'),
  );

const APPROVED = 3;
const stateWords: Record<number, string> = {
  0: '待完成',
  2: '已计划',
  [APPROVED]: '已审批',
  4: '进行中',
  5: '已完成',
  6: '已取消',
  10: '已过期',
};
/** What is left undone at the desk may still be reported for a week; a visit can't be made up for. */
const WEEK = 7;

/** Where a plan stands on one of its days. */
export function stateOf(company: Company, { id, plan, day }: Dispatch) {
  const done = progress(company).find(id);
  const last = dayjs(day).add(lengthOf(plan), 'day');
  const state = plan.isCancelled
    ? 6
    : done?.isVisited || done?.isFinished
      ? 5
      : done?.clockTime
        ? 4
        : dayjs().diff(last, 'day') > (plan.isVisit === false ? WEEK : 0)
          ? 10
          : plan.auditStatus === 3
            ? APPROVED
            : 2;
  return { state, words: stateWords[state]! };
}

/** The sign-in, and what was talked about, as the lists of visits show it. */
export function visitsOf(company: Company, id: string): VisitLog[] {
  const { clockTime, clockAddress, visits = [] } = progress(company).find(id) ?? { visits: [] };
  return visits.map((visit) => ({
    ...visit,
    clockTime,
    address: clockAddress,
    files: filesOf(company, `${id}/visit/${visit.id}`),
  }));
}

/** A plan on a day of somebody's calendar, with all that was done about it. */
export function asCalendarPlan(company: Company, dispatch: Dispatch, viewDate = dispatch.day): CalendarPlan {
  const { id, plan, day } = dispatch;
  const { rule, isCancelled, kind, auditStatus, chargeOperId, chargeOperName, since, before, ...fields } = plan;
  const customer = customers(company).find(plan.customerId ?? '');
  const done = progress(company).find(id);
  const { state, words } = stateOf(company, dispatch);
  const isVisit = plan.isVisit !== false;
  const clock = (time?: string) => time?.slice(11, 16) ?? '';
  return {
    ...fields,
    relationName: plan.relationName ?? plan.customerName,
    planId: plan.id,
    dispatchId: id,
    viewDate,
    isVisit,
    calPlanRule: rule ?? null,
    isClocked: !!done?.clockTime,
    isSignedOut: !!done?.signOutTime,
    isVisited: !!done?.isVisited,
    isShowClock: state === 3 || state === 4,
    isShowVisit: isVisit && !done?.isVisited,
    followPlanState: state,
    followPlanStateStr: words,
    name: plan.customerName,
    address: customer && addressIn(customer.area, customer.address),
    latitude: customer?.latitude,
    longitude: customer?.longitude,
    operNames: namesOf(plan.operList),
    visitTime: `${DateUtils.dayWords(day)} ${plan.isFullDay ? '全天' : `${clock(plan.planStartTime)} - ${clock(plan.planEndTime)}`}`,
    clockTime: done?.clockTime,
    clockAddress: done?.clockAddress,
    lastSignTime: done?.lastSignTime,
    signOutTime: done?.signOutTime,
    signOutAddress: done?.signOutAddress,
    clockPhotoUrls: filesOf(company, id).map(({ filePath }) => filePath),
    visitContents: done?.visitContents,
    recordList: visitsOf(company, id),
    recordings: (done?.recordings ?? []).flatMap(({ group, ...times }) =>
      filesOf(company, group).map(({ id: fileId, filePath: fileUrl }) => ({ ...times, fileId, fileUrl })),
    ),
  };
}

/**
 * One's visits between two times that can still begin, as a field sign-in can be for one of them; today's come first. A day
 * alone is its midnight.
 */
export function plansOfDays(company: Company, me: Person, first: string, last: string) {
  const today = dayjs().format('YYYY-MM-DD');
  const days = Array.from({ length: Math.min(dayjs(last).diff(first, 'day'), 31) + 1 }, (_, index) =>
    dayjs(first).add(index, 'day').format('YYYY-MM-DD'),
  ).sort((a, b) => Number(b === today) - Number(a === today));
  const found = days.flatMap((date) =>
    dispatchesOn(company, me, date)
      .filter((dispatch) => dispatch.plan.isVisit !== false && stateOf(company, dispatch).state === APPROVED)
      .filter((dispatch) => !dayjs(onItsDay(dispatch).planStartTime).isAfter(last))
      .map(({ id, plan }) => ({ id, title: plan.content, customerName: plan.customerName, date })),
  );
  return found.filter(({ id }, place) => found.findIndex((each) => each.id === id) === place);
}

/** Plans that somebody may look at: their own, those of people whom they lead, and those in which they take part. */
export const mayRead = (company: Company, me: Person, plan: PlanRecord) =>
  mayActFor(company, me, plan.chargeOperId) || plan.operList.some(({ operId }) => operId === me.userGuid);
