import { MicrophoneLock } from './microphone';

/** What a recogniser reports. Of several readings of the same words the best one comes first. */
export interface SpeechEvents {
  start(): void;
  end(): void;
  partial(texts: string[]): void;
  results(texts: string[]): void;
  error(error: unknown): void;
  level(value?: number): void;
}

export interface SpeechRecogniser {
  /** Resolves once it listens. */
  start(): Promise<void>;
  /** Ends the listening: the result follows. */
  stop(): void;
  /** Ends it without a result. */
  cancel(): void;
}

/** The browser's own recogniser, as far as it is used here. */
interface Recognition {
  lang: string;
  continuous: boolean;
  interimResults: boolean;
  start(): void;
  stop(): void;
  abort(): void;
  onstart: () => void;
  onsoundstart: () => void;
  onsoundend: () => void;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  onerror: (event: { error: string }) => void;
  onend: () => void;
}

const recognition = () => {
  const { SpeechRecognition, webkitSpeechRecognition = SpeechRecognition } = globalThis as {
    SpeechRecognition?: new () => Recognition;
    webkitSpeechRecognition?: new () => Recognition;
  };
  return webkitSpeechRecognition;
};

/** Whether this phone can turn speech into text; elsewhere people type. */
export const canRecogniseSpeech = () => !!recognition();

const reasons: Record<string, string> = {
  'no-speech': 'No speech detected',
  'not-allowed': '没有麦克风权限',
  'service-not-allowed': '浏览器不允许语音识别',
  'audio-capture': '没有找到麦克风',
  network: '连接不上语音识别服务',
  'language-not-supported': '不支持手机的语言',
};

/** One recogniser for push-to-talk, in the phone's language unless it is told another: a pause doesn't end the sentence, and the whole of it comes when it is stopped. */
export function createSpeechRecogniser(events: SpeechEvents, lang = navigator.language): SpeechRecogniser {
  let running: Recognition | undefined;
  let stopping: Recognition | undefined;
  let heard = '';
  const end = () => {
    running = undefined;
    MicrophoneLock.releaseMicrophone(events);
  };
  return {
    start: () =>
      new Promise((resolve, reject) => {
        if (!MicrophoneLock.acquireMicrophone(events)) throw new Error('已有录音或语音识别正在进行，请先结束');
        const started = new (recognition()!)();
        const whileRunning =
          <Args extends unknown[]>(action: (...args: Args) => void) =>
          (...args: Args) =>
            running === started && action(...args);
        running = started;
        heard = '';
        Object.assign(started, { lang, continuous: true, interimResults: true });
        let listens = false;
        started.onstart = whileRunning(() => {
          listens = true;
          resolve();
          events.start();
        });
        // A browser doesn't say how loud it is, only whether there is a sound.
        started.onsoundstart = whileRunning(() => events.level(1));
        started.onsoundend = whileRunning(() => events.level(0));
        started.onresult = whileRunning(({ results }) => {
          heard = Array.from(results, (said) => said[0]?.transcript ?? '').join('');
          events.partial([heard]);
        });
        started.onerror = whileRunning(({ error }) => {
          end();
          const reason = reasons[error] ?? error;
          if (listens) events.error(reason);
          else reject(new Error(reason));
        });
        started.onend = whileRunning(() => {
          end();
          events.end();
          if (stopping === started) events.results([heard]);
        });
        started.start();
      }),
    stop() {
      stopping = running;
      if (running) running.stop();
      else events.results([heard]);
    },
    cancel() {
      const cancelled = running;
      end();
      cancelled?.abort();
    },
  };
}
