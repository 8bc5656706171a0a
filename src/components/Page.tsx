import { PullToRefresh } from 'antd-mobile';
import { type ReactNode, useState } from 'react';
import { written } from './Figure';
import { failedLoads } from './useLoad';
import { reloadShown, useShowsLoaded } from './useReloads';

interface PageProps {
  children: ReactNode;
  /** Sticks to the bottom: a main button, a sum. */
  footer?: ReactNode;
  /** Sticks under the head: tabs, a search, a filter. */
  top?: ReactNode;
  /** What pulling the page down does besides loading again all that it shows. */
  onRefresh?: () => unknown;
  /** It isn't loaded by pulling it down, since somebody fills it in. */
  still?: boolean;
  className?: string;
}

/** Loads again all that the screen shows. Answers whether everything came. */
export async function refreshed(first?: () => unknown) {
  const before = failedLoads();
  try {
    await Promise.all([first?.(), reloadShown()]);
    return failedLoads() === before;
  } catch {
    return false;
  }
}

/** The body of a screen: what scrolls, and what stays. Cards stand in it with 8 between them. */
export const Page = ({ children, footer, top, onRefresh, still, className = '' }: PageProps) => {
  const [failed, setFailed] = useState(false);
  const showsLoaded = useShowsLoaded();
  return (
    <>
      {top}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: where nothing stands in it to press, the keys scroll it all the same */}
      <main tabIndex={0} className="wide sides-0 min-h-0 flex-1 overflow-y-auto overscroll-contain">
        <PullToRefresh
          disabled={still || !(showsLoaded || onRefresh)}
          onRefresh={async () => setFailed(!(await refreshed(onRefresh)))}
          completeText={failed ? '刷新失败' : undefined}
        >
          <div className={`flex flex-[1_0_auto] flex-col gap-2 px-3 pt-1 pb-4 ${className}`}>{children}</div>
        </PullToRefresh>
      </main>
      {footer && <BottomBar>{footer}</BottomBar>}
    </>
  );
};

export interface Sum {
  value: ReactNode;
  unit?: string;
  note?: string;
}

/** A large sum over its quiet remark, at the left of the bottom bar. */
export const BarSum = ({ value, unit, note }: Sum) => (
  <span className="flex-1 basis-[7em] pl-1 leading-tight">
    <span className="type-22 font-semibold">{written(value)}</span>
    {unit && <span className="type-13"> {unit}</span>}
    {note && <span className="type-13 block text-soft">{note}</span>}
  </span>
);

/** The white bar at the bottom: small buttons left, the orange one right and widest, a sum at its left. One key fills it. */
export const BottomBar = ({ children }: { children: ReactNode }) => (
  <footer
    data-bar
    className="flex flex-none flex-wrap items-center gap-2 bg-card wide sides-3 pt-2 *:only:flex-1 pb-[calc(8px+max(env(safe-area-inset-bottom),var(--keyboard,0px)))] shadow-bar"
  >
    {children}
  </footer>
);
