/*
 * Builds the typed requests of the track screens from one client, so that screens deal only with
 * parameters and answers.
 */
import { client } from '@/api/client';
import type { DayKind, DayTrack, DeviceOverview, TrackedPerson, TrackPoint } from '@/api/trackTypes';

const { get, load, all } = client();
/**
 * Turns an action into its path: GetTodayHistoryInfo becomes /api/Attendance/GetTodayHistoryInfo.
 */
const at = (action: string) => `/api/Attendance/${action}`;

/** Where people and devices were. */
export const TrackApi = {
  GetTodayHistoryInfo: all<{ searchDate: string; operatorGuid: string | null }, TrackPoint>(at('GetTodayHistoryInfo')),
  GeneratingTripPathInfo: get<{ searchDate: string; operatorId: string | null }, DayTrack | null>(
    at('GeneratingTripPathInfo'),
  ),
  ThisTimeBindGpsDeviceUserList: all<{ searchDate?: string; type: DayKind }, TrackedPerson>(
    at('ThisTimeBindGpsDeviceUserList'),
  ),
  GetOnTimeDeviceLocationInfo: load<DeviceOverview | null>(at('GetOnTimeDeviceLocationInfo')),
};
