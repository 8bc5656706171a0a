import { bossKanban } from '@/api/BossKanbanService';
import type { RequestOptions } from '@/api/Request';
import { at, CompanyApi } from '../../parts/api';

const { get, load, list, all } = bossKanban;

export interface FollowUpDashboard {
  total?: number;
  /** The customers by how far they have come. */
  series?: { key: string; label: string; count: number }[];
  /** How many went on from one stage to the next. */
  followRows?: FollowRow[];
}
export interface FollowRow {
  key: string;
  count: number;
  from: string;
  to: string;
  percent: number;
}

export interface FollowPlan {
  id?: string;
  planId?: string;
  isVisit?: boolean;
  content?: string;
  planStartTime?: string;
  planEndTime?: string;
}
/** Whose follow records are looked at: a customer (0), a lead (1) or an opportunity (2). */
export interface FollowedRelation {
  relationId?: string;
  relationType?: 0 | 1 | 2;
  title?: string;
  owner?: string;
  followPlans?: FollowPlan[];
  followCount?: number;
}
export interface FollowedCustomer extends FollowedRelation {
  customerName?: string;
  contactName?: string;
  /** In units of ten thousand yuan. */
  amount?: number;
  lastFollowTime?: string;
  steps?: string[];
  currentStep?: number;
}

export interface WorkItem {
  customerName?: string;
  content?: string;
  hours?: number | string;
  startTime?: string;
  endTime?: string;
  state?: string;
}
export interface SalesPerson {
  operId?: string;
  operName?: string;
  deptTitle?: string;
  attendanceStatus?: string;
  checkInTime?: string;
  checkOutTime?: string;
  /** 2: the items are reported work; else they are plans. */
  workSourceType?: number;
  items?: WorkItem[];
}
export interface SalesStatistics {
  salesTarget?: number;
  salesAmount?: number;
  visitCustomerCount?: number;
  dealCount?: number;
  attendanceDays?: number;
  certifiedProductCount?: number;
}

const salesStatistics = get<{ tenantId: string; operId: string; day: string }, SalesStatistics>(
  at('GetSalesStatistics'),
);

export const FollowUpApi = {
  GetIntentionCustomerNotFollowPage: CompanyApi.GetIntentionCustomerNotFollowPage,
  GetCustomerFollowDashboard: load<FollowUpDashboard | null>(at('GetCustomerFollowDashboard')),
  /** Those who have come at least as far as a stage. */
  GetFollowProgressPage: list<{ stageId?: string }, FollowedCustomer>(at('GetFollowProgressPage')),
  GetSalesStaffDay: all<{ tenantId: string; day: string }, SalesPerson>(at('GetSalesStaffDay')),
  GetSalesStatistics: (tenantId: string, operId: string, day: string, options?: RequestOptions) =>
    salesStatistics({ tenantId, operId, day }, options),
};
