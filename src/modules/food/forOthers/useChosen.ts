import { usePersistedState } from '@/components/form/usePersistedState';

/** People who are chosen one by one or all at once, in the order of choosing. */
export function useChosen<Person extends { id: string }>() {
  const [chosen, setChosen] = usePersistedState<ReadonlyMap<string, Person>>('people', new Map());
  const isAll = (people: Person[]) => people.length > 0 && people.every(({ id }) => chosen.has(id));
  return {
    chosen: [...chosen.values()],
    has: ({ id }: Person) => chosen.has(id),
    isAll,
    toggle(person: Person) {
      const next = new Map(chosen);
      if (!next.delete(person.id)) next.set(person.id, person);
      setChosen(next);
    },
    /** Chooses those who aren't yet, or lets all of them go. Others stay as they are. */
    toggleAll(people: Person[]) {
      const next = new Map(chosen);
      const drop = isAll(people);
      for (const person of people) {
        if (drop) next.delete(person.id);
        else if (!next.has(person.id)) next.set(person.id, person);
      }
      setChosen(next);
    },
    clear: () => setChosen(new Map()),
  };
}
