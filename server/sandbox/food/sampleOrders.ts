/*
 * Builds sample orders on the menus that exist: a few for today, 72 for one of today's lunches,
 * and five for each past day. The inner helper gives an array of one order or none, so an absent
 * menu simply drops out when the lists are flattened. Which of today's orders count as fetched
 * depends on the clock at the time of the call.
 */
import dayjs from 'dayjs';
import { cents } from '../../../src/utils/money';
import type { Company } from '../base/company';
import { firstPrice, mealSettings, menus, sumOf, today } from './canteen';
import type { Order } from './orders';

/** What people had on their tables these weeks. Nobody has ordered from tomorrow on: those menus can still be changed. */
export function sampleOrders(company: Company): Order[] {
  const order = (number: string, menuId: string, foods: [id: number, count?: number][], more: Partial<Order> = {}) => {
    const menu = menus(company).find(menuId);
    if (!menu) return [];
    // The fee is turned into cents before it is added to the sum of the lines.
    const fee = cents(mealSettings(company).get(menu.settingId).serviceFee);
    const lines = foods.map(([id, count = 1]) => ({ foodId: String(id), count, price: firstPrice(String(id)) }));
    const made: Order = {
      id: `${number}-${menuId}`,
      userGuid: company.guidOf(number),
      menuId,
      foods: lines,
      paid: fee + sumOf(lines),
      // Breakfast closes the evening before.
      createTime: dayjs(menu.day).subtract(1, 'day').format('YYYY-MM-DD 18:30:00'),
      ...more,
    };
    return [made];
  };
  const day = today();
  // Several menus can share a day, so the Set keeps each day once; after reversing, index 0 is the
  // past day listed last.
  const past = [...new Set(menus(company).all.map((menu) => menu.day))].filter((each) => each < day).reverse();
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss');
  /** Nobody has eaten yet what is served later today. */
  const eaten = (date: string, time = '12:05') => {
    const fetched = `${date} ${time}:00`;
    // Both texts have one format and compare in time order. Before 12:05 today's lunch gives an
    // empty object, which leaves the order unfetched when spread into it.
    return fetched <= now ? { fetched } : {};
  };
  /** The moulding shop's lunch of today: the first shift has eaten. */
  const workshop = Array.from({ length: 72 }, (_, place) =>
    order(String(21010 + place), `${day}-2`, [[[2, 1, 7, 3, 8, 2][place % 6]!], [[5, 6, 9][place % 3]!], [10]], {
      canteenId: place % 3 ? '2' : '1',
      ...(place < 40 && eaten(day, '11:40')),
    }),
  );
  // The index varies the past days: at index 4 the first order has dishes 2 and 5. Index 1 leaves
  // that lunch unfetched and gives another order the fixed id 1; index 2 cancels a breakfast.
  return [
    order('20418', `${day}-1`, [[15], [16]], eaten(day, '07:20')),
    order('21001', `${day}-2`, [[1], [5], [10]]),
    order('21002', `${day}-2`, [[2], [9], [10]]),
    order('20420', `${day}-2`, [[4, 2], [10]]),
    order('30101', `${day}-3`, [[3], [5], [10]], { offered: 800 }),
    ...workshop.flat(),
    ...past.flatMap((date, index) => [
      order('20418', `${date}-2`, [[(index % 3) + 1], [(index % 4) + 5], [10]], index === 1 ? {} : eaten(date)),
      order(
        '20418',
        `${date}-1`,
        [[15], [16]],
        index === 2 ? { cancelled: { reason: '临时有事' } } : eaten(date, '07:30'),
      ),
      order('20107', `${date}-2`, [[2], [6], [10]], eaten(date)),
      order('10001', `${date}-2`, [[2], [5], [10]], {
        ...eaten(date, '12:20'),
        ...(index === 1 && { id: '1', isEvaluated: true }),
      }),
      order('20419', `${date}-2`, [[3], [8], [10]], eaten(date)),
    ]),
  ].flat();
}
