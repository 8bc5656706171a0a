import { type DependencyList, useCallback, useEffect, useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { isEnd, type Page } from '@/api/pages';
import { changedMeanwhile, changedSince } from '../asRead';
import { notCome } from '../useLoad';
import { type Question, useQuestion } from '../useQuestion';
import { useReloads } from '../useReloads';
import { useStillOpen } from '../useStillOpen';
import { addRows, uniqueKey } from './uniqueKeys';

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
  /** As many pages as it begins with, where it stood there before. */
  pages?: number;
}

interface Known<Row, More> {
  rows: Row[];
  /** How many of them came with these pages. Those behind stand there from before, since a page has failed. */
  came?: number;
  total?: number;
  /** The newest answer: what a back end tells beside the rows. */
  answer?: Page<Row, More>;
  /** The pages that have come. */
  pages: number;
  /** The keys of the last one: a back end may answer it again and again. */
  lastKeys?: string;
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

/** Asks for some pages, a few at a time; nothing once nobody waits for them any more. */
async function pagesOf<Row, More>(
  { load, size = 20, rowKey }: ListSource<Row, More>,
  first: number,
  last: number,
  isWanted = () => true,
  known?: Known<Row, More>,
) {
  // A record that was added meanwhile pushes another one onto the next page: it is shown once.
  const rows = new Map(known?.rows.slice(0, known.came).map((row) => [rowKey(row), row]));
  let page = first;
  let news: Partial<Known<Row, More>> = { lastKeys: known?.lastKeys };
  let failed: Error | undefined;
  let hasEnded = false;
  while (page <= last && !hasEnded && !failed) {
    const some = Array.from({ length: Math.min(AT_ONCE, last - page + 1) }, async (_, index) =>
      load(page + index, size),
    );
    for (const result of await Promise.allSettled(some)) {
      if (result.status === 'rejected') {
        failed = notCome(result.reason);
        break;
      }
      const answer = result.value;
      const whole = Array.isArray(answer);
      const newRows = whole ? answer : (answer?.rows ?? []);
      const before = rows.size;
      addRows(rows, newRows, rowKey);
      const lastKeys = newRows.map(rowKey).join();
      const isRepeated = rows.size === before && lastKeys === news.lastKeys;
      const told = whole ? newRows.length : answer?.total;
      // Some tell how many a page holds, or haven't counted.
      const total = told !== undefined && told < rows.size ? undefined : told;
      hasEnded = whole || isEnd({ ...answer, rows: newRows, total }, { came: rows.size, size, isRepeated });
      news = {
        total,
        ended: hasEnded,
        pages: page,
        lastKeys,
        answer: whole ? ({ rows: answer, total } as Page<Row, More>) : (answer ?? undefined),
      };
      page++;
      if (hasEnded) break;
    }
    if (!isWanted()) return;
  }
  return { rows, page, news, failed };
}

/** As many pages as its rows fill, with those from before. */
const pagesIn = (
  { rows, came = rows.length, pages }: Pick<Known<unknown, unknown>, 'rows' | 'came' | 'pages'>,
  size = 20,
) => pages + Math.ceil((rows.length - came) / size);

/** Of the rows from before, those that stood behind what has come. */
function behind<Row>(came: Map<string, Row>, before: Row[], rowKey: (row: Row) => string) {
  const places = new Map(before.map((row, place) => [rowKey(row), place]));
  const last = [...came.keys()].findLast((key) => places.has(key));
  return last === undefined ? [] : before.slice(places.get(last)! + 1).filter((row) => !came.has(rowKey(row)));
}

/**
 * The pages of a list. A page counts once its answer has come, so a failed one is asked again; an answer to an older
 * question is dropped. Reloading brings as many pages as there were and keeps the rows until then, so nobody loses
 * their place, also where a page fails on the way: the rows behind it stay until somebody asks for it again. Going back
 * to an earlier filter or tab finds its rows again while they are asked for.
 */
export function usePagedList<Row, More = unknown>(given: ListSource<Row, More>) {
  const source = { ...given, rowKey: uniqueKey(given.rowKey) };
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
  const isOpen = useStillOpen();
  const sources = useRef(new WeakMap<object, ListSource<Row, More>>()).current;
  sources.set(question, source);

  const ask = useCallback(async (first: number, last: number) => {
    const { source, question } = latest.current;
    const request = ++latest.current.request;
    const isCurrent = () => request === latest.current.request;
    Object.assign(latest.current, { asked: [first, last], busy: true });
    learn(question, { loading: true, failed: undefined });

    const known = first === 1 ? undefined : question.known;
    const answer = await pagesOf(source, first, last, isCurrent, known);
    if (!answer) return;
    const { page, news, failed, rows } = answer;
    latest.current.busy = false;
    if (failed) latest.current.asked = [page, last];
    const all = [...rows.values(), ...(failed ? behind(rows, question.known.rows, source.rowKey) : [])];
    learn(question, {
      // What came before the failed page is new; if nothing came, what was there stays.
      ...(news.pages && {
        ...news,
        rows: all,
        came: rows.size,
        total: news.total ?? (news.ended ? all.length : undefined),
      }),
      loading: false,
      failed,
      failedMore: page > 1,
    });
  }, []);

  const askAll = useCallback(() => {
    noteAsked();
    const { question, source } = latest.current;
    return ask(1, Math.max(1, pagesIn(question.known, source.size) || (source.pages ?? 1)));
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
  const changedOf = useCallback(
    async (read: Row[], about: Question<Pick<Known<Row, unknown>, 'rows' | 'pages'>> = latest.current.question) => {
      // Something else may have come first, such as the search for a position.
      if (!isOpen()) throw new ApiException(ApiException.ERROR_LEFT);
      const source = sources.get(about) ?? latest.current.source;
      const { rowKey, size = 20, reads = (row) => row } = source;
      const { rows } = about.known;
      const pages = pagesIn(about.known, size);
      const keys = read.map(rowKey);
      const places = rows.flatMap((row, place) => (keys.includes(rowKey(row)) ? place : []));
      const ask = async (first: number, last: number) => {
        const answer = await pagesOf(source, first, last);
        if (answer?.failed) throw answer.failed;
        return keys.map((key) => answer?.rows.get(key));
      };
      const changed = await changedSince(read.map(reads), async () => {
        // Where they stood, or a page beside it. Only what isn't there any more is looked for everywhere.
        const [first, last] = [Math.floor(Math.min(...places) / size), Math.floor(Math.max(...places) / size) + 2];
        const near = places.length ? await ask(Math.max(1, first), Math.min(last, pages + 1)) : [];
        const now = places.length && near.every(Boolean) ? near : await ask(1, pages + 1);
        return now.map((row) => row && reads(row));
      });
      return read.filter((_, place) => changed[place]);
    },
    [],
  );
  /** Fails where a row says something else by now than the person has read. */
  const asRead = useCallback(async (row: Row) => {
    if ((await changedOf([row])).length) throw changedMeanwhile();
  }, []);
  /** Asks again for what failed. */
  const retry = useCallback(() => ask(...latest.current.asked), []);
  const loadMore = useCallback(() => {
    const { busy, question } = latest.current;
    if (!busy && !question.known.ended) void ask(question.known.pages + 1, question.known.pages + 1);
  }, []);

  const noteAsked = useReloads(reload);
  useEffect(() => {
    void askAll();
    return () => {
      latest.current.request++;
    };
  }, [question]);

  const pages = pagesIn(question.known, source.size);
  return { ...question.known, pages, question, reload, reloadAfter, changedOf, asRead, retry, loadMore };
}
