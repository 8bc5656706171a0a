/*
 * Lists the decisions that the signed-in person has made, ten to a page. `loadHandled` finds out
 * who is asking, fetches the page and checks it before any row is drawn. Pressing a card opens the
 * step through `openNode`, with the read-only flag set.
 */
import { ApiException } from '@/api/ApiException';
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { wholeDays } from '@/components/wholeDays';
import { momentWords } from '@/utils/momentWords';
import { ApprovalApi } from '../api';
import { getActionText, getApprovalStatus } from '../parts/status';
import { normalizeApprovalTitle, type Raw } from '../parts/values';
import { openNode } from './ApprovalApplicationNodePending';

async function loadHandled(page: number, size: number) {
  const { personId: operatorId } = await me();
  const answer = await ApprovalApi.GetHandledApprovalApplicationNodes({ operatorId }, page, size);
  // One row without a `recordId` refuses the whole page: the id is the row's key, and several
  // missing ones would all become the key "undefined".
  if (answer.rows.some(({ recordId }) => !recordId))
    throw new ApiException(ApiException.ERROR_PARSE, '已办记录不完整，请重新加载');
  return answer;
}

/**
 * The text joins step, action and opinion: with no `nodeName`, the action text "同意" and the
 * opinion "价格合理" it reads "审批节点：同意，价格合理". Without an opinion the comma goes too.
 */
const HandledCard = ({ record }: { record: Raw }) => {
  const { businessTypeText, nodeName, title, applicantName, departmentName, applicationNo } = record;
  const { action, actionText, opinion, handledTime, applicationStatus } = record;
  // `||` rather than `??`, so an empty name also turns into the dash.
  const name = applicantName || '—';
  return (
    <RecordCard
      sign={<Face name={name} />}
      title={normalizeApprovalTitle(title) || '审批事项'}
      status={getApprovalStatus(applicationStatus)}
      text={`${nodeName || '审批节点'}：${actionText || getActionText(action)}${opinion ? `，${opinion}` : ''}`}
      who={
        <>
          <span className="block">{`${name} · ${departmentName || '—'}`}</span>
          {wholeDays(`${businessTypeText || '审批申请'} · ${applicationNo || '—'}`)}
        </>
      }
      when={momentWords(handledTime) || '—'}
      onPress={() => openNode(record, true)}
    />
  );
};

/** The steps of applications that the signed-in person has decided, in the server's order. */
export default function ApprovalApplicationNodeHandled() {
  return (
    <ListScreen<Raw>
      size={10}
      load={(_, page, size) => loadHandled(page, size)}
      rowKey={({ recordId }) => String(recordId)}
      row={(record) => <HandledCard record={record} />}
      top={(answer) =>
        !!answer?.total && <p className="type-13 flex-none px-1 text-soft">{`共 ${answer.total} 条处理记录`}</p>
      }
      empty={<EmptyView title="暂无已审批记录" />}
    />
  );
}
