import { useRef, useState } from 'react';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { object2FormData } from '@/utils/ComUtils';
import { type Session, type Sheet, WBApiService } from '../api';

/** What a message consists of, in the server's words. */
interface Message {
  Type: number;
  SessionFile?: File;
  Longitude?: number;
  Latitude?: number;
  Content?: string | number;
}

/** What was said about a fault. A message stands there once the server has stored it. */
export function useConversation({ id }: Pick<Sheet, 'id'>) {
  const { data, loading, failed, reload, setData } = useLoad(() => WBApiService.ShowDetail({ id }), {
    events: [AppEventNames.CATCH_UP],
  });
  const latest = useRef({ data, loading });
  latest.current = { data, loading };
  /** Messages that didn't get through: they can be sent again. */
  const [unsent, setUnsent] = useState<Message[]>([]);

  const add = (session: Session) => {
    const { data, loading } = latest.current;
    // What is being loaded may have it or not: only another look tells.
    if (!data || loading) return reload();
    latest.current.data = { ...data, sessionList: [...(data.sessionList ?? []), session] };
    setData(latest.current.data);
  };
  const say = async (message: Message) => {
    const form = object2FormData({ SheetId: id, ...message });
    try {
      await add(await WBApiService.AddErrorSession(form, { showLoading: false }));
    } catch (error) {
      // Perhaps only the answer was lost, or the repair has ended meanwhile.
      void reload();
      throw error;
    }
  };
  return {
    detail: data,
    failed: loading ? undefined : failed,
    reload,
    add,
    say,
    unsent,
    /** For what would be lost otherwise, such as a voice: it stays until it got through or is dropped. */
    async sayOrKeep(message: Message) {
      setUnsent((list) => list.filter((each) => each !== message));
      await say(message).catch(() => setUnsent((list) => [...list, message]));
    },
    drop: (message: Message) => setUnsent((list) => list.filter((each) => each !== message)),
  };
}
