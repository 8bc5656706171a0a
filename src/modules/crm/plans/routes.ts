/*
 * Ties the name of each screen for plans and visits to its title, its parameters and the module
 * that holds it. The names are what callers hand to `push`, and the type argument of `route` says
 * what has to come with them. Modules are imported inside functions, so a screen's code is asked
 * for when its function runs, not when this table is read. The examples are sets of parameters
 * that fit these types, most of them built on the two sample plans.
 */
import { route } from '@/navigation/route';
import type { Customer, LeadDetail, MainContact, OpportunityDetail } from '../records';
import type { CalendarPlan, PlanCustomer, RepeatRule } from './records';

/** A plan that the sandbox knows. */
const sample: CalendarPlan = {
  planId: 'd2',
  dispatchId: 'd2-30211',
  content: '恒越机电 供货条款确认',
  customerId: 'c1',
};
/**
 * `isVisit: false` is what makes this desk work; left out, the plan would count as a visit and
 * wouldn't suit the desk report.
 */
const deskSample: CalendarPlan = { planId: 'd13', dispatchId: 'd13-30101', content: '客户投诉复盘', isVisit: false };

/**
 * Both screens that change a plan take these same parameters, so a caller can choose between them
 * by name alone.
 */
interface PlanToChange {
  planItem: CalendarPlan;
  /** How many screens close once the plan is changed. */
  closes?: number;
}

/** Plans and visits: what a salesperson does on a day. */
export const planRoutes = {
  // The calendar and what is done about a plan
  CrmPlanCalendar: route<{ day?: string } | undefined>({
    title: '工作日历',
    // A static import here would load every screen along with the table.
    screen: () => import('./calendar/CrmPlanCalendar'),
  }),
  CrmPlanCalendarSearch: route<{ preCurrentMonth: string } | undefined>({
    title: '搜索日程',
    screen: () => import('./calendar/CrmPlanCalendarSearch'),
  }),
  CrmCalendarWorkPlanDetail: route<{ item: CalendarPlan; date?: string }>({
    title: '计划详情',
    screen: () => import('./calendar/CrmCalendarWorkPlanDetail'),
    example: { item: sample },
  }),
  CrmVisitRegistrationAdd: route<{
    /**
     * There is no `date` beside the plan as in the routes around this one: the list of a day's
     * visits puts it into the plan itself.
     */
    crmPlanItem: CalendarPlan;
    /**
     * Hours as text, such as "1.50". The list of a day's visits leaves them out when they come to
     * 0.
     */
    initHours?: string;
    /** How many screens close once the visit is registered. */
    closes?: number;
  }>({
    title: '拜访登记',
    screen: () => import('./visits/CrmVisitRegistrationAdd'),
    example: { crmPlanItem: sample, initHours: '1.50' },
  }),
  CrmDeskWorkerReport: route<{ item: CalendarPlan; date?: string }>({
    title: '内勤报工',
    screen: () => import('./visits/CrmDeskWorkerReport'),
    example: { item: deskSample },
  }),
  CrmCombineTaskList: route({ title: '协同任务', screen: () => import('./invitations/CrmCombineTaskList') }),

  // Making plans
  CrmCalendarWorkPlanAdd: route<
    | {
        preCurrentDate?: string;
        /**
         * The customer comes in two pieces, and the contact may be null or missing: a customer
         * without a main contact is allowed.
         */
        customer?: { customerInfoListOutputDto: Customer; customerContactStakeholderDto?: MainContact | null };
      }
    | undefined
  >({ title: '添加计划', screen: () => import('./forms/CrmCalendarWorkPlanAdd') }),
  CrmCalendarWorkPlanEdit: route<PlanToChange>({
    title: '计划变更',
    screen: () => import('./forms/CrmCalendarWorkPlanEdit'),
    example: { planItem: sample },
  }),
  CrmCustomRepeatType: route<{ rule?: RepeatRule } | undefined, RepeatRule>({
    title: '自定义重复',
    screen: () => import('./forms/CrmCustomRepeatType'),
  }),
  FollowPlanAdd: route<{ customer?: { id: string; name: string } } | undefined>({
    title: '添加跟进计划',
    screen: () => import('./forms/FollowPlanAdd'),
  }),
  FollowPlanAddForClueOrOpportunity: route<{
    /**
     * Three kinds of record fit here and don't say which they are, so `relationBusiness` has to
     * match the item: the list of customers to visit passes 0 with its rows.
     */
    item: LeadDetail | OpportunityDetail | PlanCustomer;
    /** 0 a customer, 15 a lead, 5 an opportunity. */
    relationBusiness: number;
  }>({
    title: '添加跟进计划',
    screen: () => import('./forms/FollowPlanAddForClueOrOpportunity'),
    example: { item: { id: 'c1', name: '恒越机电有限公司' }, relationBusiness: 0 },
  }),
  FollowPlanEditForClueOrOpportunity: route<PlanToChange>({
    title: '计划变更',
    screen: () => import('./forms/FollowPlanEditForClueOrOpportunity'),
    example: { planItem: sample },
  }),

  // Follow plans
  FollowPlan: route<{ tab?: string } | undefined>({
    title: '跟进计划',
    screen: () => import('./followPlans/FollowPlan'),
  }),
  FollowPlanDetail: route<{ item: { id: string } }>({
    title: '跟进计划详情',
    // The id alone is enough, so a caller needn't hold a whole row. The list of a day's visits
    // passes a plan's `planId` here, not its `dispatchId`.
    screen: () => import('./followPlans/FollowPlanDetail'),
    example: { item: { id: '1' } },
  }),
  FollowPlanDetailForApprove: route<{ item: { id: string }; isCanBeApproved?: boolean }>({
    title: '跟进计划审批',
    // `isCanBeApproved` may be left out, so the screen has to cope without it; the example sets it
    // to open the approval.
    screen: () => import('./followPlans/FollowPlanDetailForApprove'),
    example: { item: { id: 'd4' }, isCanBeApproved: true },
  }),

  // Customers whom one visits
  CrmCustomerPlanList: route({ title: '拜访计划', screen: () => import('./visits/CrmCustomerPlanList') }),
  CrmDayVisitPlanList: route({ title: '当天拜访', screen: () => import('./visits/CrmDayVisitPlanList') }),
  CrmNearbyCustomers: route<{ plan?: CalendarPlan; selectedDate?: string } | undefined>({
    title: '附近客户',
    screen: () => import('./nearby/CrmNearbyCustomers'),
    example: { plan: sample },
  }),

  // Tasks that one gives to others
  CrmSpecialMissionList: route({ title: '特派任务', screen: () => import('./missions/CrmSpecialMissionList') }),
  CrmSpecialMissionAdd: route<
    { preAssignTo?: { id: string; realName: string; isSale?: boolean } } | undefined,
    undefined
  >({ title: '新增特派任务', screen: () => import('./missions/CrmSpecialMissionAdd') }),
  CrmSpecialMissionDetail: route<{ id: string }>({
    title: '特派任务',
    // For special missions the id stands directly in the parameters, while follow plans wrap it in
    // `item`. The two shapes can't be swapped.
    screen: () => import('./missions/CrmSpecialMissionDetail'),
    example: { id: 'd14' },
  }),
  CrmSpecialMissionDetailForApprove: route<{ id: string; isCanBeApproved?: boolean }>({
    title: '特派任务审批',
    screen: () => import('./missions/CrmSpecialMissionDetailForApprove'),
    example: { id: 'd15', isCanBeApproved: true },
  }),
};
