/** What other areas may use of the approvals. */
export type { AdministrativeApplication } from './api';
export { administrativeTabs } from './requests/tabs';
