import { bossKanban } from '@/api/BossKanbanService';
import { at } from '../../parts/api';
import type { YearCostReport } from './yearCosts';

export const BossKanbanService = {
  GetYearCostDetail: bossKanban.get<object, YearCostReport | null>(at('GetYearCostDetail')),
};
