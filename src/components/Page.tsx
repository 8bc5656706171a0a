import { PullToRefresh } from 'antd-mobile';
import { type ReactNode, useState } from 'react';
import { somethingChanged } from '@/api/changes';
import { written } from './Figure';
import { failedLoads } from './useLoad';

interface PageProps {
  children: ReactNode;
  /** Sticks to the bottom: a main button, a sum. */
  footer?: ReactNode;
  /** Sticks under the head: tabs, a search, a filter. */
  top?: ReactNode;
  /** Pulling the page down runs it; the spinner stays until it has ended. */
  onRefresh?: () => Promise<unknown>;
  className?: string;
}

/** Loads a page anew with all that stands on it. Answers whether all of it came. */
export async function refreshed(reload: () => Promise<unknown>) {
  // What stands on the page may load by itself.
  somethingChanged();
  const before = failedLoads();
  return reload().then(
    () => failedLoads() === before,
    () => false,
  );
}

/** The body of a screen: what scrolls, and what stays. Cards stand in it with 8 between them. */
export const Page = ({ children, footer, top, onRefresh, className = '' }: PageProps) => {
  const [failed, setFailed] = useState(false);
  const body = <div className={`flex min-h-full flex-col gap-2 px-3 pt-1 pb-4 ${className}`}>{children}</div>;
  return (
    <>
      {top}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: where nothing stands in it to press, the keys scroll it all the same */}
      <main tabIndex={0} className="wide sides-0 min-h-0 flex-1 overflow-y-auto overscroll-contain">
        {onRefresh ? (
          <PullToRefresh
            onRefresh={async () => setFailed(!(await refreshed(onRefresh)))}
            completeText={failed ? '刷新失败' : undefined}
          >
            {body}
          </PullToRefresh>
        ) : (
          body
        )}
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
