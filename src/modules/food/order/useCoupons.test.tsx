/*
 * Runs the coupon hook in a small page over a mocked list, through a refusal, a failed reload and
 * one that succeeds. Asking for a new choice just raises a flag, which the next load reads and
 * clears; the refusal is lifted only once that load has answered.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { refreshed } from '@/components/Page';
import { renderScreen } from '@/test/screen';
import { DCApiService } from '../api';
import { useCoupons } from './useCoupons';

it('a declined coupon comes back when the page is pulled down and the answer comes, not with a failure', async () => {
  const coupon = { id: '1', typeTemplate: 1, discounts: 5, receiveTime: '2027-03-01', expiryDate: '2027-03-31' };
  const ask = vi.spyOn(DCApiService, 'MyCouponeList').mockResolvedValue({ rows: [coupon], total: 1 });
  const Order = () => {
    const { chosen, choose, chooseAnew } = useCoupons(null, { total: 1000, dishes: [] });
    return (
      <>
        <p>{chosen ? `用券 ${chosen.id}` : '不用券'}</p>
        <button type="button" onClick={() => choose(null)}>
          不用
        </button>
        <button type="button" onClick={() => refreshed(chooseAnew)}>
          刷新
        </button>
      </>
    );
  };
  renderScreen(() => <Order />);
  const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
  await screen.findByText('用券 1');
  await press('不用');
  // Fails a single call; later ones get the coupon again.
  ask.mockRejectedValueOnce(new Error('offline'));
  await press('刷新');
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2));
  // The lookup has to run out of time: a check right after the call could pass before a wrongly
  // restored coupon is drawn.
  await expect(screen.findByText('用券 1', undefined, { timeout: 300 })).rejects.toThrow();
  await press('刷新');
  await screen.findByText('用券 1');
});
