/*
 * Draws one month as a grid of day buttons, seven to a row, and marks a chosen day or span. The
 * month and the choice belong to the parent: arrows, swipes and the list of years ask for a month
 * through `onMonth`, a press on a day goes to `onSelect`. Only whether the list of years is open
 * is kept here. Days and months are handled as zero-padded texts, so comparing them as text also
 * compares them in time.
 */
import { ChevronDown, ChevronLeft, ChevronRight, ChevronUp } from 'lucide-react';
import { type ReactNode, useRef, useState } from 'react';
import { currentLocale } from '@/translations';
import dayjs, { type ConfigType } from '@/utils/dayjs';
import { IconKey } from './IconKey';
import type { Tone } from './Status';
import { useToday } from './useToday';
import { YearMonths } from './YearMonths';

const dots: Record<Tone, string> = {
  waiting: 'bg-action',
  running: 'bg-select',
  done: 'bg-good',
  refused: 'bg-alert',
  withdrawn: 'bg-mute',
};
/**
 * Tells a tone, which becomes a coloured dot, from any other text, which is shown as it is.
 */
const isTone = (mark: ReactNode): mark is Tone => typeof mark === 'string' && mark in dots;
const words = (options: Intl.DateTimeFormatOptions, day: ConfigType) =>
  new Intl.DateTimeFormat(currentLocale(), options).format(dayjs(day).toDate());

/** The days of a month "2027-03", led by as many gaps as stand between Monday and its first day. */
export function monthDays(month: string): (string | undefined)[] {
  const first = dayjs(`${month}-01`);
  const days = Array.from({ length: first.daysInMonth() }, (_, day) => first.add(day, 'day').format('YYYY-MM-DD'));
  // `day()` counts from Sunday as 0, so adding 6 modulo 7 gives the distance from Monday: 0 for a
  // Monday, 6 for a Sunday. August 2027 starts on a Sunday, so 6 gaps and 31 days make 37 cells,
  // which need six rows.
  return [...Array<undefined>((first.day() + 6) % 7).fill(undefined), ...days];
}

interface MonthCalendarProps {
  /** The month shown, "2027-03". The arrows, a swipe and the list of years ask for another one. */
  month: string;
  onMonth: (month: string) => void;
  /** The chosen day "2027-03-09", or the first and the last day of a span. */
  selected?: string | readonly string[];
  onSelect: (day: string) => void;
  /** What stands under a day: a state's tone as a dot, or something of the screen's own. */
  mark?: (day: string) => ReactNode | Tone;
  /**
   * Both bounds are themselves allowed; days outside them are disabled.
   */
  min?: string;
  max?: string;
  /** Every month takes the room of the longest one, so that nothing moves under the finger. */
  steady?: boolean;
}

/** A month, week by week from Monday. */
export function MonthCalendar({ month, onMonth, selected = [], onSelect, mark, min, max, steady }: MonthCalendarProps) {
  // Where the finger came down, in a ref because it changes nothing that is drawn.
  const touch = useRef(0);
  const chosen = [selected].flat() as string[];
  // A single day is both ends of its span, and without a choice both ends are empty texts. In
  // either case no day lies strictly between them.
  const [from = '', to = from] = chosen;
  const today = useToday();
  // Counts from the first of the month, so the year turns over by itself: "2027-12" and 1 give
  // "2028-01".
  const turn = (months: number) => onMonth(dayjs(`${month}-01`).add(months, 'month').format('YYYY-MM'));
  const [far, setFar] = useState(false);
  const Chevron = far ? ChevronUp : ChevronDown;
  return (
    <div
      className="touch-pan-y"
      onTouchStart={(event) => {
        touch.current = event.touches[0]!.clientX;
      }}
      onTouchEnd={(event) => {
        // A lifted finger is no longer in `touches`; its last position is in `changedTouches`.
        const way = event.changedTouches[0]!.clientX - touch.current;
        // A move of 60 pixels or less counts as a press or a tremble. Further to the left asks for
        // the next month, to the right for the one before; while the list of years is open, a
        // swipe does nothing.
        if (!far && Math.abs(way) > 60) turn(way < 0 ? 1 : -1);
      }}
    >
      <div className="mb-1 flex items-center">
        <button
          type="button"
          aria-expanded={far}
          onClick={() => setFar(!far)}
          className={`type-17 flex min-h-11 items-center gap-1 rounded-m px-3 font-semibold ${far ? 'bg-picked text-link' : 'bg-fill shadow-edge'}`}
        >
          <span aria-live="polite">{words({ year: 'numeric', month: 'long' }, `${month}-01`)}</span>
          <Chevron className="box-20" />
        </button>
        <span className="flex-1" />
        {!far && <IconKey icon={ChevronLeft} label="上个月" onPress={() => turn(-1)} />}
        {!far && <IconKey icon={ChevronRight} label="下个月" onPress={() => turn(1)} />}
      </div>
      {far && (
        <YearMonths
          month={month}
          min={min}
          max={max}
          onYear={onMonth}
          onMonth={(chosen) => {
            onMonth(chosen);
            // Choosing a month shuts the list and brings the days back, whereas `onYear` leaves it
            // open so that a month can still be chosen.
            setFar(false);
          }}
        />
      )}
      <div
        hidden={far}
        className={`grid grid-cols-7 gap-y-1 text-center ${steady ? 'grid-rows-[auto_repeat(6,minmax(--spacing(11),auto))]' : ''}`}
      >
        {[1, 2, 3, 4, 5, 6, 0].map((weekday) => (
          <span key={weekday} aria-hidden className="type-13 py-1 text-mute">
            {words({ weekday: 'narrow' }, dayjs().day(weekday))}
          </span>
        ))}
        {monthDays(month).map((day, place) => {
          // A gap holds its cell so that the first day falls under its weekday.
          if (!day) return <span key={place} />;
          const isEnd = chosen.includes(day);
          // The ends are left out because they have a look of their own: from "2027-03-09" to
          // "2027-03-12", only the 10th and 11th are inside.
          const isInside = day > from && day < to;
          const under = mark?.(day);
          return (
            <button
              key={day}
              type="button"
              aria-label={words({ month: 'long', day: 'numeric', weekday: 'long' }, day)}
              aria-pressed={isEnd || isInside}
              disabled={!!((min && day < min) || (max && day > max))}
              onClick={() => onSelect(day)}
              className={`type-17 relative flex min-h-11 flex-col items-center justify-center rounded-m disabled:text-faint ${isEnd ? 'bg-picked font-semibold text-link ring-2 ring-select ring-inset' : isInside ? 'rounded-none bg-picked' : ''} ${day === today ? 'font-semibold' : ''}`}
            >
              {Number(day.slice(8))}
              {day === today && (
                <span
                  aria-hidden
                  className={`absolute h-[3px] w-4 rounded-full bg-action ${mark ? 'top-0.5' : 'bottom-1'}`}
                />
              )}
              {mark && (
                <span className="type-13 flex min-h-1.5 items-center leading-none">
                  {isTone(under) ? <span className={`size-1.5 rounded-full ${dots[under]}`} /> : under}
                </span>
              )}
            </button>
          );
        })}
      </div>
    </div>
  );
}
