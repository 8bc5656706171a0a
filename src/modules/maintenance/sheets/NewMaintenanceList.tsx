import { WBApiService } from '../api';
import { Pool } from './Pool';
import { WAITING } from './sheet';

/** Faults that nobody has taken yet. */
export default function NewMaintenanceList() {
  return (
    <Pool load={(_, page, size) => WBApiService.GetRepairSheetPagedList({ Status: WAITING, type: 0 }, page, size)} />
  );
}
