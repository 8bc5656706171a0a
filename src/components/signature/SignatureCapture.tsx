import { ChevronLeft } from 'lucide-react';
import { useRef } from 'react';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { NorBtn } from '../NorBtn';
import { type Signature, SignaturePad } from './SignaturePad';

/** Signing across the phone's length: on an upright phone the whole screen is turned. */
export default function SignatureCapture() {
  const { back } = useScreen();
  const answer = useAnswer<'SignatureCapture'>();
  const pad = useRef<Signature>(null);
  const save = async () => {
    if (pad.current!.isEmpty()) return void ToastUtils.info('尚未签字，请先签名！');
    const picture = await pad.current!.picture('image/jpeg').catch(() => undefined);
    if (!picture) return void ToastUtils.info('获取签名图片失败，请重新尝试');
    answer(picture);
  };
  return (
    <div className="relative flex-1 overflow-hidden [container-type:size]">
      <div className="absolute inset-0 flex flex-col gap-2 p-3 portrait:inset-auto portrait:top-0 portrait:left-full portrait:h-[100cqw] portrait:w-[100cqh] portrait:origin-top-left portrait:rotate-90">
        <div className="flex items-center gap-2">
          <button type="button" aria-label={translate('platform.back')} onClick={back} className="min-h-11 px-2">
            <ChevronLeft className="box-24" />
          </button>
          <h1 className="type-17 flex-1 font-semibold">签名</h1>
          <NorBtn text="清屏" look="plain" onPress={() => pad.current!.clear()} />
          <NorBtn text={translate('platform.save_btn')} onPress={save} />
        </div>
        <SignaturePad ref={pad} className="min-h-0 w-full flex-1 rounded-m shadow-card" />
      </div>
    </div>
  );
}
