import { useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { forEachRow } from '@/components/list/forEachRow';
import { useStillOpen } from '@/components/useStillOpen';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { fewAtOnce } from '@/utils/fewAtOnce';
import type { Client, MealStatistics } from '../api';
import { MealOrderApi } from '../orders/api';
import { COMPLETED } from '../orders/OrderCard';

/**
 * Who has fetched a meal already. Only their own orders tell, and a department may be large: somebody is asked about
 * when they come into sight, or are to lose their order. Whose orders may not be read counts as waiting.
 */
export function useEaten(meal: Pick<MealStatistics, 'mealName'> | undefined, day: string) {
  const date = DateUtils.format(day);
  const latest = useRef<ReadonlySet<string>>(new Set());
  const [eaten, setEaten] = useState(latest.current);
  const [inTurn] = useState(() => fewAtOnce(6));
  const isOpen = useStillOpen();
  /** By the record of the person: a list that is loaded again asks again. */
  const seen = useRef(new WeakSet<Client>()).current;

  const find = async ({ id }: Client) => {
    // Nobody can have eaten what is served later.
    if (date > companyToday()) return;
    const query = { ClientId: id, status: COMPLETED };
    const { rows } = await MealOrderApi.GetDinnerAppMyMealOrders(query, 1, 10, quiet).catch((error) => {
      // A session that has ended says nothing of them.
      const mayNotRead = error instanceof ApiException && error.isRefusal && !error.tokenRefused && !error.isOthers;
      if (mayNotRead) return { rows: [] };
      throw error;
    });
    if (rows.some((order) => order.mealName === meal?.mealName && order.mealDate?.slice(0, 10) === date)) {
      latest.current = new Set(latest.current).add(id);
      setEaten(latest.current);
    }
  };
  return {
    eaten,
    see(person: Client) {
      if (seen.has(person)) return;
      seen.add(person);
      // By the time it is their turn, nobody may look at them any more.
      inTurn(async () => isOpen() && find(person)).catch(() => seen.delete(person));
    },
    /**
     * Those of them who haven't eaten yet. Nothing when that wasn't to be found out, which the user has been told then, or
     * when the user has left meanwhile.
     */
    async waiting<Person extends Client>(people: Person[]): Promise<Person[] | undefined> {
      const unknown = await forEachRow(people, find, isOpen);
      return unknown.length ? undefined : people.filter(({ id }) => !latest.current.has(id));
    },
  };
}
