import { event } from '@/events/bus';

export const AsmEvents = {
  /** A receipt was held or submitted. */
  ASM_MY_ASSIGNED_JOB_RECEIPT_ADD_REFRESH: event('AsmMyAssignedJobReceiptAddRefresh'),
  /** A work order was begun or refused, or turned out to be another than the list shows. */
  JOB_CHANGED: event('AsmJobChanged'),
  /** A repair request was held or submitted, or its repair was rated. */
  REQUEST_CHANGED: event('AsmRequestChanged'),
};
