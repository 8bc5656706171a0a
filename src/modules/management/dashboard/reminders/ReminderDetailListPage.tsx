/*
 * Lists the single reminders of one batch, narrowed to one module if the route names one. The
 * progress cards lead here with batch, module and title, and each row leads on to the detail of
 * its reminder. That detail is opened without employee mode, so looking at it from here does not
 * mark it as read.
 */
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { momentWords } from '@/utils/momentWords';
import { getAvatarUrl } from '../../parts/avatar';
import { DashboardApi } from '../api';
import { moduleText, type ReminderDetail } from './reminder';
import { deliveryText, severityOf } from './words';

const ReminderItem = ({ reminder }: { reminder: ReminderDetail }) => {
  const { id, title, content, recipientName, recipientAvatar, sourceName, sourceNo, businessDate } = reminder;
  return (
    <RecordCard
      sign={<Face name={recipientName || '未'} url={getAvatarUrl(recipientAvatar)} />}
      title={title || '催办提醒'}
      status={severityOf(reminder.severity)}
      text={<span className="line-clamp-2">{content || '暂无催办内容'}</span>}
      who={
        <>
          <span className="block text-soft">
            {recipientName || '未知负责人'} · {deliveryText(reminder)}
          </span>
          {moduleText(reminder.module)} · {sourceName || sourceNo || '暂无来源信息'}
        </>
      }
      when={momentWords(businessDate) || '--'}
      spoken={`查看催办详情：${title || sourceName || '催办提醒'}`}
      onPress={() => push('ReminderDetailPage', { detailId: id })}
    />
  );
};

/** The reminders of one batch in one part of the company. */
export default function ReminderDetailListPage() {
  const { batchId, module, title } = useScreen<'ReminderDetailListPage'>().params;
  // The title from the route wins, then the name of the module. FINANCE without a title gives
  // 财务管理催办, and with neither the heading is just 催办.
  const name = title || (module && moduleText(module)) || '';
  // Without a batch nothing is asked and the empty view appears. The module enters the query only
  // when there is one.
  return (
    <ListScreen<ReminderDetail>
      head={{ title: `${name}催办` }}
      load={async () => (batchId ? DashboardApi.GetReminderDetails(batchId, { ...(module && { module }) }) : [])}
      deps={[batchId, module]}
      rowKey={({ id }) => id}
      top={(answer) =>
        !!answer?.rows.length && <p className="type-13 px-4 pb-1 text-soft">共 {answer.rows.length} 条催办明细</p>
      }
      row={(reminder) => <ReminderItem reminder={reminder} />}
      empty={<EmptyView title="暂无催办明细" />}
    />
  );
}
