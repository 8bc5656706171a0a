/*
 * Declares the routes of the sales side: products, gifts, approvals, reward rules, team statistics
 * and whereabouts. The route table of the CRM spreads this object into its own, so each key is a
 * route name there and must not clash with the others. The type argument says what a screen is
 * opened with. Where that may not be undefined, an example stands beside it with parameters that
 * fit. Each screen is imported only when its function is called.
 */
import { route } from '@/navigation/route';
import type { CalendarPlan } from './plans/records';
import type { SalesProduct } from './products/records';
import type { DayAnswer, EmployeeDynamicRecord, IntentionCustomer, MonthRow, ProspectRow } from './team/records';

/**
 * One id for all examples that concern a salesperson, so that they speak of the same one.
 */
const seller = 'a0b1c2d3-0000-4000-8000-000000000008';
/**
 * Stands in the example of the whereabouts detail both as the selected person and as the only one
 * in the list.
 */
const person: EmployeeDynamicRecord = { userId: seller, name: '陈志远', latitude: 31.3085, longitude: 120.5921 };

/** What a salesperson works with beside customers and plans, and what their leader approves and supervises. */
export const salesRoutes = {
  SalesWorkbench: route({ title: '销售工作台', screen: () => import('./workbench/SalesWorkbench') }),

  // What is sold, and what is known
  SalesProductLearning: route({ title: '学习更多产品', screen: () => import('./products/SalesProductLearning') }),
  SalesProductDetail: route<{ product: SalesProduct; entryId?: string }>({
    title: '产品信息',
    // Takes the product itself and not just its id; id and intangibleAssetName are the only fields
    // it must have.
    screen: () => import('./products/SalesProductDetail'),
    example: { product: { id: 's1', intangibleAssetName: 'F-210 精密法兰盘' } },
  }),
  CrmKnowledgeBase: route<{ categoryId?: string; categoryName?: string; assetScope?: number }>({
    title: '知识库',
    // Each field is optional, but the object as a whole is not, so there is an example here too.
    screen: () => import('./knowledge/CrmKnowledgeBase'),
    example: { categoryId: 'kc1', categoryName: '制度与模板' },
  }),

  // Presents to customers
  CrmGiftRegistrationList: route<{ day?: string } | undefined>({
    title: '伴手礼登记',
    // May be opened with no parameters at all, as may the form below.
    screen: () => import('./gifts/CrmGiftRegistrationList'),
  }),
  CrmGiftRegistrationAdd: route<{ id?: string } | undefined>({
    title: '登记伴手礼',
    screen: () => import('./gifts/CrmGiftRegistrationAdd'),
  }),
  CrmGiftRegistrationDetail: route<{ record: { id: string } }>({
    title: '伴手礼详情',
    // Asks only for the id, so a whole row of a list can be passed as the record as well.
    screen: () => import('./gifts/CrmGiftRegistrationDetail'),
    example: { record: { id: 'gift4' } },
  }),
  CrmGiftRegistrationDetailApprove: route<{ record: { id: string }; isCanBeApproved?: boolean }>({
    title: '伴手礼审批',
    // The same record as for the plain detail, but a screen of its own; the flag may be left out,
    // so the screen has to cope with undefined.
    screen: () => import('./gifts/CrmGiftRegistrationDetailApprove'),
    example: { record: { id: 'gift1' }, isCanBeApproved: true },
  }),

  // Documents that wait for one's word
  CrmApproveList: route({ title: '销售审批', screen: () => import('./audits/CrmApproveList') }),
  CrmApproveBatchList: route({ title: '批量审批', screen: () => import('./audits/CrmApproveBatchList') }),

  // What earns a reward
  CrmRule: route({ title: '奖励规则', screen: () => import('./rules/CrmRule') }),
  CrmRuleVisitCustomer: route({ title: '拜访奖励', screen: () => import('./rules/CrmRuleVisitCustomer') }),
  CrmRuleIntentionCustomer: route({
    title: '意向客户奖励',
    // CrmRule opens this route and the one above by their names as text; if a key changes, the
    // push there has to change with it.
    screen: () => import('./rules/CrmRuleIntentionCustomer'),
  }),

  // The team's plans, hours and customers
  CrmEmployeePlanInquiry: route({ title: '员工计划', screen: () => import('./team/months/CrmEmployeePlanInquiry') }),
  CrmEmployeePlanInquiryDetail: route<{ item: MonthRow & { month: string } }>({
    title: '员工计划',
    // The row of the list does not have to bring the month: whoever opens the screen adds it, as
    // year and month like '2027-01'.
    screen: () => import('./team/months/CrmEmployeePlanInquiryDetail'),
    example: { item: { operId: seller, operName: '陈志远', month: '2027-01' } },
  }),
  CrmIntentSearch: route({ title: '意向查询', screen: () => import('./team/intentions/CrmIntentSearch') }),
  CrmIntentSearchDetail: route<{ item: IntentionCustomer; time: string }>({
    title: '意向客户计划',
    // Here the month stands beside the customer as `time`, not inside `item` as for the employee
    // plans above.
    screen: () => import('./team/intentions/CrmIntentSearchDetail'),
    example: { item: { id: 'c1', name: '恒越机电有限公司' }, time: '2027-01' },
  }),
  CrmManHourStatistics: route({ title: '工时统计', screen: () => import('./team/hours/CrmManHourStatistics') }),
  CrmManHourStatisticsDetail: route<{ id: string; searchCustomer?: string; beginDate: string; endDate: string }>({
    title: '工时明细',
    // Both ends of the period are required, as year, month and day; only the customer searched for
    // may be missing. The id is that of a salesperson, as the example shows.
    screen: () => import('./team/hours/CrmManHourStatisticsDetail'),
    example: { id: seller, beginDate: '2026-12-01', endDate: '2030-12-31' },
  }),
  CrmPotentialCustomersStatisticsList: route({
    title: '意向客户',
    screen: () => import('./team/intentions/CrmPotentialCustomersStatisticsList'),
  }),
  CrmPotentialCustomersStatisticsDetail: route<{ item: ProspectRow }>({
    title: '意向客户',
    // The example gives the person's id twice, as `id` and as `userId`.
    screen: () => import('./team/intentions/CrmPotentialCustomersStatisticsDetail'),
    example: { item: { id: seller, userId: seller, realName: '陈志远' } },
  }),

  // Targets and sales
  CrmTargetResultStatisticsList: route({
    title: '目标达成',
    screen: () => import('./team/sales/CrmTargetResultStatisticsList'),
  }),
  CrmTargetResultStatisticsDetail: route<{ preData: { deptId: string; deptTitle: string; year?: string } }>({
    title: '目标达成',
    // Opened for a department, by id and title; the year may be left out, as it is in the example.
    screen: () => import('./team/sales/CrmTargetResultStatisticsDetail'),
    example: { preData: { deptId: 'D2', deptTitle: '销售一部' } },
  }),
  CrmgYearlyMonthlySalesAmount: route({
    title: '销售业绩',
    // The key is spelled like the module it loads; a change to the file name has to reach this
    // path too.
    screen: () => import('./team/sales/CrmgYearlyMonthlySalesAmount'),
  }),

  // A day of the team
  CrmTodayFieldPlanList: route({ title: '外勤计划', screen: () => import('./team/today/CrmTodayFieldPlanList') }),
  CrmTodayFieldPlanViewLocationDetail: route<{ preData?: DayAnswer }>({
    title: '查看位置',
    // `preData` is optional, so the screen can be opened without a day's answer; the example has
    // one visit with its coordinates as numbers.
    screen: () => import('./team/today/CrmTodayFieldPlanViewLocationDetail'),
    example: {
      preData: { visitList: [{ id: 'd2', customerName: '恒越机电', latitude: 31.3085, longitude: 120.5921 }] },
    },
  }),

  // Where everybody is
  CrmEmployeeDynamicmMonitoringList: route({
    title: '员工动态',
    screen: () => import('./team/whereabouts/CrmEmployeeDynamicmMonitoringList'),
  }),
  CrmEmployeeDynamicmMonitoringDetail: route<{
    /**
     * Passed beside the list although it is also in it: in the example employeeList[currentIndex]
     * is this same person, and a caller should keep the two in step.
     */
    selectedUserItem: EmployeeDynamicRecord;
    /** The list from which one came, and the place in it. */
    employeeList: EmployeeDynamicRecord[];
    /**
     * Counts from 0, so a list of one person has only the index 0.
     */
    currentIndex: number;
    /** 0 where they went, 1 what they have planned; of the former 0 the ways, 1 the track. */
    tabIndex?: number;
    /**
     * Has a meaning only while `tabIndex` is 0, since the planned side has no inner tabs
     * described.
     */
    innerTabIndex?: number;
  }>({
    title: '员工动态',
    screen: () => import('./team/whereabouts/CrmEmployeeDynamicmMonitoringDetail'),
    example: { selectedUserItem: person, employeeList: [person], currentIndex: 0 },
  }),
  CrmEmployeeDynamicmMonitoringPlanDetail: route<{ item: CalendarPlan }>({
    title: '计划详情',
    // Takes a plan of the calendar whole; its `planId` and `dispatchId` are separate values, 'd2'
    // and 'd2-30211' in the example, and not interchangeable.
    screen: () => import('./team/whereabouts/CrmEmployeeDynamicmMonitoringPlanDetail'),
    example: { item: { planId: 'd2', dispatchId: 'd2-30211', content: '恒越机电 供货条款确认' } },
  }),
};
