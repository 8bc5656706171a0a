import dayjs from 'dayjs';
import { quiet } from '@/api/Request';
import type { Client, MealStatistics } from '../api';
import { OrderApi } from '../orders/api';
import { COMPLETED } from '../orders/OrderCard';

/** A department may be large: so many are asked about side by side. */
const AT_ONCE = 6;

/**
 * Those who have fetched their meal already: only their own orders tell. Nobody can have eaten what is served later,
 * and whose orders can't be asked for counts as waiting.
 */
export async function whoHasEaten(
  people: readonly Client[],
  { mealName }: Pick<MealStatistics, 'mealName'>,
  day: string,
) {
  const date = dayjs(day).format('YYYY-MM-DD');
  if (date > dayjs().format('YYYY-MM-DD')) return [];
  const hasEaten = async ({ id }: Client) => {
    const { rows } = await OrderApi.GetDinnerAppMyMealOrders({ ClientId: id, status: COMPLETED }, 1, 10, quiet);
    return rows.some((order) => order.mealName === mealName && order.mealDate.slice(0, 10) === date);
  };
  const answers: boolean[] = [];
  for (let first = 0; first < people.length; first += AT_ONCE) {
    const some = people.slice(first, first + AT_ONCE);
    answers.push(...(await Promise.all(some.map((person) => hasEaten(person).catch(() => false)))));
  }
  return people.filter((_, place) => answers[place]).map(({ id }) => id);
}
