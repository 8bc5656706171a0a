import type { FilesRoot } from '@/api/fileGroups';
import type { Invoice } from '@/components/claims/invoice';

/** A business record that a document or a cost belongs to. */
export interface Relation {
  /** 0 a follow plan, 1 a service order, 2 a project, 3 a trip, 4 and 5 field work. */
  type: number;
  relationId: string;
  relationName?: string;
  /** Of a trip, and of field work. */
  date?: string;
  endDate?: string;
  /** Of a trip its kilometres, of field work its hours. */
  mileage?: number;
  /** What a trip was for. */
  planDispatchIdName?: string;
  routeStart?: string;
  routeEnd?: string;
  /** Of a trip and of field work, as the attendance knows it. */
  vkBillId?: string;
  /** Of field work. */
  name?: string;
  billDate?: string;
  memo?: string;
}

export interface ErpInvoice extends Invoice {
  filesRoot?: FilesRoot;
}

/** A file of a cost, as a form's field shows it. */
export interface Attachment {
  id: string;
  filePath: string;
  url: string;
  name: string;
  size?: number;
}

/** One cost of a document. */
export interface ExpenseLine {
  id?: string;
  expenseId?: string;
  /** "2027-03-09". */
  date: string;
  endDate?: string;
  expenseType: string;
  expenseTypeCode: string;
  /** Whose cost it is. */
  belongerId: string;
  belongerName: string;
  amount: number | string;
  city?: string;
  memo?: string;
  isTemporaryTask?: boolean;
  /** What it belongs to, as it is sent. */
  relationEdits?: Relation[];
  /** The same as it is stored. */
  expenseRelationInfos?: Relation[];
  invoiceDtos?: ErpInvoice[];
  filesRoot?: FilesRoot;
  /** Those of a line that was changed and not sent yet; the others are asked for. */
  files?: Attachment[];
  /** Nobody signed in where the field work was. */
  isError?: boolean;
}

/** A document as the lists have it. */
export interface DocumentRow {
  id: string;
  title: string;
  amount?: number;
  applicantDate?: string;
  applicantName?: string;
  creatorName?: string;
  /** 0 a draft, 1 and 2 wait for approvers, 3 passed, 4 returned. */
  auditStatus: number;
  statusName?: string;
  invoiceTotal?: number;
}

export interface ExpenseDocument extends DocumentRow, Partial<Pick<Relation, 'type' | 'relationId' | 'relationName'>> {
  applicantId?: string;
  applicantDepartmentId?: string;
  applicantDepartmentName?: string;
  detailInfos?: ExpenseLine[];
}
