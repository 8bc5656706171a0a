/*
 * Pages through the unread messages three at a time and passes each answer to the badge service as
 * well, so the list needs no request of its own for the badge. Pressing a message opens the
 * message screen, not that single message.
 */
import { BaseApiService, type Message } from '@/api/BaseApiService';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { usePagedList } from '@/components/list/usePagedList';
import { push } from '@/navigation/NavigationService';
import { badgeService } from '@/session/badges';
import { momentWords } from '@/utils/momentWords';
import { CardBones, Cards, FailedCard } from './parts';

const openMessages = () => void push('Message');

/** The messages that the person hasn't read yet, a few at a time. Their number is the badge's too. */
export default function UnreadMessages() {
  const { rows, total, loading, failed, ended, reload, loadMore } = usePagedList<Message>({
    size: 3,
    rowKey: ({ id }) => id,
    load: async (page, size) => {
      const { userGuid: operatorID } = await me();
      // The ticket is taken after the person is known and before the request goes out, then handed
      // back with the answer, which ties the two together. If the request fails, nothing is
      // completed and the error goes on to the list.
      const ticket = badgeService.beginMessageRequest(operatorID);
      const answer = await BaseApiService.GetMyMessages({ operatorID, isRead: false }, page, size);
      badgeService.completeMessageRequest(ticket, answer);
      return answer;
    },
  });
  // Bones, failure and emptiness are for a list without rows. Once there are rows, a failed
  // further page leaves them standing, and the button below changes its words and tries again
  // through `loadMore`.
  if (!rows.length) {
    if (loading) return <CardBones of="messages" heights={[220]} />;
    if (failed) return <FailedCard error={failed} title="未读消息" onRetry={reload} />;
    return <Cards of="messages">{null}</Cards>;
  }
  return (
    <Cards of="messages">
      <Card title="未读消息" note={total && `${total} 条`} more={{ label: '全部', onPress: openMessages }}>
        <ul className="divide-y divide-line">
          {rows.map(({ id, msgTitle, msgContent, msgDateTime }) => (
            <li key={id}>
              <button type="button" onClick={openMessages} className="block w-full py-2 text-left active:opacity-60">
                <span className="flex flex-wrap items-baseline gap-x-2">
                  <strong className="type-15 min-w-0 flex-1 basis-[8em] font-semibold">{msgTitle}</strong>
                  <span className="type-13 text-mute">{momentWords(msgDateTime)}</span>
                </span>
                <span className="type-13 line-clamp-2 text-soft">{msgContent}</span>
              </button>
            </li>
          ))}
        </ul>
        {!ended && (
          <button type="button" onClick={loadMore} className="type-15 min-h-11 w-full text-link">
            {failed ? '没有加载出来，点此重试' : '查看更多'}
          </button>
        )}
      </Card>
    </Cards>
  );
}
