import type { Loan } from '../records';

export function borrowStatus({ documentStatus, repayStatus }: Loan) {
  if (!documentStatus) return ['waiting', '待打款'] as const;
  return repayStatus === 2 ? (['done', '已完成'] as const) : (['waiting', '待还款'] as const);
}
