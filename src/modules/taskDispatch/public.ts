/** What other features may use of the work reports. */
export { PGApiService } from './api';
export { PaySheets } from './paySheet/PaySheets';
