/*
 * Lists the application steps that wait for the signed-in person and leads to the list of those
 * already handled. Each card shows a normalized copy of its record, while `openNode` gets the raw
 * record and works out the screen from it. The handled list uses `openNode` as well, so a change
 * there affects both.
 */
import { tellFailure } from '@/api/failures';
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { ApprovalApi } from '../api';
import { normalizePendingApproval } from '../parts/item';
import { getApprovalNodeKey, getApprovalNodeRoute } from '../parts/source';
import { getApprovalStatus } from '../parts/status';
import { normalizeApprovalTitle, type Raw } from '../parts/values';

/** Opens a node on the screen for its source; one that no screen of ours knows says so. */
export function openNode(record: Raw, readOnly?: boolean) {
  // The `try` is for `getApprovalNodeRoute`, which throws when it finds no screen for the source.
  // The promise of `push` isn't awaited, so a later rejection would not end up in this `catch`.
  try {
    const { name, params } = getApprovalNodeRoute(record, readOnly);
    void push(name, params);
  } catch (error) {
    tellFailure(error);
  }
}

/**
 * A pending transfer is tested before the step's own status: a step that is PENDING in both shows
 * as being with a colleague, not as waiting for approval.
 */
const NodeCard = ({ record }: { record: Raw }) => {
  const node = normalizePendingApproval(record);
  const title = normalizeApprovalTitle(node.title);
  return (
    <RecordCard
      sign={<Face name={node.applicantName} />}
      title={title}
      status={
        node.transferState === 'PENDING'
          ? ['running', '转签中 / 等待协审']
          : node.status === 'PENDING'
            ? ['waiting', '待审批']
            : getApprovalStatus(node.status)
      }
      text={`${normalizeApprovalTitle(node.businessTypeText)} · ${node.nodeName}`}
      who={
        <>
          <span className="block">{[node.applicantName, node.departmentName].filter(Boolean).join(' · ')}</span>
          {node.applicationNo}
        </>
      }
      when={momentWords(node.submittedTime)}
      onPress={() => openNode(record)}
    />
  );
};

/** The steps of applications that wait for the signed-in person. */
export default function ApprovalApplicationNodePending() {
  return (
    <ListScreen<Raw>
      load={async (_, page, size) =>
        ApprovalApi.GetPendingApprovalApplicationNodes({ operatorId: (await me()).personId }, page, size)
      }
      rowKey={getApprovalNodeKey}
      row={(record) => <NodeCard record={record} />}
      head={{ buttons: [{ label: '我已审批', onPress: () => push('ApprovalApplicationNodeHandled') }] }}
      empty={<EmptyView title="都处理完了" text="新的行政申请会出现在这里，并给您发消息。" />}
    />
  );
}
