/*
 * Pins down the form's date arithmetic and its multipart fields, with fixed moments passed in so
 * that the current day plays no part.
 */
import { expect, it } from 'vitest';
import dayjs from '@/utils/dayjs';
import { draftOf, followStart, formOf, nextOuting, nextWorkday, tripLength } from './draft';

// Noon opens the afternoon for a start but closes the morning for an end, hence 0 from noon to
// noon. The last row is two days back plus a half: -1.5.
it.each([
  ['03 08:00', '03 12:00', 0.5],
  ['03 08:00', '03 17:00', 1],
  ['03 12:00', '03 17:00', 0.5],
  ['03 12:00', '03 12:00', 0],
  ['03 12:00', '04 12:00', 1],
  ['03 08:00', '04 12:00', 1.5],
  ['03 08:00', '05 17:00', 3],
  ['05 08:00', '03 12:00', -1.5],
])('a trip from %s to %s takes %d days', (from, to, days) => {
  expect(tripLength(`2027-03-${from}`, `2027-03-${to}`)).toBe(days);
});

// Just the hour of the morning half keeps it: a start at 09:30 becomes 12:00, an end at 18:00
// becomes 17:00.
it.each([
  ['08:00', '17:00', '08:00', '17:00'],
  ['12:00', '12:00', '12:00', '12:00'],
  ['09:30', '18:00', '12:00', '17:00'],
])('an earlier trip from %s to %s begins as the halves %s and %s', (from, to, start, end) => {
  const record = { id: '1', operatorGuid: '1', startTime: `2027-03-03 ${from}:00`, endTime: `2027-03-04 ${to}:00` };
  expect(draftOf('Trip', record)).toMatchObject({ startTime: `2027-03-03 ${start}`, endTime: `2027-03-04 ${end}` });
});

it('lets the end follow a start on a later day', () => {
  expect(followStart('2027-03-09 13:00', { endTime: '2027-03-04 18:00' })).toEqual({ endTime: '2027-03-09 18:00' });
  // Days alone are compared, so an earlier time on the same day stays.
  expect(followStart('2027-03-04 13:00', { endTime: '2027-03-04 12:00' })).toEqual({});
});

it('proposes a working day', () => {
  // The 5th is a Friday, so both the next workday and an outing proposed after 17:00 land on
  // Monday the 8th.
  expect(nextWorkday(dayjs('2027-03-05'))).toBe('2027-03-08');
  expect(nextOuting(dayjs('2027-03-05 09:20'))).toEqual({ date: '2027-03-05', startTime: '10:00', endTime: '12:00' });
  expect(nextOuting(dayjs('2027-03-05 17:20')).date).toBe('2027-03-08');
});

it('writes people, sign-ins and pictures as the server reads them', () => {
  const pictures = ['a.jpg', 'b.jpg'].map((name) => new File(['x'], name, { type: 'image/jpeg' }));
  const form = formOf(
    {
      timeLength: 1.5,
      typeIsSubTime: false,
      SignGuids: ['7', '3'],
      goodFriends: [{ OperatorId: '1', Name: '马秀兰' }],
      togetherFriends: [],
    },
    pictures,
  );
  // The empty `togetherFriends` leaves no entry.
  expect([...form].map(([name, value]) => [name, value instanceof File ? value.name : value])).toEqual([
    ['timeLength', '1.5'],
    ['typeIsSubTime', 'false'],
    ['SignGuids[]', '7'],
    ['SignGuids[]', '3'],
    ['goodFriends[0][OperatorId]', '1'],
    ['goodFriends[0][Name]', '马秀兰'],
    ['file', 'a.jpg'],
    ['file', 'b.jpg'],
  ]);
});
