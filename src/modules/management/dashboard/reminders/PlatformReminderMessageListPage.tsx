/*
 * Lists the reminders addressed to the signed-in person, in one tab for unread and one for read
 * messages. Both tabs come from the same helper and differ in the status that they ask for and in
 * their words for an empty list. Pressing a row opens the detail in employee mode, and it is this
 * mode that lets the detail report the message as read.
 */
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { DashboardApi } from '../api';
import { moduleText, type ReminderMessage } from './reminder';
import { severityOf } from './words';

const MessageItem = ({ message }: { message: ReminderMessage }) => {
  // A missing sourceCount becomes 0, which drops the part about related anomalies; 3 would add 关联
  // 3 项异常.
  const { detailId, title, contentSummary, sourceName, sourceCount = 0, createTime } = message;
  return (
    <RecordCard
      title={
        <>
          {message.readStatus !== 'READ' && (
            <span aria-hidden className="mr-1.5 inline-block size-2 rounded-full bg-alert align-middle" />
          )}
          {title || '催办提醒'}
        </>
      }
      status={severityOf(message.severity)}
      text={<span className="line-clamp-2">{contentSummary || '暂无催办内容'}</span>}
      who={`${moduleText(message.module)} · ${sourceName || '暂无来源信息'}${sourceCount > 0 ? ` · 关联 ${sourceCount} 项异常` : ''}`}
      when={momentWords(createTime) || '--'}
      spoken={`查看平台消息：${title || sourceName || '催办提醒'}`}
      onPress={() => push('PlatformReminderDetailPage', { detailId, employeeMode: true })}
    />
  );
};

const tab = (readStatus: 'UNREAD' | 'READ', label: string, empty: string): ListTab<ReminderMessage> => ({
  key: readStatus,
  label,
  // The person is looked up at loading time, not when the module is read. Page and size are not
  // used: the answer is the list for that status.
  load: async () => DashboardApi.GetReminderMessageList({ personId: (await me()).personId, readStatus }),
  empty: <EmptyView title={empty} />,
});

/** What the signed-in person was urged to do. */
export default function PlatformReminderMessageListPage() {
  return (
    <ListScreen<ReminderMessage>
      tabs={[tab('UNREAD', '未读消息', '暂无未读催办消息'), tab('READ', '已读消息', '暂无已读催办消息')]}
      rowKey={({ detailId }) => detailId}
      row={(message) => <MessageItem message={message} />}
    />
  );
}
