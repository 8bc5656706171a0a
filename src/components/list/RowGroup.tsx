import { type ReactNode, useEffect, useRef, useState } from 'react';

/** So many rows are laid out together. */
export const GROUP = 10;
/** So far from the window rows are drawn already. */
const NEAR = '1600px 0px';

type Hear = (isNear: boolean, height: number) => void;
interface Watcher {
  observer: IntersectionObserver;
  heard: WeakMap<Element, Hear>;
}
/** One for each page or sheet that scrolls: a long list has hundreds of groups. */
const watchers = new WeakMap<Element, Watcher>();

/** Tells whether a box is near the window, at first and whenever that changes; returns what ends it. */
function watchNear(box: Element, hear: Hear) {
  const page = box.closest('main, .overflow-y-auto') ?? document.body;
  let watcher = watchers.get(page);
  if (!watcher) {
    const heard: Watcher['heard'] = new WeakMap();
    const tell = (entries: IntersectionObserverEntry[]) => {
      for (const { target, isIntersecting, boundingClientRect } of entries)
        heard.get(target)?.(isIntersecting, boundingClientRect.height);
    };
    const root = page === document.body ? null : page;
    watcher = { observer: new IntersectionObserver(tell, { root, rootMargin: NEAR }), heard };
    watchers.set(page, watcher);
  }
  const { observer, heard } = watcher;
  heard.set(box, hear);
  observer.observe(box);
  return () => observer.unobserve(box);
}

interface RowGroupProps {
  /** Where its rows begin in the list, and how many they are. */
  from: number;
  count: number;
  /** It holds further groups. */
  isBlock?: boolean;
  /** How tall each was when it was last drawn. */
  heights: Map<string, number>;
  /** It may stay undrawn while it is far away. */
  sleeps: boolean;
  isNeeded: boolean;
  className: string;
  children: () => ReactNode;
}

/** Some rows that follow one another. Far from the window an empty box keeps their place. */
export function RowGroup({ from, count, isBlock, heights, sleeps, isNeeded, className, children }: RowGroupProps) {
  const box = useRef<HTMLDivElement>(null);
  // Until the browser knows better, only the first ones are near.
  const [isNear, setNear] = useState(!sleeps || from < 2 * GROUP);
  // Whoever has found a row there may go on with it once it isn't needed any more.
  if (isNeeded && !isNear) setNear(true);
  const key = `${from}+${count}`;
  useEffect(() => {
    if (!sleeps || !box.current) return setNear(true);
    return watchNear(box.current, (near, tall) => {
      // What isn't drawn yet has only been guessed.
      if (!near && box.current?.firstChild) heights.set(key, tall);
      // Somebody types in there.
      setNear(near || !!box.current?.contains(document.activeElement));
    });
  }, [sleeps]);
  const guess = `calc(var(--row, 92px) * ${count})`;
  const height = heights.get(key) ?? guess;
  return (
    <div
      ref={box}
      data-rows={isBlock && isNear ? undefined : from}
      className={className}
      style={isNear ? (isBlock ? undefined : { containIntrinsicHeight: `auto ${guess}` }) : { height }}
    >
      {isNear && children()}
    </div>
  );
}
