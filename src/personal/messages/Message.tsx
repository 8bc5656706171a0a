/*
 * Shows a person's messages in an unread and a read tab, with actions for one message or for a
 * ticked batch. `ListScreen` gets the loaders, rows and actions as data, and each server call
 * first asks `me` for the person's id. Loading unread rows feeds the badge service, while marking
 * and deleting announce themselves through `MESSAGE_READ` on the event bus.
 */
import { BaseApiService, type Message as Msg } from '@/api/BaseApiService';
import { me } from '@/api/me';
import { forEachRow } from '@/components/list/forEachRow';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { ask } from '@/components/overlay/dialogs';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { useOpener } from '@/navigation/useRoutes';
import { useAuth } from '@/session/AuthContext';
import { badgeService } from '@/session/badges';
import { translate } from '@/translations';
import { MessageCard } from './MessageCard';

/** A page of unread messages also tells the badge how many there are. */
async function loadPage(isRead: boolean, page: number, rows: number) {
  const { userGuid: operatorID } = await me();
  // The ticket is taken before the request goes out and handed in together with its answer, so
  // these calls must stay on either side of the await. Read pages carry null instead of a ticket.
  const ticket = isRead ? null : badgeService.beginMessageRequest(operatorID);
  const answer = await BaseApiService.GetMyMessages({ operatorID, isRead }, page, rows);
  badgeService.completeMessageRequest(ticket, answer);
  return answer;
}

/** The server marks one message a call. What was marked counts even if another one fails. */
async function markRead(messages: Msg[]) {
  const { userGuid: operatorID } = await me();
  // Twenty ticked messages mean twenty calls, so the single call shows neither a loading sign nor
  // an error. What `forEachRow` answers about failures goes back to the caller instead.
  const failed = await forEachRow(messages, ({ id }) =>
    BaseApiService.UpdateMyMessages({ messageID: id, operatorID }, { showLoading: false, showError: false }),
  );
  emit(AppEventNames.MESSAGE_READ);
  return failed;
}

async function remove(messages: Msg[]) {
  const { userGuid: operatorID } = await me();
  // One request takes all ids as a single text, for example `m0,m1,m2`. If it fails, the line
  // below isn't reached and no event goes out.
  await BaseApiService.DeleteMyMessages({ operatorID, mGuids: messages.map(({ id }) => id).join(',') });
  // Deleting messages that were all read leaves the number of unread ones as it was, so nothing is
  // announced.
  if (messages.some(({ isRead }) => !isRead)) emit(AppEventNames.MESSAGE_READ);
}

export default function Message() {
  const deleting = {
    text: (count: number) => `${translate('platform.delete')} ${count} 条`,
    look: 'danger' as const,
    asks: () =>
      ask(translate('platform.alert_delete_message_tips'), {
        yes: translate('platform.delete_message'),
        danger: true,
      }),
    send: remove,
  };
  const unread = useAuth((auth) => auth.badgeObj.myMessageCount);
  // Can be missing; the `&&` in the head below then leaves no button for it.
  const openReminders = useOpener('PlatformReminderMessageListPage');
  const tabs: ListTab<Msg>[] = [
    {
      key: 'unread',
      label: translate('platform.unread_segment'),
      badge: unread,
      empty: '没有未读消息',
      load: (_, page, size) => loadPage(false, page, size),
      // A single press goes through `markRead` as a list of one, so it emits the same event as the
      // batch.
      row: (message) => <MessageCard message={message} onRead={() => markRead([message])} />,
      batch: { actions: [deleting, { text: (count) => `标为已读 ${count} 条`, send: markRead }] },
    },
    {
      key: 'read',
      label: translate('platform.read_segment'),
      empty: '没有已读消息',
      load: (_, page, size) => loadPage(true, page, size),
      row: (message) => <MessageCard message={message} />,
    },
  ];
  return (
    <ListScreen
      head={{ title: '我的消息', buttons: [openReminders && { label: '催办', onPress: () => openReminders() }] }}
      tabs={tabs}
      rowKey={({ id }) => id}
      batch={{ actions: [deleting] }}
    />
  );
}
