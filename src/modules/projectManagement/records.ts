/** What the project-management back end answers and takes. Days and times are texts. */

export interface Task {
  id: string;
  name: string;
  /** 1 not begun, 2 under way, 3 done, 4 late; `statusName` says it in words. */
  status?: number;
  statusName?: string;
  /** Where the task comes from. */
  taskPropertyName?: string;
  /** The same, where the management back end lists it. */
  projectName?: string;
  /** The planned days stand under either pair of names. */
  startTime?: string;
  endTime?: string;
  planStartTime?: string;
  deadline?: string;
  dispatcherName?: string;
  /** Planned hours, and those that are left. */
  workNumber?: number;
  syNumber?: number;
  /** Per cent. */
  progress?: number;
  creationTime?: string;
  /** Of a task with something to be decided by this person. */
  approvalId?: string;
  approvalType?: number;
}

/** A finished task with its grade. */
export interface Review extends Task {
  /** 1 waits, 2 is graded. */
  auditStatus?: number;
  auditStatusName?: string;
  evaluationGrade?: string;
  amount?: string | number;
  auditIdea?: string;
}

export interface Approval {
  approvalId?: string;
  relationId: string;
  /** 2 passes. */
  approvalResult: 2;
  approvalType?: number;
  evaluationGrade?: string;
  description?: string;
  amount?: string;
}

/** A picture as the store answers it; a report sends it back whole. */
export interface StoredPicture {
  blobFileId?: string;
  filePath?: string;
}

export interface Copied {
  userId: string;
  realName: string;
}

export interface Report {
  id: string;
  realName?: string;
  taskName?: string;
  /** The time worked stands under either pair of names. */
  startWorkDate?: string;
  beginWorkDate?: string;
  endWorkDate?: string;
  workDate?: string;
  workNumber?: number;
  progress?: number;
  remarks?: string;
  files?: StoredPicture[] | null;
  /** Absent where the back end doesn't tell. */
  ccList?: Copied[];
  /** 1 waits, 2 has passed. */
  auditStatus?: number;
}

interface ReportWords {
  id: string;
  workDate: string;
  progress: string;
  remarks: string;
}
/** A new report and a changed one call the same things by different names. */
export interface NewReport extends ReportWords {
  workHour: string;
  beginWorkDate: string;
  endWorkDate: string;
  addFiles: StoredPicture[];
  cCList: Copied[];
}
export interface ChangedReport extends ReportWords {
  workNumber: string;
  beginWorkTime: string;
  endWorkTime: string;
  files: StoredPicture[];
  ccList?: Copied[];
}

export interface ProjectProgress {
  id: string;
  name: string;
  /** 1 to 5; `stageName` says it in words. */
  stage?: number;
  stageName?: string;
  customerName?: string;
  leaderName?: string;
  beginDate?: string;
  endDate?: string;
  currentNode?: string;
  progress?: number;
}

export interface ProjectNode {
  nodeName: string;
  chargePersonName?: string;
  startTime?: string;
  endTime?: string;
  maxHour?: number;
  useHour?: number;
  details?: Task[] | null;
}

/** A project that somebody watches. Numbers may come as texts. */
export interface WatchedProject {
  projectId: string;
  projectName: string;
  isFollow?: boolean;
  isException?: boolean;
  typeValue?: number;
  attributeValue?: number;
  progressPercentage?: number | string | null;
  leaderName?: string;
  endDate?: string;
  budgetCost?: number | string | null;
  budgetAppendCost?: number | string | null;
  usedBudgetCost?: number | string | null;
}

export interface ProjectDetail {
  projectName?: string;
  customerName?: string;
  saleName?: string;
  leaderName?: string;
  typeValueName?: string;
  attributeValueName?: string;
  contractStartTime?: string;
  contractEndTime?: string;
  beginDate?: string;
  endDate?: string;
  teams?: { nodeName?: string; members?: { realName?: string; isLeader?: boolean }[] }[];
}

export type ProjectCounts = Partial<
  Record<
    | 'sumNumber'
    | 'commercialNumber'
    | 'selfResearchNumber'
    | 'devOpsNumber'
    | 'myFollowNumber'
    | 'overdueNumber'
    | 'overtimeNumber',
    number
  >
>;

export interface Employee {
  userId: string;
  realName: string;
  departmentName?: string;
  jobTypeName?: string;
  /** Days. */
  yearFreeNumber?: number;
  todayWorkNumber?: number;
  weekWorkNumber?: number;
  weekFreeNumber?: number;
  /** From 0 to 1. */
  freeWeekPercent?: number;
}

export type EmployeeCounts = Partial<
  Record<'onJobNumber' | 'todayFreeNumber' | 'weekFreeNumber' | 'weekBusyNumber', number>
>;

export interface EmployeeTask {
  id?: string;
  taskName: string;
  isException?: boolean;
  usedNumber?: number;
  maxNumber?: number;
  projectName?: string;
  endTime?: string;
}

/** Somebody in the project system's own directory. */
export interface Staff {
  userId: string;
  realName: string;
  departmentName?: string;
  phoneNumber?: string;
}

/** What one person does of a special task. */
export interface MissionPart {
  id: string;
  dispatchName?: string;
  content?: string;
  startTime?: string;
  endTime?: string;
  maxNumber?: string | number;
  /** Nothing, 0 or false waits. */
  auditStatus?: number | boolean | null;
  auditStatusName?: string;
}

/** A part in the list of those that wait. */
export interface WaitingPart extends MissionPart {
  mainId: string;
  createUserName?: string;
  leaderName?: string;
}

export interface Mission {
  id: string;
  name?: string;
  /** Who passes its parts. */
  leaderId?: string;
  leaderName?: string;
  createUserName?: string;
  content?: string;
  startTime?: string;
  endTime?: string;
  details?: MissionPart[] | null;
}

/** A new special task. Moments travel as instants. */
export interface NewMission {
  projectId?: string;
  name: string;
  leaderId: string;
  leaderName: string;
  content: string;
  startTime: string;
  endTime: string;
  details: {
    dispatchId: string;
    dispatchName: string;
    maxNumber: string;
    dateRangeTime: [from: string, to: string];
    startTime: string;
    endTime: string;
    content: string;
  }[];
  isIssued: true;
}
