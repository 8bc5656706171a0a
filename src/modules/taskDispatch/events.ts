import { AppEventNames } from '@/events/app';
import { PGEventNames } from '@/events/pg';

/** After these the lists of work load again: somebody has reported, decided, or closed an order. */
export const workChanges = [
  PGEventNames.WORK_ADDED,
  PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.GROUP_AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.OVER_PROTASK_JOB_REFRESH,
  AppEventNames.CATCH_UP,
];
