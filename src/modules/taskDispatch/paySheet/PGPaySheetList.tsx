/*
 * Gives the shared pay sheet view this feature's own service.
 */
import { PGApiService } from '../api';
import { PaySheets } from './PaySheets';

export default function PGPaySheetList() {
  return <PaySheets service={PGApiService} />;
}
