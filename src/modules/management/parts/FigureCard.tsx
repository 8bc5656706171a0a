import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { wholeDays } from '@/components/wholeDays';
import { grouped } from '@/utils/money';

/** A value over its name, with a colour where it warns. */
export type Labelled = readonly [label: string, value: ReactNode, look?: string];

interface HeadlineProps {
  value: ReactNode;
  unit: string;
  label: ReactNode;
  /** It counts what shouldn't be. */
  bad?: boolean;
  /** Beside it: what the list is narrowed down to. */
  children?: ReactNode;
}

/** The one figure that a list is about, over its rows. */
export const Headline = ({ value, unit, label, bad, children }: HeadlineProps) => (
  <div className="flex flex-none flex-wrap items-end justify-between gap-x-3 gap-y-2 px-1 pb-1">
    <Figure value={value} unit={unit} label={label} look={`type-28 ${bad ? 'text-alert' : ''}`} />
    {children}
  </div>
);

/** How many rows a list has. Where the back end doesn't tell, it is known at the end: "20+" until then. */
export const rowCount = (answer?: { rows: unknown[]; total?: number }) =>
  answer && (answer.total === undefined ? `${answer.rows.length}+` : grouped(answer.total));

interface OverviewProps {
  title?: ReactNode;
  note?: ReactNode;
  /** At the right of the title, such as the key that hides the amounts. */
  extra?: ReactNode;
  /** What it is all about: large, over the others. */
  main?: Labelled;
  figures: readonly Labelled[];
  children?: ReactNode;
}

/** A sum of many digits stays on one line, however large the letters are. */
export const SUM = 'text-[min(28px*var(--font-scale),10vw)]';

/** What the rows below come to: the figures over a list. */
export const Overview = ({ title, note, extra, main, figures, children }: OverviewProps) => (
  <Card title={title} note={note} extra={extra}>
    <div className="flex flex-wrap items-end gap-x-6 gap-y-3">
      {main && <Figure label={main[0]} value={main[1]} look={`${SUM} ${main[2] ?? ''}`} className="wrap-anywhere" />}
      <div className="flex-1" style={{ flexBasis: `calc(${figures.length * 84}px * var(--font-scale))` }}>
        <Figures>
          {figures.map(([label, value, look]) => (
            <Figure key={label} label={label} value={value} look={look} />
          ))}
        </Figures>
      </div>
    </div>
    {children}
  </Card>
);

interface FigureCardProps {
  title: ReactNode;
  /** Small, under the title. */
  note?: ReactNode;
  /** Before the title: a `Face`, a place in a ranking. */
  sign?: ReactNode;
  /** At the right of the title: the one figure, or a `Status`. */
  side?: ReactNode;
  figures?: readonly Labelled[];
  onPress?: () => unknown;
  /** What a screen reader says in place of all its words. */
  spoken?: string;
  /** Below the figures, and not part of what is pressed. */
  children?: ReactNode;
}

/** A record of such a list, told in a few labelled values. */
export const FigureCard = (props: FigureCardProps) => {
  const { title, note, sign, side, figures = [], onPress, spoken, children } = props;
  const Tag = onPress ? 'button' : 'div';
  return (
    <Card className="p-3">
      <Tag
        {...(onPress && { type: 'button' as const, onClick: () => void onPress(), 'aria-label': spoken })}
        className={`block w-full text-left ${onPress ? 'active:opacity-60' : ''}`}
      >
        <span className="flex flex-wrap items-center gap-x-3 gap-y-1">
          {sign}
          <span className="min-w-0 flex-1 basis-[8em] wrap-anywhere">
            <span className="type-17 block font-semibold">{title}</span>
            {note && <span className="type-13 block text-soft">{wholeDays(note)}</span>}
          </span>
          {side && <span className="ml-auto text-right">{side}</span>}
        </span>
        {figures.length > 0 && (
          <span
            className={`mt-3 grid gap-x-3 gap-y-2 ${figures.length === 4 ? 'grid-cols-2' : 'grid-cols-[repeat(auto-fit,minmax(calc(82px*var(--font-scale)),1fr))]'}`}
          >
            {figures.map(([label, value, look = '']) => (
              <span key={label} className="min-w-0 wrap-anywhere">
                <span className="type-13 block text-soft">{label}</span>
                <span className={`type-15 block ${look}`}>{wholeDays(value)}</span>
              </span>
            ))}
          </span>
        )}
      </Tag>
      {children}
    </Card>
  );
};
