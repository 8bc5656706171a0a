/*
 * Drives a list screen as a user would: renders it with loads kept in memory, presses keys by role
 * and name, then checks rows, heading, toasts and the calls that went out. Many loads read a
 * variable which the test changes after the first answer, so that what is on screen and what a new
 * read brings differ on purpose. Others write down what they were asked, or hold their answer
 * back, to show what stands there meanwhile. The order of steps matters, since most presses wait
 * for a name that the step before has to bring about.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ApiException, refusal } from '@/api/ApiException';
import { somethingChanged } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { NorBtn } from '../NorBtn';
import { useToday } from '../useToday';
import { forEachRow } from './forEachRow';
import { ListScreen, type ListTab } from './ListScreen';

const head = () => screen.getAllByRole('heading', { level: 1 }).at(-1)?.textContent;
/**
 * Waits until exactly one such element is there, so a press also checks that its key exists. A
 * string has to match the whole name, a pattern a part of it.
 */
const press = async (role: string, name: string | RegExp) => fireEvent.click(await screen.findByRole(role, { name }));
/**
 * The query gives an empty array where there is no row, so a test can compare with `[]` without an
 * exception.
 */
const shown = () => screen.queryAllByRole('listitem').map((row) => row.textContent);

it('ticks the rows that may be ticked, and keeps those ticked for which the work failed', async () => {
  const approve = vi.fn(async (row: string) => {
    if (row === 'b') throw new ApiException(ApiException.ERROR_FALSE, '已被撤回');
  });
  renderScreen(() => (
    <ListScreen<string>
      load={async () => ['a', 'b', 'c']}
      rowKey={(row) => row}
      row={(row) => row}
      batch={{
        actions: [{ text: (count) => `同意 ${count} 项`, send: (rows) => forEachRow(rows, approve) }],
        // A string blocks the row and says why; `false` lets it be ticked.
        blocked: (row) => row === 'c' && '需当面审批',
      }}
    />
  ));
  await screen.findByText('a');
  const own = head();
  await press('button', '批量');
  // This press must have no effect: with c blocked, ticking all gives a and b, hence the 2 in the
  // heading and in the key.
  await press('checkbox', /^c/);
  await press('checkbox', '全选');
  expect(head()).toBe('已选 2 项');
  await press('button', '同意 2 项');
  // Both rows went out, a succeeded and b threw, so 2 − 1 = 1 stays ticked.
  await waitFor(() => expect(head()).toBe('已选 1 项'));
  expect(approve.mock.calls).toEqual([['a'], ['b']]);
  expect(screen.getByRole('checkbox', { name: 'b' }).getAttribute('aria-checked')).toBe('true');
  expect(useToasts.getState().at(-1)?.content).toBe('1 项没有成功：已被撤回');
  await press('button', '取消');
  expect(head()).toBe(own);
});

it('sends no ticked row that has changed since it was read, also one that another search had found', async () => {
  // Read afresh by each load, so a sum changed here shows up in the next answer but not in rows
  // already read.
  const claims = { a: 90, b: 20, c: 5 };
  const approve = vi.fn(async (_rows: { id: string; sum: number }[]) => {});
  renderScreen(() => (
    <ListScreen<{ id: string; sum: number }>
      load={async ({ search }) =>
        Object.entries(claims).flatMap(([id, sum]) => (id.includes(search) ? { id, sum } : []))
      }
      rowKey={({ id }) => id}
      row={({ id, sum }) => `${id} ${sum}`}
      search={{ typing: true }}
      batch={{ always: true, actions: [{ text: (count) => `同意 ${count} 项`, send: approve }] }}
    />
  ));
  await press('checkbox', 'a 90');
  await press('checkbox', 'b 20');
  fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'c' } });
  await waitFor(() => expect(shown()).toEqual(['c 5']));
  await press('checkbox', 'c 5');
  // By now the search shows c alone, so the change hits a ticked row that is out of sight.
  claims.a = 90_000;
  // Sends nothing: a was ticked at 90 and now reads 90000, so it loses its tick and the key goes
  // from 3 to 2.
  await press('button', '同意 3 项');
  await press('button', '同意 2 项');
  expect(useToasts.getState().map(({ content }) => content)).toContain('内容刚刚改过，请看过再处理');
  // One single call with b and c proves that the first press sent nothing, and that b went along
  // though the search for c hides it.
  await waitFor(() => expect(approve.mock.calls.map(([rows]) => rows.map(({ id }) => id))).toEqual([['b', 'c']]));
});

it('after a refusal only what goes together goes out, whatever a search has hidden meanwhile', async () => {
  const approve = vi.fn(async (_rows: string[]) => {
    throw refusal('服务器忙');
  });
  renderScreen(() => (
    <ListScreen<string>
      load={async ({ search }) => ['报销', '礼品'].filter((kind) => kind.includes(search))}
      rowKey={(row) => row}
      row={(row) => row}
      search={{ typing: true }}
      batch={{
        always: true,
        // With nothing ticked the second argument is empty, `first` falls back to the row itself,
        // and any row fits. Once 报销 is ticked, 礼品 differs from it and gets the words.
        fits: (row, [first = row]) => row !== first && '只能一起审批同一类单据',
        actions: [{ text: (count) => `同意 ${count} 项`, send: approve }],
      }}
    />
  ));
  const search = (value: string) => fireEvent.change(screen.getByRole('searchbox'), { target: { value } });
  await press('checkbox', '报销');
  await press('button', '同意 1 项');
  await waitFor(() => expect(approve).toHaveBeenCalledOnce());
  search('礼品');
  await waitFor(() => expect(shown()).toEqual(['礼品']));
  // 报销 was refused and is hidden by the search at this moment, so ticking 礼品 could mix two kinds
  // unnoticed.
  await press('checkbox', '礼品');
  search('');
  await waitFor(() => expect(shown()).toHaveLength(2));
  // The key still says 1 with both rows back in view: the two kinds haven't been added up.
  await press('button', '同意 1 项');
  await waitFor(() => expect(approve).toHaveBeenLastCalledWith(['礼品'], ''));
});

it('a row’s own key sends only what was read, and shows what stands there after a refusal', async () => {
  // The load hands out a copy, so changing this object leaves the row on screen as it was read.
  const claim = { id: 'a', sum: 90 };
  const pay = vi.fn(async ({ sum }: typeof claim, words: string) => {
    // `sum` was taken out of the argument before, so the refusal still names 90000 while the next
    // read finds 0.
    claim.sum = 0;
    throw refusal(`${words}${sum} 已由同事支付`);
  });
  renderScreen(() => (
    <ListScreen<typeof claim>
      load={async () => [{ ...claim }]}
      rowKey={({ id }) => id}
      row={({ sum }, deed) => <NorBtn text={`支付 ${sum}`} onPress={deed({ asks: async () => '第一笔', send: pay })} />}
    />
  ));
  await screen.findByText('支付 90');
  claim.sum = 90_000;
  // The row reads 90 but the record says 90000, so this press only brings the new sum to the key;
  // `pay` isn't called until the next one.
  await press('button', '支付 90');
  await press('button', '支付 90000');
  await screen.findByText('支付 0');
  expect(pay).toHaveBeenCalledOnce();
  expect(useToasts.getState().map(({ content }) => content)).toContain('第一笔90000 已由同事支付');
});

it('each tab has rows, total and pages of its own, and a reload keeps them until the new ones are there', async () => {
  const asked: string[] = [];
  // While undefined, loads answer without delay; once a promise is put here, they hang until it is
  // resolved.
  let answered: Promise<void> | undefined;
  const tab = (label: string, total: number): ListTab<string, object, { waiting: number }> => ({
    key: label,
    label,
    count: 'total',
    badge: label === '待办' ? (answer) => answer.waiting : undefined,
    load: async (_, page, size) => {
      // Noted before the wait, so a request can be seen while its answer is held back.
      asked.push(`${label}${page}`);
      await answered;
      // With 3 rows and size 2, page 1 gives rows 0 and 1, and page 2 slices from 2 to 4, which
      // leaves row 2.
      const rows = Array.from({ length: total }, (_, row) => `${label}${row}`).slice((page - 1) * size, page * size);
      return { rows, total, waiting: 7 };
    },
  });
  const watchers: (() => void)[] = [];
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(see: (entries: { isIntersecting: boolean }[]) => void) {
        watchers.push(() => see([{ isIntersecting: true }]));
      }
      /**
       * Nothing is reported by itself; the end of the list comes into sight only when the test
       * calls a stored watcher.
       */
      observe() {}
      disconnect() {}
    },
  );
  const tabs = [tab('待办', 3), tab('已办', 1)];
  renderScreen(() => (
    <ListScreen<string, object, { waiting: number }>
      size={2}
      tabs={tabs}
      rowKey={(row) => row}
      row={(row) => row}
      top={(answer) => answer && <p>共 {answer.rows.length} 行</p>}
    />
  ));
  await waitFor(() => expect(shown()).toEqual(['待办0', '待办1']));
  // The other tab has told its total before anybody opens it.
  await screen.findByRole('tab', { name: /已办 ?1/ });
  // The newest watcher stands for the list's present end. It asks for page 2, which makes 3 rows.
  await act(async () => watchers.at(-1)!());
  await screen.findByText('共 3 行');
  await press('tab', /已办/);
  // Checked right after the press, before the answer can arrive: rows of the former tab must not
  // stand under the new one.
  expect(shown()).toEqual([]);
  await waitFor(() => expect(shown()).toEqual(['已办0']));
  await screen.findByRole('tab', { name: /待办 ?7 ?3/ });

  let answer = () => {};
  answered = new Promise((resolve) => {
    answer = resolve;
  });
  await press('tab', /待办/);
  expect(shown()).toEqual(['待办0', '待办1', '待办2']);
  // Emptied in place, because the loads push into this same array.
  asked.length = 0;
  act(somethingChanged);
  // Page 1 first has the other tab counted, then asks for its own rows. As all answers are held
  // back, 待办2 in here also shows that page 2 doesn't wait for page 1.
  await waitFor(() => expect(asked).toEqual(['已办1', '待办1', '待办2']));
  expect(shown()).toHaveLength(3);
  await act(async () => answer());
  expect(shown()).toHaveLength(3);
});

it('begins with the filter that is set, shows it, and asks without it once it is taken away', async () => {
  const asked = vi.fn();
  renderScreen(() => (
    <ListScreen<string, { kind: string; owner: string }>
      load={async ({ kind, owner }) => {
        asked(kind, owner);
        return [];
      }}
      filter={{
        fields: [
          { name: 'owner', label: '归属人', kind: 'text' },
          { name: 'kind', label: '类型', kind: 'choice', options: [{ value: 'hot', label: '意向客户' }] },
        ],
        start: { kind: 'hot' },
      }}
      search={{}}
      rowKey={(row) => row}
    />
  ));
  await screen.findByRole('heading', { name: '这个条件下没有记录' });
  // The field 归属人 is described first, yet the one that is set has to stand before it.
  const [first, second] = ['意向客户', '归属人'].map((name) => screen.getByRole('button', { name }));
  expect(first!.compareDocumentPosition(second!)).toBe(Node.DOCUMENT_POSITION_FOLLOWING);
  await press('button', '取消 意向客户');
  // Exactly two requests: one with the start value, one after it was taken away.
  await waitFor(() =>
    expect(asked.mock.calls).toEqual([
      ['hot', undefined],
      [undefined, undefined],
    ]),
  );
  await press('button', '筛选');
  fireEvent.change(await screen.findByLabelText(/归属人/), { target: { value: '陈志远' } });
  await press('button', '查看结果');
  await waitFor(() => expect(asked).toHaveBeenLastCalledWith(undefined, '陈志远'));
});

it('a filter goes on with the day, also where the phone has dropped the page over night', async () => {
  // Only the date is faked; with faked timers as well, the waiting helpers would depend on
  // somebody moving the clock.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-31T23:50:00+08:00') });
  const asked = vi.fn();
  // A component of its own, since `useToday` is a hook and has to run during rendering for the
  // start value to follow the day.
  const Visits = () => (
    <ListScreen<string, { day: string; kind?: string }>
      load={async ({ day, kind }) => {
        asked(day, kind);
        return [];
      }}
      filter={{
        fields: [
          { name: 'day', label: '日期', kind: 'date', required: true },
          { name: 'kind', label: '类型', kind: 'choice', options: [{ value: 'hot', label: '意向客户' }] },
        ],
        start: { day: useToday() },
      }}
      rowKey={(row) => row}
      empty="今天没有拜访"
    />
  );
  const evening = renderScreen(Visits);
  vi.setSystemTime(new Date('2027-04-01T07:40:00+08:00'));
  await act(async () => emit(AppEventNames.NEW_DAY));
  expect(asked).toHaveBeenLastCalledWith('2027-04-01', undefined);
  // Nobody has set a condition.
  await screen.findByText('今天没有拜访');
  await press('button', '类型');
  fireEvent.click(await screen.findByText('意向客户'));
  await waitFor(() => expect(asked).toHaveBeenLastCalledWith('2027-04-01', 'hot'));
  // Going into the background is the last thing a page hears before a phone drops it, so what is
  // to outlast the night must be kept by then.
  const seen = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  seen.mockRestore();
  // Takes the nodes away without unmounting, so no cleanup runs, much as when a page is simply
  // dropped.
  evening.container.remove();
  vi.setSystemTime(new Date('2027-04-02T07:40:00+08:00'));
  renderScreen(Visits);
  // The chosen kind comes back, but the day, which nobody had changed, is taken from the new start
  // value.
  await waitFor(() => expect(asked).toHaveBeenLastCalledWith('2027-04-02', 'hot'));
});

it('a list without rows keeps its words while it is asked again', async () => {
  const load = vi.fn(async (): Promise<string[]> => []);
  renderScreen(() => <ListScreen<string> rowKey={String} row={String} load={load} empty="还没有公告" />);
  await screen.findByText('还没有公告');
  // This one answer never comes, so the check below surely runs while the list is still being
  // asked.
  load.mockReturnValueOnce(new Promise(() => {}));
  act(somethingChanged);
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  screen.getByText('还没有公告');
});

it('the search key asks again, also for the same words', async () => {
  const load = vi.fn(async (_: { search: string }): Promise<string[]> => ['a']);
  renderScreen(() => <ListScreen<string> rowKey={String} row={String} load={load} search={{}} />);
  const line = await screen.findByRole('searchbox');
  fireEvent.change(line, { target: { value: '刀' } });
  // Counting begins at 2, as the first rendering has asked once; typing alone adds nothing,
  // because `typing` isn't set.
  for (const times of [2, 3]) {
    fireEvent.submit(line);
    await waitFor(() => expect(load).toHaveBeenCalledTimes(times));
  }
  expect(load.mock.calls.map(([{ search }]) => search)).toEqual(['', '刀', '刀']);
});

it('a filter sheet asks only by its key, keeps what was chosen in it, and takes an option back', async () => {
  const load = vi.fn(async (_: { search: string; state?: number; month?: string }) => ['a']);
  const options = [
    { value: 1, label: '待审核' },
    { value: 2, label: '已通过' },
  ];
  renderScreen(() => (
    <ListScreen<string, { state: number; month: string; name: string }>
      rowKey={String}
      row={String}
      filter={{
        start: { month: '2027-03' },
        fields: [
          { name: 'state', label: '状态', kind: 'choice', options },
          { name: 'month', label: '月份', kind: 'text' },
          { name: 'name', label: '姓名', kind: 'text' },
        ],
      }}
      search={{}}
      tabs={['未提交', '已完成'].map((label) => ({ key: label, label, load }))}
    />
  ));
  const asked = () => load.mock.lastCall![0];
  // `toEqual` treats a missing key like an undefined one, so conditions that aren't set needn't be
  // listed.
  await waitFor(() => expect(asked()).toEqual({ search: '', month: '2027-03' }));
  await press('button', '状态');
  await press('button', '已通过');
  await waitFor(() => expect(asked()).toMatchObject({ state: 2 }));
  await press('button', '已通过');
  // The chip now bears the name of the chosen option, so two keys are called 已通过; the last one is
  // the option in the sheet.
  fireEvent.click(screen.getAllByRole('button', { name: '已通过' }).at(-1)!);
  await waitFor(() => expect(asked()).toEqual({ search: '', month: '2027-03', state: undefined }));

  await press('button', '筛选');
  fireEvent.change(screen.getByRole('textbox', { name: '姓名' }), { target: { value: '林晓梅' } });
  await press('button', '重置');
  fireEvent.change(screen.getByRole('textbox', { name: '姓名' }), { target: { value: '宋磊' } });
  // Taken after typing and resetting, to show that neither closing nor reopening the sheet asks.
  const calls = load.mock.calls.length;
  await press('button', '关闭');
  await press('button', '筛选');
  expect(load).toHaveBeenCalledTimes(calls);
  await press('button', '查看结果');
  // The month is gone too: resetting clears even what `start` had set, while the name typed
  // afterwards outlasted the closing.
  await waitFor(() => expect(asked()).toEqual({ search: '', name: '宋磊' }));

  // What stands in the line counts for the tab that is opened next.
  fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'b' } });
  await press('tab', '已完成');
  await waitFor(() => expect(asked()).toMatchObject({ search: 'b' }));
});
