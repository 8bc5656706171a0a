import { type DependencyList, useCallback, useEffect, useRef } from 'react';
import { many } from '@/utils/many';
import { useQuestion } from './useQuestion';
import { useReloads } from './useReloads';

export interface LoadOptions {
  /** What is asked about, such as a day or a person. Another one never shows the answer to the last. */
  deps?: DependencyList;
  /** Others change it all the time: it is asked for again whenever the person comes back. */
  eachVisit?: boolean;
  /** An empty answer leaves what is there: some back ends have nothing to say right after a change. */
  lasts?: boolean;
}

interface Known<Data> {
  data?: Data;
  loading: boolean;
  /** Why the last try failed; `FailedView` and `RetryRow` say it. */
  failed?: Error;
}

export const asError = (error: unknown) => (error instanceof Error ? error : new Error(String(error)));

let count = 0;
/** How many times so far something that a screen shows didn't come. */
export const failedLoads = () => count;
export const notCome = (error: unknown) => {
  count++;
  return asError(error);
};

/**
 * Asks for something and keeps it. Asked again about the same, the content stays until the new one is there, and also
 * when that fails; the answer to an older question is dropped.
 */
export function useLoad<Data>(load: () => Promise<Data>, { deps = [], eachVisit, lasts }: LoadOptions = {}) {
  const [question, learn] = useQuestion<Known<Data>>(deps, { loading: true });
  const latest = useRef({ load, question, request: 0 });
  Object.assign(latest.current, { load, question });
  const reload = useCallback(async () => {
    const { load, question } = latest.current;
    const request = ++latest.current.request;
    noteAsked();
    const tell = (news: Partial<Known<Data>>) => request === latest.current.request && learn(question, news);
    tell({ loading: true });
    try {
      const data = await load();
      const isKept = lasts && question.known.data && !many(data).length;
      tell({ ...(!isKept && { data }), loading: false, failed: undefined });
    } catch (error) {
      tell({ loading: false, failed: notCome(error) });
    }
  }, []);
  const noteAsked = useReloads(reload, eachVisit);
  useEffect(() => {
    void reload();
    return () => {
      latest.current.request++;
    };
  }, [question]);
  const setData = useCallback(
    (data: Data) => learn(latest.current.question, { data, loading: false, failed: undefined }),
    [],
  );
  return { ...question.known, reload, setData };
}
