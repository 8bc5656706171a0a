import { DateUtils } from '@/utils/DateUtils';
import type { FollowPlanDetailInfo } from '../plans/records';
import type { StoredFile } from '../records';

/** What somebody who leads salespeople reads of them. */

/** A row about somebody, whichever name it has for their id. */
type AboutSomebody = { operId?: string; operatorId?: string; userId?: string; id?: string };
export const named = <Row extends AboutSomebody>(row: Row): Row & { operId: string } => ({
  ...row,
  operId: row.operId ?? row.operatorId ?? row.userId ?? row.id ?? '',
});

/** The days that a calendar marks. */
export const daysOf = (dates: readonly string[] = []) => new Set(dates.map((date) => DateUtils.format(date)));

export interface MonthRow {
  operId: string;
  deptTitle?: string;
  operName: string;
  totalInner?: number;
  totalVisit?: number;
}
/** A day of a month with its plans. */
export interface DayRecord {
  dateName: string;
  planList?: { planId: string; title?: string }[] | null;
}
/** An opportunity with the presales person who supports it. */
export interface Intention {
  id?: string;
  name?: string;
  sqUserName?: string;
}
/** A customer who thinks of buying. */
export interface IntentionCustomer {
  id: string;
  name: string;
  chargeName?: string;
  intentionOpportunitys?: Intention[] | null;
  plansTotal?: number;
  fieldPlanTotal?: number;
  /** Days since somebody spoke with them. */
  finalFollowDay?: number;
}

export interface HourRow {
  operId: string;
  operName: string;
  totalHours?: number;
  totalVisit?: number;
}
export interface HourDetail extends Omit<HourRow, 'operId'> {
  totalFollowPlan?: number;
  totalInteract?: number;
  totalFlexible?: number;
  totalVictory?: number;
  groupInternals?: { customerName?: string; internalList?: WorkReport[] | null }[] | null;
  groupVisits?: { customerName?: string; visitList?: ReportedVisit[] | null }[] | null;
}
export interface WorkReport {
  reporterDate?: string;
  hours?: number;
  content?: string;
}
export interface ReportedVisit {
  beginTime?: string;
  address?: string;
  visitOperNames?: string;
  content?: string;
  files?: StoredFile[] | null;
}

/** A salesperson's customers who think of buying: all, this month's new ones, and those whom nobody follows up. */
interface ProspectFigures {
  deptTitle?: string;
  realName: string;
  letCustomer?: number;
  monthlyNewLet?: number;
  followAnomalies?: number;
}
export interface ProspectRow extends ProspectFigures {
  id: string;
  userId?: string;
  intentionOpportunitys?: Intention[] | null;
}
export interface ProspectDetail extends ProspectFigures {
  letCuss?: IntentionCustomer[] | null;
  monthlyNewLetCuss?: IntentionCustomer[] | null;
  followAnomaliesCuss?: IntentionCustomer[] | null;
}

/** A plan as it stands among those of a day. */
export interface PlanSummary
  extends Pick<FollowPlanDetailInfo, 'id' | 'content' | 'customerName' | 'planStartTimeName' | 'isLock' | 'operNames'> {
  customerId?: string;
  name?: string;
  followPlanState?: number;
  followPlanStateName?: string;
  operName?: string;
  userName?: string;
  phoneNumber?: string;
  mobile?: string;
  phone?: string;
  latitude?: number | string;
  longitude?: number | string;
}
export interface DayHours {
  operId: string;
  operName: string;
  deptName?: string;
  totalHours?: number;
  recordList?:
    | { periodTime?: string; hours?: number; content?: string; customerName?: string; files?: StoredFile[] | null }[]
    | null;
}
/** All that a team does on a day. */
export interface DayAnswer {
  date?: string;
  visitTotal?: number;
  staffTotal?: number;
  totalRecord?: number;
  visitList?: PlanSummary[] | null;
  staffList?: PlanSummary[] | null;
  recordList?: DayHours[] | null;
  companyLocation?: { latitude?: number; lat?: number; dimension?: number; longitude?: number; lng?: number } | null;
  companyLatitude?: number | string;
  companyLongitude?: number | string;
}

/** Where somebody was last, and what they have planned. */
export interface EmployeeDynamicRecord {
  userId: string;
  name: string;
  phoneNumber?: string;
  date?: string;
  /** Plans in the field, and at the desk. */
  outCount?: number;
  internalCount?: number;
  location?: string;
  latitude?: number | string;
  longitude?: number | string;
  userImgUrl?: string;
  companyLocation?: { latitude: number; longitude: number };
  companyLatitude?: number | string;
  companyLongitude?: number | string;
}
/** What was done about a plan. */
export interface PlanExecutionRecord {
  id?: string;
  attendanceTime?: string;
  workReportPerson?: string;
  attendanceLocation?: string;
  visitTarget?: string;
  workReportContent?: string;
  attachment?: StoredFile[] | null;
}
