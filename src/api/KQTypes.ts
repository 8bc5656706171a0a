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
  /** Absent before the first punch. */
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

export interface AttendancePerson {
  id: string;
  realName: string;
  departmentName?: string;
  position?: string;
  image?: string | null;
}
export interface ShiftRule {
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
    dayRecord?: { checkInTime?: string; checkOutTime?: string; auditReason?: string | null } | null;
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

/** A department's day in figures. */
export interface TeamFigures {
  actualArriveCount: number;
  shouldArriveCount: number;
  overtimeBillCount: number;
  freeCount: number;
  outBillCount: number;
  repairBillCount: number;
  leaveBillCount: number;
}
