/*
 * Lists the parts of special tasks that wait for approval, page by page. Each row is one person's
 * part, not a whole task, so pressing it passes two ids: mainId for the task to load and id for
 * the part to show first.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { PAGE, ProjectApi } from '../api';
import { period } from '../parts/task';
import type { WaitingPart } from '../records';
import { isWaiting } from './mission';

/** The special tasks that wait: one's own, and those that one has handed out. */
export default function PMSpecialMissionList() {
  // The first argument of load is left unused, as this request takes nothing but the page.
  return (
    <ListScreen<WaitingPart>
      load={(_, page, size) => ProjectApi.GetAllPendingAuditApplication({ isEnablePage: true }, page, size)}
      size={PAGE}
      empty="没有特殊任务"
      rowKey={({ id }) => id}
      row={(part) => (
        <RecordCard
          title={part.content ?? '无'}
          text={`${part.dispatchName ? `${part.dispatchName} · ` : ''}${part.maxNumber ?? 0} 小时`}
          who={`创建人：${part.createUserName || '--'}，负责人：${part.leaderName ?? '未指定'}`}
          when={period(part.startTime, part.endTime)}
          status={isWaiting(part) ? ['waiting', '待审批'] : ['done', '已通过']}
          onPress={() => push('PMSpecialMissionDetail', { missionId: part.mainId, id: part.id })}
        />
      )}
    />
  );
}
