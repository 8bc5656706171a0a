import { taken } from '@/api/ApiException';
import { findRow } from '@/api/findRow';
import type { GuaranteeRecord } from '@/api/kqRecords';
import type { Photo } from '@/components/form/fields';
import { many } from '@/utils/many';
import { type Application, isKind, isSeen, readApplication } from '../applications/application';
import { GuaranteeApi } from './api';

/** What a guarantor writes and shows about a request. */
export interface GuaranteeDraft {
  request: GuaranteeRecord;
  remark: string;
  pictures: Photo[];
}

/** A refusal is known by its words only. */
const REFUSAL = '拒绝担保';
export const isRefusal = (remark?: string | null) => remark === REFUSAL;

/** The application behind a request to vouch; what others say for it is not the guarantor's to see. */
export function applicationOf({ status: isAnswered, remark, ...request }: GuaranteeRecord): Application {
  const { type, memoName } = request;
  const kind = isKind(type) ? type : 'Proposal';
  const record = { ...request, type: memoName, place: memoName, operatorGuid: '', userName: request.operatorName };
  const others = readApplication(kind, record).guarantors ?? [];
  const isRefused = [{ remark }, ...others].some((each) => isRefusal(each.remark));
  // No approver's turn comes before all have vouched.
  const isOpen = !isAnswered || others.some(({ guarantTime }) => !guarantTime);
  const state = isRefused ? 'Nopass' : isOpen ? 'Guarantee' : undefined;
  return { ...readApplication(kind, record, state), endTime: request.endTime, guarantors: [] };
}

/** The request as it stands now, with what the guarantor has answered already, or an empty answer. */
export async function loadDraft({ id, status }: GuaranteeRecord): Promise<GuaranteeDraft> {
  const among = async (Status: boolean) => {
    const found = await findRow(
      (...page) => GuaranteeApi.PageGuaranteeInfos({ Status }, ...page),
      (row) => row.id === id,
    );
    return found && { ...found, status: Status };
  };
  const request = taken((await among(!!status)) ?? (await among(!status)), '申请已经撤回，不用担保了');
  const { remark, fileList } = request;
  return {
    request,
    remark: remark ?? '',
    pictures: request.status
      ? many(fileList)
          .filter(isSeen)
          .map(({ filePath, memo }) => ({ url: filePath, type: memo }))
      : [],
  };
}

/** The answer as it is sent. */
export function answerForm({ request: { id, billId, type }, remark, pictures }: GuaranteeDraft, agrees: boolean) {
  const form = new FormData();
  form.append('Id', id);
  form.append('BillId', billId);
  form.append('Type', type);
  for (const picture of pictures) if (picture instanceof File) form.append('FileList', picture, picture.name);
  form.append('Remark', agrees ? remark : REFUSAL);
  return form;
}
