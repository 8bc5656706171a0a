/*
 * Gives the shared signature screen its wording for contracts and passes the signature on as this
 * route's answer, a File.
 */
import { SignatureScreen } from '@/components/signature/SignatureScreen';
import { useAnswer } from '@/navigation/answers';

/** The signature for a contract. */
export default function SignaturePage() {
  return (
    <SignatureScreen
      clear="清空"
      save="确认签名"
      empty="请先在签名区域签字"
      failed="签名处理失败"
      placeholder="在此处签名"
      onSigned={useAnswer<'SignaturePage'>()}
    />
  );
}
