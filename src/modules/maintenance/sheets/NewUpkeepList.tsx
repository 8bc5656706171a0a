import { WBApiService } from '../api';
import { Pool } from './Pool';
import { WAITING } from './sheet';

/** Upkeep that is due and that nobody has taken yet. */
export default function NewUpkeepList() {
  return (
    <Pool
      upkeep
      load={(_, page, size) => WBApiService.GetTaskSheetPagedList({ Status: WAITING, type: 1 }, page, size)}
    />
  );
}
