/*
 * Declares the service's calls for expense documents with the types of their queries and bodies,
 * and wraps the reads that screens share. Form and detail screens fetch the same expenseInfo but
 * treat a missing document differently: loadDocument has a message for it, while readDocument
 * hands the null on. loadFlow reduces the audit log to its lists of nodes.
 */
import { taken } from '@/api/ApiException';
import type { AuditFlow, AuditNode } from '@/components/claims/ApprovalLog';
import { withRow } from '@/utils/withRow';
import { at, erp } from '../api';
import type { DocumentRow, ExpenseDocument, ExpenseLine } from '../records';

const { get, list, post, remove, all } = erp;

/**
 * Made by bodyOf from the form's draft. Creating sends it as it is, editing adds the id.
 */
export interface DocumentBody {
  /**
   * Either the plain day, 2027-03-09, or noon of that day in UTC, 2027-03-09T12:00:00.000Z.
   */
  applicantDate: string;
  title: string;
  applicantId: string;
  applicantName: string;
  applicantDepartmentId?: string;
  applicantDepartmentName?: string;
  /**
   * The draft's lines without their `files`, which bodyOf takes out.
   */
  detailEdits: ExpenseLine[];
  /**
   * Goes together with relationName and type: where no business is chosen, bodyOf leaves all three
   * undefined.
   */
  relationId?: string;
  relationName?: string;
  type?: number;
}
type Changed = DocumentBody & { id: string };

interface OwnQuery {
  /** 0 not submitted, 1 waiting, 2 completed. */
  StatusEnum: 0 | 1 | 2;
  filter: string;
  creatorId: string;
}
interface AuditQuery {
  /** 1 waits for this approver, 3 passed, 4 returned. */
  auditStatus: 1 | 3 | 4;
  title: '';
  AuditorId: string;
}

/** Documents, and what is decided about them. */
export const DocumentApi = {
  expensePageOutputs: list<OwnQuery, DocumentRow>(at('expensePageOutputs')),
  auditExpensePageOutputs: list<AuditQuery, DocumentRow>(at('auditExpensePageOutputs')),
  expenseInfo: get<{ id: string }, ExpenseDocument | null>(at('expenseInfo')),
  businessAuditLog: all<{ id: string }, { nodes?: AuditNode[] }>(at('businessAuditLog')),
  deleteExpense: remove<{ id: string }>(at('deleteExpense')),
  expenseCreate: post<DocumentBody>(at('expenseCreate')),
  expenseEdit: post<Changed>(at('expenseEdit')),
  expenseCreateAndSumbit: post<DocumentBody>(at('expenseCreateAndSumbit')),
  expenseEditAndSumbit: post<Changed>(at('expenseEditAndSumbit')),
  auditBatchReturnExpense: post<{ isPass: boolean; remark: string; ids: string[] }>(at('auditBatchReturnExpense')),
};

/**
 * The form can't edit what isn't there, so this result is never null for its callers.
 */
export const loadDocument = async (id: string) => taken(await DocumentApi.expenseInfo({ id }), '单据不存在或已被删除');

/** A document to read; its state may stand only in the row that led to it. */
export const readDocument = async (row: Pick<DocumentRow, 'id'> & Partial<DocumentRow>) => {
  const document = await DocumentApi.expenseInfo({ id: row.id });
  // A null goes back as it is, before withRow is reached. The state is the one field named for
  // taking from the row, so a row with just an id has none to add.
  return document && withRow<ExpenseDocument, Partial<DocumentRow>>(document, row, ['auditStatus']);
};

/** A document's way through its approvers. */
export const loadFlow = async (id: string): Promise<AuditFlow> =>
  (await DocumentApi.businessAuditLog({ id })).map(({ nodes }) => nodes);
