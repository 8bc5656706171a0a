/*
 * Checks how `useLoad` asks for data, keeps it and reports failure, together with the toasts that
 * reading and writing bring up. The `Day` component records its requests in `asked` instead of
 * answering them, so the first test settles them when it wants and reads the outcome from the
 * page. Later tests stub `fetch` or count the calls of a loader, and some push another screen over
 * the loading one to see when it asks again. `asked` and the toast list are shared by the module
 * and emptied before each test.
 */
import { act, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { client } from '@/api/client';
import { answerLost } from '@/api/failures';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { changeScreens, closeScreens, newScreen } from '@/navigation/screens';
import { renderScreen } from '@/test/screen';
import { ToastUtils, useToasts } from '@/utils/toast';
import { asRead } from './asRead';
import { FailedView } from './EmptyView';
import { useLoad } from './useLoad';

/** What was asked for; the test answers when it likes. */
const asked: { day: string; answer: (text: string) => Promise<void>; fail: () => Promise<void> }[] = [];
const last = () => asked.at(-1)!;
let reload: () => Promise<void>;

function Day() {
  const [day, setDay] = useState('周一');
  const load = () =>
    new Promise<string>((resolve, reject) => {
      asked.push({
        day,
        // Inside `act`, so that React has rendered the outcome before the test goes on.
        answer: (text) => act(async () => resolve(text)),
        fail: () => act(async () => reject(new ApiException(ApiException.ERROR_FORBIDDEN, '没有权限查看'))),
      });
    });
  const { data, loading, failed, ...rest } = useLoad(load, { deps: [day] });
  // Handed out so that a test can ask again without pressing a key on the page.
  reload = rest.reload;
  return (
    <>
      <button type="button" onClick={() => setDay(day === '周一' ? '周二' : '周一')}>
        换一天
      </button>
      <output>{data ?? (loading ? '加载中' : '没有')}</output>
      {failed && <FailedView error={failed} onRetry={rest.reload} />}
    </>
  );
}
const shown = () => screen.getByRole('status').textContent;
const turn = () => userEvent.click(screen.getByText('换一天'));

beforeEach(() => {
  asked.length = 0;
  useToasts.setState([], true);
});

it('never shows the answer of one day under another, and keeps what it has while it asks again', async () => {
  renderScreen(() => <Day />);
  await last().answer('周一的');
  const monday = last();
  await turn();
  expect(shown()).toBe('加载中');
  await monday.answer('更晚的周一');
  await last().answer('周二的');
  // Not awaited, as the request stays open until the test fails it below; meanwhile Tuesday's text
  // has to stand.
  act(() => void reload());
  expect(shown()).toBe('周二的');
  await last().fail();
  expect(shown()).toBe('周二的');
  await turn();
  // Monday's earlier text is there at once, although the new request for Monday is still
  // unanswered.
  expect([shown(), last().day]).toEqual(['周一的', '周一']);
});

/** A back end that refuses, as the service classes call it. */
const { get, post } = client({ baseUrl: 'https://refuses.example' });
const read = get<undefined, string>('/read');
const toasts = () => useToasts.getState().map(({ content }) => content);

it('the server’s words stand on the page or in a toast, once', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ message: '没有权限查看三车间' }, { status: 403 }));
  const Refused = ({ says }: { says: boolean }) => {
    // Both reads are refused with the same words, yet a single toast is expected at the end.
    const { failed } = useLoad(() => Promise.all([read(undefined), read(undefined)]));
    return says && failed ? <FailedView error={failed} /> : null;
  };
  vi.useFakeTimers();
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const onPage = renderScreen(() => <Refused says />);
  await wait(0);
  screen.getByText('没有权限查看三车间');
  await wait(600);
  expect(toasts()).toEqual([]);
  onPage.unmount();
  await wait(2000);
  renderScreen(() => <Refused says={false} />);
  await wait(1000);
  expect(toasts()).toEqual(['没有权限查看三车间']);
});

it('a question shows no loading toast, a change does', async () => {
  // Never settles, so a loading toast would stay to be seen.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  void read(undefined);
  expect(toasts()).toEqual([]);
  void post('/write')({});
  expect(useToasts.getState().map(({ kind }) => kind)).toEqual(['loading']);
});

it('so does what is read again before something goes out about it, until more is said', async () => {
  const reading = asRead('90', async () => '90');
  expect(useToasts.getState().map(({ kind }) => kind)).toEqual(['loading']);
  await reading;
  // Has to take the loading toast's place, not stand beside it.
  ToastUtils.success('已同意');
  expect(toasts()).toEqual(['已同意']);
});

it.each([
  ['an answer was lost', answerLost],
  ['midnight has passed', () => emit(AppEventNames.NEW_DAY)],
])('asks again when its screen comes back if %s meanwhile', async (_, happened) => {
  const load = vi.fn(async () => 'Top');
  const push = () => changeScreens((open) => [...open, newScreen('Below')]);
  renderScreen(() => {
    useLoad(load);
    return null;
  });
  const calls = () => load.mock.calls.length;
  await expect.poll(calls).toBe(1);
  act(push);
  await act(async () => closeScreens());
  // Coming back alone is no reason to ask: the event below is measured against this count.
  expect(calls()).toBe(1);
  act(push);
  act(happened);
  // While the screen is covered the event brings no request; that comes with the return.
  expect(calls()).toBe(1);
  await act(async () => closeScreens());
  expect(calls()).toBe(2);
});

it('does not ask without end for an event that the answers bring about', async () => {
  // Hides the module's list of the same name: here it is a plain count.
  let asked = 0;
  const load = async () => {
    asked++;
    // Fires after the answer is out, so that each answer brings the event that would ask once
    // more.
    setTimeout(() => emit(AppEventNames.NEW_DAY));
  };
  renderScreen(() => <>{String(useLoad(load).loading)}</>);
  await act(() => new Promise((done) => setTimeout(done, 300)));
  // The count has to stop at three; an endless loop would go far beyond that in 300 ms.
  expect(asked).toBe(3);
});
