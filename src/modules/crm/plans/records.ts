import type { StoredFile } from '../records';

/** What the CRM keeps of plans, as its answers and bodies call it. */

/** How a plan comes again. Weekdays count from 0, Monday, to 6, Sunday. */
export interface RepeatRule {
  id?: string;
  name?: string;
  /** 0 a day, 1 a week, 2 a month, 3 a year. */
  repeatType?: number;
  interval?: number;
  /** Of an nth day in the month one value, also 7 any day, 8 a working day, 9 a weekend. */
  weeks?: number[];
  days?: number[];
  /** 0 to 4 the first to the fifth, 5 the last. */
  theWeekOfMonth?: number;
  months?: number[];
  startTime?: string;
  exprireTime?: string;
  isActive?: boolean;
  isCustom?: boolean;
}

export interface Participant {
  operId: string;
  operName: string;
  /** False for people outside sales, whose hours have to be planned. */
  isSale?: boolean;
  handleType?: number;
}

export interface PlanRecordingFile {
  fileId?: string;
  fileUrl?: string;
  /** Seconds. */
  duration?: number;
  recordingStartTime?: string;
  recordingEndTime?: string;
}

/** A registered visit, with the sign-in that belongs to it. */
export interface VisitLog {
  id: string;
  clockTime?: string;
  address?: string;
  visitMoney?: number | string;
  operList?: { contactName?: string }[];
  files?: StoredFile[];
  content?: string;
  isNextRemind?: boolean;
  nextRemindTime?: string;
  nextRemindContent?: string;
}

/** A plan as it stands on one day of somebody's calendar. */
export interface CalendarPlan {
  id?: string;
  planId?: string;
  /** The plan on this day for this person: whatever is done with it names this id. */
  dispatchId?: string;
  content?: string;
  planStartTime?: string;
  planEndTime?: string;
  isFullDay?: boolean;
  /** False for work at the desk; without it the plan counts as a visit. */
  isVisit?: boolean;
  isClocked?: boolean;
  isSignedOut?: boolean;
  isVisited?: boolean;
  followPlanState?: number;
  followPlanStateStr?: string;
  /** Hints for when the state or the visit isn't told. */
  isShowClock?: boolean;
  isShowVisit?: boolean;
  address?: string;
  customerId?: string;
  customerName?: string;
  name?: string;
  latitude?: number | string;
  longitude?: number | string;
  clockTime?: string;
  clockAddress?: string;
  signOutTime?: string;
  signOutAddress?: string;
  /** When the way to this plan began. */
  lastSignTime?: string;
  clockPhotoUrls?: string[];
  visitContents?: string | string[];
  recordList?: VisitLog[];
  recordings?: PlanRecordingFile[];
  recordingUrls?: string[];
  recordingUrl?: string;
  viewDate?: string;
  calPlanRule?: RepeatRule | null;
  /** The day on which the plan is shown; the calendar adds it. */
  date?: string;

  relationName?: string;
  contactName?: string;
  contactPhone?: string;
  positionDictCode?: string;
  positionDictName?: string;
  operList?: Participant[];
  operNames?: string;
  visitTime?: string;
  hours?: number | string;
  travelMode?: number;
  travelCost?: number | string;
  memo?: string;
  remark?: string;
  remindTime?: string;
  reminderType?: number;
  isLock?: boolean;
}

/** The plans of one day. */
export interface DayGroup {
  date?: string;
  planList?: CalendarPlan[];
}

/** A follow plan as its lists show it. */
export interface FollowPlanRow {
  id: string;
  content?: string;
  auditStatusName?: string;
  customerName?: string;
  contactName?: string;
  contactPhone?: string;
  operNames?: string;
  planStartTime?: string;
  planEndTime?: string;
}

/** A plan with the server's words for its values. */
export interface FollowPlanDetailInfo extends FollowPlanRow {
  planStartTimeName?: string;
  planEndTimeName?: string;
  isFullDay?: boolean;
  remindTime?: string;
  remindTimeName?: string;
  relationName?: string;
  chargeOperId?: string;
  chargeOperName?: string;
  recentlyFollowWayName?: string;
  followPlanStateName?: string;
  isVisit?: boolean;
  isVisitName?: string;
  travelMode?: number;
  travelCost?: number | string;
  isLock?: boolean;
  lockOperName?: string;
  memo?: string;
  /** 0 not handed in, 1 waits for its approver, 3 passed, 4 refused. */
  auditStatus?: number;
  recordList?: VisitLog[];
  /** Of a special mission. */
  specialStartTime?: string;
  specialEndTime?: string;
  hours?: number | string;
  files?: StoredFile[];
}

export interface SpecialMission {
  id: string;
  content?: string;
  followPlanStateName?: string;
  customerName?: string;
  chargeOperName?: string;
  operNames?: string;
  planEndTimeName?: string;
}

/** A customer among those whom one visits. */
export interface PlanCustomer {
  id: string;
  name?: string;
  planStartTime?: string;
  finalFollowTimeName?: string;
  contactName?: string;
  positionDictCode?: string;
  positionDictName?: string;
  phone?: string;
  latitude?: number | string;
  longitude?: number | string;
  customerId?: string;
  dispatchId?: string;
  planId?: string;
}
export interface PlanCustomerCounts {
  planTotal?: number;
  waitingTotal?: number;
  visitedTotal?: number;
}

export interface NearbyCustomer {
  id: string;
  name?: string;
  latitude?: number | string;
  longitude?: number | string;
  distanceKm?: number | string;
  address?: string;
  area?: string;
  contactName?: string;
  contactPhone?: string;
  chargeName?: string;
  statusName?: string;
  industryName?: string;
  /** False where the customer's page is closed to the person who asks. */
  mayOpen?: boolean;
}

/** Somebody asks one to take part. */
export interface Invitation {
  id: string;
  title: string;
  displayTime?: string;
  /** 0 not answered, 1 declined, 2 accepted. */
  handleType: number;
  isAllow?: boolean;
}

export interface SpecialMissionBody {
  relationId?: string;
  relationName?: string;
  content: string;
  customerId?: string;
  customerName?: string;
  planEndTime: string;
  specialStartTime: string;
  specialEndTime: string;
  hours: string;
  chargeOperId: string;
  chargeOperName: string;
  isVisit?: boolean;
  isLock?: boolean;
  travelMode?: number;
  travelCost?: string;
  memo?: string;
  operList: Participant[];
}

/** What a plan says, whether it is new or changed. */
interface PlanBody {
  content: string;
  isFullDay?: boolean;
  contactName?: string;
  contactPhone?: string;
  positionDictCode?: string;
  positionDictName?: string;
  hours?: string | null;
  isVisit?: boolean;
  isLock?: boolean;
  travelMode?: number;
  travelCost?: string;
  memo?: string;
  reminderType?: number;
}

/** What makes a plan. A lead or an opportunity is its relation; of a customer alone there is none. */
export interface WorkPlanBody extends PlanBody {
  relationId: string | null;
  relationName: string | null;
  /** 0 a customer, 15 a lead, 5 an opportunity. */
  relationBusiness: number | null;
  customerId?: string;
  customerName?: string;
  remindTime?: string;
  planStartTime: string;
  planEndTime: string;
  chargeOperId?: string;
  chargeOperName?: string;
  recentlyFollowWay?: string;
  recentlyFollowWayName?: string;
  operList: Participant[];
  rule?: RepeatRule;
}

/** What changes one; its customer, its relation and who is in charge stay. */
export interface PlanChangeBody extends PlanBody {
  planId: string;
  planStartTime?: string;
  planEndTime?: string;
  operIds: string[];
  followPlanState?: number;
  repeatRule?: RepeatRule;
}
