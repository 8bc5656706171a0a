import { event } from '@/events/bus';

/** The visit of a plan is registered; it carries the `dispatchId`. */
export const VISIT_REGISTERED = event<string>('crmVisitRegistered');
