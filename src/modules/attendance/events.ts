import { AppEventNames } from '@/events/app';
import { KQEvents } from '@/events/kq';

/** After these a day's attendance may look different: every screen that shows days or months loads again. */
export const attendanceChanges = [
  AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH,
  AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH,
  KQEvents.SUPPLEMENT_CHECK_REFRESH,
  KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH,
  AppEventNames.CATCH_UP,
];
