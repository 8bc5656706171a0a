/*
 * Tests the personal centre by opening screens in the sandbox and pressing buttons by name: its
 * entries, the pay slips' password, the privacy notice and signing out. Results are read from the
 * page, from a spy on the API, from the stored login and from the sandbox's login log. The native
 * shell's globals and care mode outlive a single test, so they are reset after each.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { DispatchApi } from '@/api/DispatchApi';
import { loginRes } from '@/api/session';
import { DeviceIdService } from '@/platform/deviceId';
import { useAuth } from '@/session/AuthContext';
import { company, openScreen, setMood } from '@/test/sandbox';
import { loginLogs } from '../../server/sandbox/base/devices';

/**
 * With several buttons of one name the last in the document is taken, which is how a dialog's
 * button wins over the screen's.
 */
const press = async (name: string | RegExp) =>
  userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);

afterEach(() => {
  delete window.nativeModules;
  delete window.nativePlatform;
  // Wrapped in `act` because a screen that is still mounted may render again when the store
  // changes.
  act(() => useAuth.getState().setElderMode(false));
});

describe('the personal centre', () => {
  it('shows only what the person may open, and in care mode the short list', async () => {
    await openScreen('TabScreen', { screen: 'Me' }, 'employee');
    // With the number of those unread.
    await screen.findByRole('button', { name: /^我的消息 ?\d/ });
    // Checked after the messages entry has appeared; on a page still loading, the absence would
    // prove nothing.
    expect(screen.queryByRole('button', { name: '首页封面' })).toBeNull();
    act(() => useAuth.getState().setElderMode(true));
    await waitFor(() => expect(screen.queryByRole('button', { name: /^我的消息/ })).toBeNull());
    expect(screen.getByRole('button', { name: '账号设置' })).toBeTruthy();
    expect(screen.getByRole('button', { name: /^关怀模式/ })).toBeTruthy();
    expect(document.documentElement.style.getPropertyValue('--font-scale')).toBe('2');
  });

  it('takes up the label printer that the native shell reports, until the person signs out', async () => {
    // Set before the screen opens, so the shell is already there at its first render.
    window.nativePlatform = 'android';
    window.nativeModules = { TovanCommonModule: { startActivityByClassName: () => {} } };
    await openScreen('TabScreen', { screen: 'Me' }, 'employee');
    // With the number of those unread.
    await screen.findByRole('button', { name: /^我的消息 ?\d/ });
    expect(screen.queryByRole('button', { name: /连接标签打印机/ })).toBeNull();
    act(() => useAuth.setState({ userFeatures: [{ name: 'HealthMonitoringHome' }] }));
    // A plain `Event` has no `detail`, so it is attached by hand. `void` drops the boolean of
    // `dispatchEvent`, leaving `act` a callback that returns nothing.
    act(() => void dispatchEvent(Object.assign(new Event('BtConfig'), { detail: { name: 'QR-380A' } })));
    expect(screen.getByRole('button', { name: /连接标签打印机.*QR-380A/ })).toBeTruthy();
  });
});

it('names the phone to the pay slips only once its owner has proved who they are', async () => {
  // The spy has no replacement behaviour, so calls still go through and are merely recorded.
  const named = vi.spyOn(DispatchApi, 'IsExistMac');
  await openScreen('TabScreen', { screen: 'Me' }, 'employee');
  await press('Velkor工资条');
  const password = await screen.findByLabelText('请输入登录密码');
  // The password field is already on the screen here, so opening the pay slips has not been enough
  // to send the name.
  expect(named).not.toHaveBeenCalled();
  await userEvent.type(password, 'Office#2027{Enter}');
  await waitFor(() => expect(named).toHaveBeenCalledExactlyOnceWith({ mac: expect.any(String) }));
  named.mockRestore();
});

it('keeps the privacy notice until its key is pressed', async () => {
  await openScreen('TabScreen', { screen: 'Me' }, 'employee');
  await press(/^用户协议/);
  const notice = await screen.findByRole('dialog');
  await userEvent.click(document.querySelector('.drawer-shade')!);
  // A press beside the drawer must leave its state at `open`; being in the document alone wouldn't
  // show that.
  expect(notice.closest('[data-drawer]')?.getAttribute('data-drawer')).toBe('open');
  await press('确定');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});

describe('signing out', () => {
  // Opens the settings, plants a login entry for this very device, and returns the sign-out as a
  // function, so that a test can change the server's mood in between.
  const leave = async () => {
    await openScreen('AccountSettings');
    loginLogs(company()).all.unshift({
      id: 'now',
      operatorGuid: company().people[0]!.userGuid,
      deviceId: await DeviceIdService.getDeviceId(),
      loginTime: new Date().toISOString(),
      logoutTime: '',
    });
    // Both presses use the same name: the first hits the screen's button, the second the one that
    // confirms.
    return () => press('退出登录').then(() => press('退出登录'));
  };
  const left = () => loginLogs(company()).find('now')?.logoutTime;

  it('tells the server when, while it still may', async () => {
    const signOut = await leave();
    await signOut();
    await screen.findByRole('button', { name: '登录' });
    expect(left()).toBeTruthy();
    expect(await loginRes.load()).toBeUndefined();
  });

  it('works without the server too', async () => {
    const signOut = await leave();
    // Switched only after `leave` has finished, so opening the screen still finds a working server
    // and the sign-out meets the failing one.
    setMood('error');
    await signOut();
    await screen.findByRole('button', { name: '登录' });
    // Polled, because the stored login may be cleared a little after the login button shows.
    await waitFor(async () => expect(await loginRes.load()).toBeUndefined());
  });
});
