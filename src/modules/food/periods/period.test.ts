/*
 * Checks the pure functions behind the period form: how a list of shunt times keeps one of them in
 * effect, and what `bodyOf` sends for each kind of setting. Lists are written as marks, `*` for a
 * time in effect and `-` for another, so that a case fits on one line.
 */
import { expect, it } from 'vitest';
import { bodyOf, draftOf, withoutTime, withTime } from './period';

/**
 * The place gives the hour: `*-` becomes 10:00 to 10:30 in effect and 11:00 to 11:30 not in
 * effect. With a single digit for the place, ten marks are the limit.
 */
const times = (marks: string) =>
  [...marks].map((mark, place) => ({
    fetchBeginTime: `1${place}:00`,
    fetchEndTime: `1${place}:30`,
    isEffective: mark === '*',
  }));
const marksOf = (list: ReturnType<typeof times>) => list.map(({ isEffective }) => (isEffective ? '*' : '-')).join('');
const [on, off] = times('*-') as [ReturnType<typeof times>[0], ReturnType<typeof times>[0]];

// Each row holds a name, the list that results and the marks expected of it. Without a place
// `withTime` appends, with one it replaces: `on` at place 1 of `*-` gives `-*`.
it.each([
  ['a new one takes effect alone', withTime(times('*-'), on), '--*'],
  ['a new one that is off changes no other', withTime(times('*-'), off), '*--'],
  ['the one in effect is switched off', withTime(times('*-'), off, 0), '--'],
  ['another one is switched on', withTime(times('*-'), on, 1), '-*'],
  ['the one in effect goes', withoutTime(times('-*-'), 1), '*-'],
  ['another one goes', withoutTime(times('-*-'), 0), '*-'],
  ['the only one goes', withoutTime(times('*'), 0), ''],
])('%s', (_, list, marks) => expect(marksOf(list as ReturnType<typeof times>)).toBe(marks));

it('a rule that became a plain window leaves its shunt times behind', () => {
  const rule = {
    ...{ id: '7', departmentId: 'D1', departmentName: '制造部', isAdvanced: true },
    ...{ rollingEnum: 1, rollingDay: 3, rollingSetting: times('*') },
  };
  const lunch = { id: '2', name: '午餐' };
  // The department's name isn't sent, and neither are the two times, although the draft has keys
  // for them.
  expect(bodyOf(draftOf(rule), lunch)).toEqual({
    ...{ id: '7', departmentId: 'D1', mealSettingId: '2', isAdvanced: true },
    ...{ rollingEnum: 1, rollingDay: 3, rollingSetting: times('*') },
  });
  const window = { fetchBeginTime: '11:30', fetchEndTime: '11:00' };
  // The draft still holds cycle, day and shunt times here, and none of them may turn up in the
  // body.
  expect(bodyOf({ ...draftOf(rule), ...window, isAdvanced: false }, lunch)).toEqual({
    ...{ id: '7', departmentId: 'D1', mealSettingId: '2', isAdvanced: false },
    ...window,
  });
});
