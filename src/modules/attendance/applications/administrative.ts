import type { Tone } from '@/components/Status';

/** The kinds of administrative requests, in the order shown. */
export const APPROVAL_APPLICATION_KINDS = [
  { title: '用车', businessType: 'VEHICLE', form: 'AdministrativeVehicleRequest' },
  { title: '用章', businessType: 'SEAL', form: 'AdministrativeSealRequest' },
  { title: '用品', businessType: 'OFFICE_SUPPLY', form: 'AdministrativeOfficeSupplyRequest' },
] as const;

const waiting = ['审批中', 'waiting'] as const;
const statuses: Record<string, readonly [text: string, tone: Tone]> = {
  DRAFT: ['草稿', 'withdrawn'],
  IN_APPROVAL: waiting,
  SUBMITTED: waiting,
  PENDING: waiting,
  PROCESSING: waiting,
  IN_PROGRESS: waiting,
  APPROVED: ['已通过', 'done'],
  COMPLETED: ['已完成', 'done'],
  REJECTED: ['已驳回', 'refused'],
  RETURNED: ['已退回', 'refused'],
  CANCELLED: ['已撤销', 'withdrawn'],
  CANCELED: ['已撤销', 'withdrawn'],
};
const nodes: Record<string, string> = {
  DEPARTMENT_REVIEW: '部门审核',
  ADMIN_REVIEW: '行政核查',
  LEGAL_REVIEW: '法务核验',
  BOSS_REVIEW: '老板审批',
};

/** The word and the colour of a status code; a code that nobody knows stands as it is. */
export const getApprovalStatus = (status?: string | null) =>
  statuses[status?.toUpperCase() ?? ''] ?? ([status || '—', 'waiting'] as const);
export const getApprovalNodeText = (node?: string | null) => nodes[node?.toUpperCase() ?? ''] ?? (node || '—');

/** The form in which a rejected request starts anew, if its kind has one. */
export const formOfRejected = (request: { status?: string; applicationId?: string; businessType?: string }) =>
  request.applicationId && request.status?.toUpperCase() === 'REJECTED'
    ? APPROVAL_APPLICATION_KINDS.find((kind) => kind.businessType === request.businessType?.toUpperCase())?.form
    : undefined;
