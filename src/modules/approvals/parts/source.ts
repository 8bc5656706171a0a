import { refusal } from '@/api/ApiException';
import type { Raw } from './values';

/** Where a task comes from, by what it is known, and what may be done with a node of an OA process. */

/** An expense that the cost-control service decides about. */
export const isExternalApproval = (item?: Raw | null) => item?.sourceSystem === 'AI_APPROVAL';

/** The id under which the management back end knows a task; a bare id stands for itself. */
export function getApprovalTaskId(item: Raw | string | number): string {
  if (typeof item !== 'object') return String(item);
  if (!isExternalApproval(item)) return String(item.taskId ?? '');
  if (typeof item.externalTaskId !== 'string' || !item.externalTaskId.trim())
    throw refusal('费控审批任务ID缺失，请重新加载列表');
  return item.externalTaskId;
}

const getApprovalSource = (item: Raw): string => item.sourceSystem || 'MASTER';

const requireId = (value: unknown): string => {
  const id = String(value ?? '');
  if (!/^[1-9]\d*$/.test(id)) throw refusal('审批标识缺失，请重新打开待办');
  return id;
};

/** The version that a change is based on. Nothing is no version, and least of all the version 0. */
export function requireApprovalVersion(value: unknown): number {
  const version = typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;
  if (!Number.isSafeInteger(version) || version < 0) throw refusal('审批版本缺失，请重新加载详情');
  return version;
}

/** The states in which an OA process takes no decision. */
const closed = new Map([
  ['PAUSED', '流程已暂停，请联系管理员'],
  ['CONFLICT', '流程数据存在冲突，请联系管理员'],
  ['SOURCE_CLOSED', '来源单据已关闭'],
  ['REJECTED', '流程已驳回'],
  ['COMPLETED', '流程已完成'],
]);

export const getOaProcessMessage = ({ localProcessMessage, localProcessStatus }: Raw): string =>
  localProcessMessage || (localProcessStatus === 'ACTIVE' ? '审批中' : (closed.get(localProcessStatus) ?? ''));

/** What an OA node allows now; with `locked` it is only looked at. */
export function getOaActions({ actions, transferInfo, localProcessStatus }: Raw, locked = false) {
  const isPending = actions?.transferPending === true || transferInfo?.status === 'PENDING';
  const isOpen = !locked && !closed.has(localProcessStatus) && !isPending;
  return {
    canAgree: isOpen && actions?.canAgree === true,
    canReject: isOpen && actions?.canReject === true,
    canTransfer: isOpen && actions?.canTransfer === true,
    canRecallTransfer: !locked && actions?.canRecallTransfer === true,
  };
}

interface OaDecision {
  sourceSystem: string;
  applicationId: unknown;
  nodeId: unknown;
  operatorId: string;
  action: string;
  opinion?: string;
  detail: Raw;
}

/** The decision about an OA node as it is sent, or what it lacks. */
export function buildOaNodeDecision(decision: OaDecision) {
  const { sourceSystem, applicationId, nodeId, operatorId, action, opinion = '', detail } = decision;
  if (sourceSystem !== 'OA') throw refusal('不支持的审批来源');
  requireId(applicationId);
  requireId(nodeId);
  if (!operatorId) throw refusal('当前操作人信息缺失，请重新登录');
  if (action !== 'AGREE' && action !== 'REJECT') throw refusal('OA 普通节点不支持该操作');
  if (!getOaActions(detail)[action === 'AGREE' ? 'canAgree' : 'canReject'])
    throw refusal('当前节点暂不可审批，请刷新详情');
  if (action === 'REJECT' && !opinion.trim()) throw refusal('请填写驳回原因');
  const expectedVersion = requireApprovalVersion(detail.summary?.version);
  if (detail.summary.sourceVersion === undefined) throw refusal('来源版本缺失，请重新加载详情');
  const expectedSourceVersion = detail.summary.sourceVersion;
  return { sourceSystem, operatorId, action, opinion: opinion.trim(), expectedVersion, expectedSourceVersion };
}

/** Tells nodes of all sources apart. */
export const getApprovalNodeKey = (item: Raw) => [getApprovalSource(item), item.applicationId, item.nodeId].join('-');

export interface NodeParams {
  applicationId: string;
  nodeId?: string;
  taskId?: string;
  detailUrl?: string;
  sourceSystem?: string;
  readOnly?: boolean;
  /** The record that the list knew. */
  preview?: Raw;
}

/** The screen that opens a node, and its parameters. */
export function getApprovalNodeRoute(item: Raw, readOnly = false) {
  const sourceSystem = getApprovalSource(item);
  const record: Raw = item.raw ?? item;
  const params = { ...record, sourceSystem, readOnly, preview: record } as NodeParams & Raw;
  if (sourceSystem === 'OA') return { name: 'OaApprovalNodeDetail', params } as const;
  if (sourceSystem !== 'MASTER') throw refusal('暂不支持该审批来源，请联系管理员');
  return { name: readOnly ? 'ApprovalApplicationDetail' : 'ApprovalApplicationNodeDetail', params } as const;
}

const link = /^(?:https?:\/\/[^/]+)?(?:\/mobilemasterapi)?(\/approval\/(?:detail|applications)\/\d+)\/?$/;

/** Where the detail of a node is. A link that the server gave has to lead to the same. */
export function getApprovalNodeDetailPath(item: Raw): string {
  const source = getApprovalSource(item);
  if (source !== 'OA' && source !== 'MASTER') throw refusal('不支持的审批来源');
  const id = requireId(source === 'OA' ? item.taskId : item.applicationId);
  const path = `/approval/${source === 'OA' ? 'detail' : 'applications'}/${id}`;
  if (item.detailUrl && link.exec(item.detailUrl.trim())?.[1] !== path)
    throw refusal('审批详情地址与单据不一致，请刷新列表');
  return `/mobilemasterapi${path}`;
}
