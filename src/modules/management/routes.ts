/*
 * Maps the name of each management screen to its title, its parameters and a function that imports
 * it. Screens are named only inside these functions, and the other modules of this area are
 * imported for their types alone, so reading the table doesn't load their code. The type argument
 * of `route` states what a screen must be given, and `example` holds sample parameters that fit
 * it. Routes whose parameters may be undefined have no example, while those that need an object
 * do, even if it is empty.
 */
import type { SignedCompany } from '@/api/companies';
import { route } from '@/navigation/route';
import type { DepartmentNode, PickedPerson } from '@/utils/people';
import type { WorkBenchInfo } from './api';
import type { FollowedRelation } from './figures/customers/api';
import type { Schedule } from './schedule/schedule';
import type { Widget } from './workbench/personalWidgets';

/**
 * One sample for both `QGWorkbenchDetail` and `QGWorkbenchAdd`, so a new required field in
 * `WorkBenchInfo` has to be filled in only here.
 */
const workbenchData: WorkBenchInfo = { id: '1', name: '员工工作台', code: 'WB001' };

/** The enterprise-management screens: one folder for each thing that people do. */
export const routes = {
  // How the company stands, and urging those who are responsible for what is amiss
  CEODashboard: route({ title: '经营看板', screen: () => import('./dashboard/CEODashboard') }),
  ReminderProgressPage: route({
    title: '催办进度',
    screen: () => import('./dashboard/reminders/ReminderProgressPage'),
  }),
  ReminderDetailListPage: route<{ batchId?: string; module?: string; title?: string }>({
    title: '催办',
    // All three parameters are optional for the compiler, so the screen has to cope with a missing
    // `batchId` or `module`.
    screen: () => import('./dashboard/reminders/ReminderDetailListPage'),
    example: { batchId: '1', module: 'PROJECT', title: '项目管理' },
  }),
  ReminderDetailPage: route<{ detailId: string }>({
    title: '催办详情',
    screen: () => import('./dashboard/reminders/ReminderDetailPage'),
    example: { detailId: '1' },
  }),
  PlatformReminderMessageListPage: route({
    title: '催办消息',
    screen: () => import('./dashboard/reminders/PlatformReminderMessageListPage'),
  }),
  PlatformReminderDetailPage: route<{ detailId: string; employeeMode?: boolean }>({
    title: '催办详情',
    // The same screen as `ReminderDetailPage`, reached under a second name. Only this route's type
    // has `employeeMode`, so a change to the screen affects both ways in and has to hold with and
    // without that flag.
    screen: () => import('./dashboard/reminders/ReminderDetailPage'),
    example: { detailId: '1', employeeMode: true },
  }),

  // An executive's own appointments
  ScheduleListPage: route<{ day?: string } | undefined>({
    title: '日程',
    // `undefined` in the type lets callers open the screen without parameters, as the menu entry
    // of this name does.
    screen: () => import('./schedule/ScheduleListPage'),
  }),
  AddSchedulePage: route<{ schedule?: Schedule }>({
    title: '新日程',
    // The parameter object is required though its one field isn't, which is why the example is
    // empty rather than absent.
    screen: () => import('./schedule/AddSchedulePage'),
    example: {},
  }),
  ScheduleDetailPage: route<{ schedule?: Schedule; item?: Schedule }>({
    title: '日程详情',
    // A schedule may come as `schedule` or as `item`, and the type demands neither. Whoever drops
    // one of the names must first look for callers that still use it.
    screen: () => import('./schedule/ScheduleDetailPage'),
    example: {
      schedule: { id: '1', title: '产能会', startTime: '2027-03-09T15:00:00', endTime: '2027-03-09T16:30:00' },
    },
  }),

  // The figures behind the dashboard
  HrDashboardPage: route({ title: '人员看板', screen: () => import('./figures/staff/HrDashboardPage') }),
  AttendanceAnomalyPage: route<{ date: string; departmentId?: string; department?: string }>({
    title: '考勤异常',
    // `date` and `departmentId` have the names that the query of `GetAttendanceAnomalyPage` takes,
    // and `date` is required in both. `department` is no part of that query.
    screen: () => import('./figures/staff/AttendanceAnomalyPage'),
    example: { date: '2027-03-09' },
  }),
  TodayIdlePage: route({ title: '今日空闲人数', screen: () => import('./figures/staff/TodayIdlePage') }),
  WeekIdlePage: route({ title: '本周空闲人数', screen: () => import('./figures/staff/WeekIdlePage') }),
  ProjectDashboardPage: route({
    title: '项目看板',
    screen: () => import('./figures/projects/ProjectDashboardPage'),
  }),
  BusinessProjectStatusPage: route<{ statusType?: string; count?: number }>({
    title: '项目状态',
    // `statusType` is a plain text here, so the compiler won't notice a misspelt status in a
    // caller.
    screen: () => import('./figures/projects/BusinessProjectStatusPage'),
    example: { statusType: 'ongoing' },
  }),
  CustomerFollowDashboardPage: route({
    title: '客户跟进看板',
    screen: () => import('./figures/customers/CustomerFollowDashboardPage'),
  }),
  FollowProgressListPage: route<{ stageId?: string } | undefined>({
    title: '跟进进展',
    screen: () => import('./figures/customers/FollowProgressListPage'),
  }),
  CustomerFollowRecordPage: route<{ customer?: FollowedRelation }>({
    title: '跟进记录',
    screen: () => import('./figures/customers/CustomerFollowRecordPage'),
    example: { customer: { relationId: 'b1', relationType: 2, title: '恒越机电年度供货' } },
  }),
  SalesStaffStatisticsPage: route({
    title: '销售人员的一天',
    screen: () => import('./figures/customers/SalesStaffStatisticsPage'),
  }),
  FinanceDashboardPage: route({ title: '财务看板', screen: () => import('./figures/finance/FinanceDashboardPage') }),
  CustomerRankingPage: route({ title: '客户排行', screen: () => import('./figures/finance/CustomerRankingPage') }),
  CustomerRankingDetailPage: route<{ customerName?: string; rankingType?: string }>({
    title: '排行明细',
    // As `rankingType` is any text to the compiler, a new kind of ranking has to be matched by
    // hand between the callers and the screen.
    screen: () => import('./figures/finance/CustomerRankingDetailPage'),
    example: { customerName: '恒越机电有限公司', rankingType: 'payback' },
  }),
  FinanceDesignDetailPage: route<{ currencyId?: number } | undefined>({
    title: '应收明细',
    screen: () => import('./figures/finance/FinanceDesignDetailPage'),
  }),
  OverdueCustomerDetailPage: route({
    title: '逾期客户',
    screen: () => import('./figures/finance/OverdueCustomerDetailPage'),
  }),
  UnreimbursedPage: route({ title: '已发生未报销', screen: () => import('./figures/finance/UnreimbursedPage') }),
  InventoryGoodsPage: route({ title: '库存商品', screen: () => import('./figures/finance/InventoryGoodsPage') }),
  CostDetailPage: route({ title: '成本明细', screen: () => import('./figures/costs/CostDetailPage') }),
  LaborCostDetailPage: route({ title: '人力成本明细', screen: () => import('./figures/costs/LaborCostDetailPage') }),
  FixedAssetPage: route({ title: '固定资产', screen: () => import('./figures/assets/FixedAssetPage') }),
  IntangibleAssetPage: route({ title: '无形资产', screen: () => import('./figures/assets/IntangibleAssetPage') }),
  BorrowRentAssetPage: route({ title: '借用和租赁', screen: () => import('./figures/assets/BorrowRentAssetPage') }),

  // Written instructions to staff: samples that no back end keeps
  BossTaskList: route({ title: '任务交办', screen: () => import('./bossTasks/BossTaskList') }),
  BossTaskDetail: route({ title: '批示详情', screen: () => import('./bossTasks/BossTaskDetail') }),
  WriteBossTask: route({ title: '写批示', screen: () => import('./bossTasks/WriteBossTask') }),
  ReplyBossTask: route({ title: '写跟进', screen: () => import('./bossTasks/ReplyBossTask') }),

  // Composing the homes of other people, and arranging one's own
  QGWorkbenchConfigScreen: route({
    title: '工作台配置',
    screen: () => import('./workbench/QGWorkbenchConfigScreen'),
  }),
  QGWorkbenchDetail: route<{ workbenchData: WorkBenchInfo }>({
    title: '工作台详情',
    screen: () => import('./workbench/QGWorkbenchDetail'),
    example: { workbenchData },
  }),
  QGWorkbenchAdd: route<{ isEdit: boolean; workbenchData?: WorkBenchInfo }>({
    title: '新建工作台',
    // `isEdit` must always be given, but `workbenchData` may be left out in either case: the type
    // doesn't tie the two together, so editing without a workbench compiles.
    screen: () => import('./workbench/QGWorkbenchAdd'),
    example: { isEdit: true, workbenchData },
  }),
  QGWidgetList: route<
    {
      /**
       * The second type argument of this route, `Widget[]`, is what the screen answers with: the
       * caller hands in a selection and gets one back in the same shape.
       */
      selectedComponents?: Widget[];
      /** Without it the catalogue can only be looked at. */
      isEditMode?: boolean;
      maxSelect?: number;
    },
    Widget[]
  >({ title: '选择组件', screen: () => import('./workbench/QGWidgetList'), example: { isEditMode: true } }),
  QGWidgetSchemeList: route<{ selectedWidgets?: Widget[] }, Widget[]>({
    title: '选择组件',
    // Has the same title and the same kind of answer as `QGWidgetList`, but takes its selection as
    // `selectedWidgets`, not `selectedComponents`. The two parameter objects can't be swapped.
    screen: () => import('./workbench/QGWidgetSchemeList'),
    example: {},
  }),
  QGWidgetLibraryList: route({ title: '组件排序', screen: () => import('./workbench/QGWidgetLibraryList') }),
  QGDeptTree: route<{ selectedUsers?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择部门',
    // Takes and answers with the same `PickedPerson[]` as `QGDeptUsers`, so a selection can be
    // passed from one to the other unchanged. Here it may be left out altogether.
    screen: () => import('./workbench/QGDeptTree'),
  }),
  QGDeptUsers: route<{ selectedUsers?: PickedPerson[]; item: DepartmentNode; title?: string }, PickedPerson[]>({
    title: '选择人员',
    // Unlike the department tree, this screen can't open without parameters: `item` says whose
    // people to list.
    screen: () => import('./workbench/QGDeptUsers'),
    example: { item: { id: 'D11', text: '装配三车间' } },
  }),

  // Moving people to other departments by the codes of their passes
  QGStaffMobilize: route({ title: '人员调动', screen: () => import('./staff/QGStaffMobilize') }),
  QGStaffSecondment: route({ title: '人员借调', screen: () => import('./staff/QGStaffSecondment') }),

  // What is known of the company, and what people note of theirs
  SettingEnterpriseShortName: route({
    title: '企业简称',
    screen: () => import('./company/SettingEnterpriseShortName'),
  }),
  QGCompanyFileData: route({ title: '企业档案', screen: () => import('./company/QGCompanyFileData') }),
  QGAddCompanyFileData: route<{ item: SignedCompany }>({
    title: '企业档案',
    // The company comes as a whole `SignedCompany` and not as an id, so the caller must already
    // have the record.
    screen: () => import('./company/QGAddCompanyFileData'),
    example: { item: { id: '1', companyName: '启衡精密' } },
  }),
};
