/*
 * Drives `pushToTalk` through a hand-operated recogniser and fake timers, to check presses,
 * releases and answers that come in awkward orders. `setUp` captures the event handlers that the
 * talk registers and both ends of the promise from `start`, so a test decides when the recogniser
 * listens, refuses, answers or stays silent. What the talk shows gathers in `voice`, the texts it
 * acts on in `used`, and its complaints go to the toast store that `said` reads.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { SpeechEvents } from '@/platform/speech';
import { useToasts } from '@/utils/toast';
import { pushToTalk, silence, type Voice, type VoiceStatus } from './pushToTalk';

beforeEach(() => void vi.useFakeTimers());

const said = () => useToasts.getState().map(({ content }) => content);

/** A recogniser that does nothing until the test says so. */
function setUp({ micGranted = true, use = (): VoiceStatus | Promise<VoiceStatus> => 'done' } = {}) {
  let events!: SpeechEvents;
  let listen = () => {};
  let refuse = (_: Error) => {};
  // A copy, since `show` writes into it and `silence` is shared by the tests.
  const voice: Voice = { ...silence };
  const log: string[] = [];
  const start = vi.fn(
    () =>
      new Promise<void>((resolve, reject) => {
        listen = resolve;
        refuse = reject;
      }),
  );
  const recogniser = { start, stop: vi.fn(), cancel: vi.fn() };
  const used = vi.fn(use);
  const talk = pushToTalk({
    createRecogniser: (heard) => {
      events = heard;
      return recogniser;
    },
    micGranted: () => micGranted,
    show: (change) => void Object.assign(voice, change),
    log: (tag, text) => void log.push(`${tag} ${text}`),
    use: used,
    fail: (text) =>
      void useToasts.setState((open) => [...open, { key: 0, kind: 'fail', content: text, mask: false }], true),
  });
  /** Holds the button until the recogniser listens. */
  const press = async () => {
    // Can't be awaited yet: it waits for the promise that `listen` resolves below.
    const pressed = talk.press();
    events.start();
    listen();
    await pressed;
  };
  const fail = async (message: string) => {
    const pressed = talk.press();
    refuse(new Error(message));
    await pressed;
  };
  return { talk, events, recogniser, voice, log, used, press, fail, listen: () => listen() };
}

it('uses what was said until the button is let go, once', async () => {
  const { talk, events, recogniser, voice, used, press } = setUp();
  await press();
  events.results(['标题']);
  expect([voice.recognisedText, voice.voiceStatus]).toEqual(['标题', 'listening']);
  talk.release();
  expect([voice.voiceStatus, recogniser.stop.mock.calls.length]).toEqual(['recognizing', 1]);
  await talk.press();
  expect(recogniser.start).toHaveBeenCalledOnce();
  events.end();
  // The final text comes within the 1500 ms that `end` allows and clears that timer, so the 2000
  // ms below pass without a cancel. The further result finds nobody waiting for one.
  events.results(['标题周会']);
  events.results(['again']);
  await vi.advanceTimersByTimeAsync(2000);
  expect(used.mock.calls).toEqual([['标题周会']]);
  expect(voice.voiceStatus).toBe('done');
  expect(recogniser.cancel).not.toHaveBeenCalled();
});

it('ends a tap that was shorter than the start', async () => {
  const { talk, recogniser, voice, listen } = setUp();
  const pressed = talk.press();
  talk.release();
  // `start` is still pending, so the release is only noted, and `stop` follows once it resolves.
  expect(recogniser.stop).not.toHaveBeenCalled();
  listen();
  await pressed;
  expect(recogniser.stop).toHaveBeenCalledOnce();
  expect(voice.voiceStatus).toBe('recognizing');
});

it('gives up a run whose result never comes, but not the next one', async () => {
  const { talk, events, recogniser, voice, press } = setUp();
  await press();
  talk.release();
  events.end();
  await vi.advanceTimersByTimeAsync(1500);
  expect([voice.voiceStatus, recogniser.cancel.mock.calls.length]).toEqual(['idle', 1]);
  await press();
  // `end` sets the 1500 ms timer and `error` has to clear it; left running, it would put the
  // following press back to idle.
  events.end();
  events.error('No speech detected');
  await press();
  await vi.advanceTimersByTimeAsync(1500);
  expect(voice.voiceStatus).toBe('listening');
});

it('cancels what an earlier press has left open', async () => {
  const { talk, events, recogniser, voice, used, press } = setUp();
  await press();
  // The typed text ends as done while the spoken run is still open, so it is the next press that
  // cancels that run.
  await talk.take('typed meanwhile');
  expect(recogniser.cancel).not.toHaveBeenCalled();
  await press();
  expect(recogniser.cancel).toHaveBeenCalledOnce();
  events.results(['late']);
  expect(used.mock.calls).toEqual([['typed meanwhile']]);
  expect(voice.voiceStatus).toBe('listening');
});

it('says why it does not listen', async () => {
  await setUp({ micGranted: false }).talk.press();
  expect(said()).toEqual(['需要麦克风权限，请在设置中开启']);
  const { fail, voice, press, events, talk, recogniser } = setUp();
  await fail('没有找到麦克风');
  expect([said().at(-1), voice.voiceStatus]).toEqual(['启动失败: 没有找到麦克风', 'idle']);
  const slow = talk.press();
  // Exactly the start limit, after which the race rejects although `start` never settles.
  await vi.advanceTimersByTimeAsync(5000);
  await slow;
  expect(said().at(-1)).toBe('启动失败: 启动超时');
  expect(recogniser.cancel).toHaveBeenCalled();
  await press();
  // An object is matched as its JSON text, without regard to case. This hint goes through
  // `ToastUtils`, not through `fail`.
  events.error({ code: '7/NO SPEECH detected' });
  expect([said().at(-1), voice.voiceStatus]).toEqual(['未检测到语音，请按住说话', 'error']);
  await press();
  events.error('连接不上语音识别服务');
  expect(said().at(-1)).toBe('语音识别失败: 连接不上语音识别服务');
});

it('does nothing with silence', async () => {
  const { talk, events, voice, used, press } = setUp();
  await press();
  talk.release();
  // An empty list is taken as an empty text, which ends in idle without a call of `use`.
  events.results([]);
  expect(used).not.toHaveBeenCalled();
  expect(voice.voiceStatus).toBe('idle');
});
