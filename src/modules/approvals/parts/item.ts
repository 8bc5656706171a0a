import { DateUtils } from '@/utils/DateUtils';
import { figureIn } from '@/utils/figure';
import { many } from '@/utils/many';
import { isTold } from '@/utils/money';
import { isExternalApproval } from './source';
import { codeIn, getApprovalStatus, type StatusWords } from './status';
import { type Fact, firstOf, hasValue, pick, type Raw } from './values';

/** A task of the workbench as its lists and its detail show it. */
export interface ApprovalItem {
  id: string;
  taskId?: string | number;
  sourceSystem?: string;
  externalTaskId?: string;
  approvalCode: string;
  category: string;
  type: string;
  title: string;
  personId?: string;
  person: string;
  dept: string;
  amount: number;
  time: string;
  /** Absent where the server says nothing of it. */
  status?: StatusWords;
  purpose: string;
  facts: Fact[];
  /** What looks wrong about it. */
  risk?: string;
  /** Who has to answer for that. */
  owner?: string;
  /** Agreed only face to face. */
  needScan: boolean;
  underConstruction: boolean;
  constructionText?: string;
  version?: unknown;
  sourceVersion?: unknown;
  /** The record that it was made from: its detail may leave out what the list has told. */
  raw: Raw;
}

const EXTERNAL = 'AI_APPROVAL:';

const hours = (value: unknown) => (isTold(value) ? `${value} 小时` : String(value));

export function mapWorkbenchItem(raw: Raw): ApprovalItem {
  const isExternal = isExternalApproval(raw);
  const id = isExternal ? EXTERNAL + (raw.externalTaskId ?? '') : String(raw.taskId ?? raw.approvalCode ?? '');
  const tags = many<unknown>(raw.tags);
  const status = [raw.statusText, raw.status].find(codeIn);
  const { taskId, sourceSystem, externalTaskId, personId, owner, constructionText, version, sourceVersion } = raw;
  return {
    id,
    taskId,
    sourceSystem,
    externalTaskId,
    approvalCode: raw.approvalCode || id,
    category: raw.category || '其他审批',
    type: raw.type || '审批事项',
    title: raw.title || '审批事项',
    personId,
    person: raw.person || personId || '未知申请人',
    dept: raw.dept || '未设置部门',
    amount: Number(raw.amount) || 0,
    time: raw.time || '',
    status: status ? getApprovalStatus(status) : undefined,
    purpose: raw.purpose || '暂无申请事由',
    facts: [
      ...(raw.leaveType ? [['请假类型', raw.leaveType] as const] : []),
      ...(hasValue(raw.leaveHours) ? [['请假时长', hours(raw.leaveHours)] as const] : []),
    ],
    risk: raw.risk || tags.map(String).find((tag) => /异常|风险/.test(tag)),
    owner: owner || undefined,
    needScan: !isExternal && !!raw.needScan,
    underConstruction: !!raw.underConstruction,
    constructionText,
    version,
    sourceVersion,
    raw,
  };
}

/** What the id of an item tells of it: enough to ask for its detail. */
export const itemOfId = (id: string | number): Raw =>
  String(id).startsWith(EXTERNAL)
    ? { sourceSystem: 'AI_APPROVAL', externalTaskId: String(id).slice(EXTERNAL.length) }
    : { taskId: id };

/** Where a decided document stands. While anything can still be done with it, it isn't decided. */
export function outcomeOf({ summary, actions, actionHistory }: Raw): 'approved' | 'reject' | 'return' | undefined {
  const status = [summary?.status, summary?.statusText].filter(Boolean).join(' ');
  if (actions?.canAgree || actions?.canReject || actions?.canReturn) return undefined;
  if (/PENDING|待审批|审批中/i.test(status)) return undefined;
  const latest = many<Raw>(actionHistory)
    .filter(({ actionType }) => actionType)
    .reduce<Raw | undefined>((one, other) => {
      const isLater = String(other.actionTime ?? '') > String(one?.actionTime ?? '');
      return !one || isLater ? other : one;
    }, undefined);
  const type = codeIn(latest?.actionType);
  const [tone] = getApprovalStatus(status);
  if (type === 'AGREE' || (tone === 'done' && /APPROVED|通过|同意/i.test(status))) return 'approved';
  if (type === 'REJECT') return 'reject';
  if (type === 'RETURN') return 'return';
  if (tone === 'refused') return /RETURN|退回|返回/i.test(status) ? 'return' : 'reject';
  return tone === 'done' ? 'approved' : undefined;
}

/** What comes with its unit already, such as "98 万元", stays as it is. */
const words = (value: unknown) => String(value);
const money = (value: unknown) => figureIn(value) ?? words(value);
const projectRows: [field: string, label: string, write: (value: unknown) => unknown][] = [
  ['projectName', '项目名称', words],
  ['leaderName', '项目负责人', words],
  ['customerName', '客户', words],
  ['phaseText', '项目阶段', words],
  ['riskText', '风险等级', words],
  ['statusText', '项目状态', words],
  ['period', '项目周期', words],
  ['amount', '项目金额', money],
  ['costBaseline', '成本基线', money],
  ['actualCost', '实际成本', money],
  ['budgetVersion', '预算版本', words],
  ['initialBudgetHours', '初始预算工时', hours],
  ['approvedChangeHours', '已批准变更工时', hours],
  ['budgetHours', '预算工时', hours],
  ['allocatedHours', '已分配工时', hours],
  ['loggedHours', '已填报工时', hours],
  ['remainingDispatchable', '剩余可派工工时', hours],
  ['budgetAuditStateText', '预算审核状态', words],
  ['deliveryScope', '交付范围', words],
];

/** The figures of a project, without those that are shown already. */
export function mapBusinessFacts(businessData: unknown, shown: readonly Fact[] = []): Fact[] {
  if (!businessData || typeof businessData !== 'object' || Array.isArray(businessData)) return [];
  const data = businessData as Raw;
  const day = (value: unknown) => (hasValue(value) ? DateUtils.dayWords(String(value)) : '');
  const period = hasValue(data.startTime) || hasValue(data.endTime);
  const record: Raw = { ...data, period: period ? `${day(data.startTime)} ~ ${day(data.endTime)}` : undefined };
  return projectRows
    .filter(([field, label]) => hasValue(record[field]) && !shown.some(([known]) => known === label))
    .map(([field, label, write]) => [label, write(record[field])] as const);
}

/** A step of an application that waits for somebody, as the lists of nodes show it. */
export function normalizePendingApproval(raw: Raw) {
  return {
    raw,
    sourceSystem: pick(raw, 'sourceSystem', 'MASTER'),
    transferState: raw.transferState as string | undefined,
    applicationId: pick(raw, 'applicationId id'),
    applicationNo: pick(raw, 'applicationNo approvalCode documentNo', '—'),
    businessTypeText: pick(raw, 'businessTypeText typeText', '审批申请'),
    title: pick(raw, 'title approvalTitle documentTitle', '审批事项'),
    applicantName: pick(raw, 'applicantName creatorName', '申请人'),
    departmentName: pick(raw, 'departmentName applicantDepartmentName'),
    nodeId: pick(raw, 'nodeId'),
    nodeName: pick(raw, 'nodeName', '待审批'),
    nodeVersion: firstOf(raw, 'nodeVersion version'),
    reason: pick(raw, 'reason', '未填写申请事由'),
    status: codeIn(pick(raw, 'status nodeStatus')) || 'PENDING',
    submittedTime: pick(raw, 'submittedTime createTime applyTime'),
  };
}
