/*
 * Lists the person's CRM messages under unread, read and all, and marks them as read one by one or
 * all together. Each tab loads its pages through MessageApi with its own isRead filter. Every
 * request names the person by the id from myId, which is awaited first. Tapping a row marks its
 * message, and the button in the head marks all.
 */
import { MessageSquareText } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { Tile } from '@/components/Tile';
import { myId } from '../parts/me';
import type { CrmMessage } from '../records';
import { MessageApi } from './api';

/**
 * A message that is already read costs no request. The loading sign is switched off because
 * marking happens in passing, while the person reads.
 */
const read = async ({ id, isRead }: CrmMessage) => {
  if (isRead) return;
  await MessageApi.setSingleMsgIsRead({ msgId: id, userId: await myId() }, { showLoading: false });
};
const readAll = async () => {
  await MessageApi.allMessageRead({ userID: await myId() });
};

/** What the CRM has to tell the person. */
export default function CrmMessageCenter() {
  // Without isRead the filter stays undefined, which stands for both kinds; false would ask for
  // the unread ones only.
  const tab = (key: string, label: string, isRead?: boolean) => ({
    key,
    label,
    count: 'total' as const,
    load: async (_: object, page: number, size: number) =>
      MessageApi.messagePaged({ isRead, OperatorGuid: await myId() }, page, size),
  });
  return (
    <ListScreen<CrmMessage>
      tabs={[tab('unread', '未读', false), tab('read', '已读', true), tab('all', '全部')]}
      rowKey={({ id }) => id}
      row={(message) => <MessageRow message={message} />}
      joined
      head={{ buttons: [{ label: '全部标记为已读', onPress: readAll }] }}
      empty={<EmptyView title="暂无消息" />}
    />
  );
}

/**
 * The dot and the bold title follow isRead of the message that is passed in. A failed marking is
 * swallowed on purpose here, so a tap never ends in an unhandled rejection.
 */
const MessageRow = ({ message }: { message: CrmMessage }) => (
  <button
    type="button"
    onClick={() => void read(message).catch(() => {})}
    className="flex w-full flex-wrap items-start gap-3 p-3 text-left active:opacity-60"
  >
    <span className="relative">
      <Tile icon={MessageSquareText} hue="sales" />
      {!message.isRead && <span className="absolute -top-1 -right-1 size-2.5 rounded-full bg-alert" />}
    </span>
    <span className="min-w-0 flex-1 basis-[9em]">
      <span className="flex flex-wrap items-baseline justify-between gap-x-2">
        <span className={`type-15 ${message.isRead ? '' : 'font-semibold'}`}>{message.msgTitle}</span>
        <span className="type-13 text-mute">{message.fromNow}</span>
      </span>
      <span className="type-13 block text-soft">{message.msgContent}</span>
    </span>
  </button>
);
