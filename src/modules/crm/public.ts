/** What other areas of the application may use of the CRM. */
export { submitWorkPlanClock } from './plans/clock';
