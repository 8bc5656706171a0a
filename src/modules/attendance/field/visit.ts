import { CrmApiService } from '@/api/CrmApiService';
import { signInForJob } from '@/api/jobSignIn';
import { KQConstants } from '@/api/KQConstants';
import {
  getLegacyTravelModeParams,
  getLegacyTravelModeParamsFromSelection,
  type LegacyTravelMode,
  type TravelChoice,
} from '@/api/travelModes';
import type { Point } from '@/location/coordinates';
import { stored } from '@/platform/store';
import type { CrmPlan } from './api';

const { task, customer, afterSales } = KQConstants.WORK_OUT_SIDE_MODE;
export type VisitMode = typeof task | typeof customer | typeof afterSales;
export const visitModes: VisitMode[] = [task, customer, afterSales];

/** What a field sign-in is for, as the person chose it last. */
export const visitMode = stored<VisitMode>('isTaskMode', 'person');

/** A dispatched task, or an after-sales job. */
export interface VisitTask {
  id?: string;
  name?: string;
  jobId?: string;
  projectName?: string;
}

/** A place in words. The address is what the sign-in sends; it is empty when the position has none. */
export interface VisitPlace {
  address: string;
  companyAddress?: string;
  companyName?: string;
  province?: string;
  city?: string;
  district?: string;
}

/** What stands in every form of a field sign-in, also of one that is filed afterwards. */
export interface Visit {
  tenantGuID: string;
  /** Both absent until the phone has a position. */
  data?: VisitPlace;
  location?: Point;
  isTaskMode: VisitMode;
  selectedCustomerItem?: CrmPlan;
  /** Serves tasks and jobs. */
  selectedTaskItem?: VisitTask;
  travelModeItem?: TravelChoice;
  memo: string;
  pictures: File[];
}

/** A task or a job, where it is one of that mode: what was chosen for another one doesn't count. */
export const itemOf = (mode: VisitMode, item?: VisitTask) =>
  (mode === task && !item?.jobId) || (mode === afterSales && (item?.jobId || !item?.id)) ? item : undefined;

/** What the sign-in is for, as the attendance server takes it. */
export function purposeOf({ isTaskMode, selectedCustomerItem: plan, selectedTaskItem }: Visit) {
  const item = itemOf(isTaskMode, selectedTaskItem);
  if (isTaskMode === task) return { Title: item?.name || 'pms派工任务', JobTaskId: item?.id, CheckModel: 0 };
  if (isTaskMode === customer)
    return { CheckModel: 1, Title: plan?.title, JobTaskId: plan?.id, JobTaskName: plan?.title };
  if (isTaskMode !== afterSales) return {};
  const job = item?.jobId ? { JobTaskId: item.jobId, JobTaskName: item.projectName ?? '' } : {};
  return { CheckModel: 0, Title: item?.projectName, ...job };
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

export function recordOf(visit: Visit, lastSignTime?: string): VisitRecord {
  const { data, isTaskMode, selectedCustomerItem: plan, pictures, travelModeItem } = visit;
  const job = itemOf(isTaskMode, visit.selectedTaskItem);
  return {
    address: data?.address ?? '',
    pictures,
    lastSignTime,
    dispatchId: isTaskMode === customer ? plan?.id : job?.jobId,
    title: (isTaskMode === customer ? plan?.title : job?.projectName) ?? '',
    ...getLegacyTravelModeParamsFromSelection(travelModeItem),
  };
}

/**
 * Tells the back end behind the mode of a sign-in, if it is for one of its visits or jobs. Nobody waits for it; its
 * client reports a failure.
 */
export function tellVisit({ isTaskMode, tenantGuID: tenantId }: Visit, record: VisitRecord) {
  const { address, lastSignTime, dispatchId, pictures } = record;
  if (!dispatchId) return;
  const body = { address, lastSignTime, tenantId, ...getLegacyTravelModeParams(record) };
  const told =
    isTaskMode === customer
      ? CrmApiService.velkorClockBegin({ id: dispatchId, ...body })
      : isTaskMode === afterSales
        ? signInForJob(dispatchId, { ...body, pictures })
        : undefined;
  told?.catch(() => {});
}
