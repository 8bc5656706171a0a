/*
 * Shows a request as a card that opens its detail, with its status, number, current step and time
 * of submission. The status is put into words by the same helper as elsewhere in the approvals.
 * Whether the card also has an edit button is decided by formOfRejected alone.
 */
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import type { AdministrativeApplication } from '../api';
import { getApprovalNodeText, getApprovalStatus } from '../parts/status';
import { formOfRejected } from './administrative';

/** One request for a car, a seal or office supplies; a rejected one can start a new one. */
export const AdministrativeRow = ({ request }: { request: AdministrativeApplication }) => {
  const { applicationId, title, businessTypeText, submittedTime } = request;
  const status = getApprovalStatus(request.status);
  // May still be missing, so the title and the spoken texts below each have a word to fall back
  // on.
  const name = title || businessTypeText;
  // The route of the form, or undefined: a rejected SEAL request with an id gives
  // AdministrativeSealRequest, one still in approval gives nothing and so no button.
  const form = formOfRejected(request);
  return (
    <RecordCard
      title={name || '审批申请'}
      status={status}
      text={`申请单号：${request.applicationNo || '—'}`}
      who={`当前节点：${getApprovalNodeText(request.currentNode)}`}
      when={momentWords(submittedTime) || '—'}
      spoken={`查看${name || '申请'}详情`}
      onPress={() => applicationId && push('ApprovalApplicationDetail', { applicationId })}
    >
      {form && (
        <NorBtn
          look="plain"
          text="编辑"
          spoken={`编辑${name || '申请'}并生成新单据`}
          opens={() => push(form, { copyFromApplicationId: applicationId })}
        />
      )}
    </RecordCard>
  );
};
