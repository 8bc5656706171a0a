import type { FilesRoot } from '@/api/fileGroups';
import type { Invoice } from '@/components/claims/invoice';
import type { FollowPlanRow } from '../plans/records';

/** What was spent: the fuel of a trip (type 0), or a cost of a journey. */
export interface CrmExpenseItem extends Partial<FollowPlanRow> {
  /** Invoices name the items that they cover by it. */
  id: string;
  type: number;
  applicantId?: string;
  applicantName?: string;
  expenseType?: string;
  amount: number | string;
  /** "2027-03-08". */
  date?: string;
  endDate?: string;
  /** The follow plan, or one of its days, that it was spent for. */
  planDispatchId?: string;
  planDispatchIdName?: string;
  memo?: string;
  /** Of a trip. */
  routeId?: string;
  routeStart?: string;
  routeEnd?: string;
  mileage?: number;
}

/** A trip to a place where somebody signed in, as it is offered; a claim holds it as an item. */
export type Trip = Omit<CrmExpenseItem, 'id' | 'type'> & { id?: string; type?: number; routeId: string };

export interface CrmInvoiceRecord extends Invoice {
  /** What was bought. */
  attrValueText?: string | null;
  attrValueCode?: string | null;
  kind?: string;
  /** 0 not verified, 3 all right, 6 not. */
  checkStatus?: number;
  filesRoot?: FilesRoot;
}

export interface CrmExpenseClaim {
  id: string;
  title: string;
  amount: number;
  invoiceAmount: number;
  /** How many items and invoices it has. */
  total?: number;
  invoiceTotal?: number;
  creatorName?: string;
  creationTime?: string;
  /** 0 a draft, 4 refused: both are still with their author. 1 waits for the approver, 3 passed. */
  auditStatus: number;
  detailInfos?: CrmExpenseItem[];
  invoiceDtos?: CrmInvoiceRecord[];
}
