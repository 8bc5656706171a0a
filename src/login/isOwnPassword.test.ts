/*
 * Tests that a password is confirmed from the phone's own store where possible, otherwise by the
 * server, without touching the running session.
 */
import { expect, it } from 'vitest';
import { loginRes, userUtil } from '@/api/session';
import { setMood, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../server/sandbox/base/people';
import { isOwnPassword } from './isOwnPassword';
import { rememberedAccount } from './rememberedAccount';

const own = '20418';
// The first row works offline because account and password match what is stored. In the last, the
// stored password belongs to another account, so the match counts for nothing and the server
// refuses it.
it.each([
  { stored: { credential: own, password: PASSWORD }, typed: PASSWORD, offline: true, is: true },
  { stored: { credential: own, password: PASSWORD }, typed: `${PASSWORD} `, is: false },
  { stored: { credential: own, password: '' }, typed: PASSWORD, is: true },
  { stored: { credential: own, password: 'Older#2026' }, typed: PASSWORD, is: true },
  { stored: { credential: '20107', password: 'Leader#1' }, typed: 'Leader#1', is: false },
])('is "$typed" the own password while $stored is stored: $is', async ({ stored, typed, offline, is }) => {
  await signIn();
  await rememberedAccount.save(stored);
  // The token in use and the saved one are both compared, as the trial sign-in must replace
  // neither.
  const before = [userUtil.getUser()?.token, (await loginRes.load())?.userinfo.token];
  if (offline) setMood('error');
  expect(await isOwnPassword(typed)).toBe(is);
  expect([userUtil.getUser()?.token, (await loginRes.load())?.userinfo.token]).toEqual(before);
});

it('says neither yes nor no when the server can’t tell', async () => {
  await signIn();
  await rememberedAccount.save({ credential: own, password: '' });
  setMood('error');
  await expect(isOwnPassword(PASSWORD)).rejects.toThrow();
});
