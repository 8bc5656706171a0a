import { event } from './bus';

/** Somebody has decided about an application for a reception meal. */
export const RECEPTION_MEAL_DECIDED = event('AuditCafeteriaApplicationRefreshList');
