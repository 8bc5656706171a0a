import type { ApprovalStep } from '@/components/ApprovalSteps';
import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import type { Order } from '../records';
import type { ApprovalInstance, ApprovalNode } from './api';

const results: Record<string, readonly [Tone, string]> = {
  Running: ['waiting', '待审核'],
  Rejected: ['refused', '已驳回'],
  Withdrawn: ['withdrawn', '已撤回'],
  Approved: ['done', '已通过'],
  Completed: ['done', '已结束'],
  Cancelled: ['withdrawn', '已取消'],
};
export const resultOf = ({ status }: ApprovalInstance) =>
  results[status ?? ''] ?? (['withdrawn', status || '状态未知'] as const);

const turns: Record<string, readonly [Tone | undefined, string]> = {
  Approved: ['done', '已通过'],
  Rejected: ['refused', '已驳回'],
  Active: ['waiting', '审批中'],
  Pending: [undefined, '待审批'],
  Skipped: ['withdrawn', '已跳过'],
  Cancelled: ['withdrawn', '已取消'],
};

/** The ids that name a field stay to the letter, others are in small letters. */
const nameIn = (names: Record<string, string> = {}, id = '') =>
  Object.entries(names).find(([each]) => each.toLowerCase() === id)?.[1];

/** The path of a claim through its approvers: one step for each of them, also where several share a node. */
export function stepsOf({ applicantName = '', createdAt, nodes }: ApprovalInstance): ApprovalStep[] {
  const steps = (node: ApprovalNode) => {
    const participants = many(node.participants);
    return (participants.length ? participants : [{}]).map((person): ApprovalStep => {
      const status = person.status ?? node.status ?? '';
      const [state, word] = turns[status] ?? [undefined, status];
      const when = person.actedAt ?? node.completedAt;
      const who = person.userName || nameIn(node.assigneeNames, person.userId);
      return {
        name: who || node.name || '',
        state,
        word: [who && node.name, word].filter(Boolean).join(' · '),
        when: when ? moment(when) : node.activatedAt && `${moment(node.activatedAt)} 开始`,
        opinion: person.comment,
      };
    });
  };
  const moment = (time: string) => DateUtils.timeWords(time);
  return [
    { name: applicantName, state: 'done', word: '提交', when: createdAt && moment(createdAt) },
    ...many(nodes).flatMap(steps),
  ];
}

/** The service writes a form's fields with or without a capital. */
function recased(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(recased);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, inner]) => [name.slice(0, 1).toLowerCase() + name.slice(1), recased(inner)]),
  );
}

/** The claim that an approval is about. */
export function orderOf({
  formData,
  id,
  bizKey,
  title,
  applicantId,
  applicantName,
  createdAt,
}: ApprovalInstance): Order {
  const form = recased(formData ?? {}) as Partial<Order>;
  return {
    ...form,
    // Here it is a field of the form, and not what the claim comes to.
    amount: undefined,
    id: form.id ?? id,
    code: form.code ?? bizKey,
    reason: form.reason ?? title,
    applicantUserId: form.applicantUserId ?? applicantId,
    applicantUserName: form.applicantUserName ?? applicantName,
    creationTime: form.creationTime ?? createdAt,
  };
}
