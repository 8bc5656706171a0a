import { afterSales } from '@/api/AsmApiService';
import { erpFiles } from '@/api/fileGroups';
import type {
  Device,
  Evaluation,
  FaultType,
  Receipt,
  ReceiptEdit,
  RepairRequest,
  RepairRequestEdit,
  ServiceGrade,
  ServiceJob,
} from './records';

const { get, post, postList, all } = afterSales;
const at = (path: string) => `/api/ERP/serviceMobile/${path}`;
interface ById {
  id: string;
}

/** 3 to be done, 4 in progress, 5 finished. */
export type JobStatus = 3 | 4 | 5;
interface JobQuery {
  status: JobStatus;
  /** A customer's name, or an order's number. */
  filter: string;
}

/** How far a request has come: 1 not accepted, 2 accepted, 3 begun, 4 finished. Finished ones are asked for by whether they were rated. */
type RequestQuery = { DisplayStatus: 1 | 2 | 3 | 4 } | { displaystatus: 4; isAppraised: boolean };

interface NewEvaluation {
  applyId: string;
  gradeName: string;
  gradeScore: number;
  memo: string;
}

/** What only the after-sales screens ask of their back end. */
export const AsmApi = {
  ...erpFiles(afterSales),
  deviceByCode: get<{ code: string }, Device | null>(at('deviceByCode')),

  getMyApply: postList<RequestQuery, RepairRequest>(at('getMyApply')),
  applyById: get<ById, RepairRequest | null>(at(':id/applyById')),
  editApply: post<RepairRequestEdit>(at('editApply')),

  getMyAssignedJob: postList<JobQuery, ServiceJob>(at('getMyAssignedJob')),
  getMyCollaborativeJob: postList<JobQuery, ServiceJob>(at('getMyCollaborativeJob')),
  jobDetailById: get<ById, ServiceJob | null>(at(':id/jobDetailById')),
  startJob: post<ById>(at(':id/startJob')),
  rejectJob: post<ById & { reason: string }>(at('rejectJob')),

  /** By the work order's id; nothing while it has none. */
  receiptById: get<ById, Receipt | null>(at('receiptById/:id')),
  editReceipt: post<ReceiptEdit>(at('editReceipt')),
  serviceFaultTypeList: all<{ status: 1 }, FaultType>('/api/ERP/serviceFaultType/serviceFaultTypeList'),

  serviceGradeList: all<{ status: 1 }, ServiceGrade>('/api/ERP/serviceGrade/serviceGradeList'),
  cusAppraise: post<NewEvaluation>(at('cusAppraise')),
  /** By the request's id. */
  cusAppraiseByApplyId: get<ById, Evaluation | null>(at('cusAppraiseByApplyId/:id')),
};
