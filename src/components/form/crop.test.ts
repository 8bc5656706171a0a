/*
 * Checks the way from a placing to pixels: `covering` limits it first, then `cutOut` turns it into
 * a part of the picture.
 */
import { describe, expect, it } from 'vitest';
import { covering, cutOut } from './crop';

const frame = { width: 300, height: 300 };
/**
 * At zoom 1 the scale is max(300/1200, 300/600) = 0.5, so the frame takes in 600 × 600 pixels. The
 * picture can move 150 to either side, hence `left` between 0 and 600.
 */
const wide = { width: 1200, height: 600 };

describe('cutting a photo', () => {
  it.each([
    ['the middle at first', { x: 0, y: 0, zoom: 1 }, { left: 300, top: 0, width: 600, height: 600 }],
    ['no further than the picture reaches', { x: 999, y: 999, zoom: 1 }, { left: 0, top: 0, width: 600, height: 600 }],
    ['the other end', { x: -999, y: 0, zoom: 1 }, { left: 600, top: 0, width: 600, height: 600 }],
    ['less when it is enlarged', { x: 0, y: 0, zoom: 2 }, { left: 450, top: 150, width: 300, height: 300 }],
    ['never less than the frame', { x: 0, y: 0, zoom: 0.2 }, { left: 300, top: 0, width: 600, height: 600 }],
  ])('takes %s', (_, placing, part) => {
    const { left, top, width, height } = cutOut(covering(placing, wide, frame), wide, frame);
    expect({ left: Math.round(left), top: Math.round(top), width, height }).toEqual(part);
  });
});
