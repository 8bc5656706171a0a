/*
 * Fetches the year's cost report; its null answer is accepted by buildYearCostModel.
 */
import { bossKanban } from '@/api/BossKanbanService';
import { at } from '../../parts/api';
import type { YearCostReport } from './yearCosts';

export const CostFigureApi = {
  GetYearCostDetail: bossKanban.get<object, YearCostReport | null>(at('GetYearCostDetail')),
};
