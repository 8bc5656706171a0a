/*
 * Runs the sign-in to the side systems against the sandbox server, from the refused call to its
 * outcome. Calls made without a valid token open a sign-in screen on the stack and stay pending;
 * signing in sends them again, while leaving, signing out or another account ends them with a
 * message. `sent` records the addresses requested, which shows whether a save went out and how
 * often.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { accountIdentity } from '@/api/accountIdentity';
import { CrmApiService } from '@/api/CrmApiService';
import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { PMApiService } from '@/api/PMApiService';
import { cacheClear } from '@/api/session';
import { sideSystem, sideToken } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import { event } from '@/events/bus';
import { NavigationService, openByName, routesReady } from '@/navigation/NavigationService';
import { Stack } from '@/navigation/Stack';
import { newScreen, openScreens, useOpenScreens } from '@/navigation/screens';
import { companyOf } from '../../../server/sandbox';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { Overlays } from '../overlay/overlay';
import { SideSignIn } from './SideSignIn';

const token = sideToken('test-token');
/**
 * `beforeEach` clears `sent` but not this mock, and `person` reads its last call.
 */
const keep = vi.fn();
/** Who has signed in there last. */
const person = () => {
  // Before the first sign-in there is no last call, and the empty object leads to ''. Afterwards
  // it is the tenant and the account, such as "2/10001".
  const { name, tenant } = keep.mock.lastCall?.[0] ?? {};
  return name ? `${tenant.tenantId}/${name}` : '';
};
const costSystem = sideSystem({
  name: '报销服务',
  route: 'CostLogin',
  overdue: event('TestOverdue'),
  signedIn: event('TestSignedIn'),
  identity: accountIdentity({ url: AppConfig.COST_IAM_BASE_URL, token, person, keep }),
});
const CostLogin = () => <SideSignIn system={costSystem} byItself />;

/**
 * Its text gives the tests something harmless to press.
 */
const Home = () => <p>客户</p>;
const CrmLogin = () => <SideSignIn system={crmSystem} />;
const sent = vi.fn();

beforeEach(async () => {
  await cacheClear();
  sent.mockClear();
  // Taken before the stub goes in: looked up inside the stub, `fetch` would be the stub itself and
  // call itself without end.
  const ask = fetch;
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    // Without its query an address can be compared by its ending.
    sent(url.split('?')[0]);
    return ask(url, init);
  });
  // `PMLogin` is a known route, but the stack below draws `Home` for it, so no form appears there.
  routesReady(['Home', 'CrmLogin', 'PMLogin', 'CostLogin']);
  useOpenScreens.setState([newScreen('Home')], true);
  render(
    <>
      <Stack
        routes={{
          Home: { screen: Home },
          CrmLogin: { screen: CrmLogin },
          PMLogin: { screen: Home },
          CostLogin: { screen: CostLogin },
        }}
      />
      <Overlays />
    </>,
  );
});

const figures = () => CrmApiService.androidIntentionCustomerPage({ month: '2027-03' });
/**
 * The save among the calls: when it isn't sent, its message says so, while a read such as
 * `figures` only asks for a sign-in.
 */
const tellVisit = () => CrmApiService.velkorClockBegin({ id: 'visit', address: '苏州', tenantId: '1' });
const visits = () => sent.mock.calls.flat().filter((url) => url.endsWith('velkorClockBegin')).length;
/**
 * Turns a refusal into its message, so that a call can stay pending during a test and be compared
 * later without rejecting.
 */
const outcome = (call: Promise<unknown>) =>
  call.then(
    () => 'done',
    ({ message }: Error) => message,
  );
const shown = () => openScreens().map(({ name }) => name);

/**
 * `tenant` is for accounts with several: the choice comes up after the press. Without it none is
 * expected.
 */
async function enter(account: string, tenant?: string) {
  await userEvent.type(await screen.findByLabelText('用户名'), account);
  await userEvent.type(screen.getByLabelText('密码'), PASSWORD);
  await userEvent.click(screen.getByRole('checkbox'));
  await userEvent.click(screen.getByRole('button', { name: '登录' }));
  if (tenant) await userEvent.click(await screen.findByText(tenant));
}
const leave = () => userEvent.click(screen.getByRole('button', { name: '返回' }));

it('opens once for all that was refused, and sends it again, a save included', async () => {
  // With this token the calls do go out and are refused, unlike with no token at all.
  erpIdentity.token.set('too old');
  // None is awaited yet: all four have to wait for the same sign-in, the one to the project system
  // included.
  const calls = [figures(), tellVisit(), figures(), PMApiService.GetApplicationDetailListByUserId({ id: '1' })];
  await enter('10001', '启衡物流');
  expect(await Promise.all(calls.map(outcome))).toEqual(['done', 'done', 'done', 'done']);
  expect(shown()).toEqual(['Home']);
  expect(erpIdentity.tenantId.get()).toBe('2');
  // The refused attempt and the one after signing in.
  expect(visits()).toBe(2);
});

it('comes back to the front for what was opened over it, such as from a notification, and waits for it too', async () => {
  const first = outcome(figures());
  await waitFor(() => expect(shown()).toEqual(['Home', 'CrmLogin']));
  // Covers the open sign-in with another screen. The next call has to bring the same `CrmLogin` to
  // the front, not add a second one.
  act(() => void openByName('PMLogin'));
  const second = outcome(figures());
  await waitFor(() => expect(shown()).toEqual(['Home', 'PMLogin', 'CrmLogin']));
  await enter('10001', '启衡物流');
  expect(await Promise.all([first, second])).toEqual(['done', 'done']);
  expect(shown()).toEqual(['Home', 'PMLogin']);
});

it('sends nothing when it is left, and opens again only for a press', async () => {
  const [visit, read] = [outcome(tellVisit()), outcome(figures())];
  await screen.findByLabelText('用户名');
  await leave();
  expect(await visit).toBe('没有登录客户系统，内容没有发送');
  expect(await read).toBe('登录客户系统后才能查看');
  // There was no token from the start, so the save never went out, not even to be refused.
  expect(visits()).toBe(0);
  // Nothing was pressed since leaving, so this call fails at once instead of opening the screen
  // again.
  expect(await outcome(figures())).toBe('登录客户系统后才能查看');
  expect(shown()).toEqual(['Home']);
  await userEvent.click(screen.getByText('客户'));
  void outcome(figures());
  await waitFor(() => expect(shown()).toEqual(['Home', 'CrmLogin']));
  // Ends the sign-in that the last call is still waiting for.
  await act(cacheClear);
});

it('counts as left also when it closes before its screen has been drawn', async () => {
  const read = outcome(PMApiService.GetApplicationDetailListByUserId({ id: '1' }));
  // In this stack nothing draws it.
  await waitFor(() => expect(shown()).toEqual(['Home', 'PMLogin']));
  // The form was never mounted here, so leaving has to be noticed from the stack and not from the
  // form.
  act(() => NavigationService.goBack());
  expect(await read).toBe('登录项目系统后才能查看');
});

it.each([
  ['somebody else signs in there', () => enter('30211'), '客户系统现在登录的是另一个账号，内容没有发送'],
  ['the person signs out', () => act(cacheClear), '没有登录客户系统，内容没有发送'],
])('does not send a save when %s', async (_, change, words) => {
  erpIdentity.token.set('too old');
  // The save belongs to 20418, so 30211 counts as somebody else in the first case.
  erpIdentity.userId.set(companyOf('demo').guidOf('20418'));
  const visit = outcome(tellVisit());
  await screen.findByLabelText('用户名');
  await change();
  expect(await visit).toBe(words);
  // Only the refused attempt: a save must not go out under another account or after signing out.
  expect(visits()).toBe(1);
});

it('finds the tenants while one types: a single one signs in by itself, of several one is chosen', async () => {
  const type = async (account: string, password = PASSWORD) => {
    act(() => openByName('CostLogin'));
    await userEvent.type(await screen.findByLabelText('用户名'), account);
    await userEvent.type(screen.getByLabelText('密码'), password);
    // Leaving the password field is enough to start the search for tenants; no button is pressed.
    await userEvent.tab();
  };
  const signedIn = () => waitFor(() => expect(shown()).toEqual(['Home']));

  await type('20418', 'wrong');
  await screen.findByText('用户名或密码错误');
  // The wrong password went out once, although several tenants might have been tried with it.
  expect(sent.mock.calls.flat().filter((url) => url.endsWith('/token'))).toHaveLength(1);
  await userEvent.clear(screen.getByLabelText('密码'));
  await userEvent.type(screen.getByLabelText('密码'), `${PASSWORD}{Enter}`);
  await signedIn();
  expect(token.get()).not.toBe('');

  await type('10001');
  // The button carries the name of the tenant that is selected at first; pressing it shows the
  // others.
  await userEvent.click(await screen.findByRole('button', { name: '启衡精密' }));
  await userEvent.click(await screen.findByText('启衡物流'));
  await userEvent.click(screen.getByRole('button', { name: '登录' }));
  await signedIn();
  const { name, tenant } = keep.mock.lastCall![0];
  expect([name, tenant]).toEqual(['10001', { tenantId: '2', tenantName: '启衡物流' }]);

  // Whoever signs in again goes on where they worked.
  await type('10001');
  // `person` now gives "2/10001", so tenant 2 is selected from the start instead of the one above.
  await screen.findByRole('button', { name: '启衡物流' });
});

it('signs nobody in who leaves, and sends a wrong password once', async () => {
  const attempts = () => sent.mock.calls.flat().filter((url) => url.endsWith('/token')).length;
  const type = async (password: string) => {
    act(() => openByName('CostLogin'));
    await userEvent.type(await screen.findByLabelText('用户名'), '20418');
    await userEvent.type(screen.getByLabelText('密码'), password);
    await waitFor(() => expect(screen.queryByText('正在获取租户…')).toBeNull());
  };
  // Real time, long enough for a delayed request to show up in `sent` if there were one.
  const wait = () => act(() => new Promise((done) => setTimeout(done, 600)));
  await type('wrong{Enter}');
  await screen.findByText('用户名或密码错误');
  // Enter has already tried this password; leaving the field must not try it again.
  await userEvent.tab();
  await wait();
  expect(attempts()).toBe(1);
  await leave();

  await type(PASSWORD);
  await leave();
  await wait();
  // Still the one attempt from before: the right password was typed, but the screen was left
  // before it was used.
  expect(attempts()).toBe(1);
  expect(token.get()).toBe('');
});
