/*
 * Lets an engineer write the receipt of one work order and either hold or submit it. `RecordForm`
 * starts from the stored receipt, or from an empty draft where there is none. `saving` uploads
 * what is new, builds the record and returns the function that sends it. Submitting leads on to
 * the finished orders, holding to the receipt as it reads.
 */
import { useMemo } from 'react';
import { uploaded } from '@/components/form/files';
import { RecordForm } from '@/components/form/RecordForm';
import { ask } from '@/components/overlay/dialogs';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import { useServiceFiles } from '../parts/files';
import { HOLD, SUBMIT } from '../records';
import { amountsOf, loadReceipt, type ReceiptDraft, receiptGroups, totalOf } from './receiptForm';

const unsigned = { fact: '提交后不能再修改回执。', yes: '仍然提交', no: '先不提交' };

/** What an engineer found and did at the customer's. It can be held and written on later. */
export default function AsmMyAssignedJobReceiptAdd() {
  const { preData } = useScreen<'AsmMyAssignedJobReceiptAdd'>().params;
  const { uploadImageService, uploadFiles } = useServiceFiles();
  // The empty dependency list keeps the groups and the signature uploader the same objects across
  // renders, so both go on using the `uploadImageService` of the first render.
  const { groups, uploadSignature } = useMemo(
    () => ({
      groups: receiptGroups((file) => uploadImageService(file)),
      uploadSignature: (file: File) => uploadImageService(file, 'sign'),
    }),
    [],
  );

  // Works in two steps: the outer call fixes the state, the inner one prepares the files.
  // `editReceipt` runs only when the returned function is called, so a failed upload rejects
  // before any receipt is sent.
  const saving = (commitAndWaiting: typeof HOLD | typeof SUBMIT) => async (draft: ReceiptDraft) => {
    const { id, photos, signatures, files } = draft;
    const { productId, productCode, productName, productSpec, productBarCode } = draft;
    // A switch that was never touched is undefined in the draft and goes out as false.
    const { faultTypeId, faultTypeName, faultMemo, handleMemo, isOverdue = false, isNeedMat = false } = draft;
    // Only a new `File` is uploaded; signatures the server already has pass through. `Promise.all`
    // keeps their order, so the first signature stays first.
    const signed = await Promise.all(
      signatures.map((each) => (each instanceof File ? uploaded(each, uploadSignature) : each)),
    );
    // `amountsOf` turns the typed amounts into numbers and works out `amount` anew, so a total
    // loaded with the draft isn't sent back.
    const receipt = {
      ...{ commitAndWaiting, id, jobId: preData.id },
      ...{ productId, productCode, productName, productSpec, productBarCode },
      ...{ faultTypeId, faultTypeName, faultMemo, handleMemo, isOverdue, isNeedMat },
      ...amountsOf(draft),
      // A signature that was replaced leaves here, before the receipt takes the new one.
      uploadFiles: await uploadFiles([...photos, ...signed], { id, files }, 'file,sign'),
    };
    return () => AsmApi.editReceipt(receipt);
  };
  return (
    <RecordForm<ReceiptDraft>
      // The customer signs for its amounts.
      decides
      initial={async () => (await loadReceipt(preData.id)) ?? { photos: [], signatures: [] }}
      groups={groups}
      sum={(draft) => ({ value: <Yuan value={totalOf(draft) / 100} className="type-22" />, note: '总金额' })}
      asks={async ({ signatures }) => signatures.length > 0 || ask('客户还没有签字，提交回执？', unsigned)}
      prepare={saving(SUBMIT)}
      others={[
        {
          text: '暂存',
          look: 'plain',
          prepare: saving(HOLD),
          done: { toast: '暂存成功', list: () => void push('AsmMyAssignedJobReceiptDetail', { preData }) },
        },
      ]}
      // The work order under it closes as well.
      done={{
        toast: '提交成功',
        close: 2,
        // "5" is the key of the finished tab in `JobList`.
        list: () => void push('AsmMyAssignedJobList', { tab: '5' }),
      }}
    />
  );
}
