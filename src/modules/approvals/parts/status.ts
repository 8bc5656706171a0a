import type { Tone } from '@/components/Status';

export type StatusWords = readonly [tone: Tone, word: string];

const running: StatusWords = ['waiting', '审批中'];
const done: StatusWords = ['done', '已通过'];
const refused: StatusWords = ['refused', '已驳回'];
const returned: StatusWords = ['refused', '已退回'];
const cancelled: StatusWords = ['withdrawn', '已撤销'];
const codes: Record<string, StatusWords> = {
  DRAFT: ['withdrawn', '草稿'],
  NOT_STARTED: ['withdrawn', '未开始'],
  ACTIVE: running,
  IN_APPROVAL: running,
  SUBMITTED: running,
  PENDING: running,
  PROCESSING: running,
  IN_PROGRESS: running,
  APPROVED: done,
  PASS: done,
  AGREE: ['done', '已同意'],
  AGREED: ['done', '已同意'],
  COMPLETED: ['done', '已完成'],
  SKIPPED: ['withdrawn', '已跳过'],
  REJECT: refused,
  REJECTED: refused,
  RETURN: returned,
  RETURNED: returned,
  CANCELLED: cancelled,
  CANCELED: cancelled,
  RECALLED: ['withdrawn', '已撤回'],
  PAUSED: ['withdrawn', '已暂停'],
  CONFLICT: ['refused', '数据冲突'],
  SOURCE_CLOSED: ['withdrawn', '来源已关闭'],
};

/** What a status in words means. The first line that fits counts: "未通过" holds "通过", and "未完成" holds "完成". */
const meanings: [pattern: RegExp, tone: Tone][] = [
  [/撤回|撤销|取消|跳过/, 'withdrawn'],
  [/驳回|退回|返回|拒绝|[未不][获予]?通过|不同意|REJECT|RETURN|DISAGREE|DISAPPROVE|UNSUCCESS|FAIL/i, 'refused'],
  [/未|待|中$|PENDING|WAIT|INCOMPLETE|(^|[^A-Z])(NOT|UN)/i, 'waiting'],
  [/通过|同意|完成|已处理|APPROVED|PASS|AGREE|SUCCE|DONE|COMPLETE/i, 'done'],
];

/** A code in capitals. A bare number is none: nobody knows what it means. */
export function codeIn(told: unknown): string {
  const code = String(told ?? '').toUpperCase();
  return /^\d+$/.test(code) ? '' : code;
}

/** The colour and the word of a status, be it a code or words already. */
export function getApprovalStatus(status: unknown): StatusWords {
  const code = codeIn(status);
  if (!code) return ['waiting', '—'];
  const tone = meanings.find(([pattern]) => pattern.test(code))?.[1];
  return codes[code] ?? [tone ?? 'waiting', String(status)];
}

const nodes: Record<string, string> = {
  DEPARTMENT_REVIEW: '部门审核',
  ADMIN_REVIEW: '行政核查',
  LEGAL_REVIEW: '法务核验',
  BOSS_REVIEW: '老板审批',
};
export const getApprovalNodeText = (node: unknown) => nodes[codeIn(node)] ?? String(node || '—');

const actions: Record<string, string> = { AGREE: '同意', REJECT: '驳回', RETURN: '退回' };
export const getActionText = (action: unknown) => actions[codeIn(action)] ?? String(action || '—');
