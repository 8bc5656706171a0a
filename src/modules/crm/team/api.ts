import { crm } from '@/api/CrmApiService';
import type { CalendarPlan, FollowPlanDetailInfo } from '../plans/records';
import type {
  DayAnswer,
  DayRecord,
  EmployeeDynamicRecord,
  HourDetail,
  HourRow,
  IntentionCustomer,
  MonthRow,
  PlanExecutionRecord,
  ProspectDetail,
  ProspectRow,
} from './records';
import type { DepartmentResult, TargetResult } from './sales/records';

const { get, post, list, all } = crm;
const plan = (action: string) => `/api/CRM/androidFollowPlan/${action}`;
const sales = (action: string) => `/api/CRM/androidSales/${action}`;
const calendar = (action: string) => `/api/CRM/workPlan/${action}`;

export interface RankingRow {
  operName?: string;
  deptTitle?: string;
  /** As the server writes it; without it the number counts. */
  amount?: number | string;
  operSalesAmount?: number;
  teamSalesAmount?: number;
  customerNumber?: number;
}
export interface Amounts {
  monthAmountList?: { month: number | string; monthAmount: number }[] | null;
  yearAmountList?: { year: number | string; yearAmount: number }[] | null;
}

/** What leaders ask about their salespeople. Another person's records are asked for by that person's id. */
export const TeamApi = {
  // A month of plans
  androidGetWorkHourPage: list<{ Month: string; operName?: string; deptTitle?: string; OperId?: string }, MonthRow>(
    plan('androidGetWorkHourPage'),
  ),
  androidGetWorkDayDetail: all<
    { month: string; followPlanState?: number; operId?: string; customerId?: string },
    DayRecord
  >(plan('androidGetWorkDayDetail')),
  followPlanDetailInfo: get<{ id: string }, FollowPlanDetailInfo | null>(plan('followPlanDetailInfo')),
  androidIntentionCustomerPage: all<
    { month: string; customerName?: string; chargeName?: string; sqUserName?: string; customerId?: string },
    IntentionCustomer
  >(sales('androidIntentionCustomerPage')),

  // Hours and visits of a period
  androidGetOperHourPage: all<
    { beginDate?: string; endDate?: string; operName?: string; customerName?: string; pagingSearchClose: true },
    HourRow
  >(plan('androidGetOperHourPage')),
  androidGetOperHourDetail: get<
    { id: string; beginDate?: string; endDate?: string; customerName?: string },
    HourDetail | null
  >(plan('androidGetOperHourDetail')),

  // Customers who think of buying, salesperson by salesperson
  getAndroidLetCustomerPage: list<{ operatorIds?: string[] }, ProspectRow>(sales('getAndroidLetCustomerPage')),
  androidLetCustomerInfo: get<{ userId: string }, ProspectDetail | null>(sales('androidLetCustomerInfo')),

  // Sales
  salesRank: get<
    { StartTime: string; EndTime: string; PersonOrTeam: number; Top: number; IsReverse: boolean },
    { teamRanks?: RankingRow[] | null; operRanks?: RankingRow[] | null } | null
  >(sales('salesRank')),
  getYearlyMonthlyAmount: get<
    { startTime: string; endTime: string; operIds: string[] },
    { amountOutput?: Amounts | null; expenseOutput?: Amounts | null } | null
  >(sales('getYearlyMonthlyAmount')),
  targetResultPage: all<{ deptTitle?: string; operName?: string; year: string }, DepartmentResult>(
    sales('targetResultPage'),
  ),
  targetResultDetail: all<{ deptId: string; month: string }, TargetResult>(sales('targetResultDetail')),

  // A day of the team
  saleGetTotalPlanInfoByDate: get<{ date: string; operIds: string[] }, DayAnswer | null>(
    plan('saleGetTotalPlanInfoByDate'),
  ),
  /** The days with plans of the month in which a date lies; without one, of the present month. */
  saleGetFollowPlanTotalInfo: all<{ date: string }, string>(plan('saleGetFollowPlanTotalInfo')),
  planLock: post<{ id: string }>(plan('planLock')),
  planUnLock: post<{ id: string }>(plan('planUnLock')),

  // Where everybody is, and what they have planned
  /** `state` 1 who is online, 0 who isn't. */
  employeeDynamicMonitoring: all<{ state: 0 | 1; departmentId?: string; name: string }, EmployeeDynamicRecord>(
    sales('employeeDynamicMonitoring'),
  ),
  cALGetPlanMarking: all<{ BeginDate: string; EndDate: string; UserId: string }, string>(calendar('cALGetPlanMarking')),
  cALMainPagePlanInfo: get<{ Date: string; UserId: string }, { planList?: CalendarPlan[] | null } | null>(
    calendar('cALMainPagePlanInfo'),
  ),
  androidGetPlanRecordListByPlanId: all<{ planId: string }, PlanExecutionRecord>(
    plan('androidGetPlanRecordListByPlanId'),
  ),
};
