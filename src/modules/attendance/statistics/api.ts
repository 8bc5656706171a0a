/*
 * Describes the answers about somebody's own months and days and binds the three requests that
 * fetch them. Each request is made once when the module loads, from its path and its types, and is
 * then called with its parameters. The shapes are only declared here, not checked, so those who
 * read them guard against missing lists.
 */
import { client } from '@/api/client';
import type { ApplicationKind } from '@/api/KQConstants';
import type { ApplicationRow, AttendancePerson, ShiftRule, SignRecord } from '@/api/KQTypes';
import type { AttendanceDayData } from '../clock/api';

/** A day as the month calendar marks it. */
export interface CalendarDay {
  date: string;
  isVacation: boolean;
  checkInTime?: string;
  checkOutTime?: string;
  /** Minutes. */
  late: number;
  /**
   * Leaving early, not time off: dayStates joins it with late under "迟到早退", while requests for
   * leave appear in types.
   */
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
  /**
   * The tests also cover a day whose trip comes as a single object in place of a list, so readers
   * mustn't rely on an array.
   */
  trip?: ApplicationRow[];
  /** Hours at work. */
  timeSignLength?: number;
}

const { get, all } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Guid = { operatorGuid: string };

/** Somebody’s own days and months. */
export const StatisticsApi = {
  MyKaoQinDetail: get<Guid & { date: string }, MonthDetail | null>(at('MyKaoQinDetail')),
  MyKaoQinDetailByDate: get<Guid & { date: string }, DayDetail | null>(at('MyKaoQinDetailByDate')),
  GetUserSignRecord: all<{ date: string; operatorGuid?: string }, SignRecord>(at('GetUserSignRecord')),
};
