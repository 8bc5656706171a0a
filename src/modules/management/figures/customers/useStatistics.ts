import { useEffect, useState } from 'react';
import { quiet } from '@/api/Request';
import { BossKanbanService, type SalesPerson, type SalesStatistics } from './api';

/** So many are asked for at once. */
const GROUP = 5;

/**
 * Each salesperson's figures, by their id: they come in groups, and `null` is one that couldn't be had. An answer about
 * another day or tenant is dropped.
 */
export function useStatistics(people: SalesPerson[] | undefined, tenantId: number, day: string) {
  const [entries, setEntries] = useState<Record<string, SalesStatistics | null>>({});
  useEffect(() => {
    setEntries({});
    let isCurrent = true;
    const ids = (people ?? []).flatMap(({ operId }) => operId || []);
    const ask = (id: string) => BossKanbanService.GetSalesStatistics(tenantId, id, day, quiet).catch(() => null);
    void (async () => {
      for (let from = 0; isCurrent && from < ids.length; from += GROUP) {
        const group = ids.slice(from, from + GROUP);
        const answers = await Promise.all(group.map(ask));
        if (!isCurrent) return;
        setEntries((known) => ({
          ...known,
          ...Object.fromEntries(group.map((id, place) => [id, answers[place] ?? null])),
        }));
      }
    })();
    return () => {
      isCurrent = false;
    };
  }, [people, tenantId, day]);
  return entries;
}
