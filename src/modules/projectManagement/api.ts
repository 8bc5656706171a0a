/*
 * Binds the project back end's paths to typed request functions and adds lookups for a single task
 * or review. Most lists go through one wrapper that turns the screen's search text into the field
 * this back end expects. Two requests leave the common client: the task list for a sign-in outside
 * goes to the kanban service and the picture upload to the file service. Since a current task can
 * only be read from lists, the lookups at the end search those lists one after the other.
 */
import { bossKanban } from '@/api/BossKanbanService';
import { type Page, toPage } from '@/api/client';
import { findRow } from '@/api/findRow';
import { projectFiles, projectManagement } from '@/api/PMApiService';
import type {
  Approval,
  ChangedReport,
  Employee,
  EmployeeCounts,
  EmployeeTask,
  Mission,
  NewMission,
  NewReport,
  ProjectCounts,
  ProjectDetail,
  ProjectNode,
  ProjectProgress,
  Report,
  Review,
  Staff,
  StoredPicture,
  Task,
  WaitingPart,
  WatchedProject,
} from './records';

const { get, load, post, postGet, postAll, postList, all } = projectManagement;

/** How many rows a page has here. */
export const PAGE = 10;

/** A list that can be searched: this back end calls the text `filter`. */
function searched<Query extends object, Row>(path: string) {
  // Built once per path; the function returned below is what screens call for each page.
  const ask = postList<object, Row>(path);
  // An empty or absent search is sent as null. The query is spread last, so its own fields win
  // over the two defaults: { search: '', isCompleted: false } becomes { filter: null,
  // isEnablePage: true, isCompleted: false }.
  return ({ search, ...query }: Query & { search?: string }, page: number, size: number) =>
    ask({ filter: search || null, isEnablePage: true, ...query }, page, size);
}

/**
 * Gives an untyped answer in the kanban service's own shape, so its caller runs it through toPage
 * to get the same pages as the other lists.
 */
const tasksInMode = bossKanban.get<object, unknown>('/mobilemasterapi/task/task-mode/list');

/** What only the screens of projects ask. */
export const ProjectApi = {
  // Tasks and the work on them
  GetAllTask: searched<{ isCompleted: boolean }, Task>('/api/Mobile/GetAllTask'),
  /** The open tasks of one person, for a sign-in outside. */
  GetAllTaskForTaskMode: async (query: { filter?: string; operatorGuid: string }, page: number, rows: number) =>
    toPage<Task>(await tasksInMode({ ...query, page, rows, pagingSearchClose: true, isCompleted: false })),
  ReportWork: post<NewReport[]>('/api/Mobile/ReportWork'),
  EditWorkData: post<ChangedReport>('/api/Mobile/EditWorkData'),
  GetReportWorkDetail: searched<{ id: string }, Report>('/api/Mobile/GetReportWorkDetail'),
  GetWorkData: searched<object, Report>('/api/Mobile/GetWorkData'),
  /** Takes the picture as `file`. */
  UploadFormFile: projectFiles.post<FormData, StoredPicture | null>('/szhfile/allowAny/UploadFormFile', {
    harmless: true,
  }),
  GetUsers: all<{ filter: string }, Staff>('/api/Task/GetUsers'),

  // Deciding
  GetTaskCompletedAudit: searched<{ auditStatus: number }, Review>('/api/Mobile/GetTaskCompletedAudit'),
  Approval: post<Approval>('/api/Approval/Approval'),

  // Watching projects and staff
  GetProjectProgress: searched<{ stage: number }, ProjectProgress>('/api/Mobile/GetProjectProgress'),
  GetTaskProgress: all<{ id: string }, ProjectNode>('/api/Mobile/GetTaskProgress'),
  GetMyProjectFollows: searched<object, WatchedProject>('/api/Mobile/GetMyProjectFollows'),
  ProjectFollow: post<string[]>('/api/Mobile/ProjectFollow'),
  CancelProjectFollow: post<string[]>('/api/Mobile/CancelProjectFollow'),
  GetProjectDetailInAnalysis: get<{ id: string }, ProjectDetail | null>('/api/Mobile/GetProjectDetailInAnalysis'),
  GetProjectNumberAnalysis: load<ProjectCounts | null>('/api/Mobile/GetProjectNumberAnalysis'),
  GetUserAnalysis: postGet<
    { isTodayFree?: boolean; isWeekFree?: boolean; isWeekBusy?: boolean },
    (EmployeeCounts & { details?: Employee[] }) | null
  >('/api/Mobile/GetUserAnalysis'),
  GetUserDetailInAnalysis: searched<{ userId: string }, EmployeeTask>('/api/Mobile/GetUserDetailInAnalysis'),

  // Special tasks
  GetAllSalaries: postAll<{ isEnablePage: false }, Staff>('/api/User/GetAllSalaries'),
  CreateApplication: post<NewMission>('/api/SpecialTaskApplicationMobile/CreateApplication'),
  GetAllPendingAuditApplication: postList<{ isEnablePage: true }, WaitingPart>(
    '/api/SpecialTaskApplicationMobile/GetAllPendingAuditApplication',
  ),
  GetApplicationById: get<{ id: string }, Mission | null>('/api/SpecialTaskApplicationMobile/GetApplicationById'),
  /** Takes the id of one person's part. */
  GetApplicationByDetailId: get<{ id: string }, Mission | null>(
    '/api/SpecialTaskApplicationMobile/GetApplicationByDetailId',
  ),
  ScanAudit: get<{ id: string }>('/api/SpecialTaskApplicationMobile/ScanAudit', { asks: false }),
};

type ListOf<Row> = (page: number, size: number) => Promise<Page<Row>>;
/**
 * Goes through the lists in order and stops at the first hit, so a later list is asked only when
 * the earlier ones don't have the row. Gives undefined when none has it; a failing request rejects
 * the whole search.
 */
async function findIn<Row extends Task>(lists: ListOf<Row>[], { id }: Task) {
  for (const list of lists) {
    // The ids are compared strictly, so both must be of the same type.
    const task = await findRow(list, (row) => row.id === id);
    if (task) return task;
  }
}
/** A task as it stands now, and with its grade: both are told only in lists, the open ones first. */
export const taskNow = (task: Task) =>
  findIn(
    [false, true].map(
      (isCompleted): ListOf<Task> =>
        (...page) =>
          ProjectApi.GetAllTask({ isCompleted }, ...page),
    ),
    task,
  );
/**
 * Finds a task's review by the same id, looking under audit status 1 first and under 2 only if it
 * isn't there. The row found is a Review, which holds more than the Task passed in.
 */
export const reviewNow = (task: Task) =>
  findIn(
    [1, 2].map(
      (auditStatus): ListOf<Review> =>
        (...page) =>
          ProjectApi.GetTaskCompletedAudit({ auditStatus }, ...page),
    ),
    task,
  );
