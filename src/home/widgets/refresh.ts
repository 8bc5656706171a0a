import { createContext, useContext, useEffect, useRef } from 'react';

/** What the widgets of one home do when their content is to be loaded again. */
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

/** Called by a widget that can load its content again: the home it stands on then asks it to. */
export function useRefreshData(refreshData: () => unknown) {
  const widgets = useContext(HomeWidgetsContext);
  const latest = useRef(refreshData);
  latest.current = refreshData;
  useEffect(() => widgets.add(() => latest.current()), [widgets]);
}
