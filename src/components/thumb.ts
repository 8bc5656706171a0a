import { NEAR, SETTLING } from '@/navigation/inFront';

/**
 * Whoever waits for an answer goes on pressing where the key stands. Until that thumb has held still for a while, it can't
 * mean what has come there meanwhile: the same key that would now repeat what may have been done, or that of the next row.
 */
const STILL = 1500;

interface Press {
  /** A slow phone hears of it late: what counts is when the finger was there. */
  at: number;
  /** Where it was, and on which key. One by the keyboard is nowhere, and meant. */
  spot?: { x: number; y: number; key: Element };
}
/** On any key. */
let last: Press = { at: 0 };
let thumb: (Press & { isLost: boolean }) | undefined;
let stillAt = 0;

/** How long the thumb has to hold still yet. */
export const restLeft = (from = performance.now()) => stillAt - from;
export const holdStill = (from = performance.now()) => {
  stillAt = Math.max(stillAt, from + STILL);
};

/** The press that is being handled. */
export function pressNow(): Press {
  const { isTrusted, detail, target, timeStamp, clientX: x, clientY: y } = (globalThis.event ?? {}) as PointerEvent;
  const touched = target as Element;
  const spot = isTrusted && detail ? { x, y, key: touched.closest('button') ?? touched } : undefined;
  last = { at: timeStamp ?? performance.now(), spot };
  if (restLeft(last.at) <= 0) thumb = undefined;
  return last;
}

/** A press on a key that has been at work for some time. */
export function pressInVain(press: Press, since: number) {
  // Sooner it is the second one of a double tap.
  if (press.at < since + SETTLING) return;
  thumb = { ...press, isLost: false };
  holdStill(press.at);
}

/** The last press got no answer: it may have been done. */
export function pressUnheard() {
  thumb = { ...last, isLost: true };
  holdStill();
}

/** Whether another key has come under the thumb; `unheard` where what that one did got no answer. */
export function underThumb({ spot }: Press): 'impatient' | 'unheard' | undefined {
  const old = thumb?.spot;
  if (!spot || !old || spot.key === old.key || Math.hypot(spot.x - old.x, spot.y - old.y) >= NEAR) return undefined;
  return thumb?.isLost ? 'unheard' : 'impatient';
}
