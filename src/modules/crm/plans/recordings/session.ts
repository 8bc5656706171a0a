import { refusal } from '@/api/ApiException';
import { keepAwake } from '@/platform/awake';
import { MicrophoneLock, requestMicrophonePermission } from '@/platform/microphone';
import { startRecorder } from '@/platform/recorder';
import { companyNow } from '@/utils/companyTime';
import type { CalendarPlan } from '../records';
import { dropRecording, keepPart, keepRecording, type LocalPlanRecording, ownRecordings } from './kept';

const LEVELS = 29;
const TICK = 100;
/** How loud the last three seconds were, from 0 to 1, the newest last. */
export const silence: readonly number[] = Array<number>(LEVELS).fill(0);
/** 60 decibels below the loudest count as silence. */
const levelOf = (decibels: number) => (Number.isFinite(decibels) ? Math.min(Math.max((decibels + 60) / 60, 0), 1) : 0);

export const CUT = '录音被系统中断，已录内容已保存到本机';
const FULL = '手机的存储空间不够，录音已停止，之前录下的已保存到本机';

interface Hearer {
  /** Ten times a second. */
  tick: (news: { duration: number; waveform: readonly number[] }) => void;
  /** It has ended by itself, and why. */
  cut: (reason: string) => void;
}

/**
 * Records the talk about a plan. It is stored as it comes, so that neither a call nor a lost page costs more than a second.
 * Nothing begins once `signal` is aborted, however long the phone takes to open its microphone.
 */
export async function createPlanRecording(
  { planId, dispatchId }: CalendarPlan,
  { tick, cut }: Hearer,
  signal?: AbortSignal,
) {
  if (!planId || !dispatchId) throw refusal('计划信息不完整，无法关联录音');
  if (!MicrophoneLock.canUseMicrophone({})) throw refusal('已有录音或语音识别正在进行，请先结束');
  const own = ownRecordings();
  if (!(await requestMicrophonePermission())) throw refusal('请允许麦克风权限后再录音');
  signal?.throwIfAborted();

  const start = companyNow();
  let recording: LocalPlanRecording = {
    planId,
    dispatchId,
    name: `recording-${Date.now()}`,
    type: '',
    size: 0,
    duration: 0,
    createdAt: new Date().toISOString(),
    recordingStartTime: start,
    recordingEndTime: start,
    fileName: '',
    parts: 0,
    isOpen: true,
  };
  let waveform = silence;
  /** Milliseconds of the stretches that have ended, and when the running one began. */
  let before = 0;
  let since: number | undefined;
  let hasBegun = false;
  const duration = () => (before + (since === undefined ? 0 : performance.now() - since)) / 1000;
  let writing: Promise<unknown> = Promise.resolve();
  /** What lies on the phone: less than was recorded once there is no room left. */
  let kept = recording;

  const recorder = await startRecorder({
    onPart(part) {
      if (!hasBegun && signal?.aborted) return;
      const [type = ''] = part.type.split(';');
      const ending = type === 'audio/mp4' ? 'm4a' : type.replace(/.*\//, '');
      const number = recording.parts;
      recording = {
        ...recording,
        type,
        fileName: `计划录音_${start.replace(/[-:]/g, '').replace(' ', '_')}.${ending}`,
        size: recording.size + part.size,
        duration: duration(),
        recordingEndTime: companyNow(),
        parts: number + 1,
      };
      const now = recording;
      writing = writing.then(async () => {
        if (!(await keepPart(now, number, part)) || !(await keepRecording(now, own)))
          throw refusal('录音没能存到本机，请检查手机的存储空间');
        kept = now;
      });
      writing.catch(() => cut(FULL));
    },
    onCut: () => cut(CUT),
  });
  if (signal?.aborted) {
    await recorder.stop();
    signal.throwIfAborted();
  }
  hasBegun = true;
  since = performance.now();
  const letSleep = keepAwake();
  const clock = setInterval(() => {
    if (since === undefined) return;
    waveform = [...waveform.slice(1), levelOf(recorder.level())];
    tick({ duration: duration(), waveform });
  }, TICK);
  const rest = () => {
    before = duration() * 1000;
    since = undefined;
  };

  return {
    pause() {
      recorder.pause();
      rest();
    },
    resume() {
      recorder.resume();
      since = performance.now();
    },
    async finish(): Promise<LocalPlanRecording> {
      rest();
      clearInterval(clock);
      letSleep();
      await recorder.stop();
      const failure = await writing.then(
        () => undefined,
        (error: Error) => error,
      );
      if (!kept.size) {
        await dropRecording(recording, own);
        throw failure ?? refusal('未录到有效声音，请重新录音');
      }
      const { isOpen, ...ended } = kept;
      await keepRecording(ended, own);
      return ended;
    },
  };
}
export type PlanRecordingSession = Awaited<ReturnType<typeof createPlanRecording>>;
