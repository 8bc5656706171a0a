import { act, fireEvent, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { atMost } from './fields';
import { RecordForm } from './RecordForm';

const send = vi.fn<(draft: object) => Promise<unknown>>();
const Form = () => (
  <RecordForm<{ reason?: string; days?: string }>
    initial={{}}
    groups={[
      {
        fields: [
          { name: 'reason', label: '事由', kind: 'text', required: true },
          { name: 'days', label: '天数', kind: 'number' },
        ],
      },
    ]}
    check={({ days }) => (Number(days) > 3 ? '最多 3 天' : undefined)}
    send={send}
    done={{ toast: '提交成功' }}
  />
);
const fill = (label: string, value: string) =>
  fireEvent.change(screen.getByRole('textbox', { name: new RegExp(label) }), { target: { value } });
const submit = () => act(async () => void fireEvent.click(screen.getByRole('button', { name: '提交' })));
const told = () => useToasts.getState().at(-1)?.content;

it('sends what passes the checks once, keeps it when that fails, and closes when it worked', async () => {
  let refuse = (_: Error) => {};
  send.mockReset().mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  renderScreen(Form);
  await submit();
  expect(told()).toBe('事由不能为空');
  fill('事由', '回家');
  fill('天数', '4');
  await submit();
  expect(told()).toBe('最多 3 天');
  fill('天数', '2天');
  fill('天数', '2');
  expect(send).not.toHaveBeenCalled();

  await submit();
  await submit();
  expect(send.mock.calls).toEqual([[{ reason: '回家', days: '2' }]]);
  await act(async () => refuse(new Error('refused')));
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: /事由/ }).value).toBe('回家');

  send.mockResolvedValue(undefined);
  await submit();
  expect(told()).toBe('提交成功');
  expect(screen.queryByRole('textbox')).toBeNull();
});

it('says so when more was picked than the form takes', () => {
  expect(atMost(['a', 'b', 'c'], 2)).toEqual(['a', 'b']);
  expect(told()).toBe('最多 2 个');
});

it('finds what was typed when the phone threw the page away, but not in another opening', async () => {
  const discarded = renderScreen(Form, 'opening 1');
  fill('事由', '看病');
  // The page went without a word: nothing was unmounted.
  discarded.container.remove();
  const { container } = renderScreen(Form, 'opening 1');
  expect(await screen.findByDisplayValue('看病')).toBeTruthy();
  container.remove();
  renderScreen(Form, 'opening 2');
  await act(async () => {});
  expect(screen.queryByDisplayValue('看病')).toBeNull();
});
