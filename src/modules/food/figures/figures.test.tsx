/*
 * Follows the canteen figures from the orders in the sandbox to the table on the screen. The test
 * puts five orders of its own in place of the company's, reads lunch for all canteens together,
 * then chooses one canteen and reads the table again.
 */
import { screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { today } from '../../../../server/sandbox/food/canteen';
import { type Order, orders } from '../../../../server/sandbox/food/orders';
import { selectedCanteen } from '../public';

it('a canteen cooks what was ordered there and not cancelled, and all of them what everybody ordered', async () => {
  // The id also picks the person, so each order belongs to somebody else. All are for today's menu
  // ending in `-2`, which is the lunch opened below.
  const order = (
    id: string,
    canteenId: string | undefined,
    foods: [id: string, count: number][],
    more = {},
  ): Order => ({
    ...{ id, canteenId, menuId: `${today()}-2`, userGuid: company().people[Number(id)]!.userGuid, paid: 0 },
    foods: foods.map(([foodId, count]) => ({ foodId, count, price: 0 })),
    createTime: '',
    ...more,
  });
  // Splicing from 0 without an end empties the list in place, so whoever holds the same array sees
  // the new orders.
  orders(company()).all.splice(
    ...[0, Number.POSITIVE_INFINITY],
    ...[
      order('1', '2', [
        ['2', 1],
        ['10', 2],
      ]),
      order('2', '2', [['2', 1]], { fetched: `${today()} 11:40:00` }),
      order('3', '2', [['2', 5]], { cancelled: { reason: '' } }),
      order('4', '1', [['10', 1]]),
      order('5', undefined, [['7', 1]]),
    ],
  );
  await openScreen('FSMealOrderStatisticalForCanteen', {}, 'administrator');
  await userEvent.click(await screen.findByRole('tab', { name: '午餐' }));
  // Gives each dish with its count as text, without the heading row and the dishes that nobody
  // ordered.
  const counted = () =>
    Object.fromEntries(
      within(screen.getByRole('table'))
        .getAllByRole('row')
        .slice(1)
        .map((row) =>
          within(row)
            .getAllByRole('cell')
            .map(({ textContent }) => textContent),
        )
        .filter(([, count]) => count !== '0'),
    );
  // 米饭 is 2 from the first order and 1 from the fourth. 红烧肉 is 1 and 1, as a fetched order still
  // counts, while the 5 cancelled ones don't. The order without a canteen brings the 番茄炒蛋.
  expect(counted()).toEqual({ 红烧肉: '2', 米饭: '3', 番茄炒蛋: '1' });

  await userEvent.click(screen.getByRole('button', { name: '就餐地点' }));
  await userEvent.click(await screen.findByRole('radio', { name: '二厂食堂' }));
  await userEvent.click(screen.getByRole('button', { name: '保存' }));
  await screen.findByText('二厂食堂 · 午餐');
  // Now the fourth order, from the other canteen, and the fifth, from none, drop out.
  expect(counted()).toEqual({ 红烧肉: '2', 米饭: '2' });
  // The cook's own next order begins elsewhere.
  expect(await selectedCanteen.load()).toBeUndefined();
});
