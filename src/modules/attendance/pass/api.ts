import { client } from '@/api/client';
import type { SignRecord } from '@/api/KQTypes';

/** What the pass shows of today. */
export interface TrackInfo {
  checkInTime?: string;
  checkOutTime?: string;
  signList?: SignRecord[];
}

const { load } = client();
const at = (action: string) => `/api/Attendance/${action}`;

/** The pass, and the field device that it goes with. */
export const PassApi = {
  QrCodeTrackInfoV2: load<TrackInfo | null>(at('QrCodeTrackInfoV2')),
  GetTheBindGpsDeviceInfo: load<{ electric?: number } | null>(at('GetTheBindGpsDeviceInfo')),
};
