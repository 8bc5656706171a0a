/*
 * Lets someone sign on a pad and hands the result over as a JPEG file. The pad keeps the drawing
 * and is driven through its ref, while this component holds only what the placeholder needs.
 * Saving refuses an empty pad first, then asks for the picture, and calls onSigned only if there
 * is one.
 */
import { ChevronLeft, PenLine } from 'lucide-react';
import { useRef, useState } from 'react';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { IconKey } from '../IconKey';
import { NorBtn } from '../NorBtn';
import { type Signature, SignaturePad } from './SignaturePad';

interface SignatureScreenProps {
  /** The words of the two keys. */
  clear: string;
  save: string;
  /** Said when the field is still empty, and when its picture can't be had. */
  empty: string;
  failed: string;
  /** Stands in the field until the first stroke. */
  placeholder?: string;
  /**
   * Closing the screen is left to this callback; saving doesn't go back by itself.
   */
  onSigned: (picture: File) => void;
}

/** Signing across the phone's length: on an upright phone the whole screen is turned. */
export function SignatureScreen({ clear, save, empty, failed, placeholder, onSigned }: SignatureScreenProps) {
  const { back } = useScreen();
  const pad = useRef<Signature>(null);
  // Only for redrawing the placeholder. Saving asks the pad itself.
  const [isEmpty, setIsEmpty] = useState(true);
  const confirm = async () => {
    if (pad.current!.isEmpty()) return void ToastUtils.info(empty);
    // The pad rejects without a reason when the canvas yields no blob, so undefined stands for the
    // failure.
    const picture = await pad.current!.picture('image/jpeg').catch(() => undefined);
    if (!picture) return void ToastUtils.info(failed);
    onSigned(picture);
  };
  // The turned box takes its size from the container, with the sides swapped. In one of 400 by 800
  // it is 800 wide and 400 high, hangs from the top right corner and turns clockwise about it,
  // which covers exactly the same area.
  return (
    <div className="relative flex-1 overflow-hidden [container-type:size]">
      <div className="absolute inset-0 flex flex-col gap-2 p-3 portrait:inset-auto portrait:top-0 portrait:left-full portrait:h-[100cqw] portrait:w-[100cqh] portrait:origin-top-left portrait:rotate-90">
        <div className="flex items-center gap-2">
          <IconKey icon={ChevronLeft} label={translate('platform.back')} onPress={back} />
          <h1 className="type-17 flex-1 font-semibold">签名</h1>
          <NorBtn text={clear} look="plain" onPress={() => pad.current!.clear()} />
          <NorBtn text={save} onPress={confirm} />
        </div>
        <div className="relative flex min-h-0 flex-1">
          <SignaturePad ref={pad} onEmpty={setIsEmpty} className="w-full rounded-m shadow-card" />
          {placeholder && isEmpty && (
            <p className="type-22 pointer-events-none absolute inset-0 flex items-center justify-center gap-2 text-mute">
              <PenLine aria-hidden className="box-24" />
              {placeholder}
            </p>
          )}
        </div>
      </div>
    </div>
  );
}
