import { type DependencyList, useCallback, useEffect, useRef } from 'react';
import type { Page } from '@/api/client';
import type { EventName } from '@/events/bus';
import { asError } from '../useLoad';
import { useQuestion } from '../useQuestion';
import { useReloads } from '../useReloads';

export interface ListSource<Row, More = unknown> {
  /** One page, counted from 1. An answer that is a plain list of rows is the whole list. */
  load: (page: number, size: number) => Promise<Page<Row, More> | Row[] | null | undefined>;
  size?: number;
  /** What tells two rows apart. */
  rowKey: (row: Row) => string;
  /** What the list is about: another filter, tab or user is another question, with rows of its own. */
  deps?: DependencyList;
  /** The events after which the list is asked again. */
  events?: EventName<unknown>[];
  reloadOnFocus?: boolean;
}

interface Known<Row, More> {
  rows: Row[];
  total?: number;
  /** The newest answer: what a back end tells beside the rows. */
  answer?: Page<Row, More>;
  /** The pages that have come. */
  pages: number;
  ended: boolean;
  loading: boolean;
  failed?: Error;
  /** It was a further page that failed; after a failed reload the rows are still there. */
  failedMore?: boolean;
}

export type PagedRows<Row, More = unknown> = ReturnType<typeof usePagedList<Row, More>>;

const nothing = { rows: [], pages: 0, ended: false, loading: true };

/**
 * The pages of a list. A page counts once its answer has come, so a failed one is asked again; an answer to an older
 * question is dropped. Reloading brings as many pages as there were and keeps the rows until then, so nobody loses
 * their place; going back to an earlier filter or tab finds its rows again while they are asked for.
 */
export function usePagedList<Row, More = unknown>(source: ListSource<Row, More>) {
  const [question, learn] = useQuestion<Known<Row, More>>(source.deps ?? [], nothing);
  const latest = useRef({ source, question, request: 0, busy: false, asked: [1, 1] as [first: number, last: number] });
  Object.assign(latest.current, { source, question });

  const ask = useCallback(async (first: number, last: number) => {
    const { source, question } = latest.current;
    const { load, size = 20, rowKey } = source;
    const request = ++latest.current.request;
    const isCurrent = () => request === latest.current.request;
    Object.assign(latest.current, { asked: [first, last], busy: true });
    learn(question, { loading: true, failed: undefined });
    try {
      const pages = Array.from({ length: last - first + 1 }, (_, index) => load(first + index, size));
      const answers = await Promise.all(pages);
      if (!isCurrent()) return;
      const newest = answers.at(-1);
      const whole = Array.isArray(newest);
      const rowsOf = (answer: (typeof answers)[number]) => (Array.isArray(answer) ? answer : (answer?.rows ?? []));
      // A record that was added meanwhile pushes another one onto the next page: it is shown once.
      const before = first === 1 ? [] : question.known.rows;
      const rows = [...new Map([...before, ...answers.flatMap(rowsOf)].map((row) => [rowKey(row), row])).values()];
      const { length } = rowsOf(newest);
      const total = whole ? length : newest?.total;
      const ended = whole || !length || (total === undefined ? length < size : last * size >= total);
      learn(question, {
        rows,
        total: total ?? (ended ? rows.length : undefined),
        answer: whole ? ({ rows, total } as Page<Row, More>) : (newest ?? undefined),
        pages: last,
        ended,
        loading: false,
      });
    } catch (error) {
      if (isCurrent()) learn(question, { loading: false, failed: asError(error), failedMore: first > 1 });
    } finally {
      if (isCurrent()) latest.current.busy = false;
    }
  }, []);

  const reload = useCallback(() => ask(1, Math.max(1, latest.current.question.known.pages)), []);
  /** Asks again for what failed. */
  const retry = useCallback(() => ask(...latest.current.asked), []);
  const loadMore = useCallback(() => {
    const { busy, question } = latest.current;
    if (!busy && !question.known.ended) void ask(question.known.pages + 1, question.known.pages + 1);
  }, []);

  useEffect(() => {
    void reload();
    return () => {
      latest.current.request++;
    };
  }, [question]);
  useReloads(reload, source);

  return { ...question.known, question, reload, retry, loadMore };
}
