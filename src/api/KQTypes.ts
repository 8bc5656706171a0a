import type { ApplicationKind } from './KQConstants';

/** One punch of a day, whatever way it was made. */
export interface SignRecord {
  signTime: string;
  signWay: number;
  placeName: string;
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

/** A tenant whose people somebody leads. */
export interface TeamTenant {
  tenantId: string;
  tenantName?: string;
}
