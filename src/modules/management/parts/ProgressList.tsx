/*
 * Draws one row for each item, with its label and text over a bar. The rows are buttons only if
 * the caller passes `onItemPress`; otherwise they are plain blocks that can't be focused or
 * pressed.
 */
import { ShareBar } from '@/components/charts/ShareBar';

export interface ProgressItem {
  label: string;
  /** Per cent. */
  value: number;
  /** Stands at the right in place of the percentage. */
  displayValue?: string;
  /** As the colour of a text. */
  colour?: string;
}

/**
 * Generic so that the handler gets back the caller's own item with its extra fields: `MatchLevels`
 * reads `key` from it, which `ProgressItem` doesn't have.
 */
interface ProgressListProps<Item extends ProgressItem> {
  data: Item[];
  onItemPress?: (item: Item) => unknown;
}

/** A labelled bar for each percentage; beyond a hundred it is full. */
export const ProgressList = <Item extends ProgressItem>({ data, onItemPress }: ProgressListProps<Item>) => (
  <ul className="flex flex-col gap-1 py-2">
    {data.map((item, place) => {
      // The text uses the value as it came, and only the bar is held between 0 and 100: 130 reads
      // "130%" beside a full bar, and -5 reads "-5%" beside an empty one.
      const { label, value, displayValue = `${value}%`, colour = 'text-sales' } = item;
      const row = (
        <>
          <span className="type-15 mb-1 flex flex-wrap items-baseline gap-x-3">
            <span className="min-w-0 flex-1 basis-[6em] text-left wrap-anywhere">{label}</span>
            <b className="font-semibold">{displayValue}</b>
          </span>
          <ShareBar
            shares={[{ label, value: Math.min(Math.max(value, 0), 100), colour }]}
            whole={100}
            className="h-2 w-full"
          />
        </>
      );
      return (
        <li key={place}>
          {onItemPress ? (
            <button
              type="button"
              onClick={() => void onItemPress(item)}
              className="block min-h-11 w-full py-1 active:opacity-60"
            >
              {row}
            </button>
          ) : (
            <div className="py-1">{row}</div>
          )}
        </li>
      );
    })}
  </ul>
);
