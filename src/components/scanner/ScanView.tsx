/*
 * Fills the screen with the camera picture and lays a title, a square frame and a row of keys over
 * it. `useCodeReader` opens the camera and reads; its refs tie it to the film and the frame drawn
 * here, and its state decides which words and keys appear.
 */
import { ChevronLeft, Flashlight, FlashlightOff, Image, Keyboard, type LucideIcon } from 'lucide-react';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { IconKey } from '../IconKey';
import { type CodeUse, useCodeReader } from './useCodeReader';

/**
 * The click event goes straight to `onPress`, so an action passed here must not take an optional
 * parameter of its own.
 */
const Action = ({ icon: Icon, label, onPress }: { icon: LucideIcon; label: string; onPress: () => unknown }) => (
  <button type="button" onClick={onPress} className="type-13 flex min-h-16 min-w-16 flex-col items-center gap-1">
    <Icon className="box-32" />
    {label}
  </button>
);

interface ScanViewProps extends CodeUse {
  title?: string;
  /** In place of the usual words under the frame, such as why the last code wasn't taken. */
  tip?: string;
  /** False where only the code itself counts, not a photo of it. */
  photos?: boolean;
}

/** The camera as a whole screen, with a frame for the code. */
export function ScanView({ title = '扫码', tip, photos = true, ...use }: ScanViewProps) {
  const { back } = useScreen();
  // Since `reader.frame` is attached below, only codes under the square are read. On a phone 360
  // wide the square takes 70%, which is 252.
  const reader = useCodeReader(use);
  // The line under the frame takes the first that is defined: the caller's `tip`, the reader's tip
  // about a code read before, then advice on a fault or the usual words. A caller's `tip` thus
  // replaces the advice, while the fault itself still shows in the frame.
  const { fault, lit, isOpen, switchLight } = reader;

  // The huge shadow of the frame darkens all that lies around it. The header and the keys need
  // their `z-10` to stay above that shadow.
  return (
    <div className="wide relative flex flex-1 flex-col items-center overflow-hidden bg-ink text-white">
      <video ref={reader.video} muted playsInline className="absolute inset-0 size-full object-cover" />
      <header className="sides-0 relative z-10 flex min-h-12 w-full items-center pt-[env(safe-area-inset-top)]">
        <IconKey icon={ChevronLeft} label={translate('platform.back')} onPress={back} />
        <h1 className="type-17 font-semibold">{title}</h1>
      </header>
      <div
        ref={reader.frame}
        className="relative my-auto grid aspect-square w-[70%] max-w-80 place-items-center overflow-hidden rounded-m shadow-[0_0_0_100vmax_rgb(20_33_46/0.6)] ring-2 ring-white"
      >
        {fault ? (
          <p role="alert" className="type-15 p-4 text-center">
            {fault}
          </p>
        ) : (
          isOpen && <span className="scan-line absolute inset-x-4 top-0 h-0.5 bg-action" />
        )}
      </div>
      <div className="relative z-10 flex w-full flex-col items-center gap-4 sides-8 pb-[calc(24px+env(safe-area-inset-bottom))]">
        <p role="status" className="type-15 text-center whitespace-pre-line">
          {tip ??
            reader.tip ??
            (fault ? `也可以${photos ? '从照片识别，或' : ''}手动输入编码。` : translate('platform.scan_code_tips'))}
        </p>
        <div className="flex w-[70%] max-w-80 justify-around">
          {switchLight && (
            <Action icon={lit ? FlashlightOff : Flashlight} label={lit ? '关灯' : '开灯'} onPress={switchLight} />
          )}
          {photos && <Action icon={Image} label="照片" onPress={reader.readPhoto} />}
          {fault && <Action icon={Keyboard} label="手动输入" onPress={reader.typeIn} />}
        </div>
      </div>
    </div>
  );
}
