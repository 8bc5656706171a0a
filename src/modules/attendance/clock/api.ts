import { client } from '@/api/client';
import type { ApplicationState } from '@/api/KQConstants';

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

const { get, post } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Guid = { operatorGuid: string };

/** Clocking in and out. */
export const ClockApi = {
  FindAttendanceDayRecord: get<Guid & { mobileID?: string }, AttendanceDayData | null>(at('FindAttendanceDayRecord')),
  AddAttendanceDayRecord: post<Guid>(at('AddAttendanceDayRecord')),
  UpdateAttendanceDayRecord: post<Guid>(at('UpdateAttendanceDayRecord')),
  AddAttendanceDayRecordByGpsDevice: post<{ id: string }>(at('AddAttendanceDayRecordByGpsDevice')),
};
