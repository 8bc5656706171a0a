import { fireEvent, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { ListScreen } from './ListScreen';

it('says in the head how many rows are ticked, and gives the title back after that', async () => {
  renderScreen(() => (
    <ListScreen
      load={async () => ['a', 'b']}
      rowKey={(row) => row}
      row={(row) => row}
      batch={{ actions: [{ text: () => '删除', run: async () => undefined }] }}
    />
  ));
  const head = () => screen.getAllByRole('heading', { level: 1 }).at(-1)?.textContent;
  const own = head();
  fireEvent.click(await screen.findByRole('button', { name: '批量' }));
  fireEvent.click(screen.getByRole('checkbox', { name: 'a' }));
  expect(head()).toBe('已选 1 项');
  fireEvent.click(screen.getByRole('button', { name: '取消' }));
  expect(head()).toBe(own);
});
