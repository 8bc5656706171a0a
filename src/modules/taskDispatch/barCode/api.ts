import { client, type Operation } from '@/api/client';
import { BarCodeApi } from '@/api/DispatchApi';
import { Request } from '@/api/Request';
import { AppConfig } from '@/config/AppConfig';
import type { PaySheet, PaySheetEntry } from '../paySheet/sheet';
import type {
  BarCodeInfo,
  CodeAudit,
  CodeReport,
  CodeReportRow,
  NewCodeReport,
  ScheduledOrder,
  Station,
  WorkGroup,
} from './records';

const baseUrl = AppConfig.TASK_DISPATCH_BASE_URL;
const { get, post, all, loadAll, postAll } = client({ baseUrl });

/** Sends what it takes as the query of a request without a body. */
const postQuery =
  <Args extends object, Result = unknown>(path: string, asks = false): Operation<Args, Result> =>
  (args, options) =>
    // Reading a code is asking too, but whoever holds the phone over one wants to see that something happens.
    Request.req('post', baseUrl + path, args, undefined, { asks, showLoading: true, ...options });

interface Days {
  WorkBeginDate?: string;
  WorkEndDate?: string;
}

/** Work reports by bar code, on the task-dispatch back end. */
export const PGApiService2 = {
  ...BarCodeApi,

  ReturnBarCodeInfo: postQuery<{ BarCode: string }, BarCodeInfo | null>('/api/ReProTask/ReturnBarCodeInfo', true),
  GetWorkGroupList: loadAll<WorkGroup>('/api/ReBasicColumn/GetWorkGroupList'),
  GetWorkGroupDetailList: all<{ Id: string }, Station>('/api/ReBasicColumn/GetWorkGroupDetailList'),

  AddWorkData: post<NewCodeReport>('/api/BookJob/AddWorkData'),
  /** Reported and audited in one. */
  AddAuditWorkData: post<NewCodeReport>('/api/BookJob/AddAuditWorkData'),
  /** `State` 2 asks for all. */
  GetMyWorkDataList: all<Days & { State: number }, CodeReportRow>('/api/BookJob/GetMyWorkDataList'),

  GetNoAuditWorkDataList: all<
    Days & { PersonID: string | null; State: number; Permission?: number | null },
    CodeReportRow
  >('/api/BookJob/GetNoAuditWorkDataList'),
  GetNoAuditWorkDataByGuid: get<{ WorkId: string }, CodeReport>('/api/BookJob/GetNoAuditWorkDataByGuid'),
  AuditWorkData: post<CodeAudit>('/api/BookJob/AuditWorkData'),
  retractAuditWorkData: post<{ WorkId: string }>('/api/BookJob/retractAuditWorkData'),

  GetProSchedule: postAll<{ beginDate?: string; endDate?: string; condition: string }, ScheduledOrder>(
    '/api/BookJob/GetProSchedule',
  ),

  GetGztList: all<{ Date: string }, PaySheetEntry>('/api/BookJob/GetGztList'),
  GetPersonMonthGzt: get<{ WcId: string | null }, PaySheet | null>('/api/BookJob/GetPersonMonthGzt'),
  SureWages: postQuery<{ ID: string }>('/api/BookJob/SureWages'),
};
