import { PullToRefresh } from 'antd-mobile';
import { createContext, type ReactNode, useState } from 'react';
import { create } from 'zustand';
import { written } from './Figure';
import { failedLoads } from './useLoad';
import { reloadShown, useShowsLoaded } from './useReloads';

interface PulledProps {
  children: ReactNode;
  /** What pulling it down does besides loading again all that the screen shows. */
  onRefresh?: () => unknown;
  /** It isn't loaded by pulling it down, since somebody fills it in. */
  still?: boolean;
}
interface PageProps extends PulledProps {
  /** Sticks to the bottom: a main button, a sum. */
  footer?: ReactNode;
  /** Sticks under the head: tabs, a search, a filter. */
  top?: ReactNode;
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

/** Whether a finger was last at work: `PullToRefresh` takes the arrow keys for one, and nobody would scroll or move by them. */
const useFinger = create(() => false);
for (const [name, isFinger] of [
  ['touchstart', true],
  ['keydown', false],
] as const)
  addEventListener(name, () => useFinger.setState(isFinger, true), { capture: true, passive: true });

/** Whether what is around scrolls, and can be pulled down. */
export const InPulled = createContext(false);

/** Fills what scrolls, such as a `Page`: pulled down at its top, all that the screen shows is loaded again. */
export const Pulled = ({ children, onRefresh, still }: PulledProps) => {
  const [failed, setFailed] = useState(false);
  const showsLoaded = useShowsLoaded();
  const isFinger = useFinger();
  return (
    <PullToRefresh
      disabled={still || !isFinger || !(showsLoaded || onRefresh)}
      onRefresh={async () => setFailed(!(await refreshed(onRefresh)))}
      completeText={failed ? '刷新失败' : undefined}
    >
      <InPulled value>{children}</InPulled>
    </PullToRefresh>
  );
};

/** The body of a screen: what scrolls, and what stays. Cards stand in it with 8 between them. */
export const Page = ({ children, footer, top, className = '', ...pulled }: PageProps) => (
  <>
    {top}
    {/* biome-ignore lint/a11y/noNoninteractiveTabindex: where nothing stands in it to press, the keys scroll it all the same */}
    <main tabIndex={0} className="wide sides-0 min-h-0 flex-1 overflow-y-auto overscroll-contain">
      <Pulled {...pulled}>
        <div className={`flex flex-[1_0_auto] flex-col gap-2 px-3 pt-1 pb-4 ${className}`}>{children}</div>
      </Pulled>
    </main>
    {footer && <BottomBar>{footer}</BottomBar>}
  </>
);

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
