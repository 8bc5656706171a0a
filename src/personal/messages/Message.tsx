import { BaseApiService, type Message as Msg } from '@/api/BaseApiService';
import { userUtil } from '@/api/session';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { ask } from '@/components/overlay/dialogs';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { useAuth } from '@/session/AuthContext';
import { badgeService } from '@/session/badges';
import { translate } from '@/translations';
import { MessageCard } from './MessageCard';

const me = () => userUtil.getUser()?.userGuid ?? '';

/** A page of unread messages also tells the badge how many there are. */
async function loadPage(isRead: boolean, page: number, rows: number) {
  const ticket = isRead ? null : badgeService.beginMessageRequest(me());
  const answer = await BaseApiService.GetMyMessages({ operatorID: me(), isRead, page, rows }, { showLoading: false });
  badgeService.completeMessageRequest(ticket, answer ?? {});
  return answer;
}

const AT_ONCE = 6;

/** The server marks one message a call, so many go in small batches; what was marked counts even if a later one fails. */
async function markRead(messages: Msg[]) {
  const options = { showLoading: messages.length === 1 };
  try {
    for (let from = 0; from < messages.length; from += AT_ONCE)
      await Promise.all(
        messages
          .slice(from, from + AT_ONCE)
          .map(({ id }) => BaseApiService.UpdateMyMessages({ messageID: id, operatorID: me() }, options)),
      );
  } finally {
    emit(AppEventNames.MESSAGE_READ);
  }
}

async function remove(messages: Msg[]) {
  const agreed = await ask(translate('platform.alert_delete_message_tips'), {
    title: translate('platform.delete_message'),
    danger: true,
  });
  if (!agreed) return false;
  await BaseApiService.DeleteMyMessages({ operatorID: me(), mGuids: messages.map(({ id }) => id).join(',') });
  if (messages.some(({ isRead }) => !isRead)) emit(AppEventNames.MESSAGE_READ);
}

export default function Message() {
  const deleting = {
    text: (count: number) => `${translate('platform.delete')} ${count} 条`,
    look: 'danger' as const,
    run: remove,
  };
  const unread = useAuth((auth) => auth.badgeObj.myMessageCount);
  const tabs: ListTab<Msg>[] = [
    {
      key: 'unread',
      label: translate('platform.unread_segment'),
      badge: unread,
      load: (_, page, size) => loadPage(false, page, size),
      row: (message) => <MessageCard message={message} onRead={() => markRead([message])} />,
      batch: [deleting, { text: (count) => `标为已读 ${count} 条`, run: markRead }],
    },
    {
      key: 'read',
      label: translate('platform.read_segment'),
      load: (_, page, size) => loadPage(true, page, size),
      row: (message) => <MessageCard message={message} />,
    },
  ];
  return (
    <ListScreen
      title="我的消息"
      tabs={tabs}
      rowKey={({ id }) => id}
      events={[AppEventNames.MESSAGE_READ]}
      batch={[deleting]}
    />
  );
}
