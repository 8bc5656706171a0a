let owner: object | undefined;

/** One recorder at a time: whoever wants to record asks for the microphone first, and gives it back. */
export const MicrophoneLock = {
  /** False while somebody else records: "已有录音或语音识别正在进行，请先结束". */
  acquireMicrophone(asker: object): boolean {
    if (!MicrophoneLock.canUseMicrophone(asker)) return false;
    owner = asker;
    return true;
  },
  releaseMicrophone(asker: object) {
    if (owner === asker) owner = undefined;
  },
  canUseMicrophone: (asker: object) => !owner || owner === asker,
  ownsMicrophone: (asker: object) => owner === asker,
};

/** Whether the microphone may be used; asks the user where that isn't decided yet. */
export async function requestMicrophonePermission(): Promise<boolean> {
  const known = await navigator.permissions?.query({ name: 'microphone' }).catch(() => undefined);
  if (known && known.state !== 'prompt') return known.state === 'granted';
  try {
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of sound.getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
}
