import { client } from './client';
import type { ApplicationKind, ApplicationState } from './KQConstants';

const { get, list, load, post } = client();
const at = (action: string) => `/api/Attendance/${action}`;

/** A place where people clock in; its coordinates are GCJ-02 like every position. */
export interface AttendancePlace {
  place: string;
  /** Metres around it. */
  range: number;
  /** Latitude. */
  dimension: number;
  longitude: number;
}

/** Today's attendance of a person. */
export interface AttendanceDayData {
  place?: AttendancePlace | null;
  placelist?: AttendancePlace[] | null;
  rule?: { checkInTime: string; checkOutTime: string } | null;
  /** Absent before the first punch. */
  dayRecord?: {
    checkInTime?: string | null;
    checkOutTime?: string | null;
    auditStates?: ApplicationState | null;
    auditReason?: string | null;
  } | null;
  inAction?: string;
  outAction?: string;
  checkInStates?: string;
  checkOutStates?: string;
  inResult?: string;
  outResult?: string;
  /** The server's date and time. */
  dtTime: string;
}

type Guid = { operatorGuid: string };

/** The attendance operations of the main back end. */
export const KQApiService = {
  // Clocking in, and the pass code
  FindAttendanceDayRecord: get<Guid & { mobileID?: string }, AttendanceDayData | null>(at('FindAttendanceDayRecord')),
  AddAttendanceDayRecord: post<Guid>(at('AddAttendanceDayRecord')),
  UpdateAttendanceDayRecord: post<Guid>(at('UpdateAttendanceDayRecord')),
  AddAttendanceDayRecordByGpsDevice: post<{ id: string }>(at('AddAttendanceDayRecordByGpsDevice')),
  QrCodeTrackInfoV2: load<object | null>(at('QrCodeTrackInfoV2')),
  GetTheBindGpsDeviceInfo: load<{ electric: number } | null>(at('GetTheBindGpsDeviceInfo')),

  // Applications: what every kind answers and takes
  GetMyAudit: get<{ auditstates: ApplicationState[]; operatorGuid: string; typestrs: ApplicationKind[] }, object[]>(
    at('GetMyAudit'),
  ),
  AttendanceSignList: list<Guid, { billDate: string; signInPlace: string; signInTime: string; leaveTime: string }>(
    at('AttendanceSignList'),
  ),
};
