/*
 * Builds the source from which `ApprovalPage` loads an application and, where a step is given,
 * decides about it. The applicant's view uses the same source without a node and so gets no
 * `decide`. The loaded record comes back to `decide` as `raw`, from which the expected version is
 * read, so a decision refers to the document that was shown.
 */
import { refusal, taken } from '@/api/ApiException';
import { me } from '@/api/me';
import { useScreen } from '@/navigation/useScreen';
import { many } from '@/utils/many';
import { ApprovalApi } from '../api';
import { ApprovalPage, type ApprovalSource } from '../parts/ApprovalPage';
import { requireApprovalVersion } from '../parts/source';
import type { Raw } from '../parts/values';
import { type ApprovalView, mapApplication } from '../parts/view';

/** The version of the step that is decided about: what the detail says of it now, or else the list's row. */
const versionOf = (record: Raw, row: Raw): unknown => {
  // Ids are compared as strings, since one side may hold 601 and the other "601".
  const node = many<Raw>(record.nodes).find(({ nodeId }) => String(nodeId) === String(row.nodeId));
  // `??` lets a version of 0 stand. With no `nodeVersion` on the step but `version` 3, the result
  // is 3, whatever the row says; the whole record's version comes last.
  return node?.nodeVersion ?? node?.version ?? record.nodeVersion ?? row.nodeVersion ?? row.version ?? record.version;
};

/** Nobody decides about what they can't read. */
const saysSomething = ({ title, type, purpose, groups, supplyItems, attachments }: ApprovalView) =>
  [title !== type, purpose, ...groups.flatMap(({ facts }) => facts), ...supplyItems, ...attachments].some(Boolean);

/** An application of the management back end; with a node it waits for this person's decision. */
export function applicationSource(applicationId: string, node?: Raw & { nodeId: string }): ApprovalSource {
  return {
    async load() {
      const record = await ApprovalApi.GetApprovalApplicationDetail(applicationId);
      const view = mapApplication(taken(record, '申请不存在或已被删除'), node);
      // Applies only where a decision is due; a follower still gets to see a sparse document.
      if (node && !saysSomething(view)) throw refusal('审批详情不完整，请重新加载');
      return view;
    },
    preview: ApprovalApi.PreviewApprovalApplicationAttachment,
    decide:
      node &&
      (async ({ raw }, action, opinion, scanVerified) => {
        const { personId: operatorId } = await me();
        const expectedVersion = requireApprovalVersion(versionOf(raw, node));
        const decision = { operatorId, action, opinion, expectedVersion, ...(scanVerified && { scanVerified }) };
        const answer = await ApprovalApi.SubmitApprovalApplicationNodeDecision(applicationId, node.nodeId, decision, {
          showLoading: false,
        });
        return answer?.statusText;
      }),
  };
}

export default function ApprovalApplicationNodeDetail() {
  const { params } = useScreen<'ApprovalApplicationNodeDetail'>();
  const { applicationId, nodeId = '', sourceSystem = 'MASTER' } = params;
  const source = applicationSource(applicationId, { ...params, nodeId });
  // The refusal is thrown while loading, not while rendering, so it reaches the page as a failed
  // load. A missing source counts as MASTER.
  const load = async () => {
    if (sourceSystem !== 'MASTER') throw refusal('请从对应来源的待办重新打开详情');
    return source.load();
  };
  return <ApprovalPage source={{ ...source, load }} />;
}
