import type { ReactNode } from 'react';
import { Ring } from '@/components/charts/Ring';

export interface Segment {
  key: string;
  /** What it is a share of the whole of. */
  label: string;
  /** Its share of the whole ring, which may stay bare in part. */
  percent: number;
  /** Stands in the list in place of the percentage. */
  displayValue?: string;
  /** As the colour of a text; without one it follows from the place. */
  colour?: string;
}

const colours = ['text-sales', 'text-accent', 'text-sales/45', 'text-accent/45', 'text-mute/50', 'text-mute/25'];

interface DonutProps {
  data: Segment[];
  /** Stands in the middle: the main figure. */
  children?: ReactNode;
}

/** Shares of a whole as a ring, with their names and figures beside it. */
export const Donut = ({ data, children }: DonutProps) => {
  const coloured = data.map((segment, place) => ({ colour: colours[place % colours.length]!, ...segment }));
  return (
    <div className="flex flex-wrap items-center gap-x-5 gap-y-3 py-3">
      <Ring
        size={128}
        whole={100}
        shares={coloured.map(({ label, percent, colour }) => ({ label, colour, value: percent }))}
      >
        {children}
      </Ring>
      <ul className="type-13 flex min-w-0 flex-1 basis-[10em] flex-col gap-1.5">
        {coloured.map(({ key, label, percent, displayValue = `${percent}%`, colour }) => (
          <li key={key} className="flex items-baseline gap-2">
            <span aria-hidden className={`size-2 flex-none rounded-full bg-current ${colour}`} />
            <span className="min-w-0 flex-1 text-soft wrap-anywhere">{label}</span>
            <b className="type-15 font-semibold">{displayValue}</b>
          </li>
        ))}
      </ul>
    </div>
  );
};
