import { DateUtils } from '@/utils/DateUtils';
import type { UseTime } from '../api';
import { BOOKED, type ChosenTime, OPEN, spansOf } from './slots';

interface DayTimelineProps {
  /** The day's bookings and opening hours. */
  slots: readonly UseTime[];
  /** What the user is about to book, and whether it is free. */
  chosen?: ChosenTime;
  clashes?: boolean;
}

const looks = {
  open: 'bg-card px-2 text-soft',
  booked: 'rounded-s bg-line px-2 py-0.5',
  chosen: 'left-[45%] rounded-s bg-picked px-2 py-0.5 font-semibold text-link ring-2 ring-select ring-inset',
  clashing: 'left-[45%] rounded-s bg-alert-pale px-2 py-0.5 font-semibold text-alert ring-2 ring-alert ring-inset',
};
interface Span {
  look: keyof typeof looks;
  /** Begins what is said of it. */
  word: string;
  /** "17:30", perhaps with its seconds. */
  start: string;
  end: string;
}

/** Hours since midnight. */
const hours = (clock: string) => {
  const [hour = 0, minute = 0] = clock.split(':').map(Number);
  return hour + minute / 60;
};
const tall = (hours: number) => `calc(${hours * 44}px*var(--font-scale))`;

/** A room's day from its opening to its closing hour: white while it is open, grey where it is taken. */
export const DayTimeline = ({ slots, chosen, clashes }: DayTimelineProps) => {
  const open = spansOf(slots, OPEN).map((span): Span => ({ look: 'open', word: '开放', ...span }));
  const spans = [...open, ...spansOf(slots, BOOKED).map((span): Span => ({ look: 'booked', word: '已预约', ...span }))];
  if (chosen)
    spans.push({
      look: clashes ? 'clashing' : 'chosen',
      word: '您选的',
      start: DateUtils.clockWords(chosen.dinnerStartTime),
      end: DateUtils.clockWords(chosen.dinnerEndTime),
    });
  // Without opening hours it is open all day; what is shown then are those in which people eat.
  const first = Math.floor(Math.min(...spans.map(({ start }) => hours(start)), open.length ? 24 : 10));
  const last = Math.ceil(Math.max(...spans.map(({ end }) => hours(end)), open.length ? 0 : 22));
  return (
    <div className="flex gap-2 pb-2">
      <ol aria-hidden className="type-13 flex-none text-mute">
        {Array.from({ length: last - first + 1 }, (_, place) => (
          <li key={place} style={{ height: tall(place < last - first ? 1 : 0) }}>
            <span className="block -translate-y-1/2">{first + place}:00</span>
          </li>
        ))}
      </ol>
      <ul
        aria-label="当天的预约"
        className={`relative box-content flex-1 overflow-hidden rounded-s border border-line ${open.length ? 'bg-page' : 'bg-card'}`}
        style={{ height: tall(last - first) }}
      >
        {Array.from({ length: last - first - 1 }, (_, place) => (
          <li
            key={place}
            aria-hidden
            className="absolute inset-x-0 z-10 h-px bg-line"
            style={{ top: tall(place + 1) }}
          />
        ))}
        {spans.map(({ look, word, start, end }, place) => (
          <li
            key={place}
            className={`type-13 absolute inset-x-0 overflow-hidden ${looks[look]} ${look === 'open' ? '' : 'z-20'}`}
            style={{ top: tall(hours(start) - first), height: tall(Math.max(0, hours(end) - hours(start))) }}
          >
            {`${word} ${start.slice(0, 5)} ~ ${end.slice(0, 5)}`}
          </li>
        ))}
      </ul>
    </div>
  );
};
