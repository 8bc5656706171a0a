/*
 * Checks that the last-talk times on customers, leads and opportunities agree with the follow
 * records: on fresh samples, five days later and after a new talk is posted.
 */
import dayjs from 'dayjs';
import { afterEach, expect, it, vi } from 'vitest';
import { crm } from '../base/callers';
import type { Company } from '../base/company';
import { customers } from './customers';
import { followRecords } from './follow';
import { leads } from './leads';
import { opportunities } from './opportunities';
import { progress } from './plans/plans';

afterEach(() => void vi.useRealTimers());

/** Rows that name another day than that of the last talk on their page. */
function torn(company: Company) {
  // Latest day per record id. Days are YYYY-MM-DD text, so comparing strings compares dates.
  const last = new Map<string, string>();
  for (const { relationId, customerId, reporterDateName: day } of followRecords(company).all)
    for (const id of [relationId, customerId]) if (id && day > (last.get(id) ?? '')) last.set(id, day);
  // A row never spoken about passes too, since a missing time and a missing map entry are both
  // undefined.
  return [
    ...customers(company).all.map(({ id, finalFollowTime }) => [id, finalFollowTime]),
    ...leads(company).all.map(({ id, lastFollowTime }) => [id, lastFollowTime]),
    ...opportunities(company).all.map(({ id, lastFollowerTime }) => [id, lastFollowerTime]),
  ].filter(([id, time]) => time?.slice(0, 10) !== last.get(id!));
}

it('whatever says when it was last spoken about shows that talk, also days later', async () => {
  const { company, ask } = crm();
  expect(torn(company)).toEqual([]);
  // Only Date is faked, so real timers keep running while the request below is awaited.
  vi.useFakeTimers({ toFake: ['Date'], now: dayjs().add(5, 'day').toDate() });
  progress(company);
  expect(torn(company)).toEqual([]);
  const talk = {
    customerId: 'c4',
    relationType: 5,
    followResult: '报价收到了',
    recentlyFollowWay: '1',
    contactList: [],
  };
  const { status } = await ask('30211', 'androidFollowPlan/androidCreateRelateRecord', {
    ...talk,
    relationId: 'b2',
    isNextRemind: false,
  });
  expect(status).toBe(200);
  expect(opportunities(company).get('b2').lastFollowerTime).toMatch(dayjs().format('YYYY-MM-DD'));
  // The talk names both b2 and c4, so both rows must have moved to the new day.
  expect(torn(company)).toEqual([]);
});
