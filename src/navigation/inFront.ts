import { useLayoutEffect } from 'react';

/**
 * One press, one act: what a press has brought under the finger doesn't take the second tap of a double press, be it a
 * screen, a sheet, or the next row after one has gone: nobody can mean it yet. A press elsewhere counts at once.
 *
 * A slow phone hears of a tap late. So what counts is when the finger came down, and since when there was a picture.
 */
export const SETTLING = 300;
/** A second tap comes down so near to the first. */
export const NEAR = 44;

interface Press {
  /** Unknown where the press was in a frame, and heard only there. */
  place?: { x: number; y: number };
  key: Element | null;
  /** When the finger came down, also in vain: an impatient thumb goes on for a while. */
  at: number;
  /** Since when there has been a picture of what it did. */
  shownAt: number;
}
/** The last press that counted. */
let last: Press | undefined;
/** The one that is going on. */
let finger = { at: 0, isMouse: false, isLost: false };
/** What came last to the front. */
const front = { shownAt: 0 };

export const afterPicture = (work: () => void) => requestAnimationFrame(() => requestAnimationFrame(work));
function awaitPicture(press: { shownAt: number }) {
  press.shownAt = Number.POSITIVE_INFINITY;
  afterPicture(() => {
    press.shownAt = performance.now();
  });
}
const keyOf = (element: Element | null) => element?.closest('button, a, label') ?? element;
const isWayBack = (key: Element | null) => !!key?.matches('header > :first-child');
const isFrame = (element: Element | null) => element?.tagName === 'IFRAME';
const leaveFrame = () => isFrame(document.activeElement) && (document.activeElement as HTMLElement).blur();

/** Whether the finger can't have meant what it meets. */
function isUnseen({ target, clientX, clientY }: MouseEvent) {
  const key = keyOf(target as Element);
  // A question that comes by itself isn't answered by a finger that was on its way to something else.
  if (finger.at < front.shownAt && key?.closest('[data-drawer], [role=dialog]')) return true;
  if (!last) return false;
  const { place, key: pressed, at, shownAt } = last;
  if (place) {
    const isNear = Math.hypot(clientX - place.x, clientY - place.y) < NEAR;
    const isStillThere = [key, keyOf(document.elementFromPoint(place.x, place.y))].includes(pressed);
    if (!isNear || isStillThere) return false;
  }
  // The way back stands at the same place on every screen: whoever goes back twice needn't look for long.
  const isMeantFrom =
    isWayBack(key) && isWayBack(pressed) ? Math.max(shownAt, at + SETTLING) : Math.max(shownAt, at) + SETTLING;
  return finger.at < isMeantFrom;
}

/** A finger may scroll from there at once, so it is let in, and only its press isn't heard. */
function onPress(event: MouseEvent) {
  const { type, detail, clientX: x, clientY: y } = event;
  // Keys of the keyboard, and presses by a program, are always meant.
  if (!event.isTrusted || (type === 'click' && !detail)) return;
  if (type === 'pointerdown')
    finger = { at: event.timeStamp, isMouse: (event as PointerEvent).pointerType === 'mouse', isLost: false };
  // Of a mouse the browser knows which press is a second one. A quick tap may come down before the first one has done its
  // work, and end afterwards.
  finger.isLost ||= (!finger.isMouse || detail > 1) && isUnseen(event);
  if (finger.isLost) {
    event.stopImmediatePropagation();
    if (type !== 'pointerdown') event.preventDefault();
    if (last) last.at = finger.at;
  } else if (type === 'click') {
    leaveFrame();
    last = { place: { x, y }, key: keyOf(event.target as Element), at: finger.at, shownAt: 0 };
    awaitPicture(last);
  }
}
for (const type of ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'click'])
  globalThis.addEventListener?.(type, onPress as EventListener, { capture: true });

/** Presses inside a frame aren't heard here, and meet a cover. */
function coverFrame({ place }: Press) {
  const cover = document.createElement('div');
  // So an open sheet doesn't take it for a part of the page below.
  cover.ariaHidden = 'true';
  cover.className = 'fixed z-[1300]';
  cover.style.cssText = place
    ? `left:${place.x - NEAR}px;top:${place.y - NEAR}px;width:${2 * NEAR}px;height:${2 * NEAR}px`
    : 'inset:0';
  document.body.append(cover);
  afterPicture(() => setTimeout(() => cover.remove(), SETTLING));
}

function onFront() {
  awaitPicture(front);
  if (isFrame(document.activeElement)) last = { key: document.activeElement, at: performance.now(), shownAt: 0 };
  if (!last) return;
  awaitPicture(last);
  if (document.querySelector('iframe:not([inert] iframe)')) coverFrame(last);
}

/** For whatever lies over something else: when it comes to the front, and when it uncovers what was below. */
export function useInFront(shown: boolean) {
  useLayoutEffect(() => {
    if (!shown) return;
    onFront();
    return onFront;
  }, [shown]);
}

/** The phone's own back key is no tap: what it uncovers answers at once. */
export function onBackKey() {
  last = undefined;
  leaveFrame();
}
