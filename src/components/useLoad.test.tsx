import { StackActions, useNavigation } from '@react-navigation/core';
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { client } from '@/api/client';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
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
        answer: (text) => act(async () => resolve(text)),
        fail: () => act(async () => reject(new ApiException(ApiException.ERROR_FORBIDDEN, '没有权限查看'))),
      });
    });
  const { data, loading, failed, ...rest } = useLoad(load, { deps: [day] });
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
  act(() => void reload());
  expect(shown()).toBe('周二的');
  await last().fail();
  expect(shown()).toBe('周二的');
  await turn();
  expect([shown(), last().day]).toEqual(['周一的', '周一']);
});

/** A back end that refuses, as the service classes call it. */
const { get, post } = client({ baseUrl: 'https://refuses.example' });
const read = get<undefined, string>('/read');
const toasts = () => useToasts.getState().map(({ content }) => content);

it('the server’s words stand on the page or in a toast, once', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ message: '没有权限查看三车间' }, { status: 403 }));
  const Refused = ({ says }: { says: boolean }) => {
    const { failed } = useLoad(() => Promise.all([read(undefined), read(undefined)]));
    return says && failed ? <FailedView error={failed} /> : null;
  };
  const onPage = renderScreen(() => <Refused says />);
  await screen.findByText('没有权限查看三车间');
  await new Promise((later) => setTimeout(later, 600));
  expect(toasts()).toEqual([]);
  onPage.unmount();
  await new Promise((later) => setTimeout(later, 1500));
  renderScreen(() => <Refused says={false} />);
  await waitFor(() => expect(toasts()).toEqual(['没有权限查看三车间']));
  await new Promise((later) => setTimeout(later, 500));
  expect(toasts()).toEqual(['没有权限查看三车间']);
});

it('a question shows no loading toast, a change does', async () => {
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  void read(undefined);
  expect(toasts()).toEqual([]);
  void post('/write')({});
  expect(useToasts.getState().map(({ kind }) => kind)).toEqual(['loading']);
});

it('asks again when its screen comes back: if it is told to, or if an answer was lost meanwhile', async () => {
  const load = vi.fn(async () => 'Top');
  const never = vi.fn(async () => '');
  let push = () => {};
  let back = () => {};
  function Counts({ reloadOnFocus }: { reloadOnFocus: boolean }) {
    const navigation = useNavigation();
    push = () => navigation.dispatch(StackActions.push('Below'));
    back = () => navigation.dispatch(StackActions.pop());
    useLoad(load, { reloadOnFocus });
    useLoad(never);
    return null;
  }
  renderScreen(() => <Counts reloadOnFocus />);
  const calls = () => [load.mock.calls.length, never.mock.calls.length];
  await expect.poll(calls).toEqual([1, 1]);
  await act(async () => push());
  await act(async () => back());
  expect(calls()).toEqual([2, 1]);
  await act(async () => push());
  act(() => emit(AppEventNames.ANSWER_LOST));
  expect(calls()).toEqual([2, 1]);
  await act(async () => back());
  expect(calls()).toEqual([3, 2]);
});
