/*
 * Tests the security screens against the sandbox server: changing the password, switching the
 * biometric sign-in, approving a computer's sign-in and choosing from the sign-in records. Besides
 * what the screen says, most of them check what is left behind in the sandbox, the session or the
 * phone's store.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { AccountApi } from '@/api/AccountApi';
import { loginRes } from '@/api/session';
import { biometrics } from '@/platform/biometrics';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { listenTo } from '@/test/listenTo';
import { company, openScreen } from '@/test/sandbox';
import { momentWords } from '@/utils/momentWords';
import { PASSWORD } from '../../server/sandbox/base/people';
import { rememberedAccount } from './rememberedAccount';

/**
 * Looks at once and throws if the button isn't there, so callers first wait for the screen.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), { target: { value } });

// Each row breaks one rule and names the field that has to carry the message: "office#2028" lacks
// a capital letter, and "Office#28" differs from the new password above it.
it.each([
  { old: '', next: '', again: '', told: '请输入当前密码', at: '当前密码' },
  { old: PASSWORD, next: 'office#2028', again: 'office#2028', told: '密码必须包含大写字母', at: '新密码' },
  { old: PASSWORD, next: 'Office#2028', again: 'Office#28', told: '两次输入的新密码不一致', at: '确认新密码' },
  { old: 'Wrong#2027', next: 'Office#2028', again: 'Office#2028', told: '当前密码不正确', at: '当前密码' },
  { old: PASSWORD, next: PASSWORD, again: PASSWORD, told: '新密码不能与当前密码相同', at: '新密码' },
])('keeps the password: $told', async ({ old, next, again, told, at }) => {
  await openScreen('ChangePwd');
  await screen.findByLabelText('当前密码');
  type('当前密码', old);
  type('新密码', next);
  type('确认新密码', again);
  press('提交');
  // The message has to share its parent with the labelled field, which proves that it stands at
  // that field and not merely somewhere on the page.
  await waitFor(() => expect(within(screen.getByText(told).parentElement!).getByLabelText(at)).toBeTruthy());
  // A refusal leaves the typed text in place, and the sandbox still has the old password.
  expect(screen.getByLabelText('新密码')).toHaveProperty('value', next);
  expect(company().people[0]!.password).toBe(PASSWORD);
});

it('changes the password and asks to sign in with it', async () => {
  await openScreen('ChangePwd');
  // Gives the phone a remembered password, so that there is something to forget afterwards.
  await rememberedAccount.save({ credential: '20418', password: PASSWORD });
  await screen.findByLabelText('当前密码');
  type('当前密码', PASSWORD);
  type('新密码', 'Office#2028');
  type('确认新密码', 'Office#2028');
  press('提交');
  await waitFor(() => expect(useAuth.getState().isSignedIn).toBe(false));
  expect(company().people[0]!.password).toBe('Office#2028');
  expect(await loginRes.load()).toBeUndefined();
  await screen.findByText('密码已修改，请用新密码登录');
  // The account stays remembered and only its password goes; `load` gives an empty text for a
  // missing one.
  expect(await rememberedAccount.load()).toEqual({ credential: '20418', password: '' });
});

it('switches the biometric sign-in by what the phone reports', async () => {
  // Stands in for the phone's key store: creating and deleting change it, and `keysExist` reports
  // it, so the screen sees the effect of its own steps.
  let keys = false;
  const available = vi.spyOn(biometrics, 'isAvailable').mockResolvedValue(false);
  vi.spyOn(biometrics, 'keysExist').mockImplementation(async () => keys);
  vi.spyOn(biometrics, 'createKeys').mockImplementation(async () => {
    keys = true;
    return 'public';
  });
  vi.spyOn(biometrics, 'deleteKeys').mockImplementation(async () => {
    const existed = keys;
    keys = false;
    return existed;
  });
  await openScreen('FaceIDLoginSetting');
  fireEvent.click(await screen.findByRole('button', { name: '立即开通' }));
  await screen.findByText('当前设备不支持生物识别');
  // No public key was stored, so the attempt stopped before keys were made.
  expect(setting('PUBLIC_KEY', 'device', '').get()).toBe('');
  available.mockResolvedValue(true);
  press('立即开通');
  await screen.findByText('生物识别登录已开通');
  expect(useAuth.getState().biometricKeysExist).toBe(true);
  press('关闭生物识别登录');
  await screen.findByText('立即开通');
  expect(useAuth.getState().biometricKeysExist).toBe(false);
  // Switching off deletes the phone's keys but leaves the stored public key; whether the sign-in
  // is on is told by `biometricKeysExist`.
  expect(setting('PUBLIC_KEY', 'device', '').get()).toBe('public');
});

it.each([
  ['确认授权', '授权成功', '已登录：林晓梅，启衡精密'],
  ['暂不授权', '取消授权', '手机上没有授权'],
])('%s: the waiting computer hears of it', async (button, toast, shown) => {
  // The base address lets a relative location be parsed; only path and query are used from it.
  const place = new URL((await fetch('/sandbox/web-sign-in')).headers.get('location')!, 'http://x/sandbox/web-sign-in');
  const codeId = place.searchParams.get('code')!;
  // Fetches the computer's page anew each time, so every call shows the state of the sign-in at
  // that moment.
  const computer = async () => (await fetch(place.pathname + place.search)).text();
  expect(await computer()).toContain('扫一扫');
  await openScreen('LoginByScan', { item: { codeId } });
  // Reports the code as scanned by the signed-in person. Without this step the approval is
  // refused, as the last test shows.
  await AccountApi.scannetLoginQRCode({ codeId });
  await screen.findByText('Velkor登录确认');
  press(button);
  await screen.findByText(toast);
  expect(await computer()).toContain(shown);
  await waitFor(() => expect(screen.queryByText('Velkor登录确认')).toBeNull());
});

it('hands the chosen sign-ins to the screen that asked, when it is left', async () => {
  const returnData = vi.fn();
  await openScreen('LoginDeviceManagementList', listenTo('LoginDeviceManagementList', returnData));
  const [first, second] = await screen.findAllByRole('checkbox');
  // The first row is ticked and then unticked, so just the second is left to hand over.
  for (const row of [first!, second!, first!]) fireEvent.click(row);
  // Leaving is what delivers the choice. Several screens may show a back button, so the last one
  // in the document is taken.
  fireEvent.click(screen.getAllByRole('button', { name: '返回' }).at(-1)!);
  await waitFor(() => expect(returnData).toHaveBeenCalledTimes(1));
  const [chosen] = returnData.mock.calls[0]!;
  expect(chosen).toHaveLength(1);
  expect(second!.textContent).toContain(momentWords(chosen[0].loginTime));
});

// This person never reports a scan of the code, so opening the screen with it isn't enough to
// approve the sign-in.
it('allows no sign-in that somebody else scanned', async () => {
  const { headers } = await fetch('/sandbox/web-sign-in');
  // Takes what follows the first equals sign: "?code=abc" gives "abc".
  const codeId = headers.get('location')!.split('=')[1]!;
  await openScreen('LoginByScan', { item: { codeId } });
  fireEvent.click(await screen.findByRole('button', { name: '确认授权' }));
  expect(await screen.findByText('没有权限执行此操作')).toBeTruthy();
});
