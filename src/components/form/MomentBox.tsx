import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { pickTime } from '../overlay/dialogs';

/** Days and times side by side; of three, the first stands over the others. */
export const MomentBoxes = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(136px*var(--font-scale)),1fr))] gap-2 px-4 pt-2 pb-1 [&>:first-child:nth-last-child(3)]:col-span-full">
    {children}
  </div>
);

interface MomentBoxProps {
  label: string;
  required?: boolean;
  /** "2027-03-15", "2027-03-15 08:00" or "08:00". */
  value?: string;
  /** Lets the user choose another. */
  pick: () => Promise<string | undefined>;
  /** Without it the box only shows. */
  onChange?: (value: string) => void;
  /** Whether it may be changed now; otherwise the user has been told why not. */
  mayChange: () => boolean;
  /** The time of a day counts too. */
  exact?: boolean;
  halves?: readonly [morning: string, afternoon: string];
}

const { weekday, dayWords } = DateUtils;

/** One day or time as a box: large what it says, and under it the halves of the day where they are asked for. */
export function MomentBox({ label, required, value, pick, onChange, mayChange, exact, halves }: MomentBoxProps) {
  // Back ends write "T" between day and time, and add the seconds.
  const [day = '', time = ''] = value?.includes('-') ? value.split(/[ T]/) : ['', value];
  const clock = time.slice(0, 5);
  const open = async () => {
    const picked = onChange && mayChange() && (await pick());
    if (picked) onChange(halves ? `${picked} ${clock || halves[0]}` : picked);
  };
  const take = (time?: string) => time && onChange?.(`${day} ${time}`);
  const pickClock = async () => take(await pickTime({ title: label, value: clock }));
  const words = day ? `${dayWords(day)}${exact && !halves ? ` ${clock}` : ''}` : clock;
  const isHalf = !!halves?.includes(clock);
  const key = (on: boolean, words: string, press: () => unknown, spoken?: string) => (
    <button
      key={spoken ?? words}
      type="button"
      aria-label={spoken}
      aria-pressed={on}
      disabled={!onChange}
      onClick={() => mayChange() && press()}
      className={`type-15 min-h-9 flex-1 rounded-[10px] px-1 whitespace-nowrap ${on ? 'bg-card font-semibold text-link shadow-card' : 'text-soft'}`}
    >
      {words}
    </button>
  );
  return (
    <div className="rounded-m bg-page p-3">
      <button type="button" disabled={!onChange} onClick={open} className="block w-full text-left active:opacity-60">
        <span className="type-13 block text-soft">
          {label}
          {required && <span className="text-alert"> *</span>}
          {day && ` · ${weekday(day)}`}
        </span>
        {/* The box is as high without a value, so that nothing moves once one is chosen. */}
        <span className="type-22 block font-semibold">
          {words || <span className="type-17 font-normal text-mute">{translate('attendance.please_select')}</span>}
        </span>
      </button>
      {halves && day && (
        <div className="mt-2 flex flex-wrap rounded-m bg-line p-0.5">
          {halves.map((half, place) =>
            key(clock === half, translate(place ? 'attendance.afternoon' : 'attendance.morning'), () => take(half)),
          )}
          {exact && key(!isHalf, isHalf ? '时间' : clock, pickClock, `${label}的准确时间`)}
        </div>
      )}
    </div>
  );
}
