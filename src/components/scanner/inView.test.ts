/*
 * Plays rows of camera pictures through `unreadIn`, `noteRead` and `comeBack`, in the order the
 * reader uses them, and compares the codes that come out.
 */
import { expect, it } from 'vitest';
import { comeBack, noteRead, type Once, type ReadCodes, unreadIn } from './inView';

/**
 * An empty string splits into one empty code, which `unreadIn` passes over.
 */
const nothing = (pictures: number) => Array<string>(pictures).fill('');
/** Another screen was in front meanwhile. */
const BACK = 'back';
/**
 * `BACK` stands for 1000 ms away and this for 10,000, on either side of the 3000 in `LONG_AWAY`.
 */
const LONG_AFTER = 'long after';

// Five empty pictures bring `missing` to 5, below `GONE`, and the next "A" resets it; the sixth
// deletes the code, so "A" is read again.
it.each<[string, string[], string, Once?]>([
  ['held still', ['A', 'A', 'A'], 'A'],
  ['blurred for a moment', ['A', ...nothing(5), 'A'], 'A'],
  ['taken away and shown again', ['A', ...nothing(6), 'A'], 'A A'],
  ['taken away and shown again where it counts once a stay', ['A', ...nothing(9), 'A'], 'A', 'stay'],
  ['held until the screen is back', ['A', BACK, 'A', 'A'], 'A'],
  ['shown again once the screen is back', ['A', BACK, '', 'A'], 'A A'],
  ['shown again once the screen is back for another stay', ['A', ...nothing(9), BACK, '', 'A'], 'A A', 'stay'],
  ['shown at once after a while on another screen', ['A', LONG_AFTER, 'A', 'A'], 'A A'],
  ['in the picture all the time, for another stay', ['A', LONG_AFTER, 'A'], 'A', 'stay'],
  ['there on coming back, then shown again', ['A', BACK, 'A', ...nothing(6), 'A', ...nothing(9), 'A'], 'A A', 'stay'],
  ['another one in between', ['A', 'B', 'A'], 'A B'],
  ['two side by side', ['A,B', 'A,B'], 'A B'],
])('a code that is %s', (_, pictures, expected, once = 'showing') => {
  const read: ReadCodes = new Map();
  const codes = pictures.flatMap((picture) => {
    // `comeBack` returns nothing, so the empty list adds no code to the result.
    if (picture === BACK) return comeBack(read, once, 1000) ?? [];
    if (picture === LONG_AFTER) return comeBack(read, once, 10_000) ?? [];
    const code = unreadIn(picture.split(','), read, once);
    if (code) noteRead(read, code);
    return code ?? [];
  });
  expect(codes.join(' ')).toBe(expected);
});
