import { type ReactNode, useEffect, useRef } from 'react';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { useToday } from './useToday';

interface DayStripProps {
  /** The days shown, "2027-03-09". Up to seven share the width; more can be pulled sideways. */
  days: readonly string[];
  value: string;
  onChange: (day: string) => void;
  /** Under a day: as many dots as there are things planned, or a word such as "已订". */
  mark?: (day: string) => number | ReactNode;
  /** A day on which nothing can be done stands back, but opens all the same. */
  quiet?: (day: string) => boolean;
}

/** The days from one on, for a `DayStrip`. */
export const daysFrom = (first: string, count = 7) =>
  Array.from({ length: count }, (_, index) => dayjs(first).add(index, 'day').format('YYYY-MM-DD'));
/** The week of a day, Monday first. */
export const weekOf = (day: string) => {
  const date = dayjs(day);
  return daysFrom(date.subtract((date.day() + 6) % 7, 'day').format());
};

const near: Partial<Record<number, string>> = { [-1]: '昨天', 0: '今天', 1: '明天' };
const { weekday } = DateUtils;

/** Days side by side. The chosen one is a white tab that grows out of the white sheet below it. */
export const DayStrip = ({ days, value, onChange, mark, quiet }: DayStripProps) => {
  const chosen = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    const { current: key } = chosen;
    const box = key?.parentElement;
    if (box) box.scrollLeft = key.offsetLeft - (box.clientWidth - key.clientWidth) / 2;
  }, [value, days.length]);
  const today = dayjs(useToday());
  return (
    <div className="relative flex flex-none overflow-x-auto px-3 [scrollbar-width:none]">
      {days.map((day) => {
        const on = day === value;
        const under = mark?.(day);
        const back = quiet?.(day);
        return (
          <button
            key={day}
            ref={on ? chosen : undefined}
            type="button"
            aria-label={`${DateUtils.dayWords(day)}，${weekday(day)}${typeof under === 'number' && under ? `，${under} 项` : typeof under === 'string' ? `，${under}` : ''}`}
            aria-pressed={on}
            onClick={() => onChange(day)}
            className={`relative flex ${days.length > 7 ? 'min-w-[calc(54px*var(--font-scale))]' : 'min-w-[calc(40px*var(--font-scale))]'} flex-1 flex-col items-center rounded-t-l pt-2 pb-2 ${on ? 'bg-card font-semibold' : back ? 'text-mute' : 'text-soft'}`}
          >
            {on && <span className="absolute top-0 h-[3px] w-7 rounded-b-full bg-action" />}
            <span className="type-13">{near[dayjs(day).diff(today, 'day')] ?? weekday(day)}</span>
            <span className={`type-17 ${back ? 'text-mute' : 'font-semibold text-ink'}`}>{Number(day.slice(8))}</span>
            {mark && (
              <span className="type-13 flex min-h-2 items-center gap-0.5">
                {typeof under === 'number'
                  ? Array.from({ length: Math.min(under, 3) }, (_, dot) => (
                      <span key={dot} className={`size-1 rounded-full ${dayjs(day) < today ? 'bg-line' : 'bg-mute'}`} />
                    ))
                  : under}
              </span>
            )}
          </button>
        );
      })}
    </div>
  );
};
