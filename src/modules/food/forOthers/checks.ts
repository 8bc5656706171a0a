import type { Client } from '../api';
import { ForOthersApi } from './api';
import type { CheckedClient } from './PeopleChoice';

/** People with what the canteen says of them about a meal; those whom it doesn't name stay away. */
export async function withChecks(
  load: () => Promise<Client[] | null>,
  about: { mealId: string | null; totalPrice?: string },
): Promise<CheckedClient[]> {
  const people = new Map((await load())?.map((person) => [person.id, person]));
  if (!people.size) return [];
  const checks = await ForOthersApi.ClientsCheck({ clients: [...people.keys()], ...about }, { showLoading: false });
  return (checks ?? []).flatMap((check) => {
    const person = people.get(check.clientId);
    return person ? { ...person, ...check } : [];
  });
}
