import { type ReactNode, useEffect, useRef } from 'react';
import { Card } from '@/components/Card';
import { useFailure } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { setting } from '@/platform/store';
import { translate } from '@/translations';

/** How high each card of a widget was at the last start, in pixels. */
const lastHeights = setting<Record<string, number[]>>('homeCardHeights', 'session', {});

/** The cards of a widget, with their content. Their heights are kept for the bones of the next start. */
export const Cards = ({ of, children }: { of: string; children: ReactNode }) => {
  const column = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const heights = Array.from(column.current!.children, (card) => (card as HTMLElement).offsetHeight);
    lastHeights.set({ ...lastHeights.get(), [of]: heights });
  }, []);
  return (
    <div ref={column} className="flex flex-none flex-col gap-3 empty:hidden">
      {children}
    </div>
  );
};

interface CardBonesProps {
  /** The widget whose last heights count. */
  of?: string;
  /** Until those are known: heights in normal letters. */
  heights: number[];
}

/** Keeps the place of cards whose content is on its way, so that nothing moves when it comes. */
export const CardBones = ({ of = '', heights }: CardBonesProps) =>
  (
    lastHeights.get()[of]?.map((height) => `${height}px`) ??
    heights.map((height) => `calc(${height}px * var(--font-scale))`)
  ).map((height, index) => (
    <div
      key={index}
      role="status"
      aria-label={translate('platform.loading')}
      style={{ height }}
      className="flex flex-none flex-col gap-3 rounded-l bg-card p-4 shadow-card"
    >
      <span className="bone h-5 w-1/3 flex-none rounded-s" />
      <span className="bone min-h-0 flex-1 rounded-m" />
    </div>
  ));

/** A card that could not be loaded, alone: the others stay. */
export const FailedCard = ({ title, error, onRetry }: { title: string; error?: Error; onRetry: () => unknown }) => {
  const { words, refused } = useFailure(error);
  return (
    <Card className="flex flex-wrap items-center gap-2 p-4">
      <div className="flex-1 basis-[9em]">
        <h2 className="type-17 font-semibold">{title}</h2>
        <p className="type-13 text-soft">{refused ? words : '没有加载出来'}</p>
      </div>
      <NorBtn text="重试" look="plain" onPress={onRetry} />
    </Card>
  );
};
