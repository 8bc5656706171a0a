/*
 * Drives the test pages through their visible controls: speech with a stubbed recogniser, typing
 * without one, and a phone that yields no id. Globals have to be set before the code that reads
 * them runs, and `afterEach` puts them back, so that no test inherits another's platform,
 * recogniser or cached id.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { DeviceIdService } from '@/platform/deviceId';
import { openScreen } from '@/test/sandbox';

afterEach(() => {
  vi.unstubAllGlobals();
  window.nativePlatform = undefined;
  DeviceIdService.clearCache();
});
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

/** A browser's recogniser that hears what the test says. */
class Ear {
  /**
   * The page creates its recogniser itself, so this is how a test gets hold of it.
   */
  static latest: Ear;
  onstart = () => {};
  onresult = (_: object) => {};
  onend = () => {};
  constructor() {
    Ear.latest = this;
  }
  start = () => this.onstart();
  /**
   * Stopping ends at once, without the delay of a real recogniser.
   */
  stop = () => this.onend();
  abort() {}
  /**
   * Follows the browser's nesting, a list of results that each list alternatives: `hear('a', 'b')`
   * gives two results with one alternative each.
   */
  hear = (...texts: string[]) => this.onresult({ results: texts.map((transcript) => [{ transcript }]) });
}

it('fills the form from what is said while the button is held', async () => {
  // Has to come before the screen opens, as `VoicePage` chooses between button and text field on
  // its first render.
  vi.stubGlobal('webkitSpeechRecognition', Ear);
  // Spreading copies only the navigator's own properties, not those of its prototype, so the
  // language is given explicitly.
  vi.stubGlobal('navigator', {
    ...navigator,
    language: 'zh-CN',
    permissions: { query: async () => ({ state: 'granted' }) },
  });
  await openScreen('VoiceInputTestPage');
  const button = await screen.findByRole('button', { name: '按住说话' });
  // The asynchronous `act` lets pending promises settle, so that the recogniser is there before it
  // is made to hear anything.
  await act(async () => void fireEvent.pointerDown(button));
  act(() => Ear.latest.hear('标题：周会，', '内容：讨论进度'));
  await act(async () => void fireEvent.pointerUp(button));
  await screen.findByText('识别完成');
  expect(screen.getByLabelText('标题')).toHaveProperty('value', '周会');
  expect(screen.getByLabelText('内容')).toHaveProperty('value', '讨论进度');
});

it('takes a typed sentence where no speech is understood', async () => {
  await openScreen('DeepSeekTestPage');
  // The text comes first, because the parse button has no action while the field is blank.
  fireEvent.change(await screen.findByLabelText('要解析的文字'), { target: { value: '在二号会议室培训' } });
  press('解析');
  await screen.findByText('解析完成');
  expect(screen.getByText('二号会议室')).toBeTruthy();
});

it('says that there is no device id', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await openScreen('DeviceIdTestPage');
  await screen.findByText('测试操作');
  window.nativePlatform = 'android';
  press('获取设备ID');
  await screen.findByText('获取失败，返回值为空');
  press('知道了');
  press('连续获取两次');
  // Both reads give no id and so count as equal. The tag in the pattern picks the log line and not
  // the dialog, which shows the verdict too.
  await screen.findByText(/\[DeviceId\] 结果: 一致$/);
  // The first dialog may still be there for a moment, and `getByRole` fails on two matches.
  await waitFor(() => expect(screen.getAllByRole('button', { name: '知道了' })).toHaveLength(1));
  press('知道了');
  expect(screen.queryByText('当前设备ID（可长按复制）')).toBeNull();
});
