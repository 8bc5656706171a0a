import { expect, it } from 'vitest';
import { clockText, elapsed } from './duration';

const [second, minute, hour, day] = [1000, 60_000, 3_600_000, 86_400_000];

it.each([
  [0, '00:00:00'],
  [59 * second + 999, '00:00:59'],
  [minute, '00:01:00'],
  [day - second, '23:59:59'],
  [day, '01:00:00:00'],
  [day + hour + minute + second, '01:01:01:01'],
  [100 * day, '100:00:00:00'],
])('%i ms are shown as %s', (span, text) => expect(clockText(span)).toBe(text));

it.each([
  ['2027-03-09 10:00:00', '2027-03-09 10:00:59', 59 * second],
  ['2027-03-09T10:00:00', '2027-03-10T10:00:00', day],
  // The server's clock was set back.
  ['2027-03-09 10:00:05', '2027-03-09 10:00:00', 0],
  // It didn't say what time it was: the phone's clock then was half past.
  ['2027-03-09 10:00:00', undefined, 1800 * second],
  [undefined, '2027-03-09 10:00:00', 0],
  ['soon', '2027-03-09 10:00:00', 0],
])('from %s to %s', (startTime, currentTime, span) =>
  expect(elapsed({ startTime, currentTime }, Date.parse('2027-03-09T10:30:00'))).toBe(span),
);
