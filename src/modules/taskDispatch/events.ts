import { AppEventNames } from '@/events/app';
import { emit, event } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { isOpen, type ProductTask } from './records';

/** Product tasks are ticked category by category: what was chosen so far, before anybody confirms it. */
export const PRODUCT_TASKS_TICKED = event<ProductTask[]>('ProductTasksTicked');

/** After these the lists of work load again: somebody has reported, decided, or closed an order. */
export const workChanges = [
  PGEventNames.WORK_ADDED,
  PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.GROUP_AUDIT_WORK_DATA_FINISH_REFRESH,
  PGEventNames.OVER_PROTASK_JOB_REFRESH,
  AppEventNames.CATCH_UP,
];

/** Hands on what an approver opens. The lists behind may still show as waiting what a colleague has decided. */
export function toDecide<Report extends { state?: number | null }>(report: Report) {
  if (!isOpen(report)) emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
  return report;
}

/** Where a decision is refused, a colleague may have been faster: the lists behind the screen then load again as well. */
export async function decided<Result>(sent: Promise<Result>) {
  try {
    return await sent;
  } catch (error) {
    emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
    throw error;
  }
}
