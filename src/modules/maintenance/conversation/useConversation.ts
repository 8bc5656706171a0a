import { useEffect, useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { usePersistedState } from '@/components/form/usePersistedState';
import { useAwake } from '@/components/scanner/useAwake';
import { useLoad } from '@/components/useLoad';
import { object2FormData } from '@/utils/ComUtils';
import { ToastUtils } from '@/utils/toast';
import { type Session, type Sheet, WBApiService } from '../api';
import { FINISHED } from '../sheets/sheet';

/** How often the phone looks how far the repair has come: not every one is told. In milliseconds. */
const LOOK_AGAIN = 10_000;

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
  const { data, loading, failed, reload, setData } = useLoad(() => WBApiService.ShowDetail({ id }));
  const mayChange = useAwake() && data?.status !== FINISHED;
  useEffect(() => {
    const clock = mayChange ? setInterval(reload, LOOK_AGAIN) : undefined;
    return () => clearInterval(clock);
  }, [mayChange, reload]);
  const latest = useRef({ data, loading });
  latest.current = { data, loading };
  /** Messages that surely or perhaps didn't get through: they can be sent again. */
  const [unsent, setUnsent] = usePersistedState<{ message: Message; lost: boolean }[]>('unsent', []);
  /** How many are on their way. */
  const [sending, setSending] = useState(0);
  const drop = (gone: Message) => setUnsent((list) => list.filter(({ message }) => message !== gone));

  const add = (session?: Session) => {
    const { data, loading } = latest.current;
    // What is being loaded may have it or not, and some back ends answer nothing: only another look tells.
    if (!session || !data || loading) return reload();
    latest.current.data = { ...data, sessionList: [...(data.sessionList ?? []), session] };
    setData(latest.current.data);
    if (!data.sessionList?.length) ToastUtils.success('已报修');
  };
  const say = async (message: Message) => {
    const form = object2FormData({ SheetId: id, ...message });
    setSending((count) => count + 1);
    try {
      await add(await WBApiService.AddErrorSession(form, { showLoading: false }));
    } catch (error) {
      // Perhaps only the answer was lost, or the repair has ended meanwhile.
      void reload();
      throw error;
    } finally {
      setSending((count) => count - 1);
    }
  };
  return {
    detail: data,
    failed: loading ? undefined : failed,
    reload,
    add,
    say,
    sending,
    unsent,
    /** For what would be lost otherwise, such as a voice: it stays until it got through or is dropped. */
    async sayOrKeep(message: Message) {
      drop(message);
      await say(message).catch((error) => {
        const lost = error instanceof ApiException && error.mayHaveArrived;
        setUnsent((list) => [...list, { message, lost }]);
      });
    },
    drop,
  };
}
