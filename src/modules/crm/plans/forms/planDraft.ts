import { instantNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { someId } from '@/utils/someId';
import type { Chosen, Colleague } from '../../parts/choices';
import type { Relation } from '../../parts/relation';
import { nextDay } from '../occursOn';
import type { CalendarPlan, PlanChangeBody, WorkPlanBody } from '../records';
import { type RepeatDraft, repeatDraft, ruleOf } from './repeat';

/** Somebody at the customer, as the contact picker answers. */
export interface ContactChoice extends Chosen {
  phone?: string;
  positionDictCode?: string;
  positionDictName?: string;
}
interface Named {
  id: string;
  name: string;
}

/** A plan as its forms hold it. */
export interface PlanDraft extends RepeatDraft {
  /** The stored plan that is changed. */
  record?: CalendarPlan;
  content?: string;
  /** A customer, a lead or an opportunity, where one is chosen for all three. */
  relation?: Relation;
  customer?: Named;
  /** What the plan serves: a lead (15), an opportunity (5), or the customer itself (0). */
  target?: Named & { business: number };
  charge?: Chosen;
  way?: Chosen;
  contact?: ContactChoice;
  contactPhone?: string;
  isFullDay?: boolean;
  planStartTime?: string;
  planEndTime?: string;
  remindTime?: string;
  reminderType?: number;
  people?: Colleague[];
  hours?: string;
  /** 1 at the customer's, 0 at the desk. */
  isVisit?: 0 | 1;
  travelMode?: number;
  /** What driving costs, as the server reckons it, and what another way does. */
  selfCost?: string;
  otherCost?: string;
  memo?: string;
  isLock?: boolean;
  followPlanState?: number;
}

export const DRIVES = 1;
export const travelModes = [
  { value: DRIVES, label: '开车自驾' },
  { value: 2, label: '其他方式' },
];
export const travelName = (mode?: number) => (mode === DRIVES ? '开车自驾' : '其他方式');

/** When to remind, in minutes before the beginning. */
export const reminders = [
  { value: 0, label: '开始时', minutes: 0 },
  { value: 1, label: '提前 15 分钟', minutes: 15 },
  { value: 2, label: '提前 30 分钟', minutes: 30 },
  { value: 3, label: '提前 1 小时', minutes: 60 },
  { value: 4, label: '提前 1 天', minutes: 1440 },
];

/** A contact that belongs to a customer, a lead or an opportunity. */
export const contactFrom = (fields: {
  contactId?: string;
  contactName?: string;
  phone?: string;
  positionDictCode?: string;
  positionDictName?: string;
}): Pick<PlanDraft, 'contact' | 'contactPhone'> => {
  const { contactId, contactName: text, phone, positionDictCode, positionDictName } = fields;
  return {
    contact: text ? { id: contactId ?? text, text, phone, positionDictCode, positionDictName } : undefined,
    contactPhone: phone,
  };
};

const kinds = { 0: 0, 1: 15, 2: 5 } as const;
/** What a chosen customer, lead or opportunity brings to the form. */
export function relationFields(relation: Relation): Partial<PlanDraft> {
  const { type, record } = relation;
  const { id, name } = record;
  const customer = type === 0 ? { id, name } : { id: record.customerid ?? '', name: record.customername ?? '' };
  const phone = type === 0 ? record.phone : record.contactPhone;
  return {
    customer: customer.id ? customer : undefined,
    target: { id, name, business: kinds[type] },
    ...contactFrom({ ...record, phone }),
  };
}

/** The hours from its beginning to its end; whole days and nights don't tell how long somebody works. */
export function plannedHours({ isFullDay, planStartTime, planEndTime }: PlanDraft) {
  const hours = isFullDay ? 0 : dayjs(planEndTime).diff(planStartTime, 'hour', true);
  return hours > 0 && hours <= 12 ? String(Math.max(Math.round(hours * 2) / 2, 0.5)) : undefined;
}
/** Other times, and with them the hours, unless the person has typed their own. */
export const withHours = (before: PlanDraft, times: Partial<PlanDraft>): Partial<PlanDraft> =>
  before.hours === plannedHours(before) ? { ...times, hours: plannedHours({ ...before, ...times }) } : times;

/** People outside sales work by the hour. */
export const hasOutsiders = ({ people = [] }: PlanDraft) => people.some(({ isSale }) => isSale === false);

function times({ isFullDay, planStartTime, planEndTime }: PlanDraft) {
  if (!isFullDay || !planStartTime)
    return { planStartTime: DateUtils.formatM(planStartTime), planEndTime: DateUtils.formatM(planEndTime) };
  return {
    planStartTime: `${DateUtils.format(planStartTime)} 00:00`,
    planEndTime: `${DateUtils.format(planEndTime || planStartTime)} 23:59`,
  };
}

/** What the chosen way costs. */
export const travelCostOf = ({ travelMode, selfCost, otherCost }: PlanDraft) =>
  travelMode === DRIVES ? selfCost : travelMode === 2 ? otherCost : undefined;

/** What a new plan and a changed one have in common. */
const shared = (draft: PlanDraft) => ({
  ...times(draft),
  content: draft.content ?? '',
  contactName: draft.contact?.text,
  contactPhone: draft.contactPhone,
  positionDictCode: draft.contact?.positionDictCode,
  positionDictName: draft.contact?.positionDictName,
  // What is left out would stay as the server has it.
  hours: draft.hours === '' ? null : draft.hours,
  isVisit: draft.isVisit === 1,
  travelMode: draft.travelMode,
  travelCost: travelCostOf(draft),
  memo: draft.memo,
});

export function remindTimeOf({ reminderType, planStartTime }: PlanDraft) {
  const before = reminders.find(({ value }) => value === reminderType);
  return before && planStartTime
    ? DateUtils.formatM(dayjs(planStartTime).subtract(before.minutes, 'minute'))
    : undefined;
}

/** A new plan. One of the calendar can take whole days and come again; a follow plan can be locked. */
export function workPlanBody(draft: PlanDraft, isCalendar: boolean): WorkPlanBody {
  const { target, customer, charge, way, people = [] } = draft;
  const common = shared(draft);
  const rule = ruleOf(draft);
  return {
    relationId: target?.id ?? null,
    relationName: target?.name ?? null,
    relationBusiness: target?.business ?? null,
    customerId: customer?.id,
    customerName: customer?.name,
    chargeOperId: charge?.id,
    chargeOperName: charge?.text,
    recentlyFollowWay: way?.id,
    recentlyFollowWayName: way?.text,
    operList: people.map(({ id, text }) => ({ operId: id, operName: text })),
    ...common,
    planStartTime: common.planStartTime ?? '',
    planEndTime: common.planEndTime ?? '',
    ...(isCalendar
      ? {
          isFullDay: !!draft.isFullDay,
          remindTime: remindTimeOf(draft),
          reminderType: draft.reminderType,
          rule: rule && { startTime: common.planStartTime, ...rule },
        }
      : { remindTime: DateUtils.formatM(draft.remindTime), isLock: !!draft.isLock }),
  };
}

/** The calendar's form and the other one name the plan by ids of their own. */
export function planChangeBody(draft: PlanDraft, isCalendar: boolean): PlanChangeBody {
  const rule = ruleOf(draft);
  const { id, planId, calPlanRule } = draft.record ?? {};
  return {
    planId: (isCalendar ? (id ?? planId) : (planId ?? id)) ?? '',
    isFullDay: !!draft.isFullDay,
    ...shared(draft),
    operIds: (draft.people ?? []).map(({ id }) => id),
    followPlanState: draft.followPlanState,
    reminderType: draft.reminderType,
    ...(isCalendar
      ? { repeatRule: rule && { ...rule, id: calPlanRule?.id, startTime: instantNow() } }
      : { isLock: !!draft.isLock }),
  };
}

/** When a plan begins and ends; one that comes again, the next time, from which on a change holds. */
function nextTimes({ planStartTime, planEndTime, calPlanRule }: CalendarPlan) {
  const day = planStartTime && calPlanRule && nextDay(planStartTime, calPlanRule);
  const later = day ? dayjs(day).diff(dayjs(planStartTime).startOf('day'), 'day') : 0;
  const moved = (time?: string) => (time && later ? DateUtils.formatM(dayjs(time).add(later, 'day')) : time);
  return { planStartTime: moved(planStartTime), planEndTime: moved(planEndTime) };
}

/** How somebody has answered an invitation. */
const DECLINED = 1;

/** A stored plan back in the form. */
export function draftOf(plan: CalendarPlan): PlanDraft {
  const { isFullDay, customerName = '', travelMode, travelCost, remindTime } = plan;
  const customerId = someId(plan.customerId);
  const time = (text?: string) => (text ? DateUtils.format(text, isFullDay ? 'YYYY-MM-DD' : 'YYYY-MM-DD HH:mm') : text);
  const { planStartTime, planEndTime } = nextTimes(plan);
  const cost = Number(travelCost) ? String(travelCost) : undefined;
  return {
    record: plan,
    content: plan.content,
    customer: customerId ? { id: customerId, name: customerName } : undefined,
    isFullDay,
    planStartTime: time(planStartTime),
    planEndTime: time(planEndTime),
    ...contactFrom({ ...plan, phone: plan.contactPhone }),
    people: (plan.operList ?? [])
      .filter(({ handleType }) => handleType !== DECLINED)
      .map(({ operId, operName, isSale }) => ({ id: operId, text: operName, isSale })),
    hours: plan.hours === undefined || plan.hours === null ? undefined : String(plan.hours),
    isVisit: plan.isVisit === undefined ? undefined : plan.isVisit ? 1 : 0,
    travelMode,
    selfCost: travelMode === DRIVES ? cost : undefined,
    otherCost: travelMode === 2 ? cost : undefined,
    memo: plan.memo ?? plan.remark,
    isLock: plan.isLock,
    reminderType: remindTime ? plan.reminderType : undefined,
    ...repeatDraft(plan.calPlanRule),
  };
}
