/*
 * Checks how a draft becomes the order that is sent, and which faults hold it back. Each case lays
 * a small change over one valid product-task draft, so a row names just what differs from it.
 */
import { expect, it } from 'vitest';
import { HOURS, PIECES } from '../records';
import { type DispatchDraft, orderFaults, orderOf } from './dispatchOrder';

const hourly = { id: 'P1', proName: '总装', proType: HOURS, proPrice: 32 };
const draft: DispatchDraft = {
  jobType: 0,
  selectedTaskArr: [hourly],
  proPrice: '32',
  jobName: '总装',
  isAve: false,
  groupPropleList: [{ id: 'lin', realName: '林晓梅' }],
  quantity: '8',
};

it.each([
  ['hours of a product task, whatever was chosen before', { proType: PIECES }, [HOURS, '8', undefined]],
  ['pieces of a temporary order', { jobType: 1, proType: PIECES }, [PIECES, undefined, '8']],
  ['a special order, which has neither', { jobType: 2, quantity: undefined }, [undefined, undefined, undefined]],
])('sent: %s', (_, change, sent) => {
  // The same `quantity` leaves as `maxTime` for timed work and as `maxNumber` otherwise, so the
  // field that does not apply has to stay undefined.
  const { proType, maxTime, maxNumber, groupPropleList } = orderOf({ ...draft, ...change });
  expect([proType, maxTime, maxNumber]).toEqual(sent);
  expect(groupPropleList).toEqual([{ id: 'lin', isLeader: true }]);
});

it.each([
  ['a product task’s own', 0, 32, 'P1'],
  ['that of a temporary order', 1, '99', null],
  ['none of a special order', 2, 0, null],
])('the price is one that was seen: %s', (_, jobType, proPrice, proId) => {
  // The draft says 99 while the task itself costs 32: job type 0 must send 32 and the task's id,
  // job type 1 the 99 that was typed.
  expect(orderOf({ ...draft, jobType, proType: PIECES, proPrice: '99' })).toMatchObject({ proPrice, proId });
});

it.each([
  ['no quantity', { quantity: '0' }, { quantity: '派工数量不能为0' }],
  ['a special order without words', { jobType: 2, quantity: '0' }, { memo: '请输入派工内容' }],
  ['a team of nobody', { isAve: true, aveNumber: '0' }, { aveNumber: '均分人数不能为0' }],
  ['nothing', {}, {}],
])('refused: %s', (_, change, faults) => {
  // The JSON round trip drops keys whose value is undefined, which is how `orderFaults` marks a
  // field without a fault.
  expect(JSON.parse(JSON.stringify(orderFaults({ ...draft, ...change })))).toEqual(faults);
});
