import { changedBelow } from '@/api/changes';
import { emit, event } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { isOpen, type ProductTask } from './records';

/** Product tasks are ticked category by category: what was chosen so far, before anybody confirms it. */
export const PRODUCT_TASKS_TICKED = event<ProductTask[]>('ProductTasksTicked');

/** Hands on what an approver opens. The list behind and the badge may still count what a colleague has decided. */
export function toDecide<Report extends { state?: number | null }>(report: Report) {
  if (!isOpen(report)) {
    changedBelow();
    emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
  }
  return report;
}

/** Where a decision is refused, a colleague may have been faster: the badge is counted anew then as well. */
export async function decided<Result>(sent: Promise<Result>) {
  try {
    return await sent;
  } catch (error) {
    emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
    throw error;
  }
}
