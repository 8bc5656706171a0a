/*
 * Drives the message screen by presses and checks the outcome on two sides: the sandbox server's
 * rows through `mine`, and the client's unread count through `badge`. Each test calls `give`
 * before `openScreen`, so the first load already meets the prepared rows. Row order matters, since
 * the comparisons are made on lists of titles.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { useAuth } from '@/session/AuthContext';
import { company, openScreen } from '@/test/sandbox';
import { messages, type StoredMessage } from '../../../server/sandbox/personal';

/** Presses what bears the name; a dialog's button lies over the screen's. */
const press = async (name: string | RegExp, role = 'button') =>
  userEvent.click((await screen.findAllByRole(role, { name })).at(-1)!);
const mine = (isRead: boolean) =>
  messages(company())
    .all.filter((message) => message.operatorID === company().people[0]!.userGuid && message.isRead === isRead)
    .map((message) => message.msgTitle);
const badge = () => useAuth.getState().badgeObj.myMessageCount;

/** The unread messages of the first person, in place of the samples. */
function give(titles: string[]) {
  // The array is emptied and refilled in place, so the sandbox goes on working with the same array
  // object.
  const { all } = messages(company());
  const row = (msgTitle: string, index: number): StoredMessage => ({
    id: `m${index}`,
    operatorID: company().people[0]!.userGuid,
    msgTitle,
    msgContent: '',
    isRead: false,
  });
  all.splice(0, all.length, ...titles.map(row));
}

describe('the messages', () => {
  it('leave the unread ones when they are pressed, and the badge follows', async () => {
    give(['工资条已发放', '班车调整']);
    await openScreen('Message');
    await press(/工资条已发放/);
    await waitFor(() => expect(screen.queryByText('工资条已发放')).toBeNull());
    expect(mine(true)).toEqual(['工资条已发放']);
    expect(badge()).toBe(1);
    await press('已读', 'tab');
    await screen.findByText('工资条已发放');
  });

  it('are deleted as ticked, although the list has moved meanwhile', async () => {
    give(['一', '二', '三']);
    await openScreen('Message');
    await press('批量');
    await press(/^二/, 'checkbox');
    // The new row lands in front. '二' was ticked at index 1, where '一' now stands, so a selection
    // kept by position would delete the wrong message.
    messages(company()).add({
      operatorID: company().people[0]!.userGuid,
      msgTitle: '刚到的',
      msgContent: '',
      isRead: false,
    });
    act(somethingChanged);
    await screen.findByText('刚到的');
    await press('删除 1 条');
    await press('先不删除消息');
    // Backing out of the dialog must delete nothing: three given rows and the new one make 4.
    expect(mine(false)).toHaveLength(4);
    await press('删除 1 条');
    await press('删除消息');
    await waitFor(() => expect(mine(false)).toEqual(['刚到的', '一', '三']));
    await waitFor(() => expect(badge()).toBe(3));
  });

  it('go in one request, however many and however slow the server is', async () => {
    give(Array.from({ length: 20 }, (_, index) => `消息${index}`));
    await openScreen('Message');
    await press('批量');
    await press('全选', 'checkbox');
    // Kept before the stub replaces it, because the stub passes each call on to it. Calling the
    // global there would call the stub itself without end.
    const send = globalThis.fetch;
    const deletions = vi.fn();
    vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
      if (url.includes('DeleteMyMessages')) {
        deletions();
        await new Promise((done) => setTimeout(done, 300));
      }
      return send(url, init);
    });
    await press('删除 20 条');
    await press('删除消息');
    // Pressed again while the first request may still be waiting out its 300 ms; this must not
    // lead to a second one.
    await press('删除 20 条');
    await waitFor(() => expect(mine(false)).toEqual([]));
    await screen.findByText('没有未读消息');
    expect(deletions).toHaveBeenCalledTimes(1);
  });
});
