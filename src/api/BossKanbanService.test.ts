/*
 * Drives the management back end's service over fetch against the sandbox company and checks how
 * its token is issued, shared, renewed and bound to a person. Each test signs somebody in first,
 * and those that count or capture requests replace fetch only afterwards, so the sign-in's own
 * traffic stays out of the figures. The service keeps its token in module state, so it matters
 * whether a token was fetched before or after that replacement.
 */
import { expect, it, vi } from 'vitest';
import { FinanceApi } from '@/modules/management/figures/finance/api';
import { company, signIn } from '@/test/sandbox';
import { BossKanbanService, getCurrentBossUser } from './BossKanbanService';
import { me } from './me';
import { loginRes } from './session';

const ask = () => BossKanbanService.get<{ pendingCount: number }>('/mobilemasterapi/approval/summary');

/** Counts how often a token is asked for from now on. */
function countTokens() {
  // Wraps the fetch in place at this moment, so requests are still answered as before while their
  // URLs are recorded.
  const send = vi.fn(globalThis.fetch);
  vi.stubGlobal('fetch', send);
  return () => send.mock.calls.filter(([url]) => String(url).includes('direct-token')).length;
}

it('asks for one token for all that is asked together', async () => {
  await signIn('leader');
  const tokens = countTokens();
  await Promise.all([ask(), ask(), ask()]);
  // The first three share the request under way; this later one finds the token already kept.
  await ask();
  expect(tokens()).toBe(1);
});

it('asks for a new token when this one was taken back, and the sign-in lasts', async () => {
  await signIn('leader');
  // Fetched before the counting starts, so the one request counted is the renewal after the 401.
  company().revokedTokens.add(await BossKanbanService.GetDirectToken());
  const tokens = countTokens();
  expect((await ask()).pendingCount).toBeGreaterThan(0);
  expect(tokens()).toBe(1);
  expect(await loginRes.load()).toBeDefined();
});

it('never speaks with the token of whoever was there before', async () => {
  await signIn('leader');
  const before = await BossKanbanService.GetDirectToken();
  await signIn('administrator');
  expect(await BossKanbanService.GetDirectToken()).not.toBe(before);
});

it('gets a token for the signed-in person, whatever id the query holds', async () => {
  await signIn('employee');
  const token = (await loginRes.load())!.userinfo.token;
  const other = company().guidOf('10001');
  // Plain fetch, because the service would fill the query from the signed-in person itself.
  const answer = await fetch(`/kanban/masterapi/auth/qrcode/direct-token?personId=${other}`, {
    method: 'POST',
    headers: { token, 'content-type': 'application/json' },
    body: '{}',
  });
  const { token: own } = await answer.json();
  const { userGuid } = await me();
  const mine = `/kanban/mobilemasterapi/approval/applications/mine?businessType=SEAL&pageNum=1&pageSize=5&applicantId=`;
  const status = async (id: string) => (await fetch(mine + id, { headers: { authorization: `Bearer ${own}` } })).status;
  expect(await status(userGuid)).toBe(200);
  expect(await status(other)).toBe(403);
});

it('knows a person by the id that this back end gave them, where the sign-in tells it', async () => {
  await signIn('employee');
  const login = (await loginRes.load())!;
  const { userGuid, userName: personName } = login.userinfo;
  expect(await getCurrentBossUser()).toEqual({ personId: userGuid, personName });
  const userinfo = { ...login.userinfo, personId: 12 };
  await loginRes.save({ ...login, userinfo });
  expect(await getCurrentBossUser()).toEqual({ personId: '12', personName });
});

it('names people by texts, and contracts by numbers, whatever it has answered', async () => {
  await signIn('leader');
  // Taken before fetch is replaced, since the stub's lists hold no token.
  await BossKanbanService.GetDirectToken();
  const send = vi.fn(async (_url: string, _init: RequestInit) => Response.json([{ id: 7 }, { id: 8 }]));
  vi.stubGlobal('fetch', send);
  await BossKanbanService.get('/list');
  await BossKanbanService.post('/transfers', { operatorId: '7', transfereeId: '8', taskId: '7' });
  // The list gave id 7 as a number, so taskId turns into 7, while the two person fields stay
  // texts.
  expect(send.mock.lastCall![1].body).toBe('{"operatorId":"7","transfereeId":"8","taskId":7}');
  send.mockImplementation(async () => Response.json([{ contractId: '9' }]));
  await BossKanbanService.get('/contracts');
  await FinanceApi.OneClickFinanceReminder(['7', '9']);
  expect(send.mock.lastCall![1].body).toBe('[7,9]');
});
