/*
 * Opens a sheet with a signature pad and resolves askSignature with the stored picture. Confirming
 * checks the pad, turns the drawing into a JPEG, stores it and answers last, so a caller gets no
 * signature that isn't stored. Problems are shown as text on the sheet, in place of the hint under
 * the pad.
 */
import { PenLine } from 'lucide-react';
import { useRef, useState } from 'react';
import { sayOnPage } from '@/api/failures';
import { NorBtn } from '@/components/NorBtn';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { type Signature, SignaturePad } from '@/components/signature/SignaturePad';
import { type StoredObject, storePicture } from '../objectStore';

/** Lets the person sign, and answers only once the signature is in the object store. */
export const askSignature = () => show<StoredObject>((props) => <PaySlipSignConfirmModal {...props} />);

function PaySlipSignConfirmModal({ visible, answer }: OverlayProps<StoredObject>) {
  const pad = useRef<Signature>(null);
  const [problem, setProblem] = useState('');
  const confirm = async () => {
    // The drawing lives in the pad and not in this component's state, so the pad itself is asked;
    // an empty one ends here, before anything is stored.
    if (pad.current!.isEmpty()) return setProblem('尚未签字，请先签名！');
    setProblem('');
    try {
      // Both waits sit inside the try: a failed export or upload skips the answer, so the sheet
      // stays open, and nothing here clears the drawing before another try.
      answer(await storePicture('signature', await pad.current!.picture('image/jpeg')));
    } catch (error) {
      setProblem(sayOnPage(error));
    }
  };
  return (
    <Sheet
      visible={visible}
      title="签字确认"
      onClose={answer}
      footer={
        <>
          <NorBtn text="重签" look="plain" onPress={() => pad.current!.clear()} className="min-h-12 flex-1" />
          <NorBtn text="确认" onPress={confirm} className="min-h-12 flex-2" />
        </>
      }
    >
      <div className="px-4">
        <SignaturePad
          ref={pad}
          onEmpty={() => setProblem('')}
          className="h-64 w-full rounded-m border-2 border-dashed border-faint"
        />
        {/* One line for both: a field that moves under the finger would bend the first stroke. */}
        {problem ? (
          <p role="alert" className="type-13 mt-2 font-semibold text-alert">
            {problem}
          </p>
        ) : (
          <p className="type-13 mt-2 flex items-center gap-1.5 text-soft">
            <PenLine aria-hidden className="box-16" />
            请在上方虚线框内签字确认工资条信息无误
          </p>
        )}
      </div>
    </Sheet>
  );
}
