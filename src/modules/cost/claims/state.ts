import type { Tone } from '@/components/Status';
import type { Order } from '../records';

/** Where a claim stands, with its word. */
export const STATUS = {
  draft: ['withdrawn', '草稿'],
  pending: ['waiting', '待审核'],
  rejected: ['refused', '已驳回'],
  awaitingPayment: ['waiting', '待开支'],
  partial: ['running', '部分开支'],
  paid: ['done', '已开支'],
  unknown: ['withdrawn', '状态未知'],
} satisfies Record<string, readonly [Tone, string]>;
export type State = keyof typeof STATUS;

const audits: Record<number, State> = { 0: 'draft', 1: 'pending', 3: 'rejected' };

/** Only what was agreed to waits for its money. */
export function stateOf({ auditStatus, orderStatus }: Pick<Order, 'auditStatus' | 'orderStatus'>): State {
  const audit = audits[auditStatus ?? -1];
  if (audit) return audit;
  if (Number(orderStatus) === 2) return 'paid';
  if (Number(orderStatus) === 1) return 'partial';
  return Number(auditStatus) === 2 ? 'awaitingPayment' : 'unknown';
}

/** The applicant may still change it. */
export const isEditable = (order: Order) => ['draft', 'rejected'].includes(stateOf(order));
