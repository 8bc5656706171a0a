import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { type DatePrecision, pickDate, pickDay, pickTime } from '../overlay/dialogs';

/** Days and times side by side; of three, the first stands over the others. */
export const MomentBoxes = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(136px*var(--font-scale)),1fr))] gap-2 px-4 pt-2 pb-1 [&>:first-child:nth-last-child(3)]:col-span-full">
    {children}
  </div>
);

interface MomentBoxProps {
  label: string;
  required?: boolean;
  /** "2027-03-15", "2027-03-15 08:00", or "08:00" for a `time`. */
  value?: string;
  /** Without it the box only shows. */
  onChange?: (value: string) => void;
  /** Whether it may be changed now; otherwise the user has been told why not. */
  mayChange: () => boolean;
  time?: boolean;
  /** The likely time, where the wheels stand while nothing is chosen. */
  likely?: string;
  precision?: DatePrecision;
  min?: string;
  max?: string;
  halves?: readonly [morning: string, afternoon: string];
}

const { weekday, dayWords } = DateUtils;

/** One day or time as a box: large what it says, and under it the halves of the day where they are asked for. */
export function MomentBox(props: MomentBoxProps) {
  const { label, required, value, onChange, mayChange, time, likely, precision = 'day', min, max, halves } = props;
  // Back ends write "T" between day and time, and add the seconds.
  const [day = '', whole = ''] = time ? ['', value] : (value?.split(/[ T]/) ?? []);
  const clock = whole.slice(0, 5);
  const options = { title: label, min, max };
  const exact = precision === 'minute';
  const open = async () => {
    if (!onChange || !mayChange()) return;
    const picked = time
      ? await pickTime({ ...options, value: value || likely })
      : exact && !halves
        ? await pickDate({ ...options, value, precision })
        : await pickDay({ ...options, value: day });
    if (picked) onChange(halves ? `${picked} ${clock || halves[0]}` : picked);
  };
  const pickClock = async () => {
    const picked = mayChange() && (await pickTime({ title: label, value: clock || undefined }));
    if (picked) onChange?.(`${day} ${picked}`);
  };
  const words = time ? clock : day && `${dayWords(day)}${exact && !halves ? ` ${clock}` : ''}`;
  const isHalf = !!halves?.includes(clock);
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
          {halves.map((half, place) => (
            <Half
              key={half}
              on={clock === half}
              onPress={onChange && (() => mayChange() && onChange(`${day} ${half}`))}
            >
              {translate(place ? 'attendance.afternoon' : 'attendance.morning')}
            </Half>
          ))}
          {exact && (
            <Half on={!isHalf} onPress={onChange && pickClock} spoken={`${label}的准确时间`}>
              {isHalf ? '时间' : clock}
            </Half>
          )}
        </div>
      )}
    </div>
  );
}

interface HalfProps {
  on: boolean;
  onPress?: () => unknown;
  spoken?: string;
  children: string;
}

const Half = ({ on, onPress, spoken, children }: HalfProps) => (
  <button
    type="button"
    aria-label={spoken}
    aria-pressed={on}
    disabled={!onPress}
    onClick={onPress}
    className={`type-15 min-h-9 flex-1 rounded-[10px] px-1 ${on ? 'bg-card font-semibold text-link shadow-card' : 'text-soft'}`}
  >
    {children}
  </button>
);
