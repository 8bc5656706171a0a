import { momentWords } from '@/utils/momentWords';
import { type ApprovalStep, ApprovalSteps } from '../ApprovalSteps';
import { LoadedCard } from '../LoadedCard';
import type { Tone } from '../Status';

/** A document's way through its approvers: one step, with everybody who decides in it. */
export interface AuditNode {
  name?: string;
  /** 0 and 1 not begun, 2 waits for its handlers, 3 done, 4 skipped. */
  state: number;
  stateStr?: string;
  /** 0 and 4 waiting, 1 and 5 agreed, 2, 3 and 6 refused; an open step may have none. */
  result?: number;
  resultStr?: string;
  /** Everybody must agree; otherwise any one decides. */
  isNeedAllAgree: boolean;
  handlers?: { state?: number; stateStr?: string; userName: string; finishTime?: string; remark?: string }[];
}

const [ACTIVE, DONE] = [2, 3];
/** By a step's result. */
const tones: Tone[] = ['waiting', 'done', 'refused', 'refused', 'waiting', 'done', 'refused'];

/** Whether somebody still has to decide in it. Where several must, the first word may stand in its result already. */
export const isWaiting = ({ state, result }: Pick<AuditNode, 'state' | 'result'>) =>
  (state ?? 0) < DONE && (state === ACTIVE || !result || result === 4);

/** What somebody has said, where the server puts it into words. */
const toneOf = (words = ''): Tone | undefined =>
  /驳回|拒绝|不同意|[未不][获予]?通过/.test(words) ? 'refused' : /同意|通过/.test(words) ? 'done' : undefined;

/** A line for each who decides in a step; where there are several, a quiet note says whether all have to. */
export function linesOf(node: AuditNode): ApprovalStep[] {
  const { name, state, stateStr, result, resultStr, isNeedAllAgree, handlers = [] } = node;
  const isBegun = state >= ACTIVE;
  const settled = isWaiting(node) ? 'waiting' : tones[result ?? 0];
  if (!handlers.length)
    return [{ name: name ?? '审批人', ...(isBegun && { state: settled, word: resultStr || stateStr }) }];
  const hasSpoken = (handler: (typeof handlers)[number]) =>
    !!handler.finishTime || (handler.state ?? (handlers.length === 1 ? state : undefined)) === DONE;
  // Whoever spoke last has settled the step: those before agreed, or it would have ended with them.
  const settledAt = isWaiting(node)
    ? undefined
    : handlers
        .map(({ finishTime = '' }) => finishTime)
        .sort()
        .at(-1);
  const last = handlers.filter(({ finishTime = '' }) => finishTime === settledAt);
  return handlers.map((handler): ApprovalStep => {
    const { userName, finishTime = '', remark } = handler;
    const person = {
      name: userName,
      note: handlers.length > 1 ? (isNeedAllAgree ? '会签' : '或签') : undefined,
      when: momentWords(finishTime),
      opinion: remark,
    };
    if (!isBegun) return person;
    if (!hasSpoken(handler))
      return isWaiting(node)
        ? { ...person, state: 'waiting', word: handler.stateStr || '待审批' }
        : { ...person, word: handler.stateStr || '未处理' };
    const own = toneOf(handler.stateStr);
    if (own) return { ...person, state: own, word: handler.stateStr };
    if (finishTime !== settledAt) return { ...person, state: 'done', word: handler.stateStr || '已处理' };
    // Of several who spoke in the same minute nobody knows who refused.
    if (settled === 'refused' && last.length > 1) return { ...person, word: handler.stateStr || '已处理' };
    return { ...person, state: settled, word: resultStr || handler.stateStr };
  });
}

/** The approvals of a document, one after another, each with its steps. */
export type AuditFlow = readonly (readonly AuditNode[] | undefined)[];

interface ApprovalLogProps {
  id?: string;
  /** Where it is known already; otherwise it is asked for. */
  flow?: AuditFlow;
  load: (id: string) => Promise<AuditFlow>;
}

/** Who has decided about a document, in what words, and who is next. */
export const ApprovalLog = ({ id, flow, load }: ApprovalLogProps) => (
  <LoadedCard
    title="审批流程"
    deps={[id, flow && JSON.stringify(flow)]}
    load={async () => (flow ?? (id ? await load(id) : [])).filter((steps) => steps?.length)}
    empty="暂无审批记录"
  >
    {(flows) =>
      flows.map((steps = [], flow) => (
        <div key={flow} className="not-first:mt-4">
          <ApprovalSteps steps={steps.flatMap(linesOf)} />
        </div>
      ))
    }
  </LoadedCard>
);
