import type { ApplicationKind, ApplicationState } from './KQConstants';

/** The records of the attendance server. Times of day are texts such as "07:52:10", days such as "2027-03-09". */

/** A place where people clock in; its coordinates are GCJ-02 like every position. */
export interface AttendancePlace {
  place: string;
  /** Metres around it. */
  range: number;
  /** Latitude. */
  dimension?: number | null;
  longitude?: number | null;
}

/** Today's attendance of a person. */
export interface AttendanceDayData {
  place?: AttendancePlace | null;
  /** For people who may clock in at several places; `place` is then absent. */
  placelist?: AttendancePlace[] | null;
  /** The shift. */
  rule?: { checkInTime?: string | null; checkOutTime?: string | null } | null;
  /** Absent before the first punch and the first application for a make-up punch. */
  dayRecord?: {
    checkInTime?: string | null;
    checkOutTime?: string | null;
    /** Where the day's make-up punch application stands. */
    auditStates?: ApplicationState | null;
    auditReason?: string | null;
  } | null;
  /** What a check-in and a check-out would be at this moment. */
  inAction?: PunchAction;
  outAction?: PunchAction;
  checkInStates?: string | null;
  checkOutStates?: string | null;
  inResult?: string | null;
  outResult?: string | null;
  /** The server's date and time. */
  dtTime: string;
}
export type PunchAction = '上班打卡' | '迟到打卡' | '下班打卡' | '早退打卡';

/** One punch of a day, whatever way it was made. */
export interface SignRecord {
  signTime: string;
  signWay: number;
  placeName: string;
}

/** What the pass shows of today. */
export interface TrackInfo {
  checkInTime?: string;
  checkOutTime?: string;
  signList?: SignRecord[];
}

/** A day behind a figure of the month. */
export interface DayRow {
  date: string;
  checkInTime?: string;
  checkOutTime?: string;
  /** Late or left early by so much. */
  minutes?: number;
}

/** An application behind a figure of the month or of a day. */
export interface ApplicationRow {
  id: string;
  kind: ApplicationKind;
  typeName: string;
  startTime: string;
  endTime: string;
  /** Hours. */
  timeLength: number;
  reason?: string;
}

/** A person's month. Lengths are hours; a list that is missing is empty. */
export interface MonthFigures {
  beginDate: string;
  endDate: string;
  operatorModel?: AttendancePerson;
  operatorRoles?: string[];
  ruleModel?: ShiftRule;
  operatorRule?: object;
  day: number;
  /** Days attended. */
  workDay: number;
  vacationDay: number;
  late: number;
  /** Left early so many times. */
  leave: number;
  absenteeism: number;
  retroactiveNumber: number;
  proposal: number;
  /** Of the leave: for personal reasons, and in exchange for overtime. */
  sjProposalTimes: number;
  subTimes: number;
  overWork: number;
  /** Of the overtime: exchanged for leave, what remains of it, and what is used up. */
  subOverWork: number;
  syOverWork: number;
  wyOverWork: number;
  outTimes: number;
  outSignTimes: number;
  tripDay: number;
  dayRecordList?: DayRow[];
  vacationList?: DayRow[];
  lateResultList?: DayRow[];
  leaveResultList?: DayRow[];
  absenteeismList?: DayRow[];
  retroactiveList?: ApplicationRow[];
  proposalResultList?: ApplicationRow[];
  overWorkResultList?: ApplicationRow[];
  outResultList?: ApplicationRow[];
  outSignResultList?: SignRecord[];
  tripResultList?: ApplicationRow[];
}

interface AttendancePerson {
  id: string;
  realName: string;
  departmentName?: string;
  position?: string;
  image?: string | null;
}
interface ShiftRule {
  name?: string;
  checkInTime?: string;
  checkOutTime?: string;
}

/** A day as the month calendar marks it. */
export interface CalendarDay {
  date: string;
  isVacation: boolean;
  checkInTime?: string;
  checkOutTime?: string;
  /** Minutes. */
  late: number;
  leave: number;
  absenteeism: boolean;
  /** The kinds of applications that touch the day. */
  types: ApplicationKind[];
}

export interface MonthDetail {
  operatorModel?: AttendancePerson;
  ruleModel?: ShiftRule;
  operatorRule?: object;
  detailData?: CalendarDay[];
}

export interface DayDetail {
  dayRecordDetail?: {
    dayRecord?: AttendanceDayData['dayRecord'];
    late: number;
    leave: number;
    absenteeism: boolean;
  };
  IsVacation?: boolean;
  proposal?: ApplicationRow[];
  overWork?: ApplicationRow[];
  attendanceOut?: ApplicationRow[];
  attendanceOutSign?: SignRecord[];
  trip?: ApplicationRow[];
  /** Hours at work. */
  timeSignLength?: number;
}

/** A department's day. */
export interface TeamDay {
  shouldArriveCount: number;
  actualArriveCount: number;
  operatorList: TeamMember[];
}
export interface TeamMember extends AttendancePerson {
  checkInTime?: string;
  checkOutTime?: string;
  /** Late or left early by so much. */
  minutes?: number;
  status: string;
}

/** A tenant whose people somebody leads. */
export interface TeamTenant {
  tenantId: number;
  tenantName?: string;
}

type Count = { count: number };
/** A department's day in figures: who came, which applications wait, and how the members stand. */
export interface TeamFigures {
  actualArriveCount: number;
  shouldArriveCount: number;
  overtimeBillCount: number;
  freeCount: number;
  outBillCount: number;
  repairBillCount: number;
  leaveBillCount: number;
  lateCount?: Count;
  earlyCount?: Count;
  abnormalCount?: Count;
  leaveCount?: Count;
  outCount?: Count;
  overtimeCount?: Count;
}

/** A member of a team, as their leader sees them on a day. */
export interface MemberRecord {
  id?: string;
  userGuid: string;
  userName: string;
  phoneNumber?: string;
  depName?: string;
  headImg?: string | null;
  /** Who keeps the member's special tasks: 1 project management, 2 the CRM, for people who sell. */
  source?: number;
  crmUserGuid?: string;
  userStatus?: number;
  /** What explains the status. */
  statusDetail?: string;
  /** Days attended; only in the ranking. */
  days?: number;
}

/** A stretch of a member's day. */
export interface DayTime {
  type: 'work' | 'away' | 'overtime' | 'missing';
  label: string;
  minutes: number;
}
/** Level 1 is a hint; any other is serious. */
export interface Warning {
  msgLevel: number;
  userName: string;
  message: string;
}
/** Status 0 is done, 1 under way, any other not begun. */
export interface TaskItem {
  taskJobName: string;
  taskJobStartTime?: string;
  taskJobStatus: number;
}
/** Yuan, and what the amount compares to. */
export interface CostItem {
  label: string;
  amount: number;
  compare?: string;
}
/** What a member's day holds beside the punches; a list that is missing is empty. */
export interface MemberDay {
  times?: DayTime[];
  warnings?: Warning[];
  tasks?: TaskItem[];
  costs?: CostItem[];
}
export interface CurrentProject {
  projectName: string;
  userName?: string;
  /** Per cent. */
  projectSchedule?: number;
}

/** A field sign-in as its own list tells it. */
export interface FieldSignRecord {
  guid?: string;
  billDate?: string | null;
  signInPlace: string;
  signInTime?: string | null;
  leaveTime?: string | null;
}

/** A contact with a customer, as an employee noted it. */
export interface CustomerVisitRecord {
  id: string;
  name: string;
  /** How the customer was found, and how to reach them. */
  accessWay: string;
  contactWay: string;
  /** This contact and the next one. */
  startTime?: string | null;
  endTime?: string | null;
  customerCharacteristics: string;
  customerDemand: string;
  remark: string;
  /** Paths below the picture server. */
  imgurls?: string[] | null;
  /** Who wrote it. */
  createUserName?: string;
}
