/*
 * Maps the key of each production screen to its title, its params and the module it is loaded
 * from. `push` and `useScreen` name screens by these keys, so a renamed key has to change there
 * too. The first type given to `route` describes the params; the screens for choosing have a
 * second one for what is chosen. Screens that can't open without params carry an `example` of
 * them. The bar code routes are spread in last, so one of their keys would replace an equal one
 * above.
 */
import type { Trip } from '@/api/trackTypes';
import { route } from '@/navigation/route';
import type { DepartmentNode, PickedPerson } from '@/utils/people';
import { barCodeRoutes } from './barCode/routes';
import type { DispatchedTask, GroupTask, MergedSheet, MyTask, ProductTask, TaskSort, TaskWorker } from './records';

/** A row of a list of reports, as its record needs it. */
interface OfReport {
  /**
   * Asking for `workId` alone lets a whole `ReportRow` fit as well as a bare id.
   */
  item: { workId: string };
}

/**
 * Used in the `example` of `PGSelectedTaskMapDetail`, where `proType` 0 makes it a task counted in
 * pieces.
 */
const product: ProductTask = { id: 'P12', proName: 'F-210 法兰盘压装', proType: 0, proPrice: 0.9 };
const report = { item: { workId: '1' } };

/** Work in production: handing it out, reporting it, approving it, its pay. One folder for each. */
export const routes = {
  // Handing out work
  PGDispatchWorkAdd: route({ title: '派工', screen: () => import('./tasks/PGDispatchWorkAdd') }),
  PGMyDispatchingTaskList: route({ title: '我的派工', screen: () => import('./tasks/PGMyDispatchingTaskList') }),
  PGMyDispatchingTaskDetail: route<{ item: Pick<MyTask, 'jobId' | 'bgPersonId'> }>({
    title: '特殊任务',
    // The import sits inside a function, so the module of a screen is loaded when that function is
    // called and not together with this table. The same holds for the routes below.
    screen: () => import('./tasks/PGMyDispatchingTaskDetail'),
    example: { item: { jobId: '3', bgPersonId: 'a0b1c2d3-0000-4000-8000-000000000004' } },
  }),
  PGReportingWorkNoOperationDetail: route<{
    /**
     * The three ids are compulsory and the other fields of `MyTask` optional: a full row fits, and
     * so does the short `example`.
     */
    item: Pick<MyTask, 'workId' | 'jobId' | 'bgPersonId'> & Partial<MyTask>;
  }>({
    title: '派工详情',
    screen: () => import('./tasks/PGReportingWorkNoOperationDetail'),
    example: { item: { workId: '7', jobId: '2', bgPersonId: 'a0b1c2d3-0000-4000-8000-000000000001' } },
  }),

  // Choosing tasks and people
  PGProTaskTreeList: route<
    { isMutil?: boolean; selectedTaskItem?: ProductTask; selectedTaskMap?: ProductTask[] } | undefined,
    ProductTask[]
  >({ title: '任务分类', screen: () => import('./tasks/PGProTaskTreeList') }),
  PGProTaskList: route<{ selectedTaskType: TaskSort; selectedTaskItem?: ProductTask }, ProductTask>({
    title: '选择任务',
    // `selectedTaskType` must be given here, while `PGProMutilTaskList` can do without its `item`.
    // The second type is a single task here and an array there.
    screen: () => import('./tasks/PGProTaskList'),
    example: { selectedTaskType: { id: 'S12', name: '法兰盘' } },
  }),
  PGProMutilTaskList: route<{ item?: TaskSort; selectedTaskMap?: ProductTask[] } | undefined, ProductTask[]>({
    title: '选择任务',
    screen: () => import('./tasks/PGProMutilTaskList'),
  }),
  PGSelectedTaskMapDetail: route<{ selectMap: ProductTask[] }, ProductTask[]>({
    title: '已选任务',
    screen: () => import('./tasks/PGSelectedTaskMapDetail'),
    example: { selectMap: [product] },
  }),
  PGDispatchTaskTypeList: route<
    { item?: DispatchedTask; type?: number; selectedPersonItem?: PickedPerson } | undefined,
    DispatchedTask
  >({ title: '选择任务', screen: () => import('./tasks/PGDispatchTaskTypeList') }),
  PGProTaskJobUserList: route<{ selectedTaskItem?: { id: string }; selectedPersonItem?: TaskWorker }, TaskWorker>({
    title: '选择人员',
    // Both keys may be left out, but the params object itself may not, which is why there is an
    // `example`. Of the task only the `id` is asked for.
    screen: () => import('./tasks/PGProTaskJobUserList'),
    example: { selectedTaskItem: { id: '4' } },
  }),
  PGDeptSelectTree: route<{ item?: DepartmentNode } | undefined, DepartmentNode>({
    title: '选择部门',
    screen: () => import('./parts/PGDeptSelectTree'),
  }),

  // Reporting
  PGReportingWorkAdd: route<
    { selectedTaskItem?: DispatchedTask; item?: Trip; StartTime?: string; EndTime?: string } | undefined
  >({ title: '报工', screen: () => import('./reports/PGReportingWorkAdd') }),
  PGReportingWorkAddDirectly: route({
    title: '直接报工',
    screen: () => import('./reports/PGReportingWorkAddDirectly'),
  }),
  PGReportingWorkByGroupList: route({
    title: '小组报工',
    screen: () => import('./reports/PGReportingWorkByGroupList'),
  }),
  PGReportingWorkAddByGroup: route<{ item: GroupTask }>({
    title: '小组报工',
    // `PGReportingWorkByGroupList` opens this with the tapped row. The params ask for a full
    // `GroupTask`, so an id alone wouldn't do.
    screen: () => import('./reports/PGReportingWorkAddByGroup'),
    example: {
      item: {
        jobId: '4',
        jobName: 'F-210 法兰盘装配',
        proType: 0,
        proTypeName: '计件任务',
        todayNumber: 120,
        syNumber: 344,
        allNumber: 500,
        jobTime: '2027-03-09 07:55',
      },
    },
  }),
  PGReportingWorkAddByAgent: route({ title: '代报工', screen: () => import('./reports/PGReportingWorkAddByAgent') }),
  PGReportingWorkByAgentRecordsList: route<{ day?: string } | undefined>({
    title: '代报工记录',
    // `openReports` comes here as soon as one of the people isn't the user. `day` is written like
    // 2027-03-09 and sets the day the filter starts with; without it the list starts on today.
    screen: () => import('./reports/PGReportingWorkByAgentRecordsList'),
  }),
  PGReportingWorkAddAudit: route({ title: '派报审', screen: () => import('./reports/PGReportingWorkAddAudit') }),
  PGReportingWorkMyRecordsList: route<{ day?: string } | undefined>({
    title: '我的报工查询',
    // `openReports` comes here when each id is the user's own, which also holds for an empty list.
    // `day` then fills both ends of the date range.
    screen: () => import('./reports/PGReportingWorkMyRecordsList'),
  }),
  PGReportingWorkRecordDetail: route<OfReport>({
    title: '报工详情',
    screen: () => import('./reports/PGReportingWorkRecordDetail'),
    example: { item: { workId: '7' } },
  }),
  PGMyDispatchingTaskApplyDetail: route<{ item: { jobId: string; workPersonId: string } }>({
    title: '特殊任务',
    // Takes the order and the person instead of a `workId`. `PGReportingWorkMyRecordsList` sends
    // rows here whose `proType` is `SPECIAL`.
    screen: () => import('./reports/PGMyDispatchingTaskApplyDetail'),
    example: { item: { jobId: '3', workPersonId: 'a0b1c2d3-0000-4000-8000-000000000001' } },
  }),

  // Reporting late
  PGReportingWorkAddSupplement: route({ title: '补报工', screen: () => import('./late/PGReportingWorkAddSupplement') }),
  PGReportingWorkAddSupplementAuth: route({
    title: '授权补报',
    // The screens for late reports live in `./late`, although most of their keys begin like those
    // in `./reports`.
    screen: () => import('./late/PGReportingWorkAddSupplementAuth'),
  }),
  PGReportingWorkAddDirectlySupplement: route({
    title: '直接补报',
    screen: () => import('./late/PGReportingWorkAddDirectlySupplement'),
  }),
  PGSweepCodeAuthorization: route({ title: '扫码授权', screen: () => import('./late/PGSweepCodeAuthorization') }),

  // Approving. `Permission` says whose reports: 0 everybody's, 1 those of the line, 2 those of its leaders.
  PGReportingWorkAuditList: route<{ Permission?: number } | undefined>({
    title: '报工审批',
    screen: () => import('./approvals/PGReportingWorkAuditList'),
  }),
  PGReportingWorkAuditListBatchApprove: route<{ Permission?: number } | undefined>({
    title: '批量审批',
    // Takes the same `Permission` as `PGReportingWorkAuditList`, with the same meaning of its
    // numbers.
    screen: () => import('./approvals/PGReportingWorkAuditListBatchApprove'),
  }),
  /** With a `type` of 1 it only shows the report. */
  PGReportingWorkAuditDetail: route<OfReport & { type?: number }>({
    title: '审批报工',
    // `type` is optional, so the shared `report` with nothing but its `workId` is enough as an
    // example.
    screen: () => import('./approvals/PGReportingWorkAuditDetail'),
    example: report,
  }),
  PGReportingWorkMergeAuditList: route({
    title: '合并审批',
    screen: () => import('./approvals/PGReportingWorkMergeAuditList'),
  }),
  PGReportingWorkMergeAuditDetail: route<{
    /**
     * One sheet stands for several reports of one person: `workIdList` holds their ids, two of
     * them in the example. Only these four fields of a `MergedSheet` are required, so a full sheet
     * fits too.
     */
    item: Pick<MergedSheet, 'workIdList' | 'workPersonId' | 'workPersonName' | 'workDate'>;
  }>({
    title: '合并审批',
    screen: () => import('./approvals/PGReportingWorkMergeAuditDetail'),
    example: {
      item: {
        workIdList: ['2', '3'],
        workPersonId: 'a0b1c2d3-0000-4000-8000-000000000004',
        workPersonName: '马秀兰',
        workDate: '2027-03-09',
      },
    },
  }),
  PGReportingWorkApprovalRecordsList: route({
    title: '审批记录',
    screen: () => import('./approvals/PGReportingWorkApprovalRecordsList'),
  }),
  PGReportingWorkApprovalRecordDetail: route<OfReport>({
    title: '审批详情',
    screen: () => import('./approvals/PGReportingWorkApprovalRecordDetail'),
    example: { item: { workId: '7' } },
  }),

  PGPaySheetList: route({ title: '工资条', screen: () => import('./paySheet/PGPaySheetList') }),

  ...barCodeRoutes,
};
