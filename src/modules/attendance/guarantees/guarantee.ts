import type { GuaranteeRecord } from '@/api/kqRecords';
import type { Photo } from '@/components/form/fields';
import { type Application, isKind, readApplication } from '../applications/application';

/** What a guarantor writes and shows. */
export interface GuaranteeDraft {
  remark: string;
  pictures: Photo[];
}

/** The application behind a request to vouch; what others say for it is not the guarantor's to see. */
export function applicationOf({ status: _, ...request }: GuaranteeRecord): Application {
  const { type, memoName } = request;
  const kind = isKind(type) ? type : 'Proposal';
  const record = { ...request, type: memoName, place: memoName, operatorGuid: '', userName: request.operatorName };
  return { ...readApplication(kind, record), endTime: request.endTime, guarantors: [] };
}

/** What the guarantor has answered already, or an empty answer. */
export const draftOf = ({ status, remark, fileList }: GuaranteeRecord): GuaranteeDraft => ({
  remark: remark ?? '',
  pictures: status ? (fileList ?? []).map(({ filePath, memo }) => ({ url: filePath, type: memo })) : [],
});

/** The answer as it is sent: a refusal is known by its words only. */
export function answerForm(
  { id, billId, type }: GuaranteeRecord,
  { remark, pictures }: GuaranteeDraft,
  agrees: boolean,
) {
  const form = new FormData();
  form.append('Id', id);
  form.append('BillId', billId);
  form.append('Type', type);
  for (const picture of pictures) if (picture instanceof File) form.append('FileList', picture, picture.name);
  form.append('Remark', agrees ? remark : '拒绝担保');
  return form;
}
