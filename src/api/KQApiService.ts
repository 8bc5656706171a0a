import { client } from './client';
import type { MonthFigures, TeamTenant } from './KQTypes';
import type { Journey, TrackPoint } from './trackTypes';

export type * from './KQTypes';

const { get, post, all, loadAll } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Guid = { operatorGuid: string };

/** The attendance operations of the main back end. */
export const KQApiService = {
  // Clocking in, and the pass code
  /** Takes the whole text of the device's code. */
  UpdateDeviceOperatorInfo: post<{ deviceCode: string }>(at('UpdateDeviceOperatorInfo')),

  // Signing in outside
  /** When somebody signed in for a CRM plan on a day, and when they left. */
  ThirdGetTwoTimePoints: get<{ dispatchId: string; day: string }, { startTime?: string; endTime?: string } | null>(
    at('ThirdGetTwoTimePoints'),
  ),

  // Statistics, calendars and the team's day
  MyKaoQin: get<Guid & { date: string }, MonthFigures | null>(at('MyKaoQin')),
  GetTeamTenantList: loadAll<TeamTenant>(at('GetTeamTenantList')),

  // Customer visits

  // Positions and tracks
  AddLocationAssistanceInfo: post<object>(at('AddLocationAssistanceInfo')),
  ReportVkGpsLocationInfo: post<{
    deviceId: string | null;
    positionTime: string;
    lat: number;
    lng: number;
    isGPS: number;
  }>(at('ReportVkGpsLocationInfo')),
  GetUserDeviceNavigationTrack: all<{ operatorId: string; searchDate: string; TenantId: string }, TrackPoint>(
    at('GetUserDeviceNavigationTrack'),
  ),
  GetTravelRecordInfo: all<{ operatorId: string; searchDate: string; TenantId: string }, Journey>(
    at('GetTravelRecordInfo'),
  ),

  // Applications: what every kind answers and takes

  // Approving; each answers something once it is done

  // Vouching for colleagues

  // Applying: the rules of a form, and the forms themselves

  // One's own applications
};
