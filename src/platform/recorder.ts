import { MicrophoneLock, requestMicrophonePermission } from './microphone';

export interface Recording {
  /** As the browser made it, with the ending of its true type. */
  file: File;
  seconds: number;
}

export interface Recorder {
  /** Ends it; nothing when nothing was recorded. */
  stop: () => Promise<Recording | undefined>;
}

/** Endings by what stands first in the type; every phone plays the first one. */
const endings = { 'audio/mp4': 'm4a', 'audio/webm': 'webm', 'audio/ogg': 'ogg' };
const endingOf = (type: string) => Object.entries(endings).find(([start]) => type.startsWith(start))?.[1] ?? 'audio';

export class NoMicrophone extends Error {}

/** Starts to record what is spoken; fails with a `NoMicrophone` that says why where that can't be. */
export async function startRecorder(): Promise<Recorder> {
  const owner = {};
  if (!MicrophoneLock.acquireMicrophone(owner)) throw new NoMicrophone('已有录音或语音识别正在进行，请先结束');
  try {
    if (!globalThis.MediaRecorder || !navigator.mediaDevices) throw new NoMicrophone('这台设备不能录音');
    if (!(await requestMicrophonePermission())) throw new NoMicrophone('需要麦克风权限，请在设置中开启');
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true }).catch(() => {
      throw new NoMicrophone('没有可用的麦克风');
    });
    const mimeType = Object.keys(endings).find((type) => MediaRecorder.isTypeSupported(type));
    const recorder = new MediaRecorder(sound, { mimeType });
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => void (data.size && parts.push(data));
    const ended = new Promise((done) => {
      recorder.onstop = done;
      recorder.onerror = done;
    });
    recorder.start();
    const start = performance.now();
    return {
      async stop() {
        const seconds = Math.round((performance.now() - start) / 1000);
        if (recorder.state !== 'inactive') {
          recorder.stop();
          await ended;
        }
        for (const track of sound.getTracks()) track.stop();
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
