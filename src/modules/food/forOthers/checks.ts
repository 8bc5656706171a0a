import { asRead } from '@/components/asRead';
import type { Client } from '../api';
import { ForOthersApi } from './api';
import type { CheckedClient } from './PeopleChoice';

/** What a check is about: the meal, and what it costs each of them. */
interface Asked {
  mealId: string | null;
  totalPrice?: string;
}

/** People with what the canteen says of them about a meal; those whom it doesn't name stay away. */
export async function withChecks(load: () => Promise<Client[] | null>, about: Asked): Promise<CheckedClient[]> {
  const people = new Map((await load())?.map((person) => [person.id, person]));
  if (!people.size) return [];
  const checks = await ForOthersApi.ClientsCheck({ clients: [...people.keys()], ...about }, { showLoading: false });
  return (checks ?? []).flatMap(({ clientId, isAllowOrder, isEnoughMoney }) => {
    const person = people.get(clientId);
    return person ? { ...person, isAllowOrder, isEnoughMoney } : [];
  });
}

/** Fails where that is something else by now, since they may order and cancel by themselves. The list then shows it. */
export async function checkAgain(people: CheckedClient[], about: Asked) {
  const byId = (some: CheckedClient[]) => new Map(some.map((person) => [person.id, person]));
  const load = async () => byId(await withChecks(async () => people, about));
  await asRead(byId(people), load);
}
