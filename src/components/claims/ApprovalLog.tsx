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
  /** 0 and 4 waiting, 1 and 5 agreed, 2, 3 and 6 refused. */
  result: number;
  resultStr?: string;
  /** Everybody must agree; otherwise any one decides. */
  isNeedAllAgree: boolean;
  handlers?: { state?: number; stateStr?: string; userName: string; finishTime?: string; remark?: string }[];
}

const states = ['待激活', '待激活', '处理中', '已处理', '跳过'];
const [ACTIVE, DONE] = [2, 3];
/** By a step's result. */
const tones: Tone[] = ['waiting', 'done', 'refused', 'refused', 'waiting', 'done', 'refused'];

export const isWaiting = ({ result }: AuditNode) => result === 0 || result === 4;

/** A line for each who decides in a step; where there are several, a quiet note says whether all have to. */
function linesOf(node: AuditNode): ApprovalStep[] {
  const { name, state, stateStr, result, resultStr, isNeedAllAgree, handlers = [] } = node;
  const tone = tones[result];
  if (!handlers.length)
    return [{ name: name ?? '审批人', state: state < ACTIVE ? undefined : tone, word: resultStr || stateStr }];
  const note = handlers.length > 1 ? (isNeedAllAgree ? '会签' : '或签') : undefined;
  return handlers.map((handler) => {
    const stands = handler.state ?? state;
    const hasDecided = stands === DONE;
    return {
      name: handler.userName,
      state: hasDecided ? tone : stands === ACTIVE ? 'waiting' : undefined,
      word: handler.stateStr || (hasDecided ? resultStr : states[stands]),
      note,
      when: momentWords(handler.finishTime),
      opinion: handler.remark,
    };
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
