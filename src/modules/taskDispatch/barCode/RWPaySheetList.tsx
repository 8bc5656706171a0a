/*
 * Shows the shared pay sheets, fed by this folder's PGApiService2.
 */
import { PaySheets } from '../paySheet/PaySheets';
import { PGApiService2 } from './api';

export default function RWPaySheetList() {
  return <PaySheets service={PGApiService2} />;
}
