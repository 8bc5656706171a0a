import type { Key, ReactNode } from 'react';
import { written } from './Figure';

interface CompareRow {
  key: Key;
  name: ReactNode;
  value: number;
  /** Before the name: a picture of 36, a `Face`, a place in a ranking. */
  sign?: ReactNode;
  /** Small and grey, beside the name. */
  note?: ReactNode;
  /** As the figure is written; without it plainly. */
  words?: ReactNode;
  onPress?: () => unknown;
}

interface CompareTableProps {
  /** What stands in the two columns: `['菜品', '份数']`. */
  head: readonly [name: string, value: string];
  rows: readonly CompareRow[];
  /** As the colour of a text. */
  colour?: string;
}

/** A table for a phone: one figure a row, and a pale bar that compares it with the largest. */
export const CompareTable = ({ head, rows, colour = 'text-accent/35' }: CompareTableProps) => {
  const most = Math.max(...rows.map(({ value }) => value), 0) || 1;
  return (
    <table className="w-full border-collapse">
      <thead>
        <tr className="type-13 sticky top-0 z-10 bg-card text-left text-soft shadow-[inset_0_-1px_0_var(--color-line)]">
          <th className="py-1.5 pl-4 font-normal">{head[0]}</th>
          <th className="py-1.5 pr-4 text-right font-normal whitespace-nowrap">{head[1]}</th>
        </tr>
      </thead>
      <tbody>
        {rows.map(({ key, name, value, sign, note, words, onPress }) => {
          const Tag = onPress ? 'button' : 'span';
          return (
            <tr key={key}>
              <td className="w-full py-1 pl-4">
                <Tag
                  {...(onPress && { type: 'button' as const, onClick: () => void onPress() })}
                  className={`flex min-h-11 w-full flex-wrap items-center gap-x-3 text-left ${onPress ? 'active:opacity-60' : ''}`}
                >
                  {sign}
                  <span className="min-w-0 flex-1 basis-[5em]">
                    <span className="type-15 flex flex-wrap items-baseline gap-x-2 wrap-anywhere">
                      {name}
                      {note && <span className="type-13 text-soft">{note}</span>}
                    </span>
                    <span
                      aria-hidden
                      className={`mt-1 block h-1 rounded-full bg-current ${colour}`}
                      style={{ width: `${(Math.max(0, value) / most) * 100}%` }}
                    />
                  </span>
                </Tag>
              </td>
              <td className="type-17 py-1 pr-4 pl-4 text-right font-semibold whitespace-nowrap">
                {words ?? written(value)}
              </td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
};
