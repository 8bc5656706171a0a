import dayjs from 'dayjs';
import type { Client, MealStatistics } from '../api';
import { OrderApi } from '../orders/api';
import { COMPLETED } from '../orders/OrderCard';

const quiet = { showError: false, showLoading: false };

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
  const answers = await Promise.all(people.map((person) => hasEaten(person).catch(() => false)));
  return people.filter((_, place) => answers[place]).map(({ id }) => id);
}
