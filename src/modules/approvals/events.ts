import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';

export const ApprovalEvents = {
  /** A request was filed or decided. */
  CHANGED: event('approvalChanged'),
  /** A colleague was asked about one, or is no longer. */
  TRANSFERRED: event('approvalTransferred'),
};

/** After these the lists of approvals load again. */
export const approvalChanges = [ApprovalEvents.CHANGED, ApprovalEvents.TRANSFERRED, AppEventNames.CATCH_UP];
