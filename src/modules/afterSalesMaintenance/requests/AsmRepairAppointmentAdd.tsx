/*
 * Fills in a repair request, new or held, and sends it through `editApply`. `open` puts the draft
 * together from the stored request and the scanned code, if the params bring them. `saving` then
 * uploads the photos and returns the function that sends the record, once for submitting and once
 * for holding.
 */
import { useMemo } from 'react';
import { taken } from '@/api/ApiException';
import { firstFault } from '@/components/form/faults';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import { productOf } from '../parts/device';
import { useServiceFiles } from '../parts/files';
import { HOLD, SUBMIT } from '../records';
import { loadRequest, type RequestDraft, requestGroups } from './requestForm';

/** Reports a broken device, or changes a report that was only held. */
export default function AsmRepairAppointmentAdd() {
  const { preData, qrcode } = useScreen<'AsmRepairAppointmentAdd'>().params;
  const { uploadImageService, uploadFiles } = useServiceFiles();
  const groups = useMemo(() => requestGroups(uploadImageService), []);

  // Later spreads win: a stored request replaces the empty photo list, and a scanned device
  // replaces the stored device's fields. A failed device lookup counts as an empty object, so the
  // form still opens and the device can be typed in.
  const open = async (): Promise<RequestDraft> => ({
    photos: [],
    ...(preData && taken(await loadRequest(preData.id), '记录不存在或已被删除')),
    ...(qrcode && (await productOf(qrcode).catch(() => ({})))),
  });
  const saving = (commitAndWaiting: typeof HOLD | typeof SUBMIT) => async (draft: RequestDraft) => {
    // The form has one field for the customer, and its value goes out as both `cusShortName` and
    // `cusName`. A new request has no `id` here.
    const { id, photos, files, cusShortName, cusContactName, cusContactPhone, cusAddress, memo } = draft;
    const { productId, productName, productCode, productSpec, productBarCode } = draft;
    const request = {
      ...{ commitAndWaiting, id, cusShortName, cusName: cusShortName, cusContactName, cusContactPhone, cusAddress },
      ...{ productId, productName, productCode, productSpec, productBarCode, memo },
      uploadFiles: await uploadFiles(photos, { id, files }),
    };
    return () => AsmApi.editApply(request);
  };
  return (
    <RecordForm<RequestDraft>
      changes={!!preData}
      initial={open}
      groups={groups}
      prepare={saving(SUBMIT)}
      others={[
        {
          text: '暂存',
          look: 'plain',
          // A held request needs as much as one that is submitted.
          check: (draft) => {
            // Just the first fault is handed back, keyed by its field: one on `cusAddress` becomes
            // an object with that key and the fault's text.
            const fault = firstFault(groups, draft);
            return fault?.field ? { [fault.field]: fault.text } : undefined;
          },
          prepare: saving(HOLD),
        },
      ]}
      done={{
        toast: preData ? '编辑成功' : '添加成功',
        list: () => void push('AsmMyRepairList'),
      }}
    />
  );
}
