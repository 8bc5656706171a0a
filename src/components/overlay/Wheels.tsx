/*
 * Sets a time such as "08:30" by scrolling a column of hours and one of minutes. The text is split
 * into two numbers, a column reads a new number off its scroll position, and that number is
 * written back into the text for the caller. The caller holds the time, so a number is marked as
 * selected only once it returns as the value.
 */
import { type UIEvent, useLayoutEffect, useRef } from 'react';

interface WheelProps {
  unit: string;
  count: number;
  value: number;
  onChange: (value: number) => void;
}

const two = (number: number) => String(number).padStart(2, '0');
const sizes = ['type-28 font-semibold', 'type-22 text-soft', 'type-17 text-mute'];

/** Numbers to turn; a press on one takes it too. */
const Wheel = ({ unit, count, value, onChange }: WheelProps) => {
  const box = useRef<HTMLDivElement>(null);
  const turnTo = (number: number) => {
    const { current } = box;
    // The padding above and below equals two rows each, so a row is scrollHeight / (count + 4):
    // with 24 rows of 44px, 1232 / 28 = 44, and 8 sits at 352.
    if (current) current.scrollTop = (number * current.scrollHeight) / (count + 4);
  };
  // Only on mounting: a value that changes later doesn't move the column, so it can't pull against
  // a finger that is still turning.
  useLayoutEffect(() => turnTo(value), []);
  const onScroll = ({ currentTarget: { scrollTop, scrollHeight } }: UIEvent) => {
    const number = Math.round((scrollTop * (count + 4)) / scrollHeight);
    // Scrolling past an end can give a number out of range, and many scroll events fall on the
    // same row; neither is reported.
    if (number !== value && number >= 0 && number < count) onChange(number);
  };
  return (
    <div
      ref={box}
      role="listbox"
      aria-label={unit}
      onScroll={onScroll}
      className="relative h-[calc(220px*var(--grow))] flex-1 snap-y snap-mandatory overflow-y-auto overscroll-contain py-[calc(88px*var(--grow))] [scrollbar-width:none]"
    >
      {Array.from({ length: count }, (_, number) => (
        <button
          key={number}
          type="button"
          role="option"
          aria-label={two(number) + unit}
          aria-selected={number === value}
          tabIndex={number === value ? 0 : -1}
          onClick={() => {
            turnTo(number);
            onChange(number);
          }}
          className="grid h-[calc(44px*var(--grow))] w-full snap-center place-items-center leading-none"
        >
          <span className={`relative ${sizes[Math.min(2, Math.abs(number - value))]}`}>
            {two(number)}
            {number === value && (
              <span className="type-15 absolute bottom-0.5 left-full ml-1 font-normal text-soft">{unit}</span>
            )}
          </span>
        </button>
      ))}
    </div>
  );
};

interface WheelsProps {
  /** "08:30". */
  value: string;
  onChange: (value: string) => void;
}

/** A time of day to turn. */
export const Wheels = ({ value, onChange }: WheelsProps) => {
  // Both wheels may still turn at once.
  const latest = useRef(value);
  latest.current = value;
  const turn = (place: 0 | 1) => (next: number) => {
    // If 08:30 gets hour 9 and then minute 31 before a new render, the second change starts from
    // 09:30 and gives 09:31, not 08:31.
    latest.current = latest.current.split(':').with(place, two(next)).join(':');
    onChange(latest.current);
  };
  const [hour = 0, minute = 0] = value.split(':').map(Number);
  return (
    <div className="relative mx-4 flex py-1">
      <span
        aria-hidden
        className="absolute inset-x-0 top-1/2 h-[calc(52px*var(--grow))] -translate-y-1/2 rounded-m bg-page"
      />
      <Wheel unit="时" count={24} value={hour} onChange={turn(0)} />
      <Wheel unit="分" count={60} value={minute} onChange={turn(1)} />
    </div>
  );
};
