/*
 * Shows a colleague's document to the person whose opinion is wanted and sends that opinion back.
 * Loading and deciding both ask `me()` for the operator, and the version sent along is taken from
 * the record that was loaded.
 */
import { taken } from '@/api/ApiException';
import { me } from '@/api/me';
import { useScreen } from '@/navigation/useScreen';
import { ApprovalApi } from '../api';
import { ApprovalPage } from '../parts/ApprovalPage';
import { requireApprovalVersion } from '../parts/source';
import { normalizeTransfer } from '../parts/transfer';
import { mapTransfer } from '../parts/view';

/** A document that another approver wants an opinion about; that approver then decides. */
export default function ApprovalTransferDetail() {
  const { transferId, preview } = useScreen<'ApprovalTransferDetail'>().params;
  return (
    <ApprovalPage
      source={{
        async load() {
          const { personId: operatorId } = await me();
          const answer = await ApprovalApi.GetApprovalTransferDetail(transferId, { operatorId });
          return mapTransfer(taken(answer, '协审不存在或已被删除'), preview);
        },
        preview: ApprovalApi.PreviewApprovalAttachment,
        refuseText: '反对',
        reader: '原审批人',
        done: { AGREE: '协审意见已提交', REJECT: '协审意见已提交' },
        // Returns no words of the server's, unlike the decision about an application step.
        async decide({ raw }, decision, opinion) {
          const { personId: operatorId } = await me();
          const expectedVersion = requireApprovalVersion(normalizeTransfer(raw).version);
          // An agreement without words goes out as "建议同意"; an objection without words stays empty.
          const words = opinion || (decision === 'AGREE' ? '建议同意' : '');
          const answer = { operatorId, decision, opinion: words, expectedVersion };
          await ApprovalApi.SubmitApprovalTransferDecision(transferId, answer, { showLoading: false });
        },
      }}
    />
  );
}
