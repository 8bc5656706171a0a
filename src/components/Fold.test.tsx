/*
 * Checks that a `Fold` opens and shuts by a press, opens when its `open` prop turns true, and
 * can't be pressed without content.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { Fold } from './Fold';

it('opens by a press and when what is looked for lies in it, and stays shut without content', async () => {
  const card = (open: boolean) => (
    <Fold title="客户" figure={14} unit="家" open={open}>
      天衡电子
    </Fold>
  );
  const { rerender } = render(card(false));
  const key = () => screen.getByRole('button', { name: /客户/ });
  await userEvent.click(key());
  expect(screen.getByText('天衡电子')).toBeTruthy();
  await userEvent.click(key());
  expect(screen.queryByText('天衡电子')).toBeNull();
  // The same instance is drawn again, shut by the press before, so only the change of `open` can
  // open it.
  rerender(card(true));
  expect(screen.getByText('天衡电子')).toBeTruthy();
  rerender(<Fold title="资产" figure={0} open />);
  expect(screen.getByRole('button')).toHaveProperty('disabled', true);
});
