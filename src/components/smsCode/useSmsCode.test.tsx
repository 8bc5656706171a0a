/*
 * Drives the SMS code hook through a small component, with a mocked send and fake timers. The
 * cases cover the countdown, failed sends, missing input, and a captcha that is not set up, never
 * loads or gets foreign messages. Time moves only through wait, which also lets pending promises
 * settle.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { AppConfig } from '@/config/AppConfig';
import { useToasts } from '@/utils/toast';
import { useSmsCode } from './useSmsCode';

const send = vi.fn<(result: object) => Promise<string>>();
const toasts = () => useToasts.getState().map(({ content }) => content);
const button = () => screen.getByRole('button');
const wait = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));

/**
 * Puts the key in an output element, whose implicit role is status, so that tests can read it.
 */
function Code({ phone = '13812906000', captcha = false }) {
  const sms = useSmsCode({ phone, captcha, send });
  return (
    <>
      {sms.button}
      {sms.captcha}
      <output>{sms.key}</output>
    </>
  );
}

beforeEach(() => {
  vi.useFakeTimers();
  // The reset also drops one-time results that an earlier test left unused.
  send.mockReset().mockResolvedValue('key 1');
});

it('sends one code in three minutes, also on a phone that slept in between', async () => {
  render(<Code />);
  fireEvent.click(button());
  // This click comes before the first send has been answered, and must not send again.
  fireEvent.click(button());
  await wait(0);
  expect(screen.getByRole('status').textContent).toBe('key 1');
  await wait(1);
  expect(button().textContent).toBe('重新发送(179s)');
  // Moves the clock without running timers, as sleep does. Of 180 seconds, 1 + 170 + 1 have then
  // passed, which leaves 8; counting ticks would show 178.
  vi.setSystemTime(Date.now() + 170_000);
  await wait(1);
  expect(button().textContent).toBe('重新发送(8s)');
  fireEvent.click(button());
  expect(send).toHaveBeenCalledTimes(1);
  await wait(8);
  fireEvent.click(button());
  await wait(0);
  expect(send).toHaveBeenCalledTimes(2);
});

it('can be asked again when no code was sent', async () => {
  // The first click is refused, the second gets an empty key and the third the default one. Three
  // sends show that neither failure started the countdown.
  send.mockRejectedValueOnce(new Error('refused')).mockResolvedValueOnce('');
  render(<Code />);
  for (const _ of 'abc') {
    fireEvent.click(button());
    await wait(0);
  }
  expect(send).toHaveBeenCalledTimes(3);
});

it('says what is missing before it shows a captcha', () => {
  render(<Code phone="" captcha />);
  fireEvent.click(button());
  expect(toasts()).toEqual(['请输入手机号']);
  expect(button()).toHaveProperty('disabled', false);
});

it('says at once that a captcha was never set up', () => {
  const page = vi.spyOn(AppConfig as { CAPTCHA_PAGE: string }, 'CAPTCHA_PAGE', 'get').mockReturnValue('');
  render(<Code captcha />);
  fireEvent.click(button());
  expect(toasts()).toEqual(['贵公司尚未设置安全验证，请联系管理员']);
  expect([button().textContent, screen.queryByTitle('安全验证')]).toEqual(['获取验证码', null]);
  // Later tests need the configured page again.
  page.mockRestore();
});

it('gives up on a captcha that never loads, once, and loads it anew when asked again', async () => {
  render(<Code captcha />);
  fireEvent.click(button());
  // The captcha's limit is 10 seconds: nothing is said at 9.9, and the message is there at 10.1.
  await wait(9.9);
  expect(toasts()).toEqual([]);
  await wait(0.2);
  expect(toasts()).toEqual(['验证码加载超时，请重试']);
  await wait(20);
  // A lost page is unmounted once hidden, so the next click mounts a new frame.
  expect(screen.queryByTitle('安全验证')).toBeNull();
  fireEvent.click(button());
  expect(screen.getByTitle('安全验证')).toBeTruthy();
  expect(send).not.toHaveBeenCalled();
});

it('hears the captcha only from its own frame and place', async () => {
  render(<Code captcha />);
  const source = window;
  // The listener compares the event's source with the frame's window, so the test's own window
  // takes that place.
  Object.defineProperty(screen.getByTitle('安全验证'), 'contentWindow', { value: source });
  fireEvent.click(button());
  const say = async (event: object, data: unknown = { type: 'result', data: { passed: 1 } }) => {
    const text = typeof data === 'string' ? data : JSON.stringify(data);
    dispatchEvent(new MessageEvent('message', { source, origin: location.origin, data: text, ...event }));
    await wait(0);
  };
  // Each of these four differs from the accepted message in one respect: origin, source, text or
  // type.
  await say({ origin: 'https://elsewhere.example' });
  await say({ source: null });
  await say({}, 'no json');
  await say({}, { type: 'fail' });
  expect(send).not.toHaveBeenCalled();
  // The unchanged message gets through, so the earlier ones were dropped for their difference
  // alone.
  await say({});
  expect(send).toHaveBeenCalledWith(expect.objectContaining({ passed: 1 }));
});
