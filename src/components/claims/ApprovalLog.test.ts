/*
 * Feeds single steps to linesOf and compares the state of each handler's line, in the order of the
 * handlers; undefined means a line without a mark. The rows build on two people who finished forty
 * minutes apart, so the second settles the step unless a row changes the times.
 */
import { expect, it } from 'vitest';
import { type AuditNode, linesOf } from './ApprovalLog';

const [first, second] = [
  { userName: '许曼', finishTime: '2027-03-09 10:20', state: 3 },
  { userName: '沈静', finishTime: '2027-03-09 11:00', state: 3 },
];
/**
 * With neither a finishTime nor a state of their own, they count as having spoken only where they
 * are the sole handler of a step in state 3, as in the last row.
 */
const silent = { userName: '沈静' };

it.each<[string, Partial<AuditNode>, (string | undefined)[]]>([
  ['one of two has agreed', { state: 2, result: 4, handlers: [first!, silent] }, ['done', 'waiting']],
  ['the second refused', { state: 3, result: 3, handlers: [first!, second!] }, ['done', 'refused']],
  ['one decided for both', { state: 3, result: 3, handlers: [first!, silent] }, ['refused', undefined]],
  ['its turn has not come', { state: 0, result: 0, handlers: [silent] }, [undefined]],
  [
    'two spoke in the minute in which one refused',
    { state: 3, result: 3, handlers: [first!, { ...second!, finishTime: first!.finishTime }] },
    [undefined, undefined],
  ],
  [
    'each has their own word',
    {
      state: 3,
      result: 3,
      handlers: [
        { ...first!, stateStr: '驳回' },
        { ...second!, stateStr: '同意' },
      ],
    },
    ['refused', 'done'],
  ],
  [
    'a refusal says what was not reached',
    { state: 3, result: 1, handlers: [{ ...first!, stateStr: '未获通过' }] },
    ['refused'],
  ],
  ['an open step has no result', { state: 2, handlers: [silent] }, ['waiting']],
  [
    'the first of two has agreed, and the step says so',
    { state: 2, result: 1, handlers: [first!, silent] },
    ['done', 'waiting'],
  ],
  ['nobody told when', { state: 3, result: 1, handlers: [silent] }, ['done']],
])('marks what each has done: %s', (_, node, marks) =>
  expect(linesOf({ isNeedAllAgree: true, ...node } as AuditNode).map(({ state }) => state)).toEqual(marks),
);
