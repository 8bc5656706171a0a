import { Ring, type RingProps } from '@/components/charts/Ring';

export interface Segment {
  label: string;
  value: number;
  /** As the colour of a text; without one it follows from the place. */
  colour?: string;
}

const colours = ['text-sales', 'text-accent', 'text-sales/45', 'text-accent/45', 'text-mute/50', 'text-mute/25'];

interface DonutProps extends Pick<RingProps, 'figure' | 'rest' | 'children'> {
  data: Segment[];
  /** What the list says of a value and of its share of all, in per cent. */
  words: (value: number, percent: number) => string;
}

/** The shares that some values have of their sum: a ring, with their names and figures beside it. */
export const Donut = ({ data, words, ...middle }: DonutProps) => {
  const sum = data.reduce((all, { value }) => all + value, 0);
  const shares = data.map(({ label, value, colour }, place) => {
    const percent = sum ? (value / sum) * 100 : 0;
    return {
      label,
      colour: colour ?? colours[place % colours.length]!,
      value: Math.round(percent * 10) / 10,
      words: words(value, percent),
    };
  });
  return (
    <div className="flex flex-wrap items-center gap-x-5 gap-y-3 py-3">
      <Ring size={128} shares={shares} {...middle} />
      <ul className="type-13 flex min-w-0 flex-1 basis-[10em] flex-col gap-1.5">
        {shares.map(({ label, colour, words }, place) => (
          <li key={place} className="flex items-baseline gap-2">
            <span aria-hidden className={`size-2 flex-none rounded-full bg-current ${colour}`} />
            <span className="min-w-0 flex-1 text-soft wrap-anywhere">{label}</span>
            <b className="type-15 font-semibold">{words}</b>
          </li>
        ))}
      </ul>
    </div>
  );
};
