import { ChevronLeft, Flashlight, FlashlightOff, Image, Keyboard, type LucideIcon } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useScreen } from '@/navigation/useScreen';
import { readBarcodes } from '@/platform/barcodes';
import { type Camera, openCamera, willAskForCamera } from '@/platform/camera';
import { pickFiles } from '@/platform/photos';
import { translate } from '@/translations';
import { SnackbarUtils, ToastUtils } from '@/utils/toast';
import { askText } from '../overlay/dialogs';
import { useAwake } from './useAwake';

const PAUSE = 120;
/** Before the decoder is fetched again when it didn't arrive. */
const LONG_PAUSE = 3000;

const Action = ({ icon: Icon, label, onPress }: { icon: LucideIcon; label: string; onPress: () => unknown }) => (
  <button type="button" onClick={onPress} className="type-13 flex min-h-16 min-w-16 flex-col items-center gap-1">
    <Icon className="box-32" strokeWidth={1.9} />
    {label}
  </button>
);

/** Reads one QR or bar code, closes itself and answers with its text. It rests while nobody sees it. */
export default function BarcodeScanner() {
  const { params, back } = useScreen<'BarcodeScanner'>();
  const video = useRef<HTMLVideoElement>(null);
  const answered = useRef(false);
  const [camera, setCamera] = useState<Camera>();
  const [fault, setFault] = useState('');
  const [lit, setLit] = useState(false);
  const awake = useAwake();

  const answer = (data: string | undefined) => {
    if (!data || answered.current) return;
    answered.current = true;
    back();
    params.callback?.({ data });
  };

  useEffect(() => {
    if (!awake) return;
    let open: Camera | undefined;
    let over = false;
    const watch = async () => {
      if (await willAskForCamera()) SnackbarUtils.show('需要您开启摄像头，若不允许，将无法扫码');
      open = await openCamera();
      if (over) return open.close();
      setCamera(open);
      const shown = video.current!;
      shown.srcObject = open.picture;
      await shown.play();
      while (!over) {
        const codes = await readBarcodes(shown).catch(() => undefined);
        if (over) return;
        setFault(codes ? '' : '扫码功能没有加载出来，请检查网络');
        answer(codes?.[0]);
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

  const readPhoto = async () => {
    const [photo] = await pickFiles({ from: 'album' });
    if (!photo) return;
    const [code] = await readBarcodes(photo).catch(() => []);
    if (code) answer(code);
    else ToastUtils.show('请扫描清晰的二维码');
  };
  const switchLight = async () => {
    await camera?.light?.(!lit);
    setLit(!lit);
  };

  return (
    <div className="relative flex flex-1 flex-col items-center overflow-hidden bg-ink text-white">
      <video ref={video} muted playsInline className="absolute inset-0 size-full object-cover" />
      <header className="relative z-10 flex min-h-12 w-full items-center pt-[env(safe-area-inset-top)]">
        <button type="button" aria-label={translate('platform.back')} onClick={back} className="min-h-11 px-2">
          <ChevronLeft className="box-24" strokeWidth={1.9} />
        </button>
        <h1 className="type-17 font-semibold">扫码</h1>
      </header>
      <div className="relative my-auto grid aspect-square w-[70%] max-w-80 place-items-center overflow-hidden rounded-m shadow-[0_0_0_100vmax_rgb(20_33_46/0.6)] ring-2 ring-white">
        {fault ? (
          <p role="alert" className="type-15 p-4 text-center">
            {fault}
          </p>
        ) : (
          camera && <span className="scan-line absolute inset-x-4 top-0 h-0.5 bg-action" />
        )}
      </div>
      <div className="relative z-10 flex w-full flex-col items-center gap-4 px-8 pb-[calc(24px+env(safe-area-inset-bottom))]">
        <p className="type-15 text-center">
          {fault ? '也可以从照片识别，或手动输入编码。' : translate('platform.scan_code_tips')}
        </p>
        <div className="flex w-[70%] max-w-80 justify-around">
          {camera?.light && (
            <Action icon={lit ? FlashlightOff : Flashlight} label={lit ? '关灯' : '开灯'} onPress={switchLight} />
          )}
          <Action icon={Image} label="照片" onPress={readPhoto} />
          {fault && (
            <Action icon={Keyboard} label="手动输入" onPress={async () => answer(await askText('请输入编码'))} />
          )}
        </div>
      </div>
    </div>
  );
}
