import { push } from '@/navigation/NavigationService';
import type { AttendanceDayData } from './api';

/** Opens the application for a day's missing punches, with those that it has. */
export const openMakeUp = (day: string, record: AttendanceDayData['dayRecord']) =>
  void push('SupplementCheckIn', {
    time: day,
    CheckInTime: record?.checkInTime ?? undefined,
    CheckOutTime: record?.checkOutTime ?? undefined,
    auditReason: record?.auditReason ?? undefined,
  });
