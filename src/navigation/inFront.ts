import { useLayoutEffect, useRef } from 'react';

/**
 * One press, one act: the second tap of a double press must not reach what the first one has brought to the front.
 * For half a second that takes no press where the finger was, while every other key answers at once: whoever presses
 * there knows what he does. What comes long after a press, or of itself, surprises, and takes none at all so long.
 */
const SETTLING = 550;
/** From a press until what it opens is there. Later nobody presses for what is about to come. */
const EXPECTED = 700;
/** A second tap comes down so near to the first. */
const NEAR = 44;

interface Place {
  x: number;
  y: number;
}

let pressed: (Place & { at: number; byFinger: boolean }) | undefined;
/** What came last to the front: how long it waits, and where; without a place everywhere. */
let settling: { until: number; place?: Place } | undefined;
/** Whether the press that is going on isn't heard. */
let isSecond = false;

const meets = ({ x, y }: Place) =>
  !!settling &&
  performance.now() < settling.until &&
  (!settling.place || Math.hypot(x - settling.place.x, y - settling.place.y) < NEAR);

/** A finger may scroll from there at once, so it is let in, and only its press isn't heard. */
function onPress(event: MouseEvent) {
  // Keys of the keyboard, and presses by a program, are always meant.
  if (!event.isTrusted || (event.type === 'click' && !event.detail)) return;
  const { clientX: x, clientY: y } = event;
  if (event.type === 'pointerdown') {
    isSecond = false;
    pressed = { x, y, at: performance.now(), byFinger: (event as PointerEvent).pointerType === 'touch' };
  }
  // A quick tap may have come down before the first one has done its work.
  isSecond ||= meets({ x, y });
  if (!isSecond) return;
  event.stopImmediatePropagation();
  if (event.type !== 'pointerdown') event.preventDefault();
}
for (const type of ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'click'])
  globalThis.addEventListener?.(type, onPress as EventListener, { capture: true });

let cover: HTMLElement | undefined;
/** A mouse, and whatever presses inside a frame, meets a cover. */
function layCover(place?: Place) {
  cover?.remove();
  const laid = document.createElement('div');
  cover = laid;
  // So an open sheet doesn't take it for a part of the page below.
  laid.ariaHidden = 'true';
  laid.className = 'fixed z-[1300]';
  laid.style.cssText = place
    ? `left:${place.x - NEAR}px;top:${place.y - NEAR}px;width:${2 * NEAR}px;height:${2 * NEAR}px`
    : 'inset:0';
  // The wheel goes on with what lies below.
  laid.addEventListener('wheel', (event) => {
    event.preventDefault();
    laid.remove();
  });
  document.body.append(laid);
  setTimeout(() => laid.remove(), SETTLING);
}

function settle() {
  // The application has only just opened.
  if (!pressed) return;
  const now = performance.now();
  // A press inside a frame is heard only there.
  const isExpected = now - pressed.at < EXPECTED && document.activeElement?.tagName !== 'IFRAME';
  const place = isExpected ? pressed : undefined;
  settling = { until: now + SETTLING, place };
  if (!pressed.byFinger || document.querySelector('iframe:not([inert] iframe)')) layCover(place);
}

/** For whatever lies over something else: when it comes to the front, and when it uncovers what was below. */
export function useInFront(shown: boolean) {
  useLayoutEffect(() => {
    if (!shown) return;
    settle();
    return settle;
  }, [shown]);
}

/**
 * After a row has left, the next ones slide under the finger: for so long none of them takes a press. Returns the ref of
 * the box around them.
 */
export function useRowsSettle<Row>(rows: Row[], rowKey: (row: Row) => string) {
  const box = useRef<HTMLDivElement>(null);
  const before = useRef<string[]>([]);
  const waits = useRef<ReturnType<typeof setTimeout>>(undefined);
  useLayoutEffect(() => {
    const keys = rows.map(rowKey);
    const stay = new Set(keys);
    const hasLeft = before.current.some((key) => !stay.has(key));
    before.current = keys;
    const { style } = box.current ?? {};
    if (!hasLeft || !style) return;
    style.pointerEvents = 'none';
    clearTimeout(waits.current);
    waits.current = setTimeout(() => style.removeProperty('pointer-events'), SETTLING);
  }, [rows]);
  return box;
}
