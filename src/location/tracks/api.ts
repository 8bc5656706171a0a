import { client } from '@/api/client';
import type { DayKind, DayTrack, DeviceOverview, TrackedPerson, TrackPoint } from '@/api/trackTypes';

const { get, load } = client();
const at = (action: string) => `/api/Attendance/${action}`;

/** Where people and devices were. */
export const TrackApi = {
  GetTodayHistoryInfo: get<{ searchDate: string; operatorGuid: string | null }, TrackPoint[] | null>(
    at('GetTodayHistoryInfo'),
  ),
  GeneratingTripPathInfo: get<{ searchDate: string; operatorId: string | null }, DayTrack | null>(
    at('GeneratingTripPathInfo'),
  ),
  ThisTimeBindGpsDeviceUserList: get<{ searchDate?: string; type: DayKind }, TrackedPerson[] | null>(
    at('ThisTimeBindGpsDeviceUserList'),
  ),
  GetOnTimeDeviceLocationInfo: load<DeviceOverview | null>(at('GetOnTimeDeviceLocationInfo')),
};
