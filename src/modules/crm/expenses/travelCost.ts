import { proposedBy } from '@/components/claims/invoice';
import { DateUtils } from '@/utils/DateUtils';
import type { FollowPlanRow } from '../plans/records';
import type { CrmExpenseItem, CrmInvoiceRecord } from './records';

/** A cost as its form holds it. Its id is there from the start, since its invoices name it. */
export interface CostDraft extends Pick<CrmExpenseItem, 'id' | 'expenseType' | 'date' | 'endDate' | 'memo'> {
  amount?: string;
  /** One, as the picker answers it. */
  plan?: FollowPlanRow[];
  /** The ids of the invoices that were added to it here. */
  uploaded: string[];
}

export const costDraft = (item?: CrmExpenseItem): CostDraft => ({
  id: item?.id ?? crypto.randomUUID(),
  uploaded: [],
  expenseType: item?.expenseType,
  amount: item && String(item.amount),
  date: DateUtils.format(item?.date),
  endDate: DateUtils.format(item?.endDate),
  memo: item?.memo,
  plan: item?.planDispatchId ? [{ ...item, id: item.planDispatchId, content: item.planDispatchIdName }] : undefined,
});

/** The cost for the claim: the plan's fields go with it, except the plan's id. */
export const itemOf = (
  { plan: [plan] = [], uploaded, ...typed }: CostDraft,
  applicant?: Pick<CrmExpenseItem, 'applicantId' | 'applicantName'>,
): CrmExpenseItem => ({
  ...plan,
  applicantId: applicant?.applicantId,
  applicantName: applicant?.applicantName,
  ...typed,
  amount: typed.amount ?? 0,
  endDate: typed.endDate || undefined,
  planDispatchId: plan?.id,
  planDispatchIdName: plan?.content,
  type: 1,
});

/** What a new invoice says of the cost, where nothing was entered yet. */
export const costProposedBy = ([invoice]: CrmInvoiceRecord[], draft: Partial<CostDraft>): Partial<CostDraft> => ({
  ...proposedBy(invoice, draft),
  ...(!draft.expenseType && invoice?.attrValueText && { expenseType: invoice.attrValueText }),
});
