/*
 * Follows a finger that starts at the top of the page, moves the content down with it and runs
 * `onRefresh` when it is let go far enough down. `start` is set only while a pull may be going on;
 * `pulled` is the shown distance, and `busy` holds the content at `ENOUGH` until the promise
 * settles.
 */
import { LoaderCircle } from 'lucide-react';
import { type ReactNode, type TouchEvent, useRef, useState } from 'react';

/** How far the page has to come down. */
const ENOUGH = 56;

/** A page that is loaded again by pulling it down at its top. */
export const PullDown = ({ onRefresh, children }: { onRefresh: () => Promise<unknown>; children: ReactNode }) => {
  const page = useRef<HTMLElement>(null);
  const start = useRef<{ x: number; y: number }>(undefined);
  const [pulled, setPulled] = useState(0);
  const [busy, setBusy] = useState(false);

  const onTouchMove = ({ touches }: TouchEvent) => {
    if (start.current === undefined) return;
    const { clientX: x, clientY: y } = touches[0]!;
    // The page moves half as far as the finger: 112 px reach `ENOUGH`, and from 168 px on it stays
    // at 84. As `way` is halved, `aside > way * 2` compares the full distances.
    const [aside, way] = [Math.abs(x - start.current.x), (y - start.current.y) / 2];
    const scrolls = page.current!.scrollTop > 0;
    // Once the page has scrolled, this touch can't become a pull any more, even back at the top.
    if (scrolls) start.current = undefined;
    // A finger that goes sideways turns what lies on the page.
    setPulled(scrolls || aside > way * 2 ? 0 : Math.min(Math.max(way, 0), ENOUGH * 1.5));
  };
  const onTouchEnd = async () => {
    start.current = undefined;
    setPulled(0);
    // `pulled` is still the value of the last render here, in spite of `setPulled(0)` above.
    if (pulled < ENOUGH) return;
    setBusy(true);
    // A rejection is swallowed, or `busy` would stay set and block each later pull.
    await onRefresh().catch(() => {});
    setBusy(false);
  };
  const down = busy ? ENOUGH : pulled;
  return (
    <main
      ref={page}
      onTouchStart={({ touches }) => {
        if (!busy && page.current!.scrollTop <= 0) start.current = { x: touches[0]!.clientX, y: touches[0]!.clientY };
      }}
      onTouchMove={onTouchMove}
      onTouchEnd={onTouchEnd}
      onTouchCancel={onTouchEnd}
      className="wide sides-0 relative min-h-0 flex-1 overflow-x-hidden overflow-y-auto overscroll-none"
    >
      <div
        className={start.current === undefined ? 'transition-transform duration-200' : ''}
        style={down ? { transform: `translateY(${down}px)` } : undefined}
      >
        {down > 0 && (
          <span
            role="status"
            aria-label={busy ? '正在刷新' : undefined}
            className="absolute inset-x-0 -top-10 z-10 grid place-items-center text-white"
          >
            <LoaderCircle
              className={`box-24 ${busy ? 'animate-spin' : ''}`}
              style={{ rotate: `${pulled * 5}deg`, opacity: busy ? 1 : pulled / ENOUGH }}
            />
          </span>
        )}
        {children}
      </div>
    </main>
  );
};
