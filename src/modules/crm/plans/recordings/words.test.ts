/*
 * Pins down how lengths, sizes and time ranges read, and which of a plan's recording fields count,
 * mostly at the edges: fractions, negative or missing numbers, midnight, unreadable dates and
 * blank addresses.
 */
import { expect, it } from 'vitest';
import type { CalendarPlan } from '../records';
import { formatDuration, formatRecordingTime, formatTimeRange, kilobytes, recordingsOf } from './words';

it.each([
  [59.9, '00:00:59', '00:59'],
  [3600, '01:00:00', '01:00:00'],
  [3725.9, '01:02:05', '01:02:05'],
  [-1, '00:00:00', ''],
  [undefined, '00:00:00', ''],
])('%s seconds read %s, or %s', (seconds, whole, short) => {
  expect([formatRecordingTime(seconds), formatDuration(seconds)]).toEqual([whole, short]);
});

it('sizes are whole kilobytes, one at least', () => {
  // 64,000 bytes are 62.5 KB and round up to 63; 512 are 0.5 and become 1.
  expect([512, 64_000, 3_000_000].map(kilobytes)).toEqual(['1 KB', '63 KB', '2930 KB']);
});

it.each([
  ['2020-03-09 10:00:00', '2020-03-09 10:12:05', '2020年3月9日 10:00 – 10:12'],
  ['2020-03-09 23:59:00', '2020-03-10 00:01:00', '2020年3月9日 23:59 – 2020年3月10日 00:01'],
  [undefined, '2020-03-09 10:12:05', '开始时间未记录 – 2020年3月9日 10:12'],
  ['2020-03-09 10:00:00', 'later', '2020年3月9日 10:00 – 结束时间未记录'],
  [undefined, undefined, '录音时间未记录'],
])('from %s to %s reads %s', (start, end, words) => {
  expect(formatTimeRange(start, end)).toBe(words);
});

// In the first row the blank address is dropped, and the one left in `recordings` keeps both
// `recordingUrls` from counting. An empty `recordings` lets them count.
it.each<[CalendarPlan, number]>([
  [{ recordings: [{ fileUrl: 'a.m4a' }, { fileUrl: ' ' }], recordingUrls: ['b.m4a', 'c.m4a'] }, 1],
  [{ recordings: [], recordingUrls: ['b.m4a', ''], recordingUrl: 'd.m4a' }, 1],
  [{ recordingUrl: 'd.m4a' }, 1],
  [{ recordingUrl: ' ' }, 0],
])('%j holds %s recordings', (plan, count) => {
  expect(recordingsOf(plan)).toHaveLength(count);
});
