import { refusal } from '@/api/ApiException';
import { toPage } from '@/api/client';
import { findRow } from '@/api/findRow';
import { type Created, costClient, idIn } from '../api';
import type { Order } from '../records';

const { get, post, postList, put, putQuery, remove } = costClient;

/** What a claim is sent with. */
export interface OrderBody
  extends Pick<
    Order,
    | 'applicantUserId'
    | 'applicantUserName'
    | 'deptId'
    | 'deptName'
    | 'payeeId'
    | 'payeeName'
    | 'reimburseType'
    | 'relateProjectId'
    | 'relateTravelOrderId'
    | 'remark'
    | 'invoices'
    | 'jointUsers'
  > {
  id?: string;
  reason: string;
  personalExpenseIds: string[];
}

/** `category` 1 under way, 2 done, 3 shared with the person. */
type OrderQuery = { reimburseType: 0 | 1; category: number; keyword: string };
type ById = { id: string };

const createOrder = post<OrderBody, Created>('/api/cost/reimbursement/order/Create');

export const ReimbursementApi = {
  getMyReimbPageList: postList<OrderQuery, Order>('/api/cost/reimbursement/order/GetMyPageList'),
  createOrder: async (order: OrderBody) => idIn(await createOrder(order)),
  updateOrder: put<OrderBody>('/api/cost/reimbursement/order/Update'),
  deleteOrder: remove<ById>('/api/cost/reimbursement/order/Delete'),
  submitOrder: putQuery<ById>('/api/cost/reimbursement/order/Submit'),
  withdrawOrder: putQuery<ById>('/api/cost/reimbursement/order/Withdraw'),
  cancelOrder: putQuery<ById>('/api/cost/reimbursement/order/Cancel'),
};

/** What waits for an approver, or has waited. */
export interface ApprovalTask {
  id: string;
  instanceId: string;
  status?: string;
  title?: string;
  applicantName?: string;
  createdAt?: string;
}

interface Participant {
  userId?: string;
  userName?: string;
  status?: string;
  actedAt?: string;
  comment?: string;
}
export interface ApprovalNode {
  name?: string;
  status?: string;
  completedAt?: string;
  activatedAt?: string;
  assigneeNames?: Record<string, string>;
  participants?: Participant[] | null;
}
export interface ApprovalInstance {
  id: string;
  status?: string;
  bizKey?: string;
  title?: string;
  applicantId?: string;
  applicantName?: string;
  createdAt?: string;
  /** The claim, with names that may begin with a capital. */
  formData?: object | null;
  aiSuggestion?: { rationale?: string } | null;
  nodes?: ApprovalNode[] | null;
}

type Decision = { taskId: string; comment: string };
type Decided = { success?: boolean; message?: string } | undefined;
/** A decision may be refused in an answer that says success: then this fails. Otherwise it gives the service's own word. */
async function counted(answer: Promise<Decided>) {
  const { success, message } = (await answer) ?? {};
  if (success === false) throw refusal(message || '审批操作未成功，请刷新后重试');
  return message;
}
const approveTask = post<Decision, Decided>('/aiapproval/portal/tasks/:taskId/approve');
const rejectTask = post<Decision, Decided>('/aiapproval/portal/tasks/:taskId/reject');
const getPendingApprovals = get<object, unknown>('/aiapproval/portal/tasks/mine');

export const ClaimApprovalApi = {
  getPendingApprovals: async (query: { keyword: string; status: string }, page: number, size: number) =>
    toPage<ApprovalTask>(await getPendingApprovals({ ...query, page, size }), page),
  getApprovalInstance: get<{ id: string; appId: 'ems' }, ApprovalInstance | undefined>(
    '/aiapproval/portal/instances/:id',
  ),
  approveTask: (decision: Decision) => counted(approveTask(decision)),
  rejectTask: (decision: Decision) => counted(rejectTask(decision)),
};

/**
 * Whether a task still waits for this person's word. The steps of its claim don't tell: one person may stand in several of
 * them, or decide in somebody's place.
 */
export const isTaskOpen = async (taskId: string) =>
  !!(await findRow(
    (page, size) => ClaimApprovalApi.getPendingApprovals({ keyword: '', status: 'Active' }, page, size),
    ({ id }) => id === taskId,
  ));
