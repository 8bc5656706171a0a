import { type ApprovalDocument, documents } from '../approvals/documents';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { orderSamples } from './samples';

/** A claim: some expenses, handed in together. */
export interface Order {
  id: string;
  code: string;
  reason: string;
  applicantUserId: string;
  /** 0 back to the applicant, 1 to somebody whom the company pays. */
  reimburseType: 0 | 1;
  payeeId?: string | null;
  payeeName?: string;
  relateProjectId?: string | null;
  relateTravelOrderId?: string | null;
  remark?: string;
  personalExpenseIds: string[];
  invoices?: object[];
  jointUsers: { jointUserId: string; jointName: string }[];
  creationTime: string;
  submitTime?: string;
  /** Its document in the approval centre, which decides about it; the two are one record. */
  approvalId?: string;
  /** How one that is older than the approval centre was decided: 2 agreed, 3 refused. */
  decided?: 2 | 3;
  paid?: 'partly' | 'whole';
}

export const orders = collection<Order>('costOrder', orderSamples);

/** What applicants took back from their approvers, as it stood then. */
export const withdrawals = collection<ApprovalDocument & { order: object }>('costWithdrawal', () => []);

/** The claims as their approvers got them, by the document in the approval centre. */
export const submissions = collection<{ id: string; form: object }>('costSubmission', () => []);

export const approvalOf = (company: Company, { approvalId }: Order): ApprovalDocument | undefined =>
  approvalId ? documents(company).find(approvalId) : undefined;

const states = { IN_APPROVAL: 1, APPROVED: 2, REJECTED: 3, RETURNED: 3 } as const;
/** 0 not handed in, 1 waits, 2 agreed, 3 refused. */
export function auditStatus(company: Company, order: Order) {
  const approval = approvalOf(company, order);
  return approval ? states[approval.status] : (order.decided ?? 0);
}

export const isEditable = (company: Company, order: Order) => [0, 3].includes(auditStatus(company, order));
/** The order that holds an expense. */
export const orderOf = (company: Company, expenseId: string) =>
  orders(company).all.find(({ personalExpenseIds }) => personalExpenseIds.includes(expenseId));
