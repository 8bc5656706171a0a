/*
 * Checks a field sign-in that is filed afterwards in two steps: what is missing from the draft,
 * and which fields it is sent with. The first table compares only the first fault, so a row with
 * two gaps also pins their order. The second looks at the fields that depend on the mode, as a
 * task, a plan and a job are named differently in the request.
 */
import { expect, it } from 'vitest';
import { type SignSupplementDraft, signSupplementFault, signSupplementFields } from './signSupplement';

const friend = { id: '1', realName: '马秀兰' };
/**
 * Task mode with no task selected is complete: of the modes, only the customer one demands a
 * selection.
 */
const complete: SignSupplementDraft = {
  tenantGuID: 't',
  data: { address: '工业园区', city: '苏州' },
  location: { latitude: 31.3, longitude: 120.6 },
  isTaskMode: '任务模式',
  travelModes: [],
  travelModeItem: { id: '1', text: '高铁' },
  signInTime: '2027-03-09 14:20',
  reason: '没有信号',
  memo: '',
  goodFriends: [],
  pictures: [],
  rule: {},
};

// A rule that asks for three guarantors is met here by one, since atLeastNumber isn't read; leave
// and the other applications do count up to it.
it.each<[string, Partial<SignSupplementDraft>, string | undefined]>([
  ['complete', {}, undefined],
  ['without a place', { data: undefined, isTaskMode: '客户模式' }, '请到开阔地重新打卡'],
  ['for a customer without a plan', { isTaskMode: '客户模式', travelModeItem: undefined }, '请选择计划'],
  ['for a job without a job', { isTaskMode: '售后模式' }, undefined],
  ['without a guarantor', { rule: { needSupport: true, atLeastNumber: 3 } }, '请至少选择1个担保人'],
  ['with one of three guarantors', { rule: { needSupport: true, atLeastNumber: 3 }, goodFriends: [friend] }, undefined],
  ['without a way to travel', { travelModeItem: undefined, signInTime: undefined }, '请选择出行方式'],
  ['without a time', { signInTime: undefined, reason: '' }, '请选择补签时间'],
  ['without a reason', { reason: '' }, '请输入补签理由'],
])('a supplement %s', (_, change, text) => {
  expect(Object.values(signSupplementFault({ ...complete, ...change }))[0]).toBe(text);
});

// A task sends its id as jobTaskId, a plan and a job as JobTaskId. toEqual treats an undefined key
// like a missing one, so the row without a task doesn't tell the two apart.
it.each<[string, Partial<SignSupplementDraft>, object]>([
  ['a task', { selectedTaskItem: { id: '7', name: '巡检' } }, { jobTaskId: '7', Title: '巡检', CheckModel: 0 }],
  ['no task', {}, { jobTaskId: undefined, Title: 'pms派工任务', CheckModel: 0 }],
  [
    'a plan',
    { isTaskMode: '客户模式', selectedCustomerItem: { id: '8', title: '回访' } },
    { CheckModel: 1, Title: '回访', JobTaskId: '8', JobTaskName: '回访' },
  ],
  [
    'a job',
    { isTaskMode: '售后模式', selectedTaskItem: { jobId: '9', projectName: '检修' } },
    { CheckModel: 0, Title: '检修', JobTaskId: '9', JobTaskName: '检修' },
  ],
  [
    'a job without an id',
    { isTaskMode: '售后模式', selectedTaskItem: { projectName: '检修' } },
    { CheckModel: 0, Title: '检修' },
  ],
])('a supplement for %s says so in the words of its mode', (_, change, fields) => {
  // Takes out the fields common to all modes, so that `mode` holds just those that come from the
  // purpose. The time gains its seconds on the way: "14:20" becomes "14:20:00".
  const { signInPlace, signLongitude, signDimension, signInTime, memo, reason, goodFriends, ...mode } =
    signSupplementFields({ ...complete, ...change });
  expect([signInTime, mode]).toEqual(['2027-03-09 14:20:00', fields]);
});
