/*
 * Checks three rules of direct reports: several people and several tasks don't go together, the
 * end must lie after the beginning, and confirming a task overwrites people's quantities only when
 * it wasn't the one chosen before.
 */
import { expect, it } from 'vitest';
import { emptyTeamReport } from '../parts/teamReport';
import { isMixed, withTasks } from './direct';
import { spanFault } from './spanFields';

const tasks = (count: number) =>
  Array.from({ length: count }, (_, id) => ({ id: String(id), proName: '压装', proType: 0, proPrice: 1 }));
const people = (count: number) => Array.from({ length: count }, (_, id) => ({ id: String(id), realName: '林晓梅' }));

// After the title come `jobType`, the number of people, the number of tasks and the expected
// answer. The last row has two of each and still passes, because only regular orders can count as
// having several tasks.
it.each([
  ['several people on one task', 0, 5, 1, false],
  ['one person on several tasks', 0, 1, 3, false],
  ['several people on several tasks', 0, 2, 2, true],
  ['a temporary order, which has no product tasks', 1, 2, 2, false],
])('people and tasks are mixed: %s', (_, jobType, workers, chosen, mixed) => {
  const form = { ...emptyTeamReport, jobType, urlPictures: [] };
  expect(isMixed({ ...form, groupPropleList: people(workers), selectedTaskArr: tasks(chosen) })).toBe(mixed);
});

// An end equal to the beginning is refused too: 08:00 to 08:00 is no time at all.
it.each([
  ['07:59', true],
  ['08:00', true],
  ['08:01', false],
])('work from 08:00 until %s is refused: %s', (end, refused) => {
  const span = { beginWorkDate: '2027-03-09 08:00', endWorkDate: `2027-03-09 ${end}` };
  expect(!!spanFault(span)).toBe(refused);
});

it('confirming the same task again keeps what each person has done', () => {
  const [task] = tasks(1).map((each) => ({ ...each, workNumberOrTime: '5' }));
  const [one, other] = people(2);
  // One person has 3 while the task carries 5. Without `groupPropleList` in the result, a merge
  // into the draft leaves that 3 alone; when no task was chosen before, both people get 5.
  const form = { ...emptyTeamReport, urlPictures: [], groupPropleList: [{ ...one!, workNumberOrTime: '3' }, other!] };
  expect(withTasks([task!], { ...form, selectedTaskArr: [task!] })).not.toHaveProperty('groupPropleList');
  const { groupPropleList } = withTasks([task!], { ...form, selectedTaskArr: [] });
  expect(groupPropleList?.map(({ workNumberOrTime }) => workNumberOrTime)).toEqual(['5', '5']);
});
