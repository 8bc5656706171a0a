/*
 * Binds the expense endpoints of the CRM server to typed functions, for claims, their invoices and
 * the things that can be claimed for. Invoices have their own calls, apart from the claim: they
 * are uploaded first, and the claim's body then lists them. Reading a single claim goes through
 * `loadClaim`, which deals with an answer of null.
 */
import { taken } from '@/api/ApiException';
import { crm } from '@/api/CrmApiService';
import type { InvoiceReading } from '@/components/claims/invoice';
import type { FollowPlanRow } from '../plans/records';
import type { CrmExpenseClaim, CrmExpenseItem, CrmInvoiceRecord, Trip } from './records';

const { get, post, postGet, list, all } = crm;
/**
 * `at('expenseInfo')` gives "/api/CRM/expense/expenseInfo". The action goes in letter for letter,
 * so respelling one calls a different address.
 */
const at = (action: string) => `/api/CRM/expense/${action}`;

/**
 * `bodyOf` builds it from the form's draft, with the title trimmed and the fuel items first.
 */
export interface ClaimBody {
  title: string;
  detailEdits: CrmExpenseItem[];
  invoiceDtos: CrmInvoiceRecord[];
}
/**
 * The id tells which stored claim an edit replaces; a new claim is sent without one.
 */
type ChangedClaim = ClaimBody & { id: string };

/**
 * The list helper `claims` fills it: the dates arrive there as bare days and leave with 00:00:00
 * or 23:59:59 added.
 */
interface ClaimQuery {
  filter?: string;
  startCreationTime?: string;
  endCreationTime?: string;
  /** 0 drafts, 1 waiting for the approver, 2 completed. */
  statusEnum: 0 | 1 | 2;
  CreatorId: string;
}

/** What salespeople claim for their journeys. */
export const CrmExpenseApi = {
  expensePageOutputs: list<ClaimQuery, CrmExpenseClaim>(at('expensePageOutputs')),
  expenseInfo: get<{ id: string }, CrmExpenseClaim | null>(at('expenseInfo')),
  expenseCreate: post<ClaimBody>(at('expenseCreate')),
  expenseCreateAndSumbit: post<ClaimBody>(at('expenseCreateAndSumbit')),
  expenseEdit: post<ChangedClaim>(at('expenseEdit')),
  expenseEditAndSumbit: post<ChangedClaim>(at('expenseEditAndSumbit')),
  batchCommitExpense: post<{ id: string[] }>(at('batchCommitExpense')),

  // Invoices are stored as soon as they are entered; the claim names them.
  /** One without an `id` is new. */
  uploadInvoice: post<{ expenseId?: string; invoiceDtos: CrmInvoiceRecord[] }, CrmInvoiceRecord[]>(
    at('uploadInvoice'),
    { harmless: true },
  ),
  deleteInvoice: post<{ id: string }>(at('deleteInvoice')),
  recognizeGeneralInvoice: postGet<{ ImageUrl: string }, InvoiceReading>(at('recognizeGeneralInvoice'), {
    plain: true,
  }),
  vatInvoiceVerifyNew: postGet<
    { invoiceNo: string; invoiceDate: string; invoiceCode?: string; checkCode: string; amount: string },
    { success?: boolean; message?: string }
  >(at('vatInvoiceVerifyNew'), { plain: true }),

  // What can be claimed for
  thirdGetSignlnfo: all<{ planDispatchIdName: string; startDate?: string; endDate?: string }, Trip>(
    at('thirdGetSignlnfo'),
  ),
  costFollowPlanPage: all<
    { Content: string; BeginDate?: string; EndDate?: string; pagingSearchClose: true },
    FollowPlanRow & { planDateName?: string }
  >(at('costFollowPlanPage')),
};

/**
 * `expenseInfo` may answer null, so the message for a claim that doesn't exist goes along with the
 * answer.
 */
export const loadClaim = async (id: string) => taken(await CrmExpenseApi.expenseInfo({ id }), '单据不存在或已被删除');
