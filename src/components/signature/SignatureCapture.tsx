/*
 * Fills the signature screen with its words and passes the signed picture on as the answer of the
 * SignatureCapture route.
 */
import { useAnswer } from '@/navigation/answers';
import { translate } from '@/translations';
import { SignatureScreen } from './SignatureScreen';

/** A signature for whoever asks for one. */
export default function SignatureCapture() {
  return (
    <SignatureScreen
      clear="清屏"
      save={translate('platform.save_btn')}
      empty="尚未签字，请先签名！"
      failed="获取签名图片失败，请重新尝试"
      onSigned={useAnswer<'SignatureCapture'>()}
    />
  );
}
