import type { SpeechEvents, SpeechRecogniser } from '@/platform/speech';
import { ToastUtils } from '@/utils/toast';

export type VoiceStatus = 'idle' | 'listening' | 'recognizing' | 'parsing' | 'done' | 'error';

export interface Voice {
  voiceStatus: VoiceStatus;
  /** The latest text, partial or final. */
  recognisedText: string;
  inputLevel: number;
}
export const silence: Voice = { voiceStatus: 'idle', recognisedText: '', inputLevel: 0 };

interface Options {
  createRecogniser: (events: SpeechEvents) => SpeechRecogniser;
  micGranted: () => boolean;
  show: (change: Partial<Voice>) => void;
  log?: (tag: string, text: string) => void;
  /** What is done with the final text; returns how it ended. */
  use: (text: string) => VoiceStatus | Promise<VoiceStatus>;
  /** In place of the events' own names in the log, which then leaves out the partial texts. */
  tag?: string;
  fail: (text: string) => void;
  words?: Partial<typeof usualWords>;
}

/** What `fail` gets to say. */
const usualWords = {
  noMicrophone: '需要麦克风权限，请在设置中开启',
  notStarted: '启动失败: ',
  notRecognised: '语音识别失败: ',
  /** Nothing was heard; without words it only stands in the log. */
  nothing: '',
};

const START_LIMIT = 5000;
const RESULT_LIMIT = 1500;
const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/**
 * Speech while a button is held: `press` starts the recogniser, `release` asks for the text. The two may come faster
 * than the recogniser starts, and its answers later than the next press.
 */
export function pushToTalk({
  createRecogniser,
  micGranted,
  show,
  log = () => {},
  use,
  tag,
  fail,
  ...options
}: Options) {
  const words = { ...usualWords, ...options.words };
  let status: VoiceStatus = 'idle';
  let isStarting = false;
  let stopRequested = false;
  let awaitingResult = false;
  let runSettled = true;
  let endTimer: ReturnType<typeof setTimeout> | undefined;

  const become = (voiceStatus: VoiceStatus, change: Partial<Voice> = {}) => {
    status = voiceStatus;
    show({ ...change, voiceStatus });
  };
  const quiet = { inputLevel: 0 };
  const settle = () => {
    clearTimeout(endTimer);
    runSettled = true;
  };
  /** Ends a run that is still open; a recogniser that can't even do that is past caring for. */
  const dropRun = (failure: string, at: string) => {
    settle();
    try {
      recogniser.cancel();
    } catch (error) {
      log(at, `${failure}: ${messageOf(error)}`);
    }
  };
  const stop = () => {
    awaitingResult = true;
    become('recognizing', quiet);
    recogniser.stop();
  };

  const take = async (text: string) => {
    become('recognizing', { recognisedText: text });
    if (text.trim()) return become(await use(text), quiet);
    log('提示', '未识别到内容');
    if (words.nothing) fail(words.nothing);
    become('idle', quiet);
  };

  const recogniser = createRecogniser({
    start() {
      log(tag ?? 'start', '开始听写');
      become('listening');
    },
    end() {
      log(tag ?? 'end', '听写结束');
      if (runSettled) return;
      clearTimeout(endTimer);
      endTimer = setTimeout(() => {
        log(tag ?? 'end', '未等到最终结果，取消残留会话');
        dropRun('取消失败', tag ?? 'end');
        become('idle', quiet);
      }, RESULT_LIMIT);
    },
    partial([text = '']) {
      show({ recognisedText: text });
      if (!tag) log('partial', `"${text}"`);
    },
    results([text = '']) {
      show({ recognisedText: text });
      // Nobody has asked for it yet: the button is still held.
      if (!awaitingResult) return;
      awaitingResult = false;
      settle();
      log(tag ?? 'results', `${tag ? '识别结果: ' : ''}"${text}"`);
      void take(text);
    },
    error(error) {
      const message = error && typeof error === 'object' ? JSON.stringify(error) : String(error);
      log(tag ?? 'error', `${tag ? '错误: ' : ''}${message}`);
      awaitingResult = false;
      settle();
      become('error', quiet);
      if (/1110|No speech detected/i.test(message)) ToastUtils.show('未检测到语音，请按住说话');
      else fail(words.notRecognised + message);
    },
    level: (inputLevel = 0) => show({ inputLevel }),
  });

  const startInTime = () => {
    const late = new Promise<never>((_, reject) => setTimeout(() => reject(new Error('启动超时')), START_LIMIT));
    return Promise.race([recogniser.start(), late]);
  };

  return {
    async press() {
      if (isStarting || ['listening', 'recognizing', 'parsing'].includes(status)) return;
      if (!micGranted()) return fail(words.noMicrophone);
      isStarting = true;
      try {
        if (!runSettled) {
          log('操作', '上一段结果未送达，先取消残留会话');
          dropRun('取消残留会话失败', '操作');
        }
        awaitingResult = false;
        runSettled = false;
        show({ recognisedText: '' });
        await startInTime();
        become('listening');
        log('操作', tag ? '开始听写' : '开始听写（系统默认语言）');
        if (stopRequested) stop();
      } catch (error) {
        settle();
        recogniser.cancel();
        log('操作', `启动失败: ${messageOf(error)}`);
        become('idle');
        fail(words.notStarted + messageOf(error));
      }
      stopRequested = false;
      isStarting = false;
    },
    release() {
      if (isStarting) stopRequested = true;
      else if (status === 'listening') {
        log('操作', '松手停止录音');
        stop();
      }
    },
    /** Does with a typed text what is done with a spoken one. */
    take,
    close() {
      clearTimeout(endTimer);
      recogniser.cancel();
    },
  };
}
