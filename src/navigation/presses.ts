import { useLayoutEffect } from 'react';
import { create } from 'zustand';

/**
 * Whether a press may count.
 *
 * One press, one act: what a press has brought under the finger doesn't take the second tap of a double press, be it a
 * screen, a sheet, or the next row after one has gone: nobody can mean it yet. A press elsewhere counts at once.
 *
 * A slow phone hears of a tap late. So what counts is when the finger came down, and since when there was a picture.
 */
export const DOUBLE_TAP = 300;
/** A key that pays, decides, urges, signs or deletes has to be read first: `data-deed` marks it. */
const READING = 1000;
/** For a key that stays where it is, and would do the same again: its work ends once somebody can have read that it is done. */
export const untilRead = () => new Promise((done) => setTimeout(done, READING));
/** Whoever waits for an answer goes on pressing. Until they have held still for so long, they can't mean what comes there. */
const STILL = 1500;
/** A second tap comes down so near to the first. */
const NEAR = 44;
const isNear = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y) < NEAR;

interface Place {
  x: number;
  y: number;
}

interface Press {
  /** Unknown for a press inside an iframe. */
  place?: Place;
  key: Element | null;
  /** When the finger last came down, also for presses that didn't count: an impatient thumb goes on for a while. */
  at: number;
  /** Since when its effect has been on the screen. */
  shownAt: number;
}
/** The last press that counted. */
let last: Press | undefined;
let pressedAt = 0;
/** When somebody last pressed anything, by whichever means. */
export const lastPressAt = () => pressedAt;
/** The press under way. */
let finger = { at: 0, isMouse: false, isLost: false };
/** The last screen or sheet that has appeared. */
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

/** Whether a press hits something that appeared too late to be what the person aimed at. */
function isUnseen({ target, clientX, clientY }: MouseEvent) {
  const key = keyOf(target as Element);
  // A question that comes by itself isn't answered by a finger that was on its way to something else.
  if (finger.at < front.shownAt && key?.closest('[data-drawer], [role=dialog]')) return true;
  if (!last) return false;
  const { place, key: pressed, at, shownAt } = last;
  if (place) {
    const isStillThere = [key, keyOf(document.elementFromPoint(place.x, place.y))].includes(pressed);
    if (isStillThere || !isNear(place, { x: clientX, y: clientY })) return false;
  }
  // The way back stands at the same place on every screen: whoever goes back twice needn't look for long.
  const look = isWayBack(key) && isWayBack(pressed) ? 0 : key?.matches('[data-deed]') ? READING : DOUBLE_TAP;
  return finger.at < Math.max(shownAt + look, at + DOUBLE_TAP);
}

/** Stops a press that doesn't count, and nothing else: the finger may scroll from there at once. */
function onPress(event: MouseEvent) {
  const { type, detail, clientX: x, clientY: y } = event;
  if (type === 'click') pressedAt = performance.now();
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
  afterPicture(() => setTimeout(() => cover.remove(), DOUBLE_TAP));
}

/** Something else has come where the finger last was, such as the next row. */
export const onMoved = () => last && awaitPicture(last);

function onFront() {
  awaitPicture(front);
  if (isFrame(document.activeElement)) last = { key: document.activeElement, at: performance.now(), shownAt: 0 };
  if (!last) return;
  onMoved();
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

interface KeyPress {
  at: number;
  /** Missing for the keyboard and for programs, whose presses always count. */
  spot?: Place & { key: Element };
}
/** Keys rest until then: all of them after a lost answer, otherwise only another one that has come under the thumb. */
let rest: { until: number; spot?: KeyPress['spot'] } = { until: 0 };
/** Whether all keys rest: the last press may have been done, and none repeats it before somebody has looked. */
export const useResting = create(() => false);

function wake() {
  const left = rest.until - performance.now();
  if (left > 0) setTimeout(wake, left);
  else useResting.setState(false, true);
}

function restUntilStill(at: number, spot?: KeyPress['spot']) {
  rest = { until: Math.max(rest.until, at + STILL), spot };
  if (spot) return;
  useResting.setState(true, true);
  wake();
}
export const answerWasLost = () => restUntilStill(performance.now());

/** The press that is being handled. */
export function pressNow(): KeyPress {
  const { isTrusted, detail, target, timeStamp, clientX: x, clientY: y } = (globalThis.event ?? {}) as PointerEvent;
  const spot = isTrusted && detail ? { x, y, key: keyOf(target as Element)! } : undefined;
  return { at: timeStamp ?? performance.now(), spot };
}

/** A press on a key that has been at work `since` then. Sooner it is the second one of a double tap. */
export const pressInVain = ({ at, spot }: KeyPress, since: number) =>
  at >= since + DOUBLE_TAP && spot && restUntilStill(at, spot);

/** Whether an impatient thumb can't mean the key that it meets. */
export function isTooSoon({ at, spot }: KeyPress) {
  const { until, spot: before } = rest;
  if (!spot || at >= until) return false;
  if (before && (before.key === spot.key || !isNear(before, spot))) return false;
  restUntilStill(at, before);
  return true;
}
