import { AsmApiService } from '@/api/AsmApiService';
import { CrmApiService } from '@/api/CrmApiService';
import { KQConstants } from '@/api/KQConstants';
import { getLegacyTravelModeParams, type LegacyTravelMode } from '@/api/travelModes';
import { stored } from '@/platform/store';

const { task, customer, afterSales } = KQConstants.WORK_OUT_SIDE_MODE;
export type VisitMode = typeof task | typeof customer | typeof afterSales;

/** What a field sign-in is for, as the person chose it last. */
export const visitMode = stored<VisitMode>('isTaskMode', 'person');

/** A CRM plan, a dispatched task, or an after-sales job: what the pickers of the three modes answer. */
export interface CrmPlan {
  id: string;
  title: string;
}
export interface VisitTask {
  id?: string;
  name?: string;
  jobId?: string;
  projectName?: string;
}

/** A sign-in as the CRM and the after-sales back end hear of it. */
export interface VisitRecord extends LegacyTravelMode {
  address: string;
  lastSignTime?: string;
  /** The plan's or the job's id. */
  dispatchId?: string;
  title: string;
  pictures: File[];
}

/** Tells the back end behind the mode of a sign-in. Nobody waits for it; its client reports a failure. */
export function tellVisit(mode: VisitMode, record: VisitRecord, tenantId: string) {
  const { address, lastSignTime, dispatchId } = record;
  const body = { address, lastSignTime, tenantId, ...getLegacyTravelModeParams(record) };
  const told =
    mode === customer
      ? CrmApiService.velkorClockBegin({ id: dispatchId, ...body })
      : mode === afterSales
        ? AsmApiService.fieldCheckInForVelkor({ jobId: dispatchId, ...body })
        : undefined;
  told?.catch(() => {});
}
