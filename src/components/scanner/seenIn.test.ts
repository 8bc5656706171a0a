import { expect, it } from 'vitest';
import { seenIn } from './seenIn';

const box = (x: number, y: number, width: number, height: number) => new DOMRect(x, y, width, height);

/** A film of 640 by 480 fills an upright phone of 360 by 720: all of its height can be seen, and its middle 240 dots. */
it.each([
  ['what can be seen', undefined, [200, 0, 240, 480]],
  ['what lies under the frame', box(54, 234, 252, 252), [236, 156, 168, 168]],
])('only %s of the film is read', (_, frame, part) => {
  const film = { videoWidth: 640, videoHeight: 480, getBoundingClientRect: () => box(0, 0, 360, 720) };
  const drawn = frame && ({ getBoundingClientRect: () => frame } as Element);
  const { left, top, width, height } = seenIn(film as HTMLVideoElement, drawn)!;
  expect([left, top, width, height].map(Math.round)).toEqual(part);
});
