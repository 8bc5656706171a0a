import { refusal } from '@/api/ApiException';
import { costClient, costList, costPage } from '../api';
import type { Order } from '../records';

const { get, post, put, putQuery, remove } = costClient;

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

export const OrderApi = {
  getMyReimbPageList: costList<OrderQuery, Order>('/api/cost/reimbursement/order/GetMyPageList'),
  createOrder: post<OrderBody, string>('/api/cost/reimbursement/order/Create'),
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
const approve = post<Decision, { success?: boolean; message?: string }>('/aiapproval/portal/tasks/:taskId/approve');
const reject = post<Decision, { success?: boolean; message?: string }>('/aiapproval/portal/tasks/:taskId/reject');
/** Only a confirmed decision counts as one. */
const confirmed = (decide: typeof approve) => async (decision: Decision) => {
  const answer = await decide(decision);
  if (!answer?.success) throw refusal(answer?.message || '审批操作未成功，请刷新后重试');
};

const getPendingApprovals = get<object, unknown>('/aiapproval/portal/tasks/mine', { nulls: ['total'] });

export const ApprovalApi = {
  getPendingApprovals: async (query: { keyword: string; status: string }, page: number, size: number) =>
    costPage<ApprovalTask>(await getPendingApprovals({ ...query, page, size })),
  getApprovalInstance: get<{ id: string; appId: 'ems' }, ApprovalInstance>('/aiapproval/portal/instances/:id'),
  approveTask: confirmed(approve),
  rejectTask: confirmed(reject),
};
