import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import { app } from '../../app';
import { Company, companyOf } from '../base/company';
import { checkAtGate, isOpen } from './gate';
import { channelCodes, config, invitations, visits } from './records';
import { inOrder } from './settings';

it.each([
  ['08:00', '08:00', '18:00', true],
  ['18:01', '08:00', '18:00', false],
  ['23:10', '18:00', '08:00', true],
  ['12:00', '18:00', '08:00', false],
  ['12:00', null, null, true],
])('at %s a pass of %s to %s opens the gate: %s', (clock, from, to, open) =>
  expect(isOpen(clock, from, to)).toBe(open),
);

it('an order of some rows moves only these, and loses nobody', () => {
  const rows = ['a', 'b', 'c', 'd', 'e'].map((id) => ({ id }));
  inOrder(rows, ['c', 'a', 'gone', 'b']);
  expect(rows.map(({ id }) => id).join('')).toBe('cabde');
});

const company = () => new Company('gate');
const today = dayjs().startOf('day').add(12, 'hour');
/** The sample invitation of today, with one visitor whose card is known. */
const approved = (at: Company) => invitations(at).get('2');

it.each<[string, Partial<ReturnType<typeof approved>>, string]>([
  ['nobody knows', { code: 'other' }, '没有找到这个访客码'],
  ['is still waiting', { state: 1 }, '这份邀请还没有通过审批'],
  ['was refused', { state: 3 }, '这份邀请没有通过审批'],
  ['is over', { endTime: '2020-01-01 10:00' }, '访客码已过期'],
  ['begins another day', { startTime: '2999-05-06 09:00', endTime: '2999-05-06 10:00' }, '来访日期是5月6日'],
])('a code that %s opens no gate', (_, change, words) => {
  const at = company();
  const { code } = approved(at);
  Object.assign(approved(at), change);
  expect(() => checkAtGate(at, code, today)).toThrow(words);
});

it('the gate stays closed outside the reception hours', () => {
  const at = company();
  Object.assign(config(at), { startTime: '08:00', endTime: '11:00' });
  expect(() => checkAtGate(at, approved(at).code, today)).toThrow('允许接待的时间是 08:00～11:00');
});

it('visitors go in once everybody’s card is known; each day is one visit', () => {
  const at = company();
  const invitation = approved(at);
  invitation.members = [...invitation.members, { userName: '方浩', phoneNumber: '18651239917', sort: 1 }];
  const before = visits(at).all.length;
  expect(checkAtGate(at, invitation.code, today)).toMatchObject({ isPass: false, visitorRecordMembers: [{ sort: 1 }] });
  Object.assign(visits(at).all[0]!.members[1]!, { idCard: '1', idCardImg: 'photo' });
  expect(checkAtGate(at, invitation.code, today)).toMatchObject({ isPass: true, visitorRecordMembers: null });
  expect(visits(at).all).toHaveLength(before + 1);
});

it('who is added to an invitation after its first scan needs a card too, and nobody a second time', () => {
  const at = company();
  const invitation = approved(at);
  const scan = () =>
    checkAtGate(at, invitation.code, today).visitorRecordMembers?.map(({ userName }) => userName) ?? 'pass';
  const [auditor] = invitation.members;
  const fang = { userName: '方浩', phoneNumber: '18651239917', sort: 1 };
  invitation.members = [auditor!, fang];
  expect(scan()).toEqual(['方浩']);
  // At the gate his card says more than the invitation did, and he has another telephone.
  const card = { userName: '方浩然', phoneNumber: '13900000001', idCard: '1', idCardImg: 'photo' };
  const visit = visits(at).all[0]!;
  Object.assign(visit.members[1]!, card);
  expect(scan()).toBe('pass');
  Object.assign(visit.members[1]!, { phoneNumber: fang.phoneNumber });
  invitation.members = [{ userName: '丁立军', phoneNumber: '15962337081', sort: 1 }, fang, auditor!];
  invitation.cars = [{ carLicense: '苏E7K2M9' }];
  expect(scan()).toEqual(['丁立军']);
  expect(visit.members[1]).toMatchObject({ userName: '方浩然', idCardImg: 'photo' });
  expect([visit.passed, visit.cars]).toEqual([true, invitation.cars]);
});

it('whoever opens what the poster says can register, until the code is replaced', async () => {
  const at = companyOf('poster');
  const headers = { 'x-sandbox-company': at.name, 'content-type': 'application/x-www-form-urlencoded' };
  const register = async (fields: Record<string, string>) => {
    const body = new URLSearchParams({ day: dayjs().format('YYYY-MM-DD'), memo: '看样品', ...fields }).toString();
    const answer = await app.request(`/sandbox/pages/visitor/register?code=${code}`, { method: 'POST', headers, body });
    return answer.text();
  };
  const code = channelCodes(at)[0];
  const visitor = { userName: '<b>顾明远</b>', phoneNumber: '13915628034' };
  expect(await register({ ...visitor, phoneNumber: '139' })).toContain('&lt;b&gt;顾明远');
  expect(await register(visitor)).toContain('登记成功');
  expect(invitations(at).all[0]).toMatchObject({ type: 0, state: 0, members: [{ phoneNumber: '13915628034' }] });
  config(at).isPosterInvitation = false;
  expect(await register(visitor)).toContain('海报邀请已停用');
  channelCodes(at)[0] = 'new';
  expect(await register(visitor)).toContain('二维码已失效');
  expect(invitations(at).all.filter(({ members }) => members[0]?.userName === visitor.userName)).toHaveLength(1);
});
