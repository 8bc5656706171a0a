/*
 * Checks who is marked as reporter in a team, and which figures each member then brings into the
 * request.
 */
import { expect, it } from 'vitest';
import { HOURS, PIECES, SPECIAL } from '../records';
import { reporterFirst, withReporters } from './team';
import { emptyTeamReport, membersOf, teamReportOf } from './teamReport';

const [lin, ma, wang] = ['lin', 'ma', 'wang'].map((id) => ({ id, realName: id })) as [Person, Person, Person];
interface Person {
  id: string;
  realName: string;
}

it.each([
  ['everybody reports for themselves', false, [lin, ma], ['lin', 'ma']],
  ['in average the first one reports', true, [lin, ma, wang], ['lin']],
  ['so does whoever was made the reporter', true, reporterFirst([lin, ma, wang], 'wang'), ['wang']],
  ['and the next one once the reporter was removed', true, [ma, wang], ['ma']],
  ['marks that people bring along count for nothing', true, [ma, { ...lin, isLeader: true }], ['ma']],
])('%s', (_, isAve, people, reporters) => {
  // The mark is written over whatever a person brings: lin's own isLeader becomes false in second
  // place.
  const marked = withReporters(people, isAve);
  expect(marked.filter(({ isLeader }) => isLeader).map(({ id }) => id)).toEqual(reporters);
  expect(marked).toHaveLength(people.length);
});

it('a team in average reports its quantity once, and none of a special task', () => {
  const team = { isAve: true, groupPropleList: [lin, { ...ma, workNumberOrTime: '9' }], workNumberOrTime: '30' };
  // The team's 30 goes to lin, and ma's own 9 is dropped. toEqual ignores the undefined badNumber
  // and badPrice.
  expect(membersOf(team, PIECES)).toEqual([
    { personId: 'lin', isLeader: true, workNumber: '30' },
    { personId: 'ma', isLeader: false },
  ]);
  expect(membersOf(team, SPECIAL)[0]).toEqual({ personId: 'lin', isLeader: true });
  // Job type 2 is special, for which proTypeOf gives undefined; the request turns that into null.
  expect(teamReportOf({ ...emptyTeamReport, ...team, jobType: 2 })).toHaveProperty('proType', null);
  // Without average ma's own 9 counts, and for hours it travels as workTime.
  expect(membersOf({ ...team, isAve: false }, HOURS)[1]).toEqual({ personId: 'ma', isLeader: true, workTime: '9' });
});
