/*
 * Drives the dialogs through real presses and checks what their promises resolve with. `open`
 * renders a page with a key of its own below `Overlays` and starts a question; `press` then
 * answers it as a user would.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { ask, askText, choose } from './dialogs';
import { Overlays } from './overlay';

const press = async (name: string, role = 'button') => {
  // `findByRole` throws on two matches, so a press on a name that page and dialog share works only
  // while the page is hidden from the accessibility tree.
  const key = await screen.findByRole(role, { name });
  await act(async () => void fireEvent.click(key));
};
const open = async <Answer,>(start: () => Promise<Answer>) => {
  render(
    <>
      <button type="button">撤回申请</button>
      <Overlays />
    </>,
  );
  let answer!: Promise<Answer>;
  await act(async () => {
    answer = start();
  });
  // Returned from an async function, the answer is awaited too: `open` settles only once the user
  // has answered. The tests therefore keep its promise and await it after the presses.
  return answer;
};

it('keeps the page out of reach until the question is answered', async () => {
  const answer = open(() => ask('撤回这份申请？', { yes: '撤回申请' }));
  await screen.findByRole('dialog', { name: '撤回这份申请？' });
  // The page has a key of the same name.
  await press('撤回申请');
  expect(await answer).toBe(true);
  expect(screen.getByRole('button', { name: '撤回申请' })).toBeTruthy();
});

it('insists on a reason, and takes a ready-made one', async () => {
  const answer = open(() =>
    askText('取消的原因', { yes: '取消订单', required: '请写一句原因', choices: ['加班改期', '点错了'] }),
  );
  await press('取消订单');
  expect(screen.getByRole('alert').textContent).toBe('请写一句原因');
  await press('点错了');
  await press('取消订单');
  expect(await answer).toBe('点错了');
});

it('loads its choices again after a failure, and marks the current one', async () => {
  const rows = [
    { text: '公司车辆', value: 1 },
    { text: '私家车', value: 2 },
  ];
  let tries = 0;
  const load = async () => {
    // `tries++` gives 0 the first time, so that load fails; the retry finds 1 and gets the rows.
    if (!tries++) throw new Error('offline');
    return rows;
  };
  const answer = open(() => choose(load, '出行方式', { value: 2 }));
  await press('没有加载出来，点此重试');
  expect((await screen.findByRole('radio', { checked: true })).textContent).toBe('私家车');
  // Somebody may just be pressing beside the sheet, where they have come.
  expect(screen.getByRole('radiogroup').style.pointerEvents).toBe('none');
  await press('公司车辆', 'radio');
  expect(await answer).toBe(1);
});
