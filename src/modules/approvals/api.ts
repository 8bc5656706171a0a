import { refusal } from '@/api/ApiException';
import { bossKanban, getCurrentBossUser, BossKanbanService as shared } from '@/api/BossKanbanService';
import type { RequestOptions } from '@/api/Request';
import { getApprovalTaskId, isExternalApproval } from './parts/source';
import { hasValue, type Raw } from './parts/values';
import type { ApprovalAttachment } from './parts/view';
import type {
  ApprovalDelegate,
  ApprovalSettingChange,
  ApprovalSettingsOptions,
  ApprovalThreshold,
} from './settings/rules';

const { get, post } = shared;
const { all, list } = bossKanban;
const at = (path: string) => `/mobilemasterapi/approval/${path}`;
/** An id in an address. Without one nothing is asked for. */
function part(id: unknown) {
  if (!hasValue(id)) throw refusal('审批标识缺失，请重新打开待办');
  return encodeURIComponent(String(id));
}

type Id = string | number;
type Item = Raw | Id;

/** An expense is asked about by its own id, and in somebody's name. */
async function taskPath(item: Item) {
  const path = at(`detail/${part(getApprovalTaskId(item))}`);
  if (typeof item !== 'object' || !isExternalApproval(item)) return { path };
  const { personId } = await getCurrentBossUser();
  return { path, query: { sourceSystem: 'AI_APPROVAL', personId } };
}

/** A document as everything here reads it. Some back ends keep it in a field of its own, beside what may be done with it. */
async function documentIn(asked: Promise<Raw | null>): Promise<Raw | null> {
  const answer = await asked;
  return answer && { ...answer, ...(answer.approval ?? answer.approvalDetail ?? answer.sourceApproval) };
}

/** A request for a car, a seal or office supplies, as its applicant follows it. */
export interface AdministrativeApplication {
  applicationId?: string;
  applicationNo?: string;
  title?: string;
  businessTypeText?: string;
  businessType?: string;
  status?: string;
  currentNode?: string;
  submittedTime?: string;
}

export interface WorkbenchSummary {
  pendingCount?: number;
  riskCount?: number;
  handledCount?: number;
  approvedCount?: number;
  pendingAmount?: number;
  categories?: { category?: string }[];
}

/** What the form of a new request offers. */
export interface RequestOffers {
  options?: { group?: string; code?: string; text?: string }[] | null;
  supplyItems?: SupplyItem[] | null;
  departmentName?: string;
}
export interface SupplyItem {
  id: string;
  itemName: string;
  itemCode?: string;
  specification?: string;
  unitPrice?: number;
  availableQuantity?: number;
}

interface Decision {
  action: string;
  opinion: string;
  expectedVersion?: number;
  expectedSourceVersion?: unknown;
  scanVerified?: boolean;
}

/** The approvals of the management back end. */
export const ApprovalApi = {
  ...shared,

  // The workbench
  GetApprovalPendingList: list<{ category?: string; keyword?: string }, Raw>(at('pending')),
  GetApprovalHandledList: list<{ category?: string }, Raw>(at('handled')),
  GetApprovalWorkbenchSummary: (options?: RequestOptions) =>
    get<WorkbenchSummary | null>(at('summary'), undefined, options),
  async GetApprovalDetail(item: Item, options?: RequestOptions) {
    const { path, query } = await taskPath(item);
    // What the list has told of a risk holds no longer where there is none by now.
    return documentIn(get(path, query, { nulls: ['risk'], ...options }));
  },
  async SubmitApprovalDecision(item: Item, decision: Decision, options?: RequestOptions) {
    const { path, query } = await taskPath(item);
    const { action, opinion } = decision;
    const address = query ? `${path}/decision?${new URLSearchParams(query)}` : `${path}/decision`;
    return post<{ centerStatusText?: string } | null>(address, query ? { action, opinion } : decision, options);
  },
  BatchAgreeApprovals: (batch: object, options?: RequestOptions) =>
    // `null` is none, where a count that isn't told may be any.
    post<Raw | null>(at('batch-agree'), batch, { ids: { taskId: 'number' }, nulls: ['failedCount'], ...options }),

  // Asking a colleague first
  CreateApprovalTransfer: (taskId: Id, transfer: object, options?: RequestOptions) =>
    post<Raw | null>(at(`detail/${part(taskId)}/transfers`), transfer, options),
  RecallApprovalTransfer: (transferId: Id, recall: object, options?: RequestOptions) =>
    post<Raw | null>(at(`transfers/${part(transferId)}/recall`), recall, options),
  GetPendingApprovalTransfers: list<{ operatorId: string }, Raw>(at('transfers/pending')),
  GetApprovalTransferDetail: (transferId: Id, query: { operatorId?: string }, options?: RequestOptions) =>
    get<Raw | null>(at(`transfers/${part(transferId)}`), query, options),
  SubmitApprovalTransferDecision: (transferId: Id, decision: object, options?: RequestOptions) =>
    post(at(`transfers/${part(transferId)}/decision`), decision, options),

  // The steps of applications
  GetPendingApprovalApplicationNodes: list<{ operatorId: string }, Raw>(at('nodes/pending')),
  GetHandledApprovalApplicationNodes: list<{ operatorId: string }, Raw>(at('nodes/handled')),
  /** `path` is what `getApprovalNodeDetailPath` makes of a node. */
  GetApprovalNodeDetail: (path: string, options?: RequestOptions) =>
    // A source without versions says so, and the decision repeats it.
    documentIn(get(path, undefined, { nulls: ['sourceVersion'], ...options })),
  GetApprovalApplicationDetail: (applicationId: Id, options?: RequestOptions) =>
    documentIn(get(at(`applications/${part(applicationId)}`), undefined, options)),
  SubmitApprovalApplicationNodeDecision: (applicationId: Id, nodeId: Id, decision: object, options?: RequestOptions) =>
    post<{ statusText?: string } | null>(
      at(`applications/${part(applicationId)}/nodes/${part(nodeId)}/decision`),
      decision,
      options,
    ),

  // Files
  PreviewApprovalAttachment: ({ attachmentId }: ApprovalAttachment, options?: RequestOptions) =>
    get<unknown>(at('attachments/preview'), { attachmentId }, options),
  PreviewApprovalApplicationAttachment: ({ attachmentId }: ApprovalAttachment, options?: RequestOptions) =>
    get<unknown>(at('attachments/preview'), { attachmentId }, options),
  /** Answers what it is called from now on, by itself or in a record. */
  CreateApprovalApplicationAttachment: (file: object, options?: RequestOptions) =>
    post<{ attachmentId?: Id; id?: Id } | Id | null>(at('attachments'), file, options),

  // Requests for cars, seals and supplies
  InitApprovalApplication: (query: { businessType: string; applicantId: string }, options?: RequestOptions) =>
    get<RequestOffers | null>(at('applications/init'), query, options),
  SubmitVehicleApplication: (request: object, options?: RequestOptions) =>
    post(at('applications/vehicle'), request, options),
  SubmitSealApplication: (request: object, options?: RequestOptions) => post(at('applications/seal'), request, options),
  SubmitOfficeSupplyApplication: (request: object, options?: RequestOptions) =>
    post(at('applications/office-supply'), request, { ids: { catalogItemId: 'number' }, ...options }),
  GetMyApprovalApplications: list<{ applicantId: string; businessType: string }, AdministrativeApplication>(
    at('applications/mine'),
  ),

  // An approver's own rules
  GetApprovalSettingsOptions: (options?: RequestOptions) =>
    get<ApprovalSettingsOptions | null>(at('settings/options'), undefined, options),
  GetApprovalDelegateList: all<{ ownerId: string }, ApprovalDelegate>(at('settings/delegates/mine')),
  CreateApprovalDelegate: (rule: object, options?: RequestOptions) => post(at('settings/delegates'), rule, options),
  UpdateApprovalDelegate: (id: Id, rule: object, options?: RequestOptions) =>
    post(at(`settings/delegates/${part(id)}`), rule, options),
  DisableApprovalDelegate: (id: Id, operator: object, options?: RequestOptions) =>
    post(at(`settings/delegates/${part(id)}/disable`), operator, options),
  GetApprovalThresholdList: all<{ approverId: string }, ApprovalThreshold>(at('settings/thresholds/of')),
  CreateApprovalThreshold: (rule: object, options?: RequestOptions) => post(at('settings/thresholds'), rule, options),
  UpdateApprovalThreshold: (id: Id, rule: object, options?: RequestOptions) =>
    post(at(`settings/thresholds/${part(id)}`), rule, options),
  DisableApprovalThreshold: (id: Id, operator: object, options?: RequestOptions) =>
    post(at(`settings/thresholds/${part(id)}/disable`), operator, options),
  GetApprovalSettingChanges: all<{ operatorId: string }, ApprovalSettingChange>(at('settings/changes')),

  // Their signature
  GetApprovalSignature: (options?: RequestOptions) =>
    get<{ signatureUrl?: string | null } | null>(at('signature'), undefined, options),
  SaveApprovalSignature: (signature: { signatureUrl: string }, options?: RequestOptions) =>
    post<{ saved?: boolean; signatureUrl?: string } | null>(at('signature/save'), signature, options),
};
