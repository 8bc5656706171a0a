export type { DispatchedTask } from '@/api/DispatchApi';

/** Work in pieces, in hours, or described in words. */
export const PIECES = 0;
export const HOURS = 1;
export const SPECIAL = 2;

/** A category of product tasks. */
export interface TaskSort {
  id: string;
  name: string;
  taskSortSon?: TaskSort[] | null;
}

/** A kind of work with its price. */
export interface ProductTask {
  id: string;
  proName: string;
  proType: number;
  /** For a piece or an hour. */
  proPrice: number;
}

/** Figures that somebody types travel as they were typed. */
export type Typed = string | number;

/** What an order says of the work, wherever one is made. */
export interface Work {
  /** 0 regular, 1 temporary, 2 special. */
  jobType: number;
  proId: string | null;
  proName: string | null;
  proType?: number | null;
  proPrice: Typed;
  jobName: string;
  /** One reporter for all, whose quantity is shared among `aveNumber` people. */
  isAve: boolean;
  aveNumber: Typed | null;
}

export interface DispatchOrder extends Work {
  maxNumber?: Typed;
  maxTime?: Typed;
  groupPropleList: { id: string; isLeader: boolean }[];
  memo: string | null;
  auditUserGuid: string | null;
}

export interface TeamMember {
  personId: string;
  /** Reports for the order. */
  isLeader: boolean;
  workNumber?: Typed;
  workTime?: Typed;
  badNumber?: Typed;
  badPrice?: Typed;
}

/** An order together with what was done on it. */
export interface TeamReport extends Work {
  dwPersonList: TeamMember[];
  workTimeType: number;
  workDate: string | Date;
  beginWorkDate?: string;
  endWorkDate?: string;
  auditUserGuid?: string | null;
  memo?: string | null;
  WorkAtts?: object[];
}

/** A picture of the dispatching server, relative to `DISPATCH_BASE_URL`. */
export interface StoredImage {
  filePath: string;
}

export interface NewReport {
  jobId: string;
  /** Without it the user reports their own work. */
  personId?: string;
  workTimeType: number;
  workNumber?: Typed;
  workTime?: Typed;
  badNumber?: Typed;
  badPrice?: Typed;
  workDate: string | Date;
  memo: string | null;
  WorkAtts: object[];
  beginWorkDate?: string;
  endWorkDate?: string;
}

/** Where a report stands. */
export const WAITING = 0;
export const APPROVED = 1;
export const VOID = 3;

/** What an approver reads of a report: what is left of its order changes with everybody else's. */
export const readOf = <Report extends { syNumber?: number }>({ syNumber: _, ...report }: Report) => report;

/** Whether a report still waits for its approver. Where the server doesn't say, or in words of its own, it finds out. */
export const isOpen = ({ state }: { state?: number | null }) => ![APPROVED, VOID].includes(Number(state));

export interface ReportRow {
  workId: string;
  jobId: string;
  workPersonId: string;
  workPersonName: string;
  jobName: string;
  number: number;
  proPrice: number;
  amount: number;
  proType: number;
  proTypeName: string;
  workDate: string;
  checkPersonName?: string | null;
  state: number;
  /** What is left of the order, and all of it. */
  syNumber: number;
  allNumber: number;
}

export interface WorkReport {
  /** Nothing where nobody has reported yet. */
  workId: string | null;
  jobId: string;
  jobName: string;
  workPersonId?: string;
  workPersonName: string;
  proType: number;
  proPrice: number;
  number: number;
  amount: number;
  badNumber: number;
  badPrice: number;
  checkPerson?: string | null;
  allNumber: number;
  syNumber: number;
  workDate?: string | null;
  beginWorkDate?: string | null;
  endWorkDate?: string | null;
  workTimeType: number;
  isAve: boolean;
  aveNumber?: number | null;
  personList?: { workPersonName: string }[] | null;
  pgMemo?: string | null;
  memo?: string | null;
  state: number | null;
  workAtts?: StoredImage[] | null;
}

/** An order and somebody who reports on it. */
export interface MyTask {
  jobId: string;
  bgPersonId: string;
  workId: string | null;
  proType: number;
  jobName: string;
  bgPerson: string;
  jobTime: string;
  /** 0 not reported yet, 1 waiting for approval, 2 approved. */
  status: number;
  isOver: boolean;
  syNumber: number;
  allNumber: number;
}

export interface SpecialTask {
  workId: string | null;
  jobId: string;
  jobName: string;
  pgMemo?: string | null;
  bgMemo?: string | null;
  bgPerson: string;
  /** 1: waits for approval. */
  status: number;
  workAtts?: StoredImage[] | null;
}

export interface TaskWorker {
  id: string;
  personName: string;
  phoneNumber?: string;
  image?: string | null;
}

export interface GroupTask {
  jobId: string;
  jobName: string;
  proType: number;
  proTypeName: string;
  todayNumber: number;
  syNumber: number;
  allNumber: number;
  jobTime: string;
}

/** A member's line of a group report. What else it holds goes back as it came. */
export interface GroupMember {
  personId?: string;
  personName: string;
  workNumber?: Typed | null;
  workTime?: Typed | null;
  badNumber?: Typed | null;
  badPrice?: Typed | null;
}

/** All reports of a person on a day, which are approved together. */
export interface MergedSheet {
  workIdList: string[];
  workPersonId: string;
  workPersonName: string;
  number: number;
  /** Nothing where they are paid differently. */
  proPrice?: number | null;
  amount: number;
  proTypeName: string;
  workDate: string;
}

export interface SheetReport {
  workId: string;
  workPersonId?: string;
  /** The sheet doesn't say it; the report itself does. */
  state?: number | null;
  jobName: string;
  number: number;
  memo?: string | null;
  syNumber: number;
  allNumber: number;
  proType: number;
  beginWorkDate?: string | null;
  endWorkDate?: string | null;
  workAtts?: StoredImage[] | null;
}
