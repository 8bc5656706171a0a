/*
 * Shows a customer one sheet and takes their signature under the answer. Signing remembers the
 * sheet being read, captures a picture and uploads it at once; confirming waits for a running
 * upload and then sends the stored path. A signature counts only while the answer still has the
 * content it was given for, so a changed answer brings back the button for a first signature.
 */
import { useRef, useState } from 'react';
import { tellFailure } from '@/api/failures';
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { Status } from '@/components/Status';
import { useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { isSameContent } from '@/utils/content';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { ToastUtils } from '@/utils/toast';
import { type LiaisonSheet, LLApiService } from './api';
import { SheetBody } from './SheetBody';
import { CUSTOMER_ACCEPTED, customerStateOf, customerStepOf, customerTitleOf } from './states';

const dayOf = (time?: string | null) => (time ? DateUtils.dayWords(time) : undefined);
/**
 * Compares with false strictly: a sheet whose isSign is missing or null is not offered for
 * signing.
 */
const canSign = ({ customerStatus, isSign }: LiaisonSheet) => customerStatus === CUSTOMER_ACCEPTED && isSign === false;

/** What the customer signs. */
const answerIn = ({ liaisonDemandHandleList }: LiaisonSheet) =>
  many(liaisonDemandHandleList).map(({ demandName, demandTypeName, replyComments, workTimeString, workTime }) => [
    ...[demandName, demandTypeName, replyComments],
    ...[workTimeString, workTime],
  ]);

/** A demand as its customer follows it, and signs the answer in the end. */
export default function LLCustomerContactDetail() {
  const { params } = useScreen<'LLCustomerContactDetail'>();
  /** What was signed last, and what was read before: another answer is signed anew. */
  const [signed, setSigned] = useState<{ sheet?: LiaisonSheet; picture: string }>();
  // The callback of the capture receives only the picture, so the sheet that was open at the press
  // is kept here for it.
  const read = useRef<LiaisonSheet>(undefined);
  /** Stores the newest one: nothing is confirmed before. Where that fails, the one before stands. */
  const storing = useRef<Promise<typeof signed>>(undefined);
  const sign = useAsk('SignatureCapture', (picture) => {
    const { current: sheet } = read;
    // A failed upload is reported and becomes undefined, so those who wait for this promise get no
    // picture instead of an error.
    const stored = LLApiService.UploadImgService(picture).then(
      ({ filePath }) => ({ sheet, picture: filePath }),
      (error) => void tellFailure(error),
    );
    storing.current = stored;
    void stored.then((next) => {
      // Suppose a second signature is given while the first is still uploading. The first then
      // finds another promise in storing and leaves both the state and that promise alone.
      if (storing.current !== stored) return;
      storing.current = undefined;
      if (next) setSigned(next);
    });
  });
  // Compares the answer that was signed with the one now shown. If no sheet was remembered, the
  // shown one is compared with itself and the picture stands.
  const signatureOf = (sheet: LiaisonSheet, last: typeof signed) =>
    last && isSameContent(answerIn(last.sheet ?? sheet), answerIn(sheet)) ? last.picture : undefined;
  const signing = (text: string, when: (sheet: LiaisonSheet) => boolean): DetailAction<LiaisonSheet> => ({
    text,
    look: 'plain',
    when: (sheet) => canSign(sheet) && when(sheet),
    opens(sheet) {
      read.current = sheet;
      sign();
    },
  });
  return (
    <RecordDetail<LiaisonSheet>
      load={() => LLApiService.GetDetailedToCustomer({ LiaisonId: params.item.liaisonId })}
      actions={[
        signing('开始签字', (sheet) => !signatureOf(sheet, signed)),
        signing('重新签字', (sheet) => !!signatureOf(sheet, signed)),
        {
          text: '确认提交',
          when: canSign,
          prepare: async (sheet) => {
            // If the awaited upload fails, this press ends with the notice below. The effect above
            // clears storing, so a later press falls back on an earlier signature if one still
            // fits.
            const signPictureUrl = signatureOf(sheet, storing.current ? await storing.current : signed);
            if (!signPictureUrl) return void ToastUtils.info('请先确认签字');
            const { liaisonId, projectId, projectName } = sheet;
            // Handing back a function is what leads to the sending; the early return above hands
            // back nothing.
            return () => LLApiService.ConfirmAndSignLiaison({ liaisonId, signPictureUrl, projectId, projectName });
          },
          toast: '签字成功',
          close: 1,
        },
      ]}
    >
      {(sheet) => {
        const state = customerStateOf(sheet);
        return (
          <SheetBody
            sheet={sheet}
            title={customerTitleOf(sheet)}
            step={customerStepOf(sheet)}
            notes={[dayOf(sheet.submitTime), dayOf(sheet.demandAuditTime), undefined, dayOf(sheet.endTime)]}
            state={state && <Status tone={state[0]}>{state[1]}</Status>}
            signature={signatureOf(sheet, signed) ?? sheet.signPictureUrl}
          />
        );
      }}
    </RecordDetail>
  );
}
