import { KQConstants } from '@/api/KQConstants';
import type { ApplicationRule } from '@/api/kqRecords';
import type { PickedPerson } from '@/utils/people';
import type { TravelMode } from '../field/api';
import { purposeOf, type Visit } from '../field/visit';

const { task, customer } = KQConstants.WORK_OUT_SIDE_MODE;

/** What stands in the form of a field sign-in that is filed afterwards. */
export interface SignSupplementDraft extends Visit {
  travelModes: TravelMode[];
  /** "2027-03-09 14:20" */
  signInTime?: string;
  reason: string;
  goodFriends: PickedPerson[];
  rule: ApplicationRule;
}

/** What is missing, by field. */
export const signSupplementFault = (
  draft: SignSupplementDraft,
): Partial<Record<keyof SignSupplementDraft, string>> => ({
  ...((!draft.data || !draft.location) && { data: '请到开阔地重新打卡' }),
  ...(draft.isTaskMode === customer && !draft.selectedCustomerItem && { selectedCustomerItem: '请选择计划' }),
  ...(draft.rule.needSupport && !draft.goodFriends.length && { goodFriends: '请至少选择1个担保人' }),
  ...(!draft.travelModeItem && { travelModeItem: '请选择出行方式' }),
  ...(!draft.signInTime && { signInTime: '请选择补签时间' }),
  ...(!draft.reason && { reason: '请输入补签理由' }),
});

/** What the sign-in was for; of a task the server reads the id under another spelling here. */
function purposeFields(draft: SignSupplementDraft) {
  const purpose = purposeOf(draft);
  if (draft.isTaskMode !== task) return purpose;
  const { JobTaskId: jobTaskId, ...others } = purpose;
  return { jobTaskId, ...others };
}

/** The moment of the sign-in as the back ends take it. */
export const signTime = ({ signInTime = '' }: SignSupplementDraft) => `${signInTime}:00`;

export const signSupplementFields = (draft: SignSupplementDraft) => ({
  signInPlace: draft.data?.address,
  signLongitude: draft.location?.longitude,
  signDimension: draft.location?.latitude,
  signInTime: signTime(draft),
  memo: draft.memo,
  reason: draft.reason,
  goodFriends: draft.goodFriends.map(({ id, realName }) => ({ operatorId: id, name: realName })),
  ...purposeFields(draft),
});
