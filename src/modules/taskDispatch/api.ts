/*
 * Builds the typed calls to the dispatching back end. The client supplies the builders, and each
 * entry written out here pairs one of them with its request type and a path made by at; a screen
 * then calls the entry with its data. The entries of DispatchApi are spread in first, so an entry
 * of the same name further down would replace the shared one.
 */
import { client } from '@/api/client';
import { DispatchApi } from '@/api/DispatchApi';
import type { PaySheet, PaySheetEntry } from './paySheet/sheet';
import type {
  DispatchedTask,
  DispatchOrder,
  GroupMember,
  GroupTask,
  MergedSheet,
  MyTask,
  NewReport,
  ProductTask,
  ReportRow,
  SheetReport,
  SpecialTask,
  StoredImage,
  TaskSort,
  TaskWorker,
  TeamReport,
  WorkReport,
} from './records';

/**
 * Page and Rows are the paging fields for this back end. Screens pass page and size as separate
 * arguments after the filter, which is why the filter types of the list calls name neither.
 */
const { get, post, postGet, list, all, postAll } = client({ pageFields: ['Page', 'Rows'] });
/**
 * The operation goes into the path as it is written, so its case counts: retractAuditWorkData
 * begins with a small letter where CancelWorkData doesn't.
 */
const at = (operation: string) => `/api/BookJob/${operation}`;

/**
 * Shared by the list of single reports and the list of merged sheets. State decides which reports
 * come back, so one operation serves both the waiting and the approved ones. The first four fields
 * come from askedStaff, which leaves the dates undefined and sets the ids to null where nothing is
 * chosen.
 */
interface AuditQuery {
  BeginDate?: string;
  EndDate?: string;
  PersonID?: string | null;
  DepartmentID?: string | null;
  State: number;
  /**
   * The merged list sends 0, the waiting list hands on its screen's parameter or null, and the
   * approved list leaves the field out.
   */
  Permission?: number | null;
}

/** The dispatching back end, with what other areas use of it too. */
export const PGApiService = {
  ...DispatchApi,

  // Orders
  GetTaskSortTree: all<{ SearchText?: string }, TaskSort>(at('GetTaskSortTree')),
  GetProTaskList: list<{ SearchText: string; SortId: string | null }, ProductTask>(at('GetProTaskList')),
  AddOrUpdateProTaskJob: post<DispatchOrder>(at('AddOrUpdateProTaskJob')),
  /** The tasks that somebody can report on: the user's own, or those of `userid`. */
  GetTaskPage: list<{ JobType: number; SearchText: string; userid?: string }, DispatchedTask>(
    at('GetProTaskJobListWorkData'),
  ),
  GetMyPgTask: list<
    {
      /**
       * Spelled with a small letter here, as BeginDate in AuditQuery and as StartDate in
       * GetMyWorkDataList, so a filter can't be passed from one call to another unchanged. The
       * fields that allow null aren't optional: a caller has to write the null, while the dates
       * may be left out.
       */
      beginDate?: string;
      endDate?: string;
      bgPersonId: string | null;
      departmentId: string | null;
      status: number | null;
      proType: number | null;
      isOver: boolean | null;
    },
    MyTask
  >(at('GetMyPgTask')),
  MyPgTaskInfo: get<{ jobId: string; bgPersonId: string }, SpecialTask>(at('MyPgTaskInfo')),
  OverProTaskJob: post<{ JobId: string }>(at('OverProTaskJob')),
  GetProTaskJobUserList: all<{ JobId: string }, TaskWorker>(at('GetProTaskJobUserList')),

  // Reports
  UploadImgService: post<FormData, StoredImage[]>(at('UploadImgService'), { harmless: true }),
  AddWorkData: post<NewReport>(at('AddWorkData')),
  GetGroupWorkDataList: all<{ Date: string }, GroupTask>(at('GetGroupWorkDataList')),
  GetGroupWorkData: all<{ JobId: string }, GroupMember>(at('GetGroupWorkData')),
  AuditGroupWorkData: post<{ jobId: string; workTimeType: number; personList: GroupMember[]; workDate: string }>(
    at('AuditGroupWorkData'),
  ),
  DispatchWorkData: post<TeamReport>(at('DispatchWorkData')),
  DispatchWorkAuditData: post<TeamReport>(at('DispatchWorkAuditData')),
  /** With `IsAgent` also what the user has reported for others. */
  GetMyWorkDataList: list<
    {
      StartDate?: string;
      EndDate?: string;
      State: number;
      ProType?: number | null;
      IsAgent?: boolean;
      DepartmentID?: string | null;
    },
    ReportRow
  >(at('GetMyWorkDataList')),

  // Approvals
  GetNoAuditWorkDataList: list<AuditQuery, ReportRow>(at('GetNoAuditWorkDataList')),
  GetNoAuditWorkDataByGuid: get<{ WorkId?: string | null; JobId?: string; BgPersonId?: string }, WorkReport>(
    at('GetNoAuditWorkDataByGuid'),
  ),
  /** With the approver's own figures, or as it was reported. */
  AuditWorkData: post<
    { workId: string } & Partial<
      Pick<WorkReport, 'jobId' | 'workTimeType' | 'workDate'> &
        Record<'workNumber' | 'workTime' | 'badNumber' | 'badPrice', string | number>
    >
  >(at('AuditWorkData')),
  RejectWorkData: post<{ workId: string; rejectMemo: string | null }>(at('RejectWorkData')),
  CancelWorkData: post<{ WorkId: string }>(at('CancelWorkData')),
  CancelSpecialWorkData: post<{ jobId: string; personId: string }>(at('CancelSpecialWorkData')),
  retractAuditWorkData: post<{ WorkId: string }>(at('retractAuditWorkData')),
  /** All of them, or none. */
  MergeAuditWorkData: post<{ workIdList: string[] }>(at('MergeAuditWorkData')),
  GetNewNoAuditWorkDataList: list<AuditQuery, MergedSheet>(at('GetNewNoAuditWorkDataList')),
  GetNewNoAuditWorkDataByGuid: postAll<{ WorkIdList: string[] }, SheetReport>(at('GetNewNoAuditWorkDataByGuid')),
  NewAuditWorkData: post<{ workIdList: string[]; checkLevel: number; checkMemo: string | null }>(
    at('NewAuditWorkData'),
  ),
  BcCancelWorkData: post<{ WorkIdList: string[] }>(at('BcCancelWorkData')),

  // Authorising somebody to report late
  AppGetOperatorInfoByQRCode: postGet<
    { hashid: string },
    { realName: string; departmentName: string; position?: string | null; image?: string | null } | null
  >(at('AppGetOperatorInfoByQRCode')),
  AuthorizeSupplement: post<{ hashid: string; beginDate: string; endDate: string }>(at('AuthorizeSupplement')),

  // Pay sheets
  GetGztList: all<{ Date: string }, PaySheetEntry>(at('GetGztList')),
  GetPersonMonthGzt: get<{ WcId: string | null }, PaySheet | null>(at('GetPersonMonthGzt')),
  SureWages: post<{ ID: string }>(at('SureWages')),
};
