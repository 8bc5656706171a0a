import { Check, ChevronDown, Clock, type LucideIcon, X } from 'lucide-react';
import { useState } from 'react';
import { momentWords } from '@/utils/momentWords';
import { LoadedCard } from '../LoadedCard';
import { Status, type Tone } from '../Status';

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

const waiting = [Clock, 'bg-[#fff0dc] text-warm'] as const;
const agreed = [Check, 'bg-[#e3f5eb] text-good'] as const;
const refused = [X, 'bg-[#fdecec] text-alert'] as const;
/** By a step's result: its sign, and the tone of its word. */
const results: (readonly [...(readonly [LucideIcon, string]), Tone])[] = [
  [...waiting, 'waiting'],
  [...agreed, 'done'],
  [...refused, 'refused'],
  [...refused, 'refused'],
  [...waiting, 'running'],
  [...agreed, 'withdrawn'],
  [...refused, 'withdrawn'],
];

export const isWaiting = ({ result }: AuditNode) => result === 0 || result === 4;

interface ApprovalLogProps {
  id?: string;
  /** Asks for the document's approvals, one after another, each with its steps. */
  load: (id: string) => Promise<readonly (readonly AuditNode[] | undefined)[]>;
}

/** Who has decided about a document, in what words, and who is next. A press on a step folds it. */
export const ApprovalLog = ({ id, load }: ApprovalLogProps) => (
  <LoadedCard
    title="审批流程"
    deps={[id]}
    load={async () => (id ? (await load(id)).filter((steps) => steps?.length) : [])}
    empty="暂无审批记录"
  >
    {(flows) =>
      flows.map((steps = [], flow) => (
        <ol key={flow} className="not-first:mt-4">
          {steps.map((node, place) => (
            <Step key={place} {...node} isLast={place === steps.length - 1} />
          ))}
        </ol>
      ))
    }
  </LoadedCard>
);

const Step = (node: AuditNode & { isLast: boolean }) => {
  const { name, state, stateStr, result, resultStr, isNeedAllAgree, handlers = [], isLast } = node;
  const [isOpen, setOpen] = useState(true);
  const [Icon, look, tone] = results[result] ?? [];
  const kind = isNeedAllAgree ? '【会签】' : '【或签】';
  const word = resultStr || stateStr || '无';
  return (
    <li className="flex gap-3">
      <span aria-hidden className="flex flex-none flex-col items-center">
        <span className={`box-24 grid place-items-center rounded-full ${look ?? ''}`}>
          {Icon && <Icon className="size-3/5" strokeWidth={2.4} />}
        </span>
        {!isLast && <span className={`w-0.5 flex-1 ${state === 3 ? 'bg-select' : 'bg-line'}`} />}
      </span>
      <div className={`min-w-0 flex-1 ${isLast ? '' : 'pb-4'}`}>
        <button
          type="button"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
          className="type-15 -my-2.5 flex min-h-11 w-full items-center gap-x-2 text-left font-semibold"
        >
          <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-2">
            {name ? name + kind : `${kind}【${word}】`}
            {name && <Status tone={tone ?? (state === 2 ? 'running' : 'withdrawn')}>{word}</Status>}
          </span>
          <ChevronDown aria-hidden className={`box-16 flex-none text-mute ${isOpen ? 'rotate-180' : ''}`} />
        </button>
        {isOpen &&
          handlers.map((handler, index) => (
            <div key={index} className="mt-1">
              <p className="type-15 flex flex-wrap gap-x-2">
                <span>
                  【{handler.stateStr || states[handler.state ?? 0]}】{handler.userName}
                </span>
                <span className="type-13 self-center text-mute">{momentWords(handler.finishTime)}</span>
              </p>
              {handler.remark && <p className="type-13 text-soft">审批意见：{handler.remark}</p>}
            </div>
          ))}
      </div>
    </li>
  );
};
