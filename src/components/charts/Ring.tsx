import type { ReactNode } from 'react';
import { written } from '../Figure';
import { heroSize } from '../heroSize';

/** A part of a whole. One strong colour for what matters, pale ones for the rest. */
export interface Share {
  label: string;
  value: number;
  /** As the colour of a text: "text-select". */
  colour: string;
}

export interface RingProps {
  shares: Share[];
  /** What the full circle stands for; without it the shares fill the circle. */
  whole?: number;
  /** Its width, before it grows with the letters in its middle. */
  size?: number;
  /** The main figure stands in the middle and shrinks before it would cover the ring; `rest` follows in small letters. */
  figure?: ReactNode;
  rest?: string;
  /** Under it: what it counts. */
  children?: ReactNode;
}

const GAP = 1;

/** A ring whose parts are as long as their shares. */
export const Ring = ({ shares, whole, size = 160, figure = '--', rest = '', children }: RingProps) => {
  const sum = shares.reduce((total, { value }) => total + value, 0);
  const full = Math.max(whole ?? 0, sum);
  const gap = shares.filter(({ value }) => value).length > 1 ? GAP : 0;
  let start = 0;
  return (
    <figure
      aria-label={shares.map(({ label, value }) => `${label} ${value}`).join('，')}
      className="@container relative m-0 aspect-square max-w-full flex-none"
      style={{ width: `calc(${size}px * var(--font-scale))` }}
    >
      <svg aria-hidden="true" viewBox="0 0 100 100" className="size-full -rotate-90">
        <circle cx="50" cy="50" r="43" fill="none" strokeWidth="12" className="stroke-current opacity-10" />
        {shares.map(({ value, colour }, place) => {
          const length = full ? (value / full) * 100 : 0;
          // Half the gap on either side: a part that began exactly at a quarter of the circle would be cut off slanted.
          const offset = -(start + gap / 2);
          start += length;
          return (
            <circle
              key={place}
              cx="50"
              cy="50"
              r="43"
              fill="none"
              stroke="currentColor"
              strokeWidth="12"
              pathLength="100"
              strokeDasharray={`${Math.max(0, length - gap)} 100`}
              strokeDashoffset={offset}
              className={colour}
            />
          );
        })}
      </svg>
      <div className="absolute inset-0 grid place-content-center justify-items-center text-center text-balance">
        <span
          className="leading-tight font-semibold whitespace-nowrap"
          style={heroSize(`${written(figure)}${rest.slice(rest.length * 0.4)}`, 70, 28)}
        >
          {written(figure)}
          <span className="text-[.6em] font-normal opacity-70">{rest}</span>
        </span>
        <span className="type-13 max-w-[5em] leading-tight opacity-80">{children}</span>
      </div>
    </figure>
  );
};
