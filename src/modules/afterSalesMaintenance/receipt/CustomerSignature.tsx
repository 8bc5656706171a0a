/*
 * Shows the customer's signature and, where `onSign` is given, lets it be made or replaced. A
 * press asks `SignatureCapture` for a picture and passes it to `onSign`. No state is kept here, so
 * the new signature appears only once the parent hands it back.
 */
import type { Photo } from '@/components/form/fields';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { MyImage } from '@/components/MyImage';
import { useAsk } from '@/navigation/answers';

interface CustomerSignatureProps {
  signature?: Photo;
  /** Without it the signature can only be read. */
  onSign?: (signature: File) => void;
}

/** The customer signs on the engineer's phone; signing again replaces the signature. */
export const CustomerSignature = ({ signature, onSign }: CustomerSignatureProps) => {
  const sign = useAsk('SignatureCapture', (picture) => onSign?.(picture));
  // `usePhotoUrl` is a hook and has to run on every render, also without a signature, so this line
  // must stay above the early return.
  const picture = <MyImage source={usePhotoUrl(signature)} alt="客户签字" className="max-h-24 max-w-full" />;
  if (!onSign) return signature ? picture : <p className="type-15 text-mute">客户没有签字</p>;
  return (
    <button
      type="button"
      aria-label={signature ? '重新签字' : undefined}
      onClick={() => sign()}
      className={`type-15 grid min-h-[84px] w-full place-items-center rounded-m p-2 active:opacity-60 ${signature ? 'ring-1 ring-line ring-inset' : 'bg-page text-soft'}`}
    >
      {signature ? (
        <>
          {picture}
          <span className="type-13 justify-self-end text-link">重新签字</span>
        </>
      ) : (
        '支持客户签字'
      )}
    </button>
  );
};
