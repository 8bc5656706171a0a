import { expect, it } from 'vitest';
import { momentWords } from './momentWords';

it.each([
  ['2027-01-02 09:12:40', '09:12'],
  ['2027-01-01 23:59:00', '昨天 23:59'],
  ['2026-12-31T08:05:00', '12月31日 08:05'],
  ['2026-03-07 18:20', '2026年3月7日'],
  ['2027-03-07 18:20', '3月7日 18:20'],
  ['刚刚', '刚刚'],
  [null, ''],
])('on 2 January %s reads "%s"', (time, words) => {
  expect(momentWords(time, new Date('2027-01-02T10:00:00'))).toBe(words);
});
