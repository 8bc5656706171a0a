import type { ApprovalStep } from '@/components/ApprovalSteps';
import { many } from '@/utils/many';
import { momentWords } from '@/utils/momentWords';
import { codeIn, getActionText, getApprovalNodeText, getApprovalStatus } from './status';
import { type Fact, firstOf, formatApprovalFieldValue, pick, type Raw } from './values';

const firstList = (record: Raw, names: string): unknown[] =>
  names
    .split(' ')
    .map((name) => many(record[name]))
    .find((list) => list.length) ?? [];

/** The labelled values of a document, whatever its back end calls them. Those without a label are numbered, or left out. */
export function normalizeApprovalFacts(payload: Raw, numbered = true): Fact[] {
  return firstList(payload, 'fields facts basicInfo approvalFacts')
    .map((entry, place): Fact => {
      if (Array.isArray(entry)) return [String(entry[0] ?? ''), entry[1]];
      const label = pick(entry as Raw, 'label name key', numbered ? `信息 ${place + 1}` : '');
      return [label, firstOf(entry as Raw, 'value text content') ?? '—'];
    })
    .filter(([label]) => label)
    .map(([label, value]) => [label, formatApprovalFieldValue(label, value)] as const);
}

const timeOf = (node: Raw) => pick(node, 'auditDate handledTime actionTime decisionTime time');

/** Says that a step is over, but not how it ended. */
const isOver = (word: string) => /^(COMPLETED|DONE|HANDLED|(已|审批)?(完成|处理|办理))$/i.test(word);

/** What a step says of itself: whoever did it may have returned the document, and only the action tells. */
function wordOf(node: Raw): string {
  const { statusText, status, decisionText, actionType } = node;
  const told = [statusText, status, decisionText, actionType && getActionText(actionType)].filter(codeIn);
  return told.find((word) => !isOver(word)) ?? told[0] ?? '';
}

/** The steps of a document in their order; one that nobody says anything of is still to come. */
export function normalizeApprovalFlow(payload: Raw): ApprovalStep[] {
  const nodes = firstList(payload, 'nodes flow transferFlow approvalFlow records').filter(
    (node): node is Raw => !!node && typeof node === 'object',
  );
  return nodes
    .toSorted((one, other) => (one.sort ?? 0) - (other.sort ?? 0))
    .map((node, place) => {
      const nodeName =
        pick(node, 'nodeName name actionText title') ||
        (node.nodeCode ? getApprovalNodeText(node.nodeCode) : `审批节点 ${place + 1}`);
      const person = pick(node, 'assigneeName operatorName approverName userName personName');
      const told = wordOf(node);
      const status = told || (node.current ? '审批中' : '待处理');
      const isAhead = !told || /NOT_STARTED|未开始/i.test(status);
      const [tone, word] = getApprovalStatus(status);
      return {
        name: person || nodeName,
        state: node.current ? 'waiting' : isAhead ? undefined : tone,
        word: [person && nodeName, word].filter(Boolean).join(' · '),
        when: momentWords(timeOf(node)),
        opinion: pick(node, 'opinion auditIdea remark'),
      };
    });
}

/** The stages of a document that looks wrong. It stands at the first one until it is agreed to. */
export const riskStages = ['异常发现', '责任人补充', '专业复核', '老板决策', '执行销项'] as const;
const usualStages = ['申请提交', '业务初审', '专业复核', '老板审批', '执行归档'] as const;

/**
 * What every document goes through: shown where its back end tells no steps of its own, but at most a word on each of
 * these. Whether anybody has reviewed it isn't known without one.
 */
export function fixedFlow(
  isRisk: boolean,
  outcome?: 'approved' | 'reject' | 'return',
  told: readonly unknown[] = [],
): ApprovalStep[] {
  const current = outcome === 'approved' ? 4 : isRisk ? 0 : 3;
  return (isRisk ? riskStages : usualStages).flatMap((name, place): ApprovalStep[] => {
    const opinion = typeof told[place] === 'string' && told[place] ? told[place] : undefined;
    const isReview = place === 1 || place === 2;
    if (place < current) return isReview && !opinion ? [] : [{ name, state: 'done', word: '完成', opinion }];
    if (place > current) return [{ name, word: '待处理', opinion }];
    const isRefused = outcome === 'reject' || outcome === 'return';
    if (isRefused) return [{ name, state: 'refused', word: outcome === 'reject' ? '已驳回' : '已退回', opinion }];
    return [{ name, state: outcome ? 'done' : 'waiting', word: '当前', opinion }];
  });
}

/** What was done to a document, beside what its steps already say. */
export function historyOf(payload: Raw, steps: readonly ApprovalStep[]): ApprovalStep[] {
  return many<Raw>(payload.actionHistory)
    .map((record): ApprovalStep => {
      const [state] = getApprovalStatus(record.actionType || record.actionText);
      return {
        name: record.operatorName || '系统',
        state,
        word: record.actionText || getActionText(record.actionType) || '审批操作',
        when: momentWords(timeOf(record)),
        opinion: record.opinion,
      };
    })
    .filter(
      ({ name, when, state, opinion }) =>
        !steps.some(
          (step) =>
            step.name === name &&
            step.when === when &&
            (step.state === 'refused') === (state === 'refused') &&
            (!opinion || step.opinion === opinion),
        ),
    );
}
