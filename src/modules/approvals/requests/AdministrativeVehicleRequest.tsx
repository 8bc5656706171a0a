/*
 * Shows the shared request page with the settings for cars.
 */
import { AdministrativeRequestPage } from './AdministrativeRequestPage';
import { VEHICLE } from './kinds';

export default () => <AdministrativeRequestPage kind={VEHICLE} />;
