/** What other areas of the application may use of the CRM. */

export { CrmApi } from './api';
export { PlanApi } from './plans/api';
export { submitWorkPlanClock } from './plans/clock';
export { openPlanOf } from './plans/openPlanOf';
export type { FollowRecord } from './records';
