/*
 * Draws one message, as a button when `onRead` is given and as a plain box otherwise, with the
 * same content in both. Whether it can be pressed depends on `onRead` alone; `isRead` merely
 * colours the dot.
 */
import type { Message } from '@/api/BaseApiService';
import { useOnePress } from '@/components/useOnePress';
import { momentWords } from '@/utils/momentWords';

/** A message with its whole text. An unread one has an orange dot, and a press marks it as read. */
export const MessageCard = ({ message, onRead }: { message: Message; onRead?: () => Promise<unknown> }) => {
  // Only exactly true gives the grey dot, so a message without `isRead` looks unread. An empty
  // title is replaced by a general word.
  const { msgTitle, msgContent, msgDateTime, isRead } = message;
  // Called even without `onRead`, since React hooks must run in the same order on each render.
  const { press, busy } = useOnePress(onRead);
  const content = (
    <>
      <span className="flex items-baseline gap-2">
        <span className={`size-2 flex-none self-center rounded-full ${isRead === true ? 'bg-line' : 'bg-action'}`} />
        <span className="type-15 min-w-0 flex-1 font-semibold break-words">{msgTitle || '通知'}</span>
      </span>
      <span className="type-15 mt-1 block pl-4 break-words whitespace-pre-line text-soft">{msgContent}</span>
      <span className="type-13 mt-2 flex flex-wrap gap-x-3 pl-4 text-mute">
        {momentWords(msgDateTime)}
        {onRead && <span className="ml-auto text-link">标为已读</span>}
      </span>
    </>
  );
  const look = 'block w-full rounded-l bg-card p-3 text-left shadow-card';
  return onRead ? (
    <button type="button" onClick={press} className={`${look} active:opacity-60 ${busy ? 'opacity-60' : ''}`}>
      {content}
    </button>
  ) : (
    <div className={look}>{content}</div>
  );
};
