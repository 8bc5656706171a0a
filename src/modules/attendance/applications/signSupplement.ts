import { KQConstants } from '@/api/KQConstants';
import type { ApplicationRule, TravelMode } from '@/api/kqRecords';
import type { PickedPerson } from '@/api/people';
import { getLegacyTravelModeParamsFromSelection } from '@/api/travelModes';
import type { Point } from '@/location/coordinates';
import type { CrmPlan, VisitMode, VisitRecord, VisitTask } from '../visits';

const { task, customer, afterSales } = KQConstants.WORK_OUT_SIDE_MODE;

/** What stands in the form of a field sign-in that is filed afterwards. */
export interface SignSupplementDraft {
  tenantGuID: string;
  /** The place in words, once it is known. */
  data?: { address: string; city: string };
  location?: Point;
  isTaskMode: VisitMode;
  selectedCustomerItem?: CrmPlan;
  selectedTaskItem?: VisitTask;
  travelModes: TravelMode[];
  /** The id of the chosen one. */
  travelMode?: string;
  /** "2027-03-09 14:20" */
  signInTime?: string;
  reason: string;
  memo: string;
  goodFriends: PickedPerson[];
  pictures: File[];
  rule: ApplicationRule;
}

/** The text of the first thing that is missing. */
export function signSupplementFault(draft: SignSupplementDraft): string | undefined {
  const { data, location, isTaskMode, rule, goodFriends } = draft;
  if (!data || !location) return '请到开阔地重新打卡';
  if (isTaskMode === customer && !draft.selectedCustomerItem) return '请选择计划';
  if (rule.needSupport && !goodFriends.length) return '请至少选择1个担保人';
  if (!draft.travelMode) return '请选择出行方式';
  if (!draft.signInTime) return '请选择补签时间';
  return draft.reason ? undefined : '请输入补签理由';
}

/** What the sign-in was for. Each mode has its own spelling. */
function modeFields({ isTaskMode, selectedCustomerItem: plan, selectedTaskItem: item }: SignSupplementDraft) {
  if (isTaskMode === task) return { jobTaskId: item?.id, Title: item?.name || 'pms派工任务', CheckModel: 0 };
  if (isTaskMode === customer)
    return { CheckModel: 1, Title: plan?.title, JobTaskId: plan?.id, JobTaskName: plan?.title };
  if (isTaskMode !== afterSales) return {};
  const job = item?.jobId ? { JobTaskId: item.jobId, JobTaskName: item.projectName ?? '' } : {};
  return { CheckModel: 0, Title: item?.projectName, ...job };
}

const seconds = (time = '') => `${time}:00`;

export const signSupplementFields = (draft: SignSupplementDraft) => ({
  signInPlace: draft.data?.address,
  signLongitude: draft.location?.longitude,
  signDimension: draft.location?.latitude,
  signInTime: seconds(draft.signInTime),
  memo: draft.memo,
  reason: draft.reason,
  goodFriends: draft.goodFriends.map(({ id, realName }) => ({ operatorId: id, name: realName })),
  ...modeFields(draft),
});

/** What the back end of the mode hears of it. */
export function visitOf(draft: SignSupplementDraft): VisitRecord {
  const { isTaskMode, selectedCustomerItem: plan, selectedTaskItem: job } = draft;
  const chosen = draft.travelModes.find(({ id }) => id === draft.travelMode);
  return {
    address: draft.data?.address ?? '',
    pictures: draft.pictures,
    lastSignTime: seconds(draft.signInTime),
    dispatchId: isTaskMode === customer ? plan?.id : job?.jobId,
    title: (isTaskMode === customer ? plan?.title : job?.projectName) ?? '',
    ...getLegacyTravelModeParamsFromSelection(chosen && { id: chosen.id, text: chosen.title }),
  };
}
