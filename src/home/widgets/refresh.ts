import { createContext, useContext, useEffect, useRef } from 'react';

/** The widgets of one home that show what the phone keeps. Unlike all others they ask the server only when they are told to. */
export class HomeWidgets {
  private readonly all = new Set<() => unknown>();
  add(refreshData: () => unknown) {
    this.all.add(refreshData);
    return () => void this.all.delete(refreshData);
  }
  refreshData() {
    for (const refreshData of this.all) void refreshData();
  }
}
export const HomeWidgetsContext = createContext(new HomeWidgets());

/** What such a widget does when its home is pulled down. */
export function useRefreshData(refreshData: () => unknown) {
  const widgets = useContext(HomeWidgetsContext);
  const latest = useRef(refreshData);
  latest.current = refreshData;
  useEffect(() => widgets.add(() => latest.current()), [widgets]);
}
