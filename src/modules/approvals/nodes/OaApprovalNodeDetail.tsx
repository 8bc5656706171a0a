/*
 * Shows one node of an OA approval and sends what is decided about it. It only describes its
 * source to the approval page: the page calls load first, and the view that load returns, with the
 * back end's answer in its raw field, is what decide, transfer and recall later work from. The
 * checks in load therefore protect these later steps as well.
 */
import { refusal } from '@/api/ApiException';
import { me } from '@/api/me';
import { useScreen } from '@/navigation/useScreen';
import { ApprovalApi } from '../api';
import { ApprovalPage } from '../parts/ApprovalPage';
import { buildOaNodeDecision, getApprovalNodeDetailPath, requireApprovalVersion } from '../parts/source';
import { mapOaNode } from '../parts/view';

const quiet = { showLoading: false };

/** One step of an OA process. It stays open after a decision, since the process may go on with the same person. */
export default function OaApprovalNodeDetail() {
  const { params } = useScreen<'OaApprovalNodeDetail'>();
  // The defaults replace only undefined. An absent source system counts as OA and passes the check
  // in load, while an absent taskId becomes an empty string.
  const { sourceSystem = 'OA', applicationId, nodeId = '', taskId = '', readOnly } = params;
  return (
    <ApprovalPage
      source={{
        stays: true,
        async load() {
          if (sourceSystem !== 'OA') throw refusal('不支持的审批来源');
          const path = getApprovalNodeDetailPath({ ...params, sourceSystem });
          const detail = await ApprovalApi.GetApprovalNodeDetail(path);
          const told = detail?.summary?.taskId;
          // Both ids are compared as strings, so 12 and '12' match. A summary that leaves taskId
          // out is accepted; one that names another task is refused, lest a decision land on the
          // wrong one.
          if (!detail?.summary || (told !== undefined && String(told) !== String(taskId)))
            throw refusal('审批详情不完整，请重新加载');
          return mapOaNode(detail, readOnly);
        },
        preview: ApprovalApi.PreviewApprovalAttachment,
        done: { AGREE: '本节点已同意', REJECT: '本节点已驳回' },
        async decide({ raw: detail }, action, opinion) {
          const { personId: operatorId } = await me();
          const about = { sourceSystem, applicationId, nodeId, operatorId };
          const decision = buildOaNodeDecision({ ...about, action, opinion, detail });
          // Nothing is returned, so the page falls back on the words in done for its message.
          await ApprovalApi.SubmitApprovalApplicationNodeDecision(applicationId, nodeId, decision, quiet);
        },
        transfer: ({ raw }) => ({ taskId, version: raw.summary.version, isOa: true }),
        recall: async ({ transfer }) => {
          if (!transfer?.transferId) throw refusal('当前转签不可撤回，请刷新详情');
          // The version is required before anything is sent, and it is the transfer's own, not
          // that of the summary used when handing over.
          const expectedVersion = requireApprovalVersion(transfer.transferVersion);
          const { personId: operatorId } = await me();
          await ApprovalApi.RecallApprovalTransfer(transfer.transferId, { operatorId, expectedVersion }, quiet);
        },
      }}
    />
  );
}
