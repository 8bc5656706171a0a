import { useEffect, useRef, useState } from 'react';
import { readBarcodes } from '@/platform/barcodes';
import { type Camera, openCamera, willAskForCamera } from '@/platform/camera';
import { pickFiles } from '@/platform/photos';
import { SnackbarUtils, ToastUtils } from '@/utils/toast';
import { askText } from '../overlay/dialogs';
import { newInView } from './inView';
import { useAwake } from './useAwake';

const PAUSE = 120;
/** A camera that has just been opened may be blurred for so long: what it doesn't see yet hasn't left the picture. */
const SHARP_AFTER = 2000;
/** Before the decoder is fetched again when it didn't arrive. */
const LONG_PAUSE = 3000;

/**
 * Reads the QR and bar codes that the camera sees, each once until it has left the picture. The next one waits until
 * what `onCode` returns has ended, such as a question about it. The camera rests while nobody sees the screen.
 */
export function useCodeReader(onCode: (code: string) => unknown) {
  const video = useRef<HTMLVideoElement>(null);
  const inView = useRef(new Map<string, number>());
  const latest = useRef(onCode);
  latest.current = onCode;
  const [camera, setCamera] = useState<Camera>();
  const [fault, setFault] = useState('');
  const [lit, setLit] = useState(false);
  const awake = useAwake();
  /** Whoever hears of a code tells the user what became of it. */
  const hear = async (code: string) => {
    try {
      await latest.current(code);
    } catch {}
  };

  useEffect(() => {
    if (!awake) return;
    let open: Camera | undefined;
    let over = false;
    const watch = async () => {
      const reason = (await willAskForCamera()) && SnackbarUtils.show('需要您开启摄像头，若不允许，将无法扫码');
      try {
        open = await openCamera();
      } finally {
        // It speaks of a question that is answered now.
        if (reason !== false) ToastUtils.remove(reason);
      }
      if (over) return open.close();
      setCamera(open);
      const shown = video.current!;
      shown.srcObject = open.picture;
      await shown.play();
      const opened = Date.now();
      while (!over) {
        const codes = await readBarcodes(shown).catch(() => undefined);
        if (over) return;
        setFault(codes ? '' : '扫码功能没有加载出来，请检查网络');
        const isSharp = codes?.length || Date.now() - opened > SHARP_AFTER;
        for (const code of codes && isSharp ? newInView(inView.current, codes) : []) {
          if (over) return;
          await hear(code);
        }
        await new Promise((done) => setTimeout(done, codes ? PAUSE : LONG_PAUSE));
      }
    };
    watch().catch(({ name }: Error) => !over && setFault(name === 'NotAllowedError' ? '相机未授权' : '没有可用的相机'));
    return () => {
      over = true;
      open?.close();
      setCamera(undefined);
      setLit(false);
    };
  }, [awake]);

  return {
    video,
    /** Whether the camera shows a picture. */
    isOpen: !!camera,
    /** Why nothing can be read. */
    fault,
    lit,
    /** Absent where the phone has no lamp. */
    switchLight:
      camera?.light &&
      (async () => {
        await camera.light?.(!lit);
        setLit(!lit);
      }),
    /** Reads a code from a photo of it. */
    async readPhoto() {
      const [photo] = await pickFiles({ from: 'album' });
      if (!photo) return;
      const [code] = await readBarcodes(photo).catch(() => []);
      if (code) await hear(code);
      else ToastUtils.show('请扫描清晰的二维码');
    },
    /** Takes a code that is typed in. */
    async typeIn() {
      const code = await askText('请输入编码', { yes: '查找', no: '先不输入' });
      if (code) await hear(code);
    },
  };
}
