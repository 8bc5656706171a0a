import { isSpecial, isTimed, type OrderDraft, workOf } from '../parts/order';
import { headCountFault, withReporters } from '../parts/team';
import type { DispatchOrder } from '../records';

/** An order while it is written. */
export interface DispatchDraft extends OrderDraft {
  quantity?: string;
  memo?: string;
}

/** What still keeps the order from being sent, beside what is missing. */
export const orderFaults = (draft: DispatchDraft) => ({
  quantity: !isSpecial(draft) && draft.quantity === '0' ? '派工数量不能为0' : undefined,
  memo: isSpecial(draft) && !draft.memo?.trim() ? '请输入派工内容' : undefined,
  ...headCountFault(draft),
});

export const orderOf = (draft: DispatchDraft): DispatchOrder => ({
  ...workOf(draft),
  [isTimed(draft) ? 'maxTime' : 'maxNumber']: draft.quantity,
  groupPropleList: withReporters(draft.groupPropleList, draft.isAve).map(({ id, isLeader }) => ({ id, isLeader })),
  memo: draft.memo ?? null,
  auditUserGuid: draft.selectedAuditPerson?.id ?? null,
});
