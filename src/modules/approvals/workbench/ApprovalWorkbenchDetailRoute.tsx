import { refusal } from '@/api/ApiException';
import { me } from '@/api/me';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ApprovalApi } from '../api';
import { ApprovalPage } from '../parts/ApprovalPage';
import { itemOfId } from '../parts/item';
import { isExternalApproval, requireApprovalVersion } from '../parts/source';
import { hasValue } from '../parts/values';
import { mapApprovalDetail, type WorkbenchView } from '../parts/view';
import { DEFAULT_BATCH_AGREE_OPINION } from './batch';
import { DecisionSummary } from './DecisionSummary';
import { useDisplayButtons, WorkbenchText } from './display';

const quiet = { showLoading: false };

/** One approval of the workbench. */
export default function ApprovalWorkbenchDetailRoute() {
  const { params, replace } = useScreen<'ApprovalWorkbenchDetailRoute'>();
  const { approvalId, row } = params;
  const asked = itemOfId(approvalId);
  useHeader({ right: useDisplayButtons() });
  return (
    <WorkbenchText>
      <ApprovalPage<WorkbenchView>
        source={{
          async load() {
            const detail = await ApprovalApi.GetApprovalDetail(asked);
            if (!detail?.summary) throw refusal('审批详情不完整，请重新加载');
            return mapApprovalDetail(detail, { ...asked, ...row });
          },
          preview: ApprovalApi.PreviewApprovalAttachment,
          async decide({ item }, action, written, scanVerified) {
            const opinion = written || (action === 'AGREE' ? DEFAULT_BATCH_AGREE_OPINION : '');
            const versions = () => ({
              expectedVersion: requireApprovalVersion(item.version),
              scanVerified,
              ...(hasValue(item.sourceVersion) && { expectedSourceVersion: item.sourceVersion }),
            });
            const decision = { action, opinion, ...(!isExternalApproval(item) && versions()) };
            const answer = await ApprovalApi.SubmitApprovalDecision(asked, decision, quiet);
            return answer?.centerStatusText || '审批提交成功';
          },
          transfer: ({ item }) => ({ taskId: String(item.taskId), version: item.version }),
          async recall({ transfer }) {
            if (!transfer?.transferId) throw refusal('转签记录ID不存在，请重新加载详情');
            const recall = {
              operatorId: (await me()).personId,
              expectedVersion: requireApprovalVersion(transfer.transferVersion),
            };
            await ApprovalApi.RecallApprovalTransfer(transfer.transferId, recall, quiet);
          },
          aside: (view) => <DecisionSummary view={view} />,
          afterAgreeing: () => replace('ApprovalHistory'),
        }}
      />
    </WorkbenchText>
  );
}
