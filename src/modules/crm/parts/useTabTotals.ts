import type { ListTab } from '@/components/list/ListScreen';

/** Tabs that all show how much they hold under the filter, also those that nobody has opened yet. */
export const useTabTotals = <Row, Values>(tabs: Omit<ListTab<Row, Values>, 'count'>[]): ListTab<Row, Values>[] =>
  tabs.map((tab) => ({ ...tab, count: 'total' }));
