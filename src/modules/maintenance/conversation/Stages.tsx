/*
 * Draws a repair's progress as a row of labelled bars, reading the status number as an index into
 * the shared list of stages.
 */
import { FINISHED, stages } from '../sheets/sheet';

/** How far a repair has come: one bar a stage, green once it is past. */
export const Stages = ({ status }: { status: number }) => (
  <ol className="grid flex-1 basis-[12em] grid-cols-[repeat(auto-fit,minmax(calc(40px*var(--font-scale)),1fr))] gap-x-1 gap-y-2">
    {stages.map((name, stage) => {
      const isNow = stage === status;
      // A finished repair has no open stage, so its bars are all green. With status 2 before the
      // end, stages 0 and 1 are past.
      const isPast = stage < status || status === FINISHED;
      return (
        <li
          key={name}
          aria-current={isNow ? 'step' : undefined}
          className={`type-13 ${isNow ? 'font-semibold' : isPast ? 'text-soft' : 'text-mute'}`}
        >
          <span className={`mb-1 block h-[3px] rounded-full ${isPast ? 'bg-good' : isNow ? 'bg-action' : 'bg-line'}`} />
          {name}
        </li>
      );
    })}
  </ol>
);
