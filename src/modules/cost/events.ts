import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';
import { costSystem } from './session';

export const CostEvents = {
  /** Something was written at the expense service. */
  CHANGED: event('CostChanged'),
};

/** After these a record loads again. What its own keys do to it, it knows: it may be gone. */
export const recordChanges = [costSystem.signedIn, AppEventNames.CATCH_UP];
/** After these the lists do. */
export const costChanges = [CostEvents.CHANGED, ...recordChanges];
