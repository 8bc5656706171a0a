/** The phone's rear camera as a live picture. */
export interface Camera {
  picture: MediaStream;
  /** Switches the lamp; absent where the phone offers none. */
  light?: (on: boolean) => Promise<void>;
  close: () => void;
}

const permission = async () => (await navigator.permissions?.query({ name: 'camera' }).catch(() => undefined))?.state;

/** Whether the browser is about to ask the user before it opens the camera. */
export const willAskForCamera = async () => (await permission()) === 'prompt';
/** Whether the user doesn't let the application use the camera. */
export const isCameraRefused = async () => (await permission()) === 'denied';

/** Opens the camera; fails when there is none or the user refused it. */
export async function openCamera(): Promise<Camera> {
  // Without a secure connection the browser offers no camera at all.
  if (!navigator.mediaDevices) throw new Error('no camera');
  const picture = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } },
  });
  const [track] = picture.getVideoTracks();
  const hasLight = 'torch' in (track?.getCapabilities?.() ?? {});
  return {
    picture,
    light: hasLight
      ? (on) => track!.applyConstraints({ advanced: [{ torch: on } as MediaTrackConstraintSet] })
      : undefined,
    close: () => {
      for (const each of picture.getTracks()) each.stop();
    },
  };
}
