import { type DependencyList, useCallback, useEffect, useRef } from 'react';
import type { Page } from '@/api/client';
import type { EventName } from '@/events/bus';
import { isSameContent } from '@/utils/content';
import { changedMeanwhile, changedSince } from '../asRead';
import { asError } from '../useLoad';
import { type Question, useQuestion } from '../useQuestion';
import { useReloads } from '../useReloads';

export interface ListSource<Row, More = unknown> {
  /** One page, counted from 1. An answer that is a plain list of rows is the whole list. */
  load: (page: number, size: number) => Promise<Page<Row, More> | Row[] | null | undefined>;
  size?: number;
  /** What tells two rows apart. */
  rowKey: (row: Row) => string;
  /** What the person reads of a row before something goes out about it; everything by default. */
  reads?: (row: Row) => unknown;
  /** What the list is about: another filter, tab or user is another question, with rows of its own. */
  deps?: DependencyList;
  /** The events after which the list is asked again. */
  events?: EventName<unknown>[];
  reloadOnFocus?: boolean;
  /** As many pages as it begins with, where it stood there before. */
  pages?: number;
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
/** A list may have been scrolled for long: so many of its pages are asked for side by side. */
const AT_ONCE = 4;

/** Whether a row has come a second time. Where two of one name stand on one page, they are two. */
function isAgain(known: unknown, row: unknown, isSamePage: boolean) {
  const [one, other] = [known, row].map((each) => (each as { id?: unknown } | null)?.id);
  const hasId = one !== undefined && one === other;
  return isSamePage ? hasId && isSameContent(known, row) : hasId || isSameContent(known, row);
}

/** Names that tell rows apart, also where `rowKey` doesn't, such as customers of one name. */
const names = new WeakMap<object, string>();
const named = <Row>(row: Row, rowKey: (row: Row) => string) =>
  (typeof row === 'object' && row && names.get(row)) || String(rowKey(row));

/** Lays a page's rows on those that have come, and says whether any of them is new. */
function addTo<Row>(rows: Map<string, Row>, page: Row[], rowKey: (row: Row) => string) {
  const { size } = rows;
  const here = new Set<string>();
  for (const row of page) {
    const key = String(rowKey(row));
    let name = key;
    for (let more = ''; rows.has(name) && !isAgain(rows.get(name), row, here.has(name)); more += ' ')
      name = `${key} ${JSON.stringify(row)}${more}`;
    if (name !== key && typeof row === 'object' && row) names.set(row, name);
    here.add(name);
    rows.set(name, row);
  }
  return rows.size > size;
}

/** Asks for some pages, a few at a time; nothing once nobody waits for them any more. */
async function pagesOf<Row, More>(
  { load, size = 20, rowKey }: ListSource<Row, More>,
  first: number,
  last: number,
  isWanted = () => true,
  known: Row[] = [],
) {
  // A record that was added meanwhile pushes another one onto the next page: it is shown once.
  const rows = new Map(known.map((row) => [named(row, rowKey), row]));
  let page = first;
  let news: Partial<Known<Row, More>> = {};
  let failed: Error | undefined;
  let hasEnded = false;
  while (page <= last && !hasEnded && !failed) {
    const some = Array.from({ length: Math.min(AT_ONCE, last - page + 1) }, async (_, index) =>
      load(page + index, size),
    );
    for (const result of await Promise.allSettled(some)) {
      if (result.status === 'rejected') {
        failed = asError(result.reason);
        break;
      }
      const answer = result.value;
      const whole = Array.isArray(answer);
      const newRows = whole ? answer : (answer?.rows ?? []);
      const isNew = addTo(rows, newRows, rowKey);
      const told = whole ? newRows.length : answer?.total;
      // Some tell how many a page holds, or haven't counted.
      const total = told !== undefined && told < newRows.length ? undefined : told;
      // Pages may hold fewer rows than were asked for.
      const isLast = whole || !newRows.length || (answer?.ended ?? (total !== undefined && rows.size >= total));
      news = {
        total,
        // A back end may answer its last page again and again.
        ended: isLast || !isNew,
        pages: page,
        answer: whole ? ({ rows: answer, total } as Page<Row, More>) : (answer ?? undefined),
      };
      page++;
      if (isLast) {
        hasEnded = true;
        break;
      }
    }
    if (!isWanted()) return;
  }
  return { rows, page, news, failed };
}

/**
 * The pages of a list. A page counts once its answer has come, so a failed one is asked again; an answer to an older
 * question is dropped. Reloading brings as many pages as there were and keeps the rows until then, so nobody loses
 * their place; where a page fails on the way, the list ends before it and offers the rest. Going back to an earlier
 * filter or tab finds its rows again while they are asked for.
 */
export function usePagedList<Row, More = unknown>(source: ListSource<Row, More>) {
  const [question, learn] = useQuestion<Known<Row, More>>(source.deps ?? [], nothing);
  const latest = useRef({
    source,
    question,
    request: 0,
    busy: false,
    asked: [1, 1] as [first: number, last: number],
    /** While work on its rows goes on, the list isn't asked again; `due` says that it should be afterwards. */
    rests: undefined as { due: boolean } | undefined,
  });
  Object.assign(latest.current, { source, question });
  const sources = useRef(new WeakMap<object, ListSource<Row, More>>()).current;
  sources.set(question, source);

  const ask = useCallback(async (first: number, last: number) => {
    const { source, question } = latest.current;
    const request = ++latest.current.request;
    const isCurrent = () => request === latest.current.request;
    Object.assign(latest.current, { asked: [first, last], busy: true });
    learn(question, { loading: true, failed: undefined });

    const known = first === 1 ? [] : question.known.rows;
    const answer = await pagesOf(source, first, last, isCurrent, known);
    if (!answer) return;
    const { page, news, failed, rows } = answer;
    latest.current.busy = false;
    if (failed) latest.current.asked = [page, last];
    const all = [...rows.values()];
    learn(question, {
      // What came before the failed page is new; if nothing came, what was there stays.
      ...(news.pages && { ...news, rows: all, total: news.total ?? (news.ended ? all.length : undefined) }),
      loading: false,
      failed,
      failedMore: page > 1,
    });
  }, []);

  const askAll = useCallback(() => {
    const { question, source } = latest.current;
    return ask(1, Math.max(1, question.known.pages || (source.pages ?? 1)));
  }, []);
  const reload = useCallback(async () => {
    const { rests } = latest.current;
    if (rests) rests.due = true;
    else await askAll();
  }, []);
  /** Does something with its rows. Whatever asks for the list meanwhile, it is loaded again once, at the end. */
  const reloadAfter = useCallback(async (work: () => Promise<unknown>) => {
    const rests = { due: false };
    latest.current.rests = rests;
    try {
      await work();
      // What its last answers have set off comes right after them.
      await new Promise((done) => setTimeout(done));
    } finally {
      latest.current.rests = undefined;
      if (rests.due) await askAll();
    }
  }, []);
  /**
   * Of some rows as they were read, those that say something else by now, or are gone. They are asked for again where
   * they stood, which may have been another search.
   */
  const changedOf = useCallback(async (read: Row[], about: Question<{ pages: number }> = latest.current.question) => {
    const source = sources.get(about) ?? latest.current.source;
    const { rowKey, reads = (row) => row } = source;
    const changed = await changedSince(read.map(reads), async () => {
      const answer = await pagesOf(source, 1, about.known.pages + 1);
      if (answer?.failed) throw answer.failed;
      return read.map((row) => {
        const now = answer?.rows.get(named(row, rowKey));
        return now && reads(now);
      });
    });
    return read.filter((_, place) => changed[place]);
  }, []);
  /** Fails where a row says something else by now, and shows what. For what a row's own keys send. */
  const asRead = useCallback(async (row: Row) => {
    if (!(await changedOf([row])).length) return;
    await reload();
    throw changedMeanwhile();
  }, []);
  /** Asks again for what failed. */
  const retry = useCallback(() => ask(...latest.current.asked), []);
  const loadMore = useCallback(() => {
    const { busy, question } = latest.current;
    if (!busy && !question.known.ended) void ask(question.known.pages + 1, question.known.pages + 1);
  }, []);

  useEffect(() => {
    void askAll();
    return () => {
      latest.current.request++;
    };
  }, [question]);
  useReloads(reload, source);

  /** What tells each row from all others: `rowKey`, and more where that is the same. */
  const keyOf = useCallback((row: Row) => named(row, latest.current.source.rowKey), []);

  return { ...question.known, question, keyOf, reload, reloadAfter, changedOf, asRead, retry, loadMore };
}
