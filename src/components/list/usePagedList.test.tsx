/*
 * Drives `usePagedList` through answers that come, fail or overlap in an order each test picks.
 * The shared `List` parks its requests in `asked`, where a test settles them by hand and then
 * reads the rows on the screen or the pages that were asked for. Later tests render small sources
 * of their own that answer at once, to check where a list ends and what it counts. `asked` and
 * `list` are shared, so `beforeEach` starts them afresh.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { beforeEach, expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { PagedList } from './PagedList';
import { uniqueKey } from './uniqueKeys';
import { usePagedList } from './usePagedList';

type Answer = { rows: string[]; total: number };
/** What was asked for; the test answers when it likes. */
const asked: { query: string; page: number; answer: (rows: string[]) => Promise<void>; fail: () => Promise<void> }[] =
  [];
/**
 * The newest request. Pages of one batch are asked in order, so after a reload this is the highest
 * page of the batch.
 */
const last = () => asked.at(-1)!;
const TOTAL = 12;

/**
 * Set again at each render, so a test that reads it after `act` gets the newest rows and
 * functions.
 */
let list: ReturnType<typeof usePagedList<string>>;
function List() {
  const [query, setQuery] = useState('all');
  list = usePagedList<string>({
    load: (page) =>
      new Promise<Answer>((resolve, reject) => {
        asked.push({
          query,
          page,
          // `act` lets the hook take in the answer and draw it before the test goes on.
          answer: (rows) => act(async () => resolve({ rows, total: TOTAL })),
          fail: () => act(async () => reject(new Error('no network'))),
        });
      }),
    size: 2,
    rowKey: (row) => row,
    deps: [query],
  });
  return (
    <>
      <input aria-label="query" value={query} onChange={(event) => setQuery(event.target.value)} />
      <PagedList list={list} rowKey={(row) => row} row={(row) => row} />
    </>
  );
}
const rows = () => screen.queryAllByRole('listitem').map((row) => row.textContent);
const retry = () => fireEvent.click(screen.getByRole('button', { name: '没有加载出来，点此重试' }));
const search = (value: string) => fireEvent.change(screen.getByLabelText('query'), { target: { value } });

beforeEach(() => {
  // Emptied before rendering, since the first page is asked for as soon as the list is mounted.
  asked.length = 0;
  renderScreen(List);
});

it('asks a failed page again instead of skipping it, and shows a row that moved to the next page once', async () => {
  await last().answer(['a', 'b']);
  // The second call finds the list busy and asks nothing, so page 2 stands only once in the pages
  // before the retry.
  act(() => {
    list.loadMore();
    list.loadMore();
  });
  await last().fail();
  expect(rows()).toEqual(['a', 'b']);
  retry();
  await last().answer(['b', 'c']);
  expect(rows()).toEqual(['a', 'b', 'c']);
  // A reload brings as many pages as there were. Those before a failed one count, and only the rest is asked again.
  act(() => void list.reload());
  // Page 2 fails while page 1 is still open. A batch is read only when all its requests have
  // settled, so the old rows stay for now.
  await last().fail();
  expect(rows()).toEqual(['a', 'b', 'c']);
  await asked.at(-2)!.answer(['b', 'c']);
  expect(rows()).toEqual(['b', 'c']);
  retry();
  await last().answer(['d', 'e']);
  expect(rows()).toEqual(['b', 'c', 'd', 'e']);
  // In turn: the first page, the failed one, its retry, the two of the reload, and the retry of
  // page 2 alone.
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 1, 2, 2]);
});

it('nobody loses their place where a page fails in a reload: the rows behind it stay until it has come', async () => {
  for (const page of [
    ['a', 'b'],
    ['c', 'd'],
    ['e', 'f'],
  ]) {
    await last().answer(page);
    if (page[0] !== 'e') act(() => list.loadMore());
  }
  act(() => void list.reload());
  const [first, second, third] = asked.slice(-3);
  await first!.answer(['b', 'c']);
  await second!.fail();
  await third!.answer(['f', 'g']);
  // Page 3 did answer, but reading stops at the failed page 2, so `g` is missing. `c` is the last
  // new row that stood there before; `d`, `e` and `f` stood behind it and are kept.
  expect(rows()).toEqual(['b', 'c', 'd', 'e', 'f']);
  // Nor where it is asked for anew, and fails again.
  act(() => void list.reload());
  // Three requests again: one page has come, and the three rows kept behind it fill two more at a
  // size of 2.
  await asked.at(-3)!.answer(['b', 'c']);
  await asked.at(-2)!.fail();
  await last().fail();
  expect(rows()).toEqual(['b', 'c', 'd', 'e', 'f']);
  retry();
  // The retry begins at the failed page and goes on to the last one of the reload, so pages 2 and
  // 3 are asked for together.
  await asked.at(-2)!.answer(['d', 'f']);
  await last().answer(['g', 'h']);
  // What has left the list meanwhile goes.
  expect(rows()).toEqual(['b', 'c', 'd', 'f', 'g', 'h']);
});

it('loads many pages a few at a time, and once after work on its rows, whatever asked for them meanwhile', async () => {
  const pages = () => asked.map(({ page }) => page);
  for (const page of [1, 2, 3, 4, 5]) {
    await last().answer([`${page}`]);
    if (page < 5) act(() => list.loadMore());
  }
  asked.length = 0;
  // Replaced as soon as the work below begins to wait; calling it lets the work finish.
  let end = () => {};
  act(
    () =>
      void list.reloadAfter(async () => {
        void list.reload();
        await new Promise<void>((done) => {
          end = done;
        });
        void list.reload();
      }),
  );
  // The reload inside the work was only noted, so nothing has been asked yet.
  expect(pages()).toEqual([]);
  end();
  // `reloadAfter` waits for one more timer after the work, hence `waitFor`. Four pages go out side
  // by side; the fifth has to wait for them.
  await waitFor(() => expect(pages()).toEqual([1, 2, 3, 4]));
  // A copy, because the fourth answer sets off the request for page 5, which a loop over `asked`
  // itself would reach too.
  for (const { answer, page } of [...asked]) await answer([`${page}`]);
  expect(pages()).toEqual([1, 2, 3, 4, 5]);
});

it('drops the answer to an older search, and shows that the new one found nothing', async () => {
  search('old');
  const old = last();
  search('new');
  await last().answer([]);
  // The older answer comes last on purpose: if it weren't dropped, `x` would show up under the new
  // search.
  await old.answer(['x']);
  expect(last().query).toBe('new');
  expect(rows()).toEqual([]);
  expect(screen.getByRole('heading', { name: '暂无内容' })).toBeTruthy();
});

it('goes on until a page brings nothing new, and takes rows of one name for several', async () => {
  const names = ['王芳', '王芳', '李强', '王芳', '李强'];
  const pages: number[] = [];
  let found: ReturnType<typeof usePagedList<{ name: string; phone: number }>>;
  renderScreen(() => {
    found = usePagedList({
      load: async (page: number) => {
        pages.push(page);
        // Fewer than were asked for, not counted, and the last page again and again.
        const from = Math.min(page - 1, 2) * 2;
        // `phone` is the place among all names, 0 to 4, and makes rows of one name differ. Page 4
        // starts at 4 like page 3, so it brings the same row once more.
        return { rows: names.slice(from, from + 2).map((name, place) => ({ name, phone: from + place })) };
      },
      rowKey: ({ name }) => name,
    });
    return null;
  });
  for (const count of [2, 4, 5]) {
    await waitFor(() => expect(found.rows).toHaveLength(count));
    expect(found!.ended).toBe(false);
    act(() => found.loadMore());
  }
  await waitFor(() => expect(found.ended).toBe(true));
  expect(found!.rows.map(({ phone }) => phone)).toEqual([0, 1, 2, 3, 4]);
  // A new `uniqueKey` gives the same keys, since those that were made up are remembered by row and
  // not by wrapper.
  expect(new Set(found!.rows.map(uniqueKey(({ name }) => name))).size).toBe(5);
  act(() => found.loadMore());
  // Checked before `changedOf`, which loads pages itself and would add to the list.
  expect(pages).toEqual([1, 2, 3, 4]);
  // The fifth row isn't on the first two pages, which are tried first, so all pages are asked for
  // again before it counts as unchanged.
  expect(await found!.changedOf(found!.rows)).toEqual([]);
});

it.each([{ rows: [], total: 0 }, { rows: [] }])(
  'counts by itself where the back end can’t: %j after the last row',
  async (end) => {
    let own: ReturnType<typeof usePagedList<string>> | undefined;
    renderScreen(() => {
      own = usePagedList<string>({
        load: async (page) => (page === 1 ? { rows: ['a', 'b'] } : end),
        rowKey: (row) => row,
      });
      return null;
    });
    await waitFor(() => expect(own?.rows).toHaveLength(2));
    await act(async () => own?.loadMore());
    // A total of 0 is less than the two rows that are there and is dropped. At the end the rows
    // themselves are counted.
    expect(own?.total).toBe(2);
  },
);

it.each([
  // Those that are chosen already come first, and once more in their place.
  ['a page brings only rows that are there already', [['c', 'd'], ['a', 'b'], ['c', 'd'], ['e']], 5],
  ['the back end tells how many a page holds', [['a', 'b'], ['c', 'd'], ['e']], 2],
])('goes on to the last row where %s', async (_, pages, total) => {
  let own: ReturnType<typeof usePagedList<string>> | undefined;
  renderScreen(() => {
    own = usePagedList<string>({
      // Behind the last page come empty rows with the same total.
      load: async (page) => ({ rows: pages[page - 1] ?? [], total }),
      size: 2,
      rowKey: (row) => row,
    });
    return null;
  });
  // One call more than there are pages. A call while a page is on its way, or after the end, asks
  // nothing.
  for (const _ of [...pages, 'none']) await act(async () => own?.loadMore());
  // Sorted in a copy, because in the first case `c` and `d` come before `a` and `b`.
  expect(own?.rows.toSorted()).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(own?.ended).toBe(true);
});
