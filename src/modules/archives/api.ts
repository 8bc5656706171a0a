import { client } from '@/api/client';

/** A document in the company's archive. */
export interface ArchivesDoc {
  docId: string;
  docName: string;
  docCusName?: string | null;
  docContract?: string | null;
  /** 1 for one that is paid by time, 0 by piece. */
  proType?: number | null;
}

/** Somebody's wish to borrow a document, and what became of it. */
export interface ArchivesReqRecord {
  reqId: string;
  docId: string;
  docName: string;
  docCusName?: string | null;
  docContract?: string | null;
  createUserGuid: string;
  createUserName: string;
  createTime: string;
  reason: string;
  /** "2027-03-09 18:00" */
  planReturnTime?: string | null;
  returnTime?: string | null;
  /** 1 waiting, 2 passed, 3 refused. */
  approvalStatus: number;
  auditUserId?: string | null;
  auditUserName?: string | null;
  auditTime?: string | null;
  /** Why it was refused. */
  auditOpinion?: string | null;
  image?: string | null;
}

/** As a list hands it on; its id alone is enough to open it. */
export type LoanRow = Pick<ArchivesReqRecord, 'reqId'> & Partial<ArchivesReqRecord>;

const { get, list, post, all } = client();
const at = (action: string) => `/api/ArchivesReqRecord/${action}`;

export const DAApiService = {
  AppPageArchivesDocInfos: list<{ filter: string }, ArchivesDoc>('/api/ArchivesDoc/AppPageArchivesDocInfos'),

  PageArchivesReqRecords: list<{ OperatorId: string }, ArchivesReqRecord>(at('PageArchivesReqRecords')),
  PageArchivesReqAuditRecords: list<{ ApprovalStatusList: number[] }, ArchivesReqRecord>(
    at('PageArchivesReqAuditRecords'),
  ),
  ListArchivesReqRecords: all<{ reqId: string }, ArchivesReqRecord>(at('ListArchivesReqRecords')),
  /** Applies for a document, or with a `reqId` decides about that application. */
  CreateOrUpdateReq: post<Partial<ArchivesReqRecord>>(at('CreateOrUpdateReq')),
  ReturnDoc: get<{ reqId: string }>(at('ReturnDoc'), { asks: false }),
};
