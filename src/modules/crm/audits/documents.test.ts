/*
 * Checks how a card words the dates in a document's JSON, for spans and for single days.
 */
import { expect, it } from 'vitest';
import { cardOf } from './documents';

const card = (code: string, say: object) =>
  cardOf({ id: '1', businessId: '2', code, applicantName: '陈志远', businessJsonData: JSON.stringify(say) });

// Two readable times on one day share the date; otherwise each side stands alone, and a missing
// start leaves nothing before the dash.
it.each([
  [{ 计划开始时间: '2020/3/9 8:00', 计划结束时间: '2020-03-09T09:30:00' }, '2020年3月9日 08:00 – 09:30'],
  [{ 计划开始时间: '2020年3月9日 上午', 计划结束时间: '2020年3月10日' }, '2020年3月9日 上午 – 2020年3月10日'],
  [{ 计划结束时间: '2020年3月10日' }, ' – 2020年3月10日'],
  [{}, ''],
])('says the time of the plan %j', (say, words) =>
  expect(card('FollowPlan', say).lines).toContainEqual(['计划时间', words]),
);

it('leaves a day in the words of the server', () =>
  expect(card('GiftRegistration', { 送礼日期: '2020年3月9日' }).lines).toContainEqual(['送礼日期', '2020年3月9日']));
