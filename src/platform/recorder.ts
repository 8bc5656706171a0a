import { MicrophoneLock, requestMicrophonePermission } from './microphone';

export interface Recording {
  /** As the browser made it, with the ending of its true type. */
  file: File;
  seconds: number;
}

export interface Recorder {
  /** Ends it; nothing when nothing was recorded. */
  stop: () => Promise<Recording | undefined>;
  pause: () => void;
  resume: () => void;
  /** How loud it is now, in decibels below the loudest. */
  level: () => number;
}

interface RecorderOptions {
  /** Gets the sound second by second, for whoever stores it as it comes. */
  onPart?: (part: Blob) => void;
  /** The phone has ended it, such as for a call. */
  onCut?: () => void;
}

/** Listens to how loud a sound is, from the first question on. */
function meter(sound: MediaStream) {
  let analyser: AnalyserNode | undefined;
  let context: AudioContext | undefined;
  return {
    read() {
      if (!globalThis.AudioContext) return Number.NEGATIVE_INFINITY;
      context ??= new AudioContext();
      if (!analyser) {
        analyser = context.createAnalyser();
        context.createMediaStreamSource(sound).connect(analyser);
      }
      const wave = new Float32Array(analyser.fftSize);
      analyser.getFloatTimeDomainData(wave);
      return 20 * Math.log10(Math.max(...wave.map(Math.abs)));
    },
    end: () => void context?.close(),
  };
}

/** Endings by what stands first in the type; every phone plays the first one. */
const endings = { 'audio/mp4': 'm4a', 'audio/webm': 'webm', 'audio/ogg': 'ogg' };
const endingOf = (type: string) => Object.entries(endings).find(([start]) => type.startsWith(start))?.[1] ?? 'audio';

export class NoMicrophone extends Error {}

/** Starts to record what is spoken; fails with a `NoMicrophone` that says why where that can't be. */
export async function startRecorder({ onPart, onCut }: RecorderOptions = {}): Promise<Recorder> {
  const owner = {};
  if (!MicrophoneLock.acquireMicrophone(owner)) throw new NoMicrophone('已有录音或语音识别正在进行，请先结束');
  try {
    if (!globalThis.MediaRecorder || !navigator.mediaDevices) throw new NoMicrophone('这台设备不能录音');
    if (!(await requestMicrophonePermission())) throw new NoMicrophone('需要麦克风权限，请在设置中开启');
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true }).catch(() => {
      throw new NoMicrophone('没有可用的麦克风');
    });
    const mimeType = Object.keys(endings).find((type) => MediaRecorder.isTypeSupported(type));
    const recorder = new MediaRecorder(sound, { mimeType, audioBitsPerSecond: 64_000 });
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => {
      if (!data.size) return;
      parts.push(data);
      onPart?.(data);
    };
    let stopping = false;
    const ended = new Promise<void>((done) => {
      const end = () => {
        done();
        if (!stopping) onCut?.();
      };
      recorder.onstop = end;
      recorder.onerror = end;
    });
    recorder.start(onPart && 1000);
    const loudness = meter(sound);
    const start = performance.now();
    return {
      pause: () => recorder.pause(),
      resume: () => recorder.resume(),
      level: loudness.read,
      async stop() {
        stopping = true;
        const seconds = Math.round((performance.now() - start) / 1000);
        if (recorder.state !== 'inactive') {
          recorder.stop();
          await ended;
        }
        for (const track of sound.getTracks()) track.stop();
        loudness.end();
        MicrophoneLock.releaseMicrophone(owner);
        // The codec behind the type is of no use to whoever stores the file.
        const [type = ''] = recorder.mimeType.split(';');
        return parts.length
          ? { seconds, file: new File(parts, `voice-${Date.now()}.${endingOf(type)}`, { type }) }
          : undefined;
      },
    };
  } catch (error) {
    MicrophoneLock.releaseMicrophone(owner);
    throw error;
  }
}
