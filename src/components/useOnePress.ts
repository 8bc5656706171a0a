import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { lostAnswers } from '@/api/failures';

/** So long nobody may have pressed a key that would do again what may have been done. */
const STILL = 1500;
/** A press in vain that comes sooner is the second one of a double tap. */
const DOUBLE = 300;
const NEAR = 44;
let restsUntil = 0;
const rest = (from = performance.now()) => {
  restsUntil = from + STILL;
};
/** A slow phone hears of a tap late: what counts is when the finger was there. */
const pressedAt = () => globalThis.event?.timeStamp ?? performance.now();

interface Finger {
  x: number;
  y: number;
  key: Element;
  isLost?: boolean;
}
/** Presses by the keyboard have no place, and are meant. */
function fingerNow(): Finger | undefined {
  const { isTrusted, detail, target, clientX: x, clientY: y } = (globalThis.event ?? {}) as PointerEvent;
  const touched = target as Element;
  return isTrusted && detail ? { x, y, key: touched.closest('button') ?? touched } : undefined;
}
/**
 * The one that pressed last, and the thumb that may go on pressing though its key has gone from under it: for a moment, or
 * where its answer was lost until it holds still.
 */
let finger: Finger | undefined;
let thumb: Finger | undefined;
/** Whether it now meets another key there, such as that of the next row. */
const isThumb = (now?: Finger) =>
  !!now && !!thumb && now.key !== thumb.key && Math.hypot(now.x - thumb.x, now.y - thumb.y) < NEAR;

/**
 * One press, one piece of work: while what the handler returns is still running, another press does nothing. Where its
 * answer was lost, the next press would do the same again, and an impatient thumb is still at it: the key `rests` until
 * nobody has pressed it for a while. So does a key beside it once it `joins`, and one that comes under an impatient thumb.
 */
export function useOnePress<Args extends unknown[]>(handler?: (...args: Args) => unknown, joins = false) {
  const [pace, setPace] = useState<'works' | 'rests'>();
  /** Since when it works. */
  const running = useRef<number>(undefined);
  /** Whether the finger may still mean what the key did before. */
  const isUnread = useRef(false);
  const settle = (isLost: boolean) => {
    isUnread.current = isLost;
    if (isLost) {
      thumb = finger && { ...finger, isLost };
      rest();
    }
    setPace(isLost ? 'rests' : undefined);
  };
  useLayoutEffect(() => {
    if (joins) settle(true);
  }, [joins]);
  useEffect(() => {
    if (pace !== 'rests') return;
    // Only now it can be seen.
    if (isUnread.current) rest();
    let timer: ReturnType<typeof setTimeout>;
    const wake = () => {
      const left = restsUntil - performance.now();
      if (left > 0) timer = setTimeout(wake, left);
      else setPace(undefined);
    };
    wake();
    return () => clearTimeout(timer);
  }, [pace]);

  const press = async (...args: Args) => {
    const at = pressedAt();
    finger = fingerNow();
    if (at >= restsUntil) thumb = undefined;
    if (running.current !== undefined) {
      if (at < running.current + DOUBLE) return;
      thumb = finger;
      return rest(at);
    }
    if (at < restsUntil && (isUnread.current || isThumb(finger))) {
      isUnread.current ||= !!thumb?.isLost;
      if (isUnread.current && at + STILL > restsUntil) rest(at);
      return setPace('rests');
    }
    const lostBefore = lostAnswers();
    const work = handler?.(...args);
    if (!(work instanceof Promise)) return;
    running.current = at;
    setPace('works');
    try {
      await work;
    } catch {
      // Whoever started the work has told the user.
    }
    running.current = undefined;
    settle(lostAnswers() > lostBefore);
  };
  return { busy: pace === 'works', rests: pace === 'rests', press };
}
