import { type DependencyList, useRef, useState } from 'react';
import type { Page } from '@/api/client';
import { sayOnPage } from '@/api/failures';
import { useMay } from '@/session/AuthContext';
import { useQuestion } from '../useQuestion';
import type { Tab } from './Tabs';
import type { ListQuery, ListTab, TabFigure } from './tab';

interface Counted<More> {
  answer?: Page<unknown, More>;
  total?: number;
}

/** The tabs that the person may open, which one is open, and the figures at them. `narrowed`: the search and the filter. */
export function useTabs<Row, Values extends object, More>(
  all: ListTab<Row, Values, More>[] | undefined,
  first: string | undefined,
  narrowed: DependencyList,
) {
  const may = useMay();
  const tabs = all?.filter(({ permission }) => may(permission)) ?? [];
  const [key, setKey] = useState(first);
  const tab = tabs.find((each) => each.key === key) ?? tabs[0];

  const [asked, learn] = useQuestion<{ totals: Record<string, number | undefined> }>(narrowed, { totals: {} });
  const newest = useRef<Page<unknown, More>>(undefined);
  const figure = (of: string, from?: TabFigure<More>) => {
    if (from === 'total') return asked.known.totals[of];
    return typeof from === 'function' ? newest.current && from(newest.current) : from;
  };

  return {
    tab,
    select: setKey,
    /** Asks the tabs that show their total for one row each; the open one tells its own. */
    countOthers(query: ListQuery<Values>) {
      for (const { key, badge, count, load } of tabs) {
        if (key === tab?.key || (badge !== 'total' && count !== 'total')) continue;
        load(query, 1, 1).then(
          (answer) => {
            const total = Array.isArray(answer) ? answer.length : answer?.total;
            learn(asked, { totals: { ...asked.known.totals, [key]: total } });
          },
          // A figure that doesn't come stays away; nobody needs to hear of it.
          sayOnPage,
        );
      }
    },
    /** The tabs with what the open one has just told. */
    withFigures({ answer, total }: Counted<More>): Tab[] {
      if (tab && total !== undefined) asked.known.totals[tab.key] = total;
      newest.current = answer ?? newest.current;
      return tabs.map(({ key, label, badge, count }) => ({
        key,
        label,
        badge: figure(key, badge),
        count: figure(key, count),
      }));
    },
  };
}
