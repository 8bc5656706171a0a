/*
 * Draws one plan as a step on the line of a day: a numbered or ticked mark, the plan itself and
 * the keys for what can be done. What the plan allows comes from planState, while the work behind
 * each key comes from the actions handed in. The entry marked as next shows its main action and
 * recording as large buttons; the others show them as small keys. It holds no state of its own, so
 * it changes only with what its parent passes down.
 */
import { Check, MapPinCheck, Mic, Navigation, NotebookPen, UsersRound } from 'lucide-react';
import { NorBtn } from '@/components/NorBtn';
import { SmallKey } from '@/components/SmallKey';
import { Status } from '@/components/Status';
import { someId } from '@/utils/someId';
import { getPlanStatus, getPrimaryAction, isClosed, isDesk, planTime, titleOf } from '../planState';
import type { CalendarPlan } from '../records';
import type { PlanActions } from './usePlanActions';

interface PlanEntryProps {
  plan: CalendarPlan;
  /**
   * The place in the day, counted from one. A tick takes its position once the plan is done.
   */
  number: number;
  /** The one large entry of a day: what to do now. */
  isNext: boolean;
  /**
   * The last entry has no line below its mark and no space under it.
   */
  isLast: boolean;
  /**
   * Shared by the entries of a day: while one primary action is busy, the primary keys of all
   * entries are disabled, and navigation works the same way with its own busy flag.
   */
  actions: PlanActions;
}

/** A plan on the line of a day, with what can be done about it. */
export const PlanEntry = ({ plan, number, isNext, isLast, actions }: PlanEntryProps) => {
  // planId and dispatchId are both needed to open or record a plan, whereas the primary action and
  // the navigation ask for dispatchId alone.
  const { address, planId, dispatchId } = plan;
  const title = titleOf(plan);
  const { label, kind } = getPlanStatus(plan);
  // Taken from the status kind, not from isClosed. It ticks the mark, softens the title and hides
  // the address row, while isClosed decides about the small primary key.
  const isDone = kind === 'done';
  const action = getPrimaryAction(plan);
  // Without a dispatchId the action keeps its label but cannot be pressed, so the reader still
  // sees what the plan is waiting for.
  const canAct = !!dispatchId && action.enabled;
  // Also once it is done: what was recorded may still wait for its upload.
  const canRecord = !!planId && !!dispatchId;
  /** Desk work may be about a customer too. */
  const leadsSomewhere = !isDesk(plan) || !!(someId(plan.customerId) || plan.customerName);
  // The large and the small recording button share this; isNext decides which of them is there, so
  // both never show at once.
  const record = () => actions.record(plan);
  return (
    <li className="flex gap-3">
      <span aria-hidden className="flex flex-none flex-col items-center gap-1">
        <span
          className={`type-13 box-24 grid place-items-center rounded-full font-semibold ${isDone ? 'bg-good text-white' : isNext ? 'bg-action text-on-action ring-4 ring-warm-pale' : 'bg-fill text-soft'}`}
        >
          {isDone ? <Check className="size-3/5" strokeWidth={2.6} /> : number}
        </span>
        {!isLast && <span className="w-0.5 flex-1 bg-line" />}
      </span>
      <div className={`min-w-0 flex-1 ${isLast ? '' : 'pb-5'}`}>
        <button
          type="button"
          aria-label={`查看计划：${title}`}
          disabled={!planId || !dispatchId}
          onClick={() => actions.open(plan)}
          className="block w-full text-left active:opacity-60"
        >
          <span className="flex flex-wrap items-center gap-x-2">
            <span className={`flex-1 basis-[6em] ${isNext ? 'type-22 font-semibold' : 'type-13 text-soft'}`}>
              {planTime(plan)}
            </span>
            <Status tone={kind}>{label}</Status>
          </span>
          <span className={`line-clamp-2 font-semibold ${isNext ? 'type-17' : 'type-15'} ${isDone ? 'text-soft' : ''}`}>
            {title}
          </span>
        </button>
        {!isDone && leadsSomewhere && (
          <div className="flex flex-wrap items-center gap-x-2">
            <span className="type-13 line-clamp-2 flex-1 basis-[9em] text-soft">{address || '暂无地址'}</span>
            {dispatchId && (
              <SmallKey
                icon={Navigation}
                text="导航"
                spoken={`导航到${title}`}
                look="text-link"
                disabled={actions.navigation.busy}
                onPress={() => actions.navigation.press(plan)}
              />
            )}
          </div>
        )}
        {isNext && (
          <div className="mt-2 flex flex-wrap gap-2">
            <NorBtn
              text={action.label}
              btnDisabled={!canAct || actions.primary.busy}
              onPress={() => actions.primary.press(plan)}
              className="flex-[2] basis-[6em]"
            />
            {canRecord && (
              <NorBtn
                text="开始录音"
                spoken={`开始录音：${title}`}
                look="plain"
                icon={<Mic aria-hidden className="box-20" />}
                onPress={record}
                className="flex-1 basis-[8em]"
              />
            )}
          </div>
        )}
        <div className="flex flex-wrap gap-x-4">
          {!isNext && !isClosed(plan) && (
            <SmallKey
              icon={action.key === 'visit' ? NotebookPen : MapPinCheck}
              text={action.label}
              disabled={!canAct || actions.primary.busy}
              onPress={() => actions.primary.press(plan)}
            />
          )}
          {!isNext && canRecord && (
            <SmallKey icon={Mic} text="开始录音" spoken={`开始录音：${title}`} onPress={record} />
          )}
          {leadsSomewhere && (
            <SmallKey
              icon={UsersRound}
              text="附近客户"
              spoken={`查看${title}附近客户`}
              onPress={() => actions.nearby(plan)}
            />
          )}
        </div>
      </div>
    </li>
  );
};
