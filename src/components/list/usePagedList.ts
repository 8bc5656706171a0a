import { type DependencyList, useCallback, useEffect, useRef, useState } from 'react';
import type { Page } from '@/api/client';
import { type EventName, useEvent } from '@/events/bus';
import { useOnFocus } from '@/navigation/useScreen';

export interface ListSource<Row> {
  /** One page, counted from 1. A list that comes whole in one answer sets `whole`. */
  load: (page: number, size: number) => Promise<Page<Row> | Row[] | null | undefined>;
  size?: number;
  whole?: boolean;
  /** What tells two rows apart. */
  rowKey: (row: Row) => string;
  /** What the query is made of: another filter, tab or user starts from the first page. */
  deps?: DependencyList;
  /** The events after which the list is asked again. */
  events?: EventName<unknown>[];
  reloadOnFocus?: boolean;
}

interface State<Row> {
  rows: Row[];
  total?: number;
  /** The pages that have come. */
  pages: number;
  ended: boolean;
  loading: boolean;
  failed: boolean;
}

const nothing = { rows: [], pages: 0, ended: false, loading: true, failed: false };

/**
 * The pages of a list. A page counts once its answer has come, so a failed one is asked again; an answer to an older
 * query is dropped; reloading keeps the rows on the screen until the new ones are there.
 */
export function usePagedList<Row>(source: ListSource<Row>) {
  const [state, setState] = useState<State<Row>>(nothing);
  const latest = useRef({ source, state, request: 0, page: 1, busy: false });
  latest.current.source = source;
  latest.current.state = state;

  const ask = useCallback(async (page: number) => {
    const { load, size = 20, whole, rowKey } = latest.current.source;
    const request = ++latest.current.request;
    const isCurrent = () => request === latest.current.request;
    Object.assign(latest.current, { page, busy: true });
    setState((before) => ({ ...before, loading: true, failed: false }));
    try {
      const answer = await load(page, size);
      if (!isCurrent()) return;
      const { rows, total } = Array.isArray(answer)
        ? { rows: answer, total: undefined }
        : { rows: answer?.rows ?? [], total: answer?.total };
      setState((before) => {
        // A record that was added meanwhile pushes another one onto the next page: it is shown once.
        const known = new Map((page === 1 ? [] : before.rows).concat(rows).map((row) => [rowKey(row), row]));
        const all = [...known.values()];
        const ended = whole || !rows.length || (total === undefined ? rows.length < size : page * size >= total);
        return {
          rows: all,
          total: total ?? (ended ? all.length : undefined),
          pages: page,
          ended,
          loading: false,
          failed: false,
        };
      });
    } catch {
      if (isCurrent()) setState((before) => ({ ...before, loading: false, failed: true }));
    } finally {
      if (isCurrent()) latest.current.busy = false;
    }
  }, []);

  const reload = useCallback(() => ask(1), [ask]);
  /** Asks again for the page that failed. */
  const retry = useCallback(() => ask(latest.current.page), [ask]);
  const loadMore = useCallback(() => {
    const { busy, state } = latest.current;
    if (!busy && !state.ended) void ask(state.pages + 1);
  }, [ask]);

  useEffect(() => {
    setState(nothing);
    void reload();
    return () => {
      latest.current.request++;
    };
  }, source.deps ?? []);
  useEvent((source.events ?? []) as EventName[], () => void reload());
  const visits = useRef(0);
  useOnFocus(() => {
    if (visits.current++ && latest.current.source.reloadOnFocus) void reload();
  });

  return { ...state, reload, retry, loadMore };
}
