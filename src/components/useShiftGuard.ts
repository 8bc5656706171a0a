import { useLayoutEffect, useRef } from 'react';
import { afterPicture, DOUBLE_TAP, onMoved } from '@/navigation/presses';

interface RowsWait {
  /** What they are about: after a press on another tab all rows are new, and wait for nobody. */
  about?: unknown;
  /** They wait whichever comes or goes: those above it move too, or one may stand where something else has just been. */
  always?: boolean;
}

/**
 * After a row has left or come, others slide under the finger, wherever it is: for so long none of them takes a press.
 * Returns the ref of the box around them.
 */
export function useShiftGuard<Row>(
  rows: readonly Row[],
  rowKey: (row: Row) => unknown,
  { about, always }: RowsWait = {},
) {
  const box = useRef<HTMLDivElement & HTMLUListElement>(null);
  const before = useRef<{ places: Map<unknown, number>; about: unknown }>(undefined);
  const wait = useRef<object>(undefined);
  useLayoutEffect(() => {
    const places = new Map(rows.map((row, place) => [rowKey(row), place]));
    const last = before.current;
    before.current = { places, about };
    const { style } = box.current ?? {};
    if (!last || last.about !== about || !style) return;
    const staying = [...places].filter(([key]) => last.places.has(key));
    // Whoever puts them in another order has them under the finger on purpose.
    if (staying.length === Math.max(places.size, last.places.size)) return;
    if (!always && staying.every(([key, place]) => last.places.get(key) === place)) return;
    onMoved();
    style.pointerEvents = 'none';
    const mine = {};
    wait.current = mine;
    const end = () => mine === wait.current && style.removeProperty('pointer-events');
    afterPicture(() => setTimeout(end, DOUBLE_TAP));
  }, [rows]);
  return box;
}
