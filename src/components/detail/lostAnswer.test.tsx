/*
 * Checks what RecordDetail shows when a cancel request takes effect on the server but its answer
 * is lost. A stubbed fetch keeps the order in a plain object, so a test can compare the screen
 * with what the server really did. One test lets the record load again afterwards; the other cuts
 * that too and presses the key a second time.
 */
import { act, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { client } from '@/api/client';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { RecordDetail } from './RecordDetail';

const Orders = {
  state: client().load<{ isOpen: boolean }>('/api/Order/Get'),
  cancel: client().post<object>('/api/Order/Cancel'),
};
const told = () => useToasts.getState().map(({ content }) => content);
/**
 * Waits for a key that isn't busy, so a second press can't land while the first is still running.
 */
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name, busy: false }));

/** A server that does what it is asked, on a line that loses the answer to the first press, and maybe the next question. */
async function openOrder(losesNextQuestion: boolean) {
  const server = { isOpen: true, cancelled: 0, cut: false };
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('Cancel')) {
      // The order changes before the throw, so the cancel counts although its caller sees a
      // failure. With `losesNextQuestion`, `cut` stays true and later loads fail too: the server
      // says closed while the screen still holds an open order.
      Object.assign(server, { isOpen: false, cancelled: server.cancelled + 1, cut: losesNextQuestion });
      throw new TypeError('connection reset');
    }
    if (server.cut) throw new TypeError('connection reset');
    return Response.json({ success: true, data: { isOpen: server.isOpen } });
  });
  renderScreen(() => (
    <RecordDetail
      load={() => Orders.state()}
      actions={[{ text: '取消订单', when: ({ isOpen }) => isOpen, send: () => Orders.cancel({}), toast: '已取消' }]}
    >
      {({ isOpen }) => <p>{isOpen ? '进行中' : '已经取消'}</p>}
    </RecordDetail>
  ));
  await press('取消订单');
  return server;
}

it('says that it may have been done, and shows by itself that it was', async () => {
  await openOrder(false);
  await screen.findByText('已经取消');
  expect(told()).toEqual(['没有收到回音，可能已经成功，请先看一看']);
  expect(screen.queryByRole('button', { name: '取消订单' })).toBeNull();
});

it('sends it a second time only on purpose, as long as the record couldn’t be loaded again', async () => {
  const server = await openOrder(true);
  await act(async () => {});
  await press('取消订单');
  await screen.findByText('刚才没有收到回音，可能已经成功');
  // A count of 2 would mean that the second press had sent the request without asking first.
  expect(server.cancelled).toBe(1);
});
