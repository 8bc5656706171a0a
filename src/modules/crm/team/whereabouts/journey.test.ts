/*
 * Checks the speed calculation and the way a plan is laid on a single day, with cases for numeric
 * text, unusable input and plans that cross midnight.
 */
import { expect, it } from 'vitest';
import { averageSpeed, entriesOf } from './journey';

// Text counts as a number: 10 / 3 is rounded by way of 333 hundredths to 3.33. Zero, absent hours
// and an unreadable length all end as 0, not as NaN or Infinity.
it.each([
  [25, 2, 12.5],
  ['10', '3', 3.33],
  [5, 0, 0],
  [5, undefined, 0],
  ['x', 2, 0],
])('%s km in %s hours are %s km/h', (roadLength, elapsedTime, speed) =>
  expect(averageSpeed({ roadLength, elapsedTime })).toBe(speed),
);

const day = '2027-03-09';
it.each([
  [
    'on the day',
    { planStartTime: `${day} 09:00`, planEndTime: `${day} 11:00` },
    'timed',
    `${day} 09:00`,
    `${day} 11:00`,
  ],
  [
    'since the evening before',
    { planStartTime: '2027-03-08 20:00', planEndTime: `${day} 10:00` },
    'timed',
    `${day} 00:00:00`,
    `${day} 10:00`,
  ],
  [
    'until the next day',
    { planStartTime: `${day} 20:00`, planEndTime: '2027-03-10 10:00' },
    'timed',
    `${day} 20:00`,
    `${day} 23:59:59`,
  ],
  [
    'over the day',
    { planStartTime: '2027-03-08 20:00', planEndTime: '2027-03-10 10:00' },
    'whole',
    '2027-03-08 20:00',
    '2027-03-10 10:00',
  ],
  ['without an end', { planStartTime: `${day} 09:00` }, 'timed', `${day} 09:00`, `${day} 09:00`],
  ['the whole day', { planStartTime: `${day} 00:00`, isFullDay: true }, 'whole', `${day} 00:00`, `${day} 00:00`],
] as const)('a plan %s', (_, plan, kind, start, end) => {
  const { whole, timed } = entriesOf([plan], day);
  // Putting the expected list first lets one assertion check both that the plan is there and that
  // the other list stayed empty.
  const [entry, other] = kind === 'whole' ? [whole, timed] : [timed, whole];
  expect([entry, other]).toMatchObject([[{ start, end }], []]);
});
