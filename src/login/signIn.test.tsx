/*
 * Works the sign-in screens as a person does, by label and button text, against the sandbox
 * server, and then looks below the screen: at loginRes for the session that was kept, at
 * rememberedAccount for what the next sign-in starts from, and at useAuth for whether somebody is
 * signed in. Main devices and text-message codes are set in or read from the sandbox's own
 * records. Where timing matters, a promise that the test settles itself holds a call back until
 * the person has typed, cancelled or gone elsewhere.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { AccountApi } from '@/api/AccountApi';
import { erpIdentity } from '@/api/erpIdentity';
import { cacheClear, loginRes, onSessionEnd } from '@/api/session';
import { biometrics } from '@/platform/biometrics';
import { DeviceIdService } from '@/platform/deviceId';
import { speakFor } from '@/platform/shownPerson';
import { setting, stored } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { signOut } from '@/session/signOut';
import { newPhone, openSignIn, passCaptcha, press, type } from '@/test/guest';
import { company, loseAnswer, signIn as signInAs } from '@/test/sandbox';
import { setMainDevice } from '../../server/sandbox/base/devices';
import { PASSWORD } from '../../server/sandbox/base/people';
import { smsCodes } from '../../server/sandbox/base/smsCodes';
import { rememberedAccount } from './rememberedAccount';
import { maskPhoneNumber } from './signIn';

const agreed = setting('checkedPrivacy', 'device', false);
/**
 * The flag is the last thing that `enter` sets, after the session and the remembered account are
 * saved, so the stores can be read as soon as this resolves.
 */
const signedIn = () => waitFor(() => expect(useAuth.getState().isSignedIn).toBe(true));

beforeEach(async () => {
  await newPhone();
  agreed.set(true);
});

// The second row leaves both fields empty and still hears about the account, so the account is
// asked for before the password.
it.each([
  { missing: 'the consent', ticked: false, account: '20418', password: PASSWORD, told: '还未同意协议' },
  { missing: 'the account', ticked: true, account: '', password: '', told: '请输入账号' },
  { missing: 'the password', ticked: true, account: '20418', password: '', told: '请输入密码' },
])('asks for $missing', async ({ ticked, account, password, told }) => {
  agreed.set(ticked);
  await openSignIn();
  type('账号', account);
  type('密码', password);
  press('登录');
  expect(await screen.findByText(told)).toBeTruthy();
  expect(await loginRes.load()).toBeUndefined();
});

it('lets nobody past who has not accepted the privacy policy', async () => {
  await stored('policyAgree', 'device').remove();
  await openSignIn();
  fireEvent.click(await screen.findByRole('button', { name: '不同意' }));
  expect(screen.getByRole('dialog').textContent).toContain('无法为您提供服务');
  fireEvent.click(screen.getByRole('button', { name: '同意并继续' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(useAuth.getState().policyAgree).toBe(true);
});

it('signs an account of several tenants in to the chosen one and remembers the account', async () => {
  await openSignIn();
  type('账号', '10001');
  type('密码', PASSWORD);
  press('登录');
  // The account has more than one tenant, so the first request, sent without a tenant, brings a
  // list. The choice makes `signIn` ask again with that tenant's id, here 2.
  fireEvent.click(await screen.findByText('启衡物流'));
  await signedIn();
  const login = await loginRes.load();
  expect(login).toMatchObject({ credential: '10001', userinfo: { tenantID: '2' } });
  expect(login?.mobileID).toBe(await DeviceIdService.getDeviceId());
  expect(await rememberedAccount.load()).toEqual({ credential: '10001', password: PASSWORD });
});

it('neither shows the remembered password nor sends it for another account', async () => {
  await rememberedAccount.save({ credential: '20418', password: PASSWORD });
  await openSignIn();
  const password = await screen.findByLabelText<HTMLInputElement>('密码');
  await waitFor(() => expect(password.value).toBe(PASSWORD));
  const eye = () => screen.queryByRole('button', { name: '显示密码' });
  expect(eye()).toBeNull();
  // One character added to the remembered password must not bring the eye up, or it would show the
  // remembered part as well. It comes only after the field has been emptied and typed anew.
  type('密码', `${PASSWORD}1`);
  expect(eye()).toBeNull();
  type('密码', '');
  type('密码', 'mine');
  expect(eye()).toBeTruthy();
  type('账号', '10001');
  expect(password.value).toBe('mine');
});

it('keeps what is typed when the remembered account comes late', async () => {
  await rememberedAccount.save({ credential: '20418', password: PASSWORD });
  const load = vi.spyOn(rememberedAccount, 'load');
  let come = () => {};
  // The executor runs at once, so `come` is already the real resolver when the screen opens. Only
  // the first load is held back.
  load.mockReturnValueOnce(
    new Promise((resolve) => {
      come = () => resolve({ credential: '20418', password: PASSWORD });
    }),
  );
  await openSignIn();
  type('账号', '10001');
  await act(async () => come());
  expect(screen.getByLabelText<HTMLInputElement>('账号').value).toBe('10001');
  expect(screen.getByLabelText<HTMLInputElement>('密码').value).toBe('');
  load.mockRestore();
});

it('hands nothing on that another page has kept for somebody else meanwhile', async () => {
  await openSignIn();
  const kept = stored('bluetoothName', 'session');
  speakFor({ tenantID: '1', userGuid: 'somebody else' });
  erpIdentity.token.set('theirs');
  erpIdentity.userId.set('theirs');
  const late = localStorage.getItem('session.ERP_TOKEN')!;
  speakFor();
  await kept.save('theirs');
  type('账号', '20418');
  type('密码', PASSWORD);
  press('登录');
  await signedIn();
  expect([await kept.load(), erpIdentity.userId.get(), erpIdentity.token.get()]).toEqual([undefined, '', '']);
  // The other page had a sign-in under way.
  localStorage.setItem('session.ERP_TOKEN', late);
  // The entry was written past the setting, after the sign-in had cleared the session's entries.
  // Clearing alone can't explain the empty token, then: what was written for somebody else has to
  // be passed over on reading.
  expect(erpIdentity.token.get()).toBe('');
});

it('the finger of one person goes when another one signs in, and stays for their own other name', async () => {
  const deleted = vi.spyOn(biometrics, 'deleteKeys').mockResolvedValue(true);
  const enterAs = async (account: string) => {
    await openSignIn();
    type('账号', account);
    type('密码', PASSWORD);
    press('登录');
    await signedIn();
    await signOut();
    cleanup();
  };
  // No last person is known in the first round, so the remembered credential tells whose finger it
  // is: 20418 equals 20418 and the keys stay. From then on the person's guid decides, which is why
  // the same person's phone number changes nothing.
  await rememberedAccount.save({ credential: '20418', password: PASSWORD });
  await enterAs('20418');
  await enterAs(company().people[0]!.phoneNumber);
  expect(deleted).not.toHaveBeenCalled();
  await enterAs('20419');
  expect(deleted).toHaveBeenCalledOnce();
  // Somebody has reset their password here: no finger opens that account, and its sign-in takes the finger away.
  await rememberedAccount.save({ credential: '20420', password: PASSWORD, isNew: true });
  vi.spyOn(biometrics, 'isAvailable').mockResolvedValue(true);
  const asked = vi.spyOn(biometrics, 'prompt').mockResolvedValue(true);
  await openSignIn({ biometricKeysExist: true });
  // Without this wait the next check could pass merely because the account hadn't been loaded yet.
  await screen.findByDisplayValue('20420');
  expect(asked).not.toHaveBeenCalled();
  press('登录');
  await signedIn();
  expect(deleted).toHaveBeenCalledTimes(2);
});

it('signs in on another phone only after that phone has been verified', async () => {
  const person = company().people[0]!;
  setMainDevice(company(), person, 1, 'the old phone');
  await openSignIn();
  type('账号', person.phoneNumber);
  type('密码', PASSWORD);
  press('登录');
  expect(await screen.findByText(maskPhoneNumber(person.phoneNumber))).toBeTruthy();
  press('取消');
  await waitFor(() => expect(screen.queryByText('主设备验证')).toBeNull());
  expect(await loginRes.load()).toBeUndefined();

  await screen.findByRole('button', { name: '登录' });
  press('登录');
  await screen.findByText('主设备验证');
  press('确认验证');
  expect(screen.getByRole('alert').textContent).toBe('请输入验证码');
  await passCaptcha();
  // The code is looked up after the captcha, since passing that is what has it sent.
  type('验证码', smsCodes(company()).all[0]!.code);
  press('确认验证');
  await signedIn();
});

it('goes on where the phone has become the main device and its answer was lost', async () => {
  const person = company().people[0]!;
  setMainDevice(company(), person, 1, 'the old phone');
  await openSignIn();
  type('账号', person.phoneNumber);
  type('密码', PASSWORD);
  press('登录');
  await screen.findByText('主设备验证');
  await passCaptcha();
  type('验证码', smsCodes(company()).all[0]!.code);
  // The server makes the switch but its answer doesn't arrive, so the page sees a failure although
  // the phone is the main device by then.
  loseAnswer('SwitchMainDevice');
  press('确认验证');
  await signedIn();
  // The password isn't part of the waiting entry; it waits in `credentials` and is handed to
  // `enter` from there. Were it lost on the way, an empty one would be remembered here.
  expect(await rememberedAccount.load()).toEqual({ credential: person.phoneNumber, password: PASSWORD });
});

it('signs nobody in by a late answer who has gone on to another way', async () => {
  let answer = () => {};
  // Taken before the spy is set; afterwards `AccountApi.login` is the mock, which would call
  // itself.
  const login = AccountApi.login;
  vi.spyOn(AccountApi, 'login').mockImplementation(async (...args) => {
    await new Promise<void>((done) => (answer = done));
    return login(...args);
  });
  await openSignIn();
  type('账号', '20418');
  type('密码', PASSWORD);
  press('登录');
  press('短信验证码');
  await screen.findByText('短信验证码登录');
  await act(async () => answer());
  // That something doesn't happen can't be waited for, so the rest of `signIn` gets 100 ms in
  // which it could still sign somebody in. It stops because the route is no longer the one it
  // started on.
  await new Promise((done) => setTimeout(done, 100));
  expect(await loginRes.load()).toBeUndefined();
});

it('signs nobody in who left while the phone was being verified', async () => {
  const person = company().people[0]!;
  setMainDevice(company(), person, 1, 'the old phone');
  let answer = () => {};
  vi.spyOn(AccountApi, 'SwitchMainDevice').mockReturnValue(new Promise<void>((done) => (answer = done)));
  await openSignIn();
  type('账号', person.phoneNumber);
  type('密码', PASSWORD);
  press('登录');
  await screen.findByText('主设备验证');
  await passCaptcha();
  type('验证码', '123456');
  press('确认验证');
  press('取消');
  await waitFor(() => expect(screen.queryByText('主设备验证')).toBeNull());
  // The switch succeeds only now, after the verification was cancelled; the sign-in that waited
  // for it must not be taken up again.
  await act(async () => answer());
  expect(useAuth.getState().isSignedIn).toBe(false);
  expect(await loginRes.load()).toBeUndefined();
});

it('makes no phone the main device whose id is unknown', async () => {
  setMainDevice(company(), company().people[0]!, 1, 'the old phone');
  vi.spyOn(DeviceIdService, 'getDeviceId').mockResolvedValue(null);
  await openSignIn();
  type('账号', '20418');
  type('密码', PASSWORD);
  press('登录');
  await screen.findByText('主设备验证');
  await passCaptcha();
  type('验证码', '123456');
  press('确认验证');
  expect(await screen.findByText('无法识别当前设备，请稍后重试')).toBeTruthy();
});

it('signs in again by itself after a switch of the tenant', async () => {
  await rememberedAccount.save({ credential: '10001', password: PASSWORD });
  await openSignIn({ switchTid: true, biometricKeysExist: true });
  fireEvent.click(await screen.findByText('启衡精密'));
  await signedIn();
  expect((await loginRes.load())?.userinfo.tenantID).toBe('1');
});

it.each(['a switch of the tenant', 'a fingerprint'])('sends a refused password only once after %s', async (way) => {
  await rememberedAccount.save({ credential: '20418', password: 'Old#2026' });
  vi.spyOn(biometrics, 'isAvailable').mockResolvedValue(true);
  vi.spyOn(biometrics, 'keysExist').mockResolvedValue(true);
  vi.spyOn(biometrics, 'prompt').mockResolvedValue(true);
  const finger = way === 'a fingerprint';
  await openSignIn({ switchTid: !finger, biometricKeysExist: finger });
  await screen.findByText('账号或密码错误');
  // `rememberedProof` keeps the account but blanks the password on a refusal, so there is nothing
  // left to send a second time.
  expect(await rememberedAccount.load()).toEqual({ credential: '20418', password: '' });
  if (finger) fireEvent.click(screen.getByText('点击进行生物识别登录'));
  expect(await screen.findByLabelText<HTMLInputElement>('密码')).toHaveProperty('value', '');
});

it('signs in by text message; a wrong code can be mended, an old one not', async () => {
  const phone = company().people[0]!.phoneNumber;
  await rememberedAccount.save({ credential: '10001', password: PASSWORD });
  await openSignIn();
  press('短信验证码');
  await screen.findByText('短信验证码登录');
  type('手机号', phone);
  press('获取验证码');
  await screen.findByText('验证码已发送');
  const sent = smsCodes(company()).all[0]!;
  const submit = () => fireEvent.keyDown(screen.getByLabelText('验证码'), { key: 'Enter' });
  // Picks a code that surely differs from the sent one, even if that happens to be 000000.
  type('验证码', sent.code === '000000' ? '111111' : '000000');
  submit();
  await screen.findByText('验证码错误');
  type('验证码', sent.code);
  const { until } = sent;
  // The record is the sandbox's own, so the next request sees the change. An end of 0 lies far in
  // the past; putting the old value back makes the same code good again.
  sent.until = 0;
  submit();
  await screen.findByText('验证码已失效，请重新获取');
  sent.until = until;
  submit();
  await signedIn();
  expect(await loginRes.load()).toMatchObject({ credential: phone, mobileID: null });
  expect(await rememberedAccount.load()).toEqual({ credential: phone, password: '' });
});

it('keeps the new session while the last one is still being wiped', async () => {
  const stop = onSessionEnd(() => new Promise((done) => setTimeout(done, 50)));
  // Not awaited yet: the listener above holds the wipe open for 50 ms, and the new sign-in begins
  // within that time.
  const wiped = cacheClear();
  await signInAs('employee');
  await wiped;
  expect(await loginRes.load()).toBeTruthy();
  stop();
});

// Below 7 characters the number comes back whole. From 7 on, the first three and the last four
// stand around four stars: 13812906000 gives 138, then ****, then 6000.
it.each([
  ['', ''],
  ['123456', '123456'],
  ['1234567', '123****4567'],
  ['13812906000', '138****6000'],
])('masks %s as %s', (phone, masked) => expect(maskPhoneNumber(phone)).toBe(masked));
