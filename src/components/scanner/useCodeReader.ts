import { useEffect, useRef, useState } from 'react';
import { useOnFocus } from '@/navigation/useScreen';
import { NoDecoder, readBarcodes } from '@/platform/barcodes';
import { type Camera, openCamera, willAskForCamera } from '@/platform/camera';
import { pickFiles } from '@/platform/photos';
import { SnackbarUtils, ToastUtils } from '@/utils/toast';
import { askText, wordsSent } from '../overlay/dialogs';
import { useStillOpen } from '../useStillOpen';
import { comeBack, noteRead, type Once, type ReadCodes, unreadIn } from './inView';
import { seenIn } from './seenIn';
import { useAwake } from './useAwake';

const PAUSE = 120;
/** A camera that has just been opened may be blurred for so long: what it doesn't see yet may still be there. */
const SHARP_AFTER = 1000;
/** So many pictures in a row with nothing new in them: whoever holds the code up waits for something to happen. */
const WAITING = 12;
/** Before the decoder is fetched again when it didn't arrive. */
const LONG_PAUSE = 3000;

const NO_DECODER = '扫码功能没有加载出来，请检查网络';

export interface CodeUse {
  /**
   * Runs for each code; the next one waits until what this returns has ended. Whoever hears of it tells the user. When it
   * fails or answers false, a code that was typed stays for another try. With `heldOn` another code was in the picture
   * until now: it may be the same pass, which shows its next code.
   */
  onCode: (code: string, heldOn: boolean) => unknown;
  /** For how long the camera doesn't read the same code again. What is typed or chosen as a photo always counts. */
  once: Once;
}

/** Why a code isn't read that is held before the camera. One that was there when the screen came back only has to leave. */
const readBefore: Record<Once, string> = {
  showing: '这个码刚扫过，移开后可以再扫',
  stay: '这个码已经扫过，返回后可以再扫',
  single: '返回后可以再扫，也可以手动输入',
};

/** Reads the QR and bar codes that the camera sees. It rests while nobody sees the screen. */
export function useCodeReader({ onCode, once }: CodeUse) {
  const video = useRef<HTMLVideoElement>(null);
  const frame = useRef<HTMLDivElement>(null);
  const isStillOpen = useStillOpen();
  const read = useRef<ReadCodes>(new Map()).current;
  const latest = useRef({ onCode, once });
  latest.current = { onCode, once };
  const [camera, setCamera] = useState<Camera>();
  const [fault, setFault] = useState('');
  const [lit, setLit] = useState(false);
  /** Somebody has switched the lamp on: it is dark here, also after each visit to another screen. */
  const isDark = useRef(false);
  const [held, setHeld] = useState<Once>();
  const awake = useAwake();
  const work = useRef<Promise<unknown>>(undefined);
  /** Answers whether the code was of use. */
  const hear = async (code: string, heldOn = false) => {
    while (work.current) await work.current;
    if (!isStillOpen()) return true;
    noteRead(read, code);
    work.current = (async () => latest.current.onCode(code, heldOn))().catch(() => false);
    const isDone = (await work.current) !== false;
    work.current = undefined;
    return isDone;
  };
  /** The camera has read the one code of this stay. */
  const rests = useRef(false);
  const leftAt = useRef(0);
  useOnFocus(() => {
    comeBack(read, latest.current.once, Date.now() - leftAt.current);
    rests.current = false;
    return () => {
      leftAt.current = Date.now();
    };
  });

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
      if (isDark.current && open.light)
        void open.light(true).then(
          () => !over && setLit(true),
          () => {},
        );
      const shown = video.current!;
      shown.srcObject = open.picture;
      await shown.play();
      const opened = Date.now();
      let idle = 0;
      while (!over) {
        const codes = await readBarcodes(shown, seenIn(shown, frame.current)).catch(() => undefined);
        if (over) return;
        setFault(codes ? '' : NO_DECODER);
        // What leaves the picture meanwhile is noted, so that it counts when it is shown again.
        const heldOn = read.size > 0;
        const isSharp = codes?.length || Date.now() - opened > SHARP_AFTER;
        const unread = codes && isSharp ? unreadIn(codes, read, latest.current.once) : undefined;
        const next = rests.current ? undefined : unread;
        idle = codes?.length && !next && !work.current ? idle + 1 : 0;
        const isOlder = !rests.current && codes?.some((code) => read.get(code)?.isOlder);
        setHeld(idle > WAITING ? (isOlder ? 'showing' : latest.current.once) : undefined);
        if (next && !work.current) {
          rests.current = latest.current.once === 'single';
          void hear(next, heldOn);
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
      setHeld(undefined);
    };
  }, [awake]);

  return {
    video,
    /** For what is drawn over the picture: only codes inside it are read. Without it, those that can be seen. */
    frame,
    /** Whether the camera shows a picture. */
    isOpen: !!camera,
    /** Why nothing can be read. */
    fault,
    /** Said to somebody who holds up a code that was read before. */
    tip: held && readBefore[held],
    lit,
    /** Absent where the phone has no lamp. */
    switchLight:
      camera?.light &&
      (async () => {
        await camera.light?.(!lit);
        isDark.current = !lit;
        setLit(!lit);
      }),
    /** Reads a code from a photo of it. */
    async readPhoto() {
      const [photo] = await pickFiles({ from: 'album' });
      if (!photo) return;
      const codes = await readBarcodes(photo).catch((error) => (error instanceof NoDecoder ? undefined : []));
      if (!isStillOpen()) return;
      if (codes?.[0]) await hear(codes[0]);
      else ToastUtils.show(codes ? '请扫描清晰的二维码' : NO_DECODER);
    },
    /** Takes a code that is typed in. */
    async typeIn() {
      const code = await askText('请输入编码', { yes: '查找', no: '先不输入' });
      if (code && (await hear(code))) wordsSent(code);
    },
  };
}
