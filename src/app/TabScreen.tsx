/*
 * Shows the tab that the route names and keeps those opened earlier mounted behind it. A press on
 * the bar only changes the route; the new `tab` comes back through `useRoute`, joins the opened
 * set and decides which layer is shown.
 */
import { House, LayoutGrid, User } from 'lucide-react';
import { type ReactNode, useRef, useState } from 'react';
import { TabBar } from '@/components/TabBar';
import { HomeScreen } from '@/home/HomeScreen';
import { screen } from '@/navigation/route';
import { ScreenBones } from '@/navigation/ScreenBones';
import { ScreenBoundary } from '@/navigation/ScreenBoundary';
import { Layer } from '@/navigation/Stack';
import { changeScreen, pageOf, ScreenContext, useRoute } from '@/navigation/screens';
import { WorkSpaceBones } from '@/workspace/WorkSpaceHead';

const tabs: { name: string; label: string; icon: typeof House; Page: () => ReactNode }[] = [
  { name: 'Home', label: '首页', icon: House, Page: HomeScreen },
  {
    name: 'WorkSpace',
    label: '工作台',
    icon: LayoutGrid,
    Page: screen(() => import('@/workspace/WorkSpace2'), <WorkSpaceBones />),
  },
  { name: 'Me', label: '我', icon: User, Page: screen(() => import('@/personal/Me'), <ScreenBones />) },
];

/** The pages beside each other under all others. Each stays as it is once it was opened. */
export function TabScreen() {
  const route = useRoute();
  const current = route.tab!;
  // Made once, at the first render: context value and element stay the same objects, so a change
  // of tab doesn't by itself render the pages again.
  const [pages] = useState(() => tabs.map(({ name, Page }) => ({ ...pageOf(route, name), content: <Page /> })));
  // `add` returns the set, so the current tab is in it before the layers are drawn. After Home and
  // then Me it holds these two, and WorkSpace isn't mounted yet.
  const opened = useRef(new Set<string>()).current.add(current);
  return (
    <>
      <div className="relative min-h-0 flex-1">
        {pages.map(
          (page) =>
            opened.has(page.name) && (
              <Layer key={page.name} name={page.name} shown={page.name === current}>
                <ScreenContext value={page}>
                  <ScreenBoundary>{page.content}</ScreenBoundary>
                </ScreenContext>
              </Layer>
            ),
        )}
      </div>
      <TabBar tabs={tabs} current={current} onSelect={(tab) => changeScreen(route.key, { tab })} />
    </>
  );
}
