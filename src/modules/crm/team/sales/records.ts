/** Targets beside what was reached; amounts in units of ten thousand yuan. */
export interface MonthTarget {
  saleTargetAmount: number;
  saleActualAmount: number;
  customerTargetQuantity: number;
  customerActualQuantity: number;
  intentionTargetQuantity: number;
  intentionActualQuantity: number;
  visitTargetQuantity: number;
  visitActualQuantity: number;
}
export interface TargetResult {
  targetItemId: string;
  operName: string;
  planAmount: number;
  taxAmount: number;
  /** Percent. */
  achievementRate: number;
  monthTargets?: MonthTarget[] | null;
}
export interface DepartmentResult extends Omit<TargetResult, 'targetItemId' | 'operName' | 'monthTargets'> {
  deptId: string;
  deptTitle: string;
  operQuantity: number;
}
