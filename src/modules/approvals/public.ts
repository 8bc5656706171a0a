/** What other areas may use of the approvals. */
export type { AdministrativeApplication } from './api';
export { approvalChanges } from './events';
export { administrativeTabs } from './requests/tabs';
