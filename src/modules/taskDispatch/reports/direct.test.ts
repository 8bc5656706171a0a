import { expect, it } from 'vitest';
import { emptyTeamReport } from '../parts/teamReport';
import { isMixed } from './direct';

const tasks = (count: number) =>
  Array.from({ length: count }, (_, id) => ({ id: String(id), proName: '压装', proType: 0, proPrice: 1 }));
const people = (count: number) => Array.from({ length: count }, (_, id) => ({ id: String(id), realName: '林晓梅' }));

it.each([
  ['several people on one task', 0, 5, 1, false],
  ['one person on several tasks', 0, 1, 3, false],
  ['several people on several tasks', 0, 2, 2, true],
  ['a temporary order, which has no product tasks', 1, 2, 2, false],
])('people and tasks are mixed: %s', (_, jobType, workers, chosen, mixed) => {
  const form = { ...emptyTeamReport, jobType, urlPictures: [] };
  expect(isMixed({ ...form, groupPropleList: people(workers), selectedTaskArr: tasks(chosen) })).toBe(mixed);
});
