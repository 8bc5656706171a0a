/*
 * Shows the shared request page with the settings for seals.
 */
import { AdministrativeRequestPage } from './AdministrativeRequestPage';
import { SEAL } from './kinds';

export default () => <AdministrativeRequestPage kind={SEAL} />;
