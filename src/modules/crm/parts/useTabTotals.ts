import { useRef, useState } from 'react';
import type { Page } from '@/api/client';
import type { RequestOptions } from '@/api/Request';
import type { ListQuery, ListTab } from '@/components/list/ListScreen';

interface Counted<Row, Values> extends Omit<ListTab<Row, Values>, 'load' | 'count'> {
  load: (query: ListQuery<Values>, page: number, size: number, options?: RequestOptions) => Promise<Page<Row>>;
}

/** Tabs that all show how much they hold under the filter, also those that nobody has opened yet. */
export function useTabTotals<Row, Values>(tabs: Counted<Row, Values>[]): ListTab<Row, Values>[] {
  const [totals, setTotals] = useState<Record<string, number | undefined>>({});
  const latest = useRef(0);

  const countOthers = async (here: string, query: ListQuery<Values>) => {
    const asked = ++latest.current;
    const others = tabs.filter(({ key }) => key !== here);
    const counts = others.map(async ({ key, load }) => {
      const answer = await load(query, 1, 1, { showError: false }).catch(() => undefined);
      return [key, answer?.total] as const;
    });
    const known = Object.fromEntries(await Promise.all(counts));
    if (asked === latest.current) setTotals((before) => ({ ...before, ...known }));
  };
  return tabs.map((tab) => ({
    ...tab,
    count: totals[tab.key],
    async load(query, page, size) {
      if (page === 1) void countOthers(tab.key, query);
      const answer = await tab.load(query, page, size);
      setTotals((before) => ({ ...before, [tab.key]: answer.total }));
      return answer;
    },
  }));
}
