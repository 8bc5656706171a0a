/*
 * Maps the name of each screen in this module to its title, its parameters and a function that
 * imports it. The first type argument of route is what a screen is opened with, the second what it
 * answers to the screen that opened it. The keys are the names given to push, useScreen and
 * useAnswer, so a renamed key has to change there too. A screen's module is loaded only when its
 * import function is called.
 */
import { route } from '@/navigation/route';
import type { PickedPerson } from '@/utils/people';
import type { Employee, ProjectProgress, Report, Review, Task } from './records';

/**
 * Shared by the examples below; the one for a graded task adds a grade to it.
 */
const task: Task = { id: '115', name: 'GB-210 电气接线', status: 2, statusName: '进行中', progress: 45 };

/** Projects: their tasks, the work reported on them, and how they stand. One folder for each thing that people do. */
export const routes = {
  PMLogin: route({ title: '', screen: () => import('./PMLogin') }),

  // Tasks
  PMTaskList: route<{ index?: number } | undefined>({
    title: '我的项目任务',
    screen: () => import('./tasks/PMTaskList'),
  }),
  PMTaskDetail: route<{ item?: Task } | undefined>({
    title: '任务详情',
    screen: () => import('./tasks/PMTaskDetail'),
    example: { item: task },
  }),
  /** Of a field sign-in, which also tells what else it knows. */
  PMTaskListSelected: route<{ selectedTaskItem?: Task; operatorGuid?: string } | undefined, Task>({
    title: '选择任务',
    // Without operatorGuid the screen lists the tasks of whoever is signed in. The answer is the
    // chosen task itself.
    screen: () => import('./tasks/PMTaskListSelected'),
  }),

  // Reporting work, and passing the reports
  PMReportWork: route<{ item: Task | Report; editFlag?: boolean }>({
    title: '报工',
    // The task list opens this with a Task; the type also admits a stored Report.
    screen: () => import('./reports/PMReportWork'),
    example: { item: task },
  }),
  PMReportRecordList: route({ title: '报工记录', screen: () => import('./reports/PMReportRecordList') }),
  PMReportWorkApprovalList: route<{ index?: number } | undefined>({
    title: '报工审批',
    screen: () => import('./reports/PMReportWorkApprovalList'),
  }),
  PMUsers: route<{ many?: boolean; chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择抄送人',
    // Answers with a list of people, and chosen hands in those picked before.
    screen: () => import('./reports/PMUsers'),
  }),

  // Grading finished tasks
  PMTaskReviewList: route<{ index?: number } | undefined>({
    title: '任务评审',
    // The grading form comes back here with index 1 once a grade is sent.
    screen: () => import('./reviews/PMTaskReviewList'),
  }),
  PMTaskReviewDetail: route<{ item?: Review } | undefined>({
    title: '评审详情',
    screen: () => import('./reviews/PMTaskReviewDetail'),
    example: { item: { ...task, evaluationGrade: '良好' } },
  }),
  PMTaskReviewAdd: route<{ item?: Review } | undefined>({
    title: '评审',
    // The item may be graded already, in which case the form grades it anew.
    screen: () => import('./reviews/PMTaskReviewAdd'),
    example: { item: task },
  }),

  // Watching projects and staff
  PMProjectMonitoringCenter: route({
    title: '项目监控中心',
    screen: () => import('./watch/PMProjectMonitoringCenter'),
  }),
  PMCollectProjectList: route<{ index?: number } | undefined>({
    title: '关注项目',
    screen: () => import('./watch/PMCollectProjectList'),
  }),
  PMProjectDetail: route<{ projectId?: string } | undefined>({
    title: '项目详情',
    screen: () => import('./watch/PMProjectDetail'),
    example: { projectId: '1' },
  }),
  PMEmployeeTaskDetail: route<Employee>({
    title: '员工任务',
    // Takes the employee's fields as the parameters themselves, not under item, as EmployeeCard
    // passes them.
    screen: () => import('./watch/PMEmployeeTaskDetail'),
    example: { userId: 'a0b1c2d3-0000-4000-8000-000000000001', realName: '林晓梅' },
  }),
  PMProjectProgressList: route({ title: '项目进度', screen: () => import('./watch/PMProjectProgressList') }),
  PMProjectProgressDetail: route<{ item?: ProjectProgress } | undefined>({
    title: '项目进度',
    screen: () => import('./watch/PMProjectProgressDetail'),
    example: { item: { id: '1', name: '减速箱 GB-210 试产' } },
  }),

  // Special tasks
  PMSpecialMissionAdd: route<{ user?: { crmUserGuid?: string; userName?: string } } | undefined, undefined>({
    title: '派特殊任务',
    // The answer type is undefined, so no value comes back with it.
    screen: () => import('./missions/PMSpecialMissionAdd'),
  }),
  PMSpecialMissionList: route({ title: '待审特殊任务', screen: () => import('./missions/PMSpecialMissionList') }),
  PMSpecialMissionDetail: route<{ missionId: string; id?: string }>({
    title: '特殊任务',
    // Needs the missionId, while id may be left out.
    screen: () => import('./missions/PMSpecialMissionDetail'),
    example: { missionId: '1', id: '1' },
  }),
  PMSpecialTaskAuditDetail: route<{ id: string }>({
    title: '特殊任务审批',
    screen: () => import('./missions/PMSpecialTaskAuditDetail'),
    example: { id: '3' },
  }),
};
