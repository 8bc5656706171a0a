/*
 * Shows the shared request page with the settings for office supplies.
 */
import { AdministrativeRequestPage } from './AdministrativeRequestPage';
import { OFFICE_SUPPLY } from './kinds';

export default () => <AdministrativeRequestPage kind={OFFICE_SUPPLY} />;
