import { act, fireEvent, render, screen } from '@testing-library/react';
import { vi } from 'vitest';
import { cacheClear } from '@/api/session';
import { AppContainer, AppScreen, AuthScreen } from '@/app/AppContainer';
import { Toasts } from '@/app/Toasts';
import { Overlays } from '@/components/overlay/overlay';
import { stored } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';

/** What tests of the signed-out screens have in common. */
export const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
export const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

/** A phone on which nobody has signed in yet, with the privacy policy accepted. */
export async function newPhone() {
  // The text messages of the sandbox.
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await cacheClear();
  await stored('account', 'device').remove();
  await stored('policyAgree', 'device').save(true);
}

/** Opens the application as somebody finds it who hasn't signed in. */
export async function openSignIn(state: Partial<ReturnType<typeof useAuth.getState>> = {}) {
  useAuth.setState({ isSignedIn: false, switchTid: false, biometricKeysExist: false, ...state });
  await Promise.all([AppScreen.preload(), AuthScreen.preload()]);
  render(
    <>
      <AppContainer />
      <Overlays />
      <Toasts />
    </>,
  );
  await act(async () => {});
}

/** Has a code sent, and solves the puzzle as its page would report it. */
export async function passCaptcha() {
  press('获取验证码');
  const frame = document.querySelector('iframe')!;
  const { challenge, gap } = (await (await fetch('/sandbox/captcha/challenge')).json()) as Record<string, unknown>;
  const data = JSON.stringify({ type: 'result', data: { challenge, position: gap } });
  act(() => {
    dispatchEvent(new MessageEvent('message', { data, source: frame.contentWindow, origin: location.origin }));
  });
  await screen.findByText('验证码已发送');
}
