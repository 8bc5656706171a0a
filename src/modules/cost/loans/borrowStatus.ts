/*
 * Words a loan's progress: payout is checked first, then whether everything came back.
 */
import type { Loan } from '../records';

export function borrowStatus({ documentStatus, repayStatus }: Loan) {
  if (Number(documentStatus) === 0) return ['waiting', '待打款'] as const;
  return Number(repayStatus) === 2 ? (['done', '已完成'] as const) : (['waiting', '待还款'] as const);
}
