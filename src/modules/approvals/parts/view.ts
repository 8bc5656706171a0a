import type { ApprovalStep } from '@/components/ApprovalSteps';
import { many } from '@/utils/many';
import { momentWords } from '@/utils/momentWords';
import { fixedFlow, historyOf, normalizeApprovalFacts, normalizeApprovalFlow } from './flow';
import { type ApprovalItem, mapBusinessFacts, mapWorkbenchItem, outcomeOf } from './item';
import { getOaActions, getOaProcessMessage } from './source';
import { codeIn, getApprovalStatus, type StatusWords } from './status';
import { normalizeTransfer } from './transfer';
import { type Fact, hasValue, normalizeApprovalTitle, pick, type Raw } from './values';

export interface SupplyLine {
  catalogItemId?: string;
  itemCode?: string;
  itemName?: string;
  specification?: string;
  unitPrice?: number;
  quantity?: number;
  purchaseOrderCode?: string;
  inventorySnapshot?: number;
}

export interface ApprovalAttachment {
  attachmentId?: string | number;
  fileName?: string;
  /** Bytes. */
  fileSize?: number;
  fileSuffix?: string;
  contentType?: string;
  previewUrl?: string;
}

/** The colleague who has been asked about it. */
export interface Handover {
  transferId?: string;
  transferVersion?: unknown;
  name: string;
  dept: string;
  status: StatusWords;
  isPending: boolean;
  reason?: string;
  opinion?: string;
}

/** A document before its approver, whichever back end and list it comes from. */
export interface ApprovalView {
  type: string;
  title: string;
  time: string;
  amount: number;
  code?: string;
  personId?: string;
  person: string;
  dept: string;
  status: StatusWords;
  purpose?: string;
  risk?: string;
  owner?: string;
  /** What keeps it from being decided. */
  notice?: string;
  /** Its kind can't be decided here yet: what is said of that, and on the way back. */
  construction?: { title: string; text: string; back: string };
  groups: { title: string; facts: Fact[] }[];
  supplyItems: SupplyLine[];
  steps: ApprovalStep[];
  history: ApprovalStep[];
  attachments: ApprovalAttachment[];
  transfer?: Handover;
  /** Agreed only face to face. */
  needScan: boolean;
  can: { agree: boolean; reject: boolean; return: boolean; transfer: boolean; recall: boolean };
  /** The answer it was made from: what a decision sends back stands in it. */
  raw: Raw;
}

const nothingAllowed = { agree: false, reject: false, return: false, transfer: false, recall: false };

function handoverOf(info?: Raw | null): Handover | undefined {
  const status = codeIn(info?.status) || codeIn(info?.statusText) || 'PENDING';
  if (!info || status === 'RECALLED' || status === 'INVALID') return undefined;
  const [tone, word] = getApprovalStatus(status);
  return {
    transferId: info.transferId,
    transferVersion: info.version,
    name: info.transfereeName || '转签审批人',
    dept: info.transfereeDepartmentName || '部门信息未维护',
    status: [tone, info.statusText || word],
    isPending: tone === 'waiting',
    reason: info.reason,
    opinion: info.opinion,
  };
}

const constructionOf = ({ underConstruction, category, constructionText }: ApprovalItem) =>
  underConstruction
    ? {
        title: category === '售后审批' ? '模块正在开发建设中' : '此模块正在建设中',
        text: constructionText || '采购合同条款、法务审核、供应商签署与归档能力将在后续版本开放。',
        back: `返回${category}`,
      }
    : undefined;

const shownStatus = {
  approved: ['done', '已同意'],
  reject: ['refused', '已驳回'],
  return: ['refused', '已退回'],
} as const;

export interface WorkbenchView extends ApprovalView {
  item: ApprovalItem;
}

/** The way of a document begins with whoever filed it. */
const fromApplicant = (steps: ApprovalStep[], name: string, time: string): ApprovalStep[] =>
  steps.length ? [{ name, state: 'done', word: '提交申请', when: momentWords(time) }, ...steps] : steps;

/** What keeps a process from going on, such as a pause. */
function processNotice(detail: Raw) {
  const message = getOaProcessMessage(detail);
  return ['', '审批中'].includes(message) ? undefined : message;
}

/** What an approver may do with a task. Some back ends say only how it may be decided: whoever decides may ask a colleague first. */
function allowedIn(actions: Raw, transfer: Handover | undefined, isExternal: boolean): ApprovalView['can'] {
  const [agree, reject, back] = [!!actions.canAgree, !!actions.canReject, !!actions.canReturn];
  const isAsked = !!transfer?.isPending && !!transfer.transferId;
  return {
    agree,
    reject,
    return: back,
    transfer: actions.canTransfer ?? ((agree || reject || back) && !isAsked && !isExternal),
    recall: actions.canRecallTransfer ?? isAsked,
  };
}

/** The detail of a task of the workbench, over what its list has told of it. */
export function mapApprovalDetail(detail: Raw, row: Raw): WorkbenchView {
  const item = mapWorkbenchItem({ ...row, ...detail.summary });
  const told = normalizeApprovalFacts(detail, false);
  const facts = told.length ? told : item.facts;
  const business = mapBusinessFacts(detail.plmApproval?.businessData, facts);
  const outcome = outcomeOf(detail);
  const flow = normalizeApprovalFlow(detail);
  const steps = flow.length
    ? fromApplicant(flow, item.person, item.time)
    : fixedFlow(!!item.risk, outcome, many(detail.flow));
  const { actions } = detail;
  const transfer = handoverOf(detail.transferInfo);
  const isExternal = item.sourceSystem === 'AI_APPROVAL';
  return {
    item,
    construction: constructionOf(item),
    type: item.type,
    title: item.title,
    time: item.time,
    amount: item.amount,
    code: item.approvalCode,
    personId: item.personId,
    person: item.person,
    dept: item.dept,
    status: outcome ? shownStatus[outcome] : (item.status ?? ['waiting', '待审批']),
    purpose: item.purpose,
    risk: item.risk,
    notice: outcome ? undefined : processNotice(detail),
    owner: item.owner || `${item.dept} ${item.person}`,
    groups: [
      { title: item.type, facts },
      { title: '项目信息', facts: business },
    ],
    supplyItems: many(detail.supplyItems),
    steps,
    history: historyOf(detail, steps),
    attachments: many(detail.attachments),
    transfer,
    needScan: !isExternal && !!(actions?.needScan ?? item.needScan),
    can: actions && !item.underConstruction ? allowedIn(actions, transfer, isExternal) : nothingAllowed,
    raw: detail,
  };
}

/** The same of an OA node, which is decided by rules of its own. */
export function mapOaNode(detail: Raw, readOnly?: boolean): ApprovalView {
  const { canAgree, canReject, canTransfer, canRecallTransfer } = getOaActions(detail, readOnly);
  return {
    ...mapApprovalDetail(detail, {}),
    notice: processNotice(detail),
    can: { agree: canAgree, reject: canReject, return: false, transfer: canTransfer, recall: canRecallTransfer },
    needScan: false,
  };
}

/** An application of the management back end. `node`: the step that is to be decided, as the list knew it. */
export function mapApplication(record: Raw, node?: Raw): ApprovalView {
  const type = pick(record, 'businessTypeText typeText', normalizeApprovalTitle(record.businessType)) || '审批申请';
  const actions: Raw = record.actions ?? {};
  const known = node?.preview ?? node;
  const told = (name: string) => actions[name] ?? record[name] ?? known?.[name];
  const status = getApprovalStatus(record.status);
  // Where nobody says what is allowed, a waiting step may be decided all the same: the server has the last word.
  const isSilent = !record.actions && told('canAgree') === undefined && told('canReject') === undefined;
  const mayDecide = (name: string) => !!node && (isSilent ? status[0] === 'waiting' : told(name) === true);
  const facts = normalizeApprovalFacts(record);
  const person = pick(record, 'applicantName creatorName', '申请人');
  const time = pick(record, 'submittedTime createTime applyTime');
  const steps = fromApplicant(normalizeApprovalFlow(record), person, time);
  return {
    type,
    title: normalizeApprovalTitle(record.title) || type,
    time,
    amount: Number(record.amount) || 0,
    code: pick(record, 'applicationNo approvalCode documentNo'),
    personId: record.applicantId,
    person,
    dept: pick(record, 'departmentName applicantDepartmentName'),
    status,
    purpose: record.reason,
    notice: node && told('transferPending') === true ? '转签中 / 等待协审' : undefined,
    groups: [{ title: type, facts }],
    supplyItems: many(record.supplyItems),
    steps,
    history: historyOf(record, steps),
    attachments: many(record.attachments),
    needScan: !!actions.needScan,
    can: {
      ...nothingAllowed,
      agree: mayDecide('canAgree'),
      reject: mayDecide('canReject'),
      // Whoever may decide may return it, unless the answer says otherwise.
      return: (mayDecide('canAgree') || mayDecide('canReject')) && told('canReturn') !== false,
    },
    raw: record,
  };
}

/** What another approver wants to hear an opinion about. */
export function mapTransfer(answer: Raw, preview?: Raw): ApprovalView {
  const transfer = normalizeTransfer(answer, preview);
  /** What belongs to the document stands in it, or beside it. */
  const { approval } = transfer;
  const partsOf = <Part>(read: (record: Raw) => Part[]) =>
    [approval, answer].map(read).find((parts) => parts.length) ?? [];
  const facts = partsOf(normalizeApprovalFacts);
  const person = transfer.applicantName || '申请人';
  const steps = fromApplicant(partsOf(normalizeApprovalFlow), person, transfer.approvalTime);
  return {
    type: transfer.approvalType || '转签协审',
    title: transfer.title,
    time: transfer.approvalTime,
    amount: transfer.amount,
    code: transfer.approvalCode,
    person,
    dept: transfer.applicantDept,
    status: [getApprovalStatus(transfer.status)[0], transfer.statusText],
    purpose: transfer.approvalPurpose,
    risk: transfer.risk,
    owner: transfer.owner,
    groups: [
      {
        title: '转签协审',
        facts: (
          [
            ['原审批人', [transfer.transferorName, transfer.transferorDept].filter(Boolean).join(' · ')],
            ['协审人', [transfer.transfereeName, transfer.transfereeDept].filter(Boolean).join(' · ')],
            ['转签原因', transfer.reason],
            ['协审意见', transfer.opinion],
          ] as const
        ).filter(([, value]) => hasValue(value)),
      },
      { title: transfer.approvalType || '审批内容', facts },
      { title: '项目信息', facts: mapBusinessFacts((approval.plmApproval ?? answer.plmApproval)?.businessData, facts) },
    ],
    supplyItems: partsOf((record) => many<SupplyLine>(record.supplyItems)),
    steps,
    history: [],
    attachments: partsOf((record) => many<ApprovalAttachment>(record.attachments)),
    needScan: false,
    can: { ...nothingAllowed, agree: transfer.canAgree, reject: transfer.canReject },
    raw: answer,
  };
}
