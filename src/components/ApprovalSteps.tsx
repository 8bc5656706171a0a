import { Check, Clock, type LucideIcon, Undo2, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { Face } from './Face';
import type { Tone } from './Status';

export interface ApprovalStep {
  /** Who, or the name of a node whose people aren't known yet. */
  name: string;
  image?: string | null;
  /** Where this step stands; without it its turn hasn't come. */
  state?: Tone;
  /** What they did or have to do: "提交申请", "已同意", "待审批". */
  word?: string;
  /** Said quietly beside it, such as that any one of several decides. */
  note?: string;
  when?: string;
  opinion?: ReactNode;
}

const marks: Record<Tone, [icon: LucideIcon, look: string]> = {
  done: [Check, 'bg-good text-white'],
  refused: [X, 'bg-alert text-white'],
  waiting: [Clock, 'bg-action text-on-action'],
  running: [Clock, 'bg-select text-white'],
  withdrawn: [Undo2, 'bg-mute text-white'],
};

/** The path of an approval, the applicant first: who, when, in what words, and whose turn it is. */
export const ApprovalSteps = ({ steps }: { steps: readonly ApprovalStep[] }) => (
  <ol>
    {steps.map((step, place) => (
      <Step key={place} {...step} isLast={place === steps.length - 1} />
    ))}
  </ol>
);

const Step = ({ name, image, state, word, note, when, opinion, isLast }: ApprovalStep & { isLast: boolean }) => {
  const [Icon, look] = state ? marks[state] : [undefined, 'border-2 border-line'];
  return (
    <li className="flex gap-3" aria-current={state === 'waiting' ? 'step' : undefined}>
      <span aria-hidden className="flex flex-none flex-col items-center">
        <span className={`box-24 grid place-items-center rounded-full ${look}`}>
          {Icon && <Icon className="size-3/5" strokeWidth={2.6} />}
        </span>
        {!isLast && <span className="min-h-3 w-0.5 flex-1 bg-line" />}
      </span>
      <div className={`min-w-0 flex-1 ${isLast ? '' : 'pb-4'}`}>
        <p className="type-15 flex flex-wrap items-center gap-x-2">
          <span className="flex max-w-full items-center gap-x-2">
            <Face name={name} url={image} size={24} />
            <span className="min-w-0 font-semibold">{name}</span>
          </span>
          <span className="flex-auto text-soft">
            {word}
            {note && <span className="type-13 ml-2 text-mute">{note}</span>}
          </span>
          {when && <span className="type-13 ml-auto text-mute">{when}</span>}
        </p>
        {opinion && <div className="type-15 mt-2 rounded-m bg-page px-3 py-2 break-words">{opinion}</div>}
      </div>
    </li>
  );
};
