import { ShareBar } from '@/components/charts/ShareBar';

interface ProgressProps {
  /** Per cent; beyond a hundred the bar is full. */
  done: number;
  /** What was added now stands strong, what stood before pale. */
  added?: number;
  colour?: string;
}

/** How far a thing has come, as a bar with its figure. */
export const Progress = ({ colour = 'text-good', ...figures }: ProgressProps) => {
  // Some back ends write them as texts.
  const [done, added] = [Number(figures.done), Number(figures.added ?? 0)];
  const before = Math.min(done, 100);
  return (
    <span className="flex items-center gap-3">
      <span className="flex-1">
        <ShareBar
          whole={100}
          shares={[
            { label: added ? '上次' : '进度', value: before, colour: added ? 'text-good/35' : colour },
            ...(added ? [{ label: '这次', value: added, colour }] : []),
          ]}
          className="h-2"
        />
      </span>
      <span className="type-17 font-semibold">
        {Math.round((done + added) * 10) / 10}
        <span className="type-13 font-normal text-soft">%</span>
      </span>
    </span>
  );
};
