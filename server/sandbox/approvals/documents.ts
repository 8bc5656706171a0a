import dayjs from 'dayjs';
import { tell } from '../attendance/applicationNews';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { samples } from './samples';

/** What the management back end lets people decide: requests for cars, seals and supplies, and what other systems send. */
export interface ApprovalDocument {
  /** The id of the application. */
  id: string;
  sourceSystem: 'MASTER' | 'OA' | 'AI_APPROVAL';
  /** By which an expense is known, where its own system decides about it. */
  externalTaskId?: string;
  applicationNo: string;
  category: string;
  businessType: string;
  businessTypeText: string;
  title: string;
  applicantId: string;
  reason: string;
  amount?: number;
  submittedTime: string;
  status: 'IN_APPROVAL' | 'APPROVED' | 'REJECTED' | 'RETURNED';
  fields: { label: string; value: unknown }[];
  /** What the form sent, by its own names. */
  businessData?: Record<string, unknown>;
  supplyItems?: SupplyLine[];
  attachmentIds: string[];
  steps: Step[];
  /** What looks wrong about it. */
  risk?: string;
  owner?: string;
  /** Agreed only face to face. */
  needScan?: boolean;
  leaveType?: string;
  leaveHours?: number;
  underConstruction?: boolean;
  constructionText?: string;
  project?: Record<string, unknown>;
  localProcessStatus?: string;
  clientRequestId?: string;
}

export interface SupplyLine {
  catalogItemId: number;
  itemCode: string;
  itemName: string;
  specification: string;
  unitPrice: number;
  quantity: number;
  inventorySnapshot: number;
}

/** One approver's turn: a task of the approval centre, a node of the application. */
export interface Step {
  nodeId: string;
  nodeCode: string;
  nodeName: string;
  assigneeId: string;
  status: 'NOT_STARTED' | 'PENDING' | 'APPROVED' | 'REJECTED' | 'RETURNED';
  opinion?: string;
  handledTime?: string;
  /** Changes with everything that happens to it. */
  version: number;
}

export interface Transfer {
  id: string;
  transferNo: string;
  documentId: string;
  nodeId: string;
  transferorId: string;
  transfereeId: string;
  reason: string;
  status: 'PENDING' | 'AGREED' | 'REJECTED' | 'RECALLED';
  opinion?: string;
  createTime: string;
  handledTime?: string;
  version: number;
  clientRequestId: string;
}

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');
export const documents = collection<ApprovalDocument>('approvalDocument', samples);
export const transfers = collection<Transfer>('approvalTransfer', (company) => [
  {
    id: '1',
    transferNo: 'ZQ-1',
    documentId: '17',
    nodeId: '1701',
    transferorId: company.guidOf('30101'),
    transfereeId: company.guidOf('10001'),
    reason: '账期比惯例长 15 天，请看看风险',
    status: 'PENDING',
    createTime: now(),
    version: 1,
    clientRequestId: '',
  },
]);

export const words = {
  status: { IN_APPROVAL: '审批中', APPROVED: '已通过', REJECTED: '已驳回', RETURNED: '已退回' },
  action: { AGREE: '同意', REJECT: '驳回', RETURN: '退回' },
} as const;
export type Action = keyof typeof words.action;
export const actionOf = { APPROVED: 'AGREE', REJECTED: 'REJECT', RETURNED: 'RETURN' } as const;

/** The task of that id, with its document. An expense is known by the id that its own system gave it. */
export function taskOf(company: Company, taskId: string) {
  for (const document of documents(company).all) {
    const step =
      document.externalTaskId === taskId
        ? (currentStep(document) ?? document.steps.at(-1))
        : document.steps.find(({ nodeId }) => nodeId === taskId);
    if (step) return { document, step };
  }
  return refuse('审批任务不存在或已被删除');
}

export const currentStep = ({ steps }: ApprovalDocument) => steps.find(({ status }) => status === 'PENDING');

/** The newest hand-over of a task that still counts. */
export const transferOf = (company: Company, nodeId: string) =>
  transfers(company).all.find((transfer) => transfer.nodeId === nodeId && transfer.status !== 'RECALLED');

/** Those who take part may read it. */
export function mayRead(company: Company, me: Person, document: ApprovalDocument) {
  const asked = transfers(company).all.some(
    ({ documentId, transfereeId }) => documentId === document.id && transfereeId === me.userGuid,
  );
  const takesPart = document.steps.some(({ assigneeId }) => assigneeId === me.userGuid);
  allow(
    asked || takesPart || document.applicantId === me.userGuid || me.role === 'administrator',
    '只能查看与自己有关的审批',
  );
}

/** What the person may do with a task now. */
export function actionsOf(company: Company, me: Person, document: ApprovalDocument, step: Step) {
  const transfer = transferOf(company, step.nodeId);
  const isPending = transfer?.status === 'PENDING';
  const mine = step.status === 'PENDING' && step.assigneeId === me.userGuid;
  const isOpen = mine && !isPending && (document.localProcessStatus ?? 'ACTIVE') === 'ACTIVE';
  return {
    canAgree: isOpen,
    canReject: isOpen,
    canReturn: isOpen && document.sourceSystem === 'MASTER',
    canTransfer: isOpen && document.sourceSystem !== 'AI_APPROVAL',
    canRecallTransfer: mine && isPending,
    transferPending: isPending,
    needScan: !!document.needScan,
  };
}

interface Decision {
  action: Action;
  opinion?: string;
  /** The version that was decided about. An expense comes without. */
  expectedVersion?: unknown;
  scanVerified?: boolean;
}

/** Decides a task and hands the document on. */
export function decide(company: Company, me: Person, document: ApprovalDocument, step: Step, decision: Decision) {
  const { action, opinion = '', expectedVersion, scanVerified } = decision;
  if (!(action in words.action)) refuse('不认识的审批结果');
  allow(step.assigneeId === me.userGuid, '不能替他人审批');
  if (step.status !== 'PENDING') refuse('这份单据已经处理过了');
  if (document.sourceSystem !== 'AI_APPROVAL') checkVersion(step, expectedVersion);
  const { canAgree, transferPending } = actionsOf(company, me, document, step);
  if (!canAgree) refuse(transferPending ? '正在等待协审，暂不能审批' : '流程已暂停，暂不能审批');
  if (action !== 'AGREE' && !opinion.trim()) refuse('请填写原因');
  if (action === 'AGREE' && document.needScan && !scanVerified) refuse('这份单据需要当面扫码审批');
  step.status = ({ AGREE: 'APPROVED', REJECT: 'REJECTED', RETURN: 'RETURNED' } as const)[action];
  Object.assign(step, { opinion, handledTime: now(), version: step.version + 1 });

  const next = action === 'AGREE' && document.steps.find(({ status }) => status === 'NOT_STARTED');
  if (next) {
    next.status = 'PENDING';
    tellApprover(company, document);
  } else {
    document.status = step.status;
    tell(company, document.applicantId, `${document.businessTypeText}${words.status[document.status]}`, opinion);
  }
}

export function checkVersion(record: { version: number }, expected: unknown) {
  if (Number(expected) !== record.version) refuse('单据已有变化，请核对后再处理');
}

export function tellApprover(company: Company, document: ApprovalDocument) {
  const step = currentStep(document);
  const who = company.person(document.applicantId)?.realName;
  if (step) tell(company, step.assigneeId, `${who}的${document.businessTypeText}等您审批`, document.title);
}
