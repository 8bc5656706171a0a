import { screen } from '@/navigation/route';
import { may, useAuth } from '@/session/AuthContext';
import { MENU_TYPE, type MenuType } from '@/session/menuTypes';
import { HomeShell } from './HomeShell';
import { HomeBannerWidget } from './widgets/HomeBannerWidget';
import { HomeNoticeWidget } from './widgets/HomeNoticeWidget';
import { HomeShortcutWidget } from './widgets/HomeShortcutWidget';
import { CardBones } from './widgets/parts';

const ClockBlock = screen(() => import('./widgets/ClockBlock'), <CardBones of="clock" heights={[298]} />);
const MonthBlock = screen(() => import('./widgets/MonthBlock'), <CardBones of="month" heights={[109]} />);
const DispatchedTasks = screen(() => import('./widgets/DispatchedTasks'), <CardBones of="tasks" heights={[168]} />);
const TodayMeals = screen(() => import('./widgets/HomeFoodWidget'), <CardBones of="meals" heights={[132]} />);
const UnreadMessages = screen(() => import('./widgets/UnreadMessages'), <CardBones of="messages" heights={[220]} />);

// What people open the application for shouldn't wait for the first frame.
void ClockBlock.preload().catch(() => {});

/**
 * The home with the person's working day. Each block belongs to a family of features and stays away without it; care
 * mode keeps to the large tiles.
 */
export default function Home3() {
  const { typeMenuMap, rights, elderMode } = useAuth();
  const has = (family: MenuType) => !elderMode && typeMenuMap?.has(family);
  const clocksIn = !elderMode && may('AttendanceDayRecord');
  // The menus come after the first frame, and the banner is below what they bring.
  const menusKnown = elderMode || rights === 'failed' || !!typeMenuMap;
  return (
    <HomeShell swipeTo="Home2" pullsWidgets>
      {clocksIn && <ClockBlock />}
      {menusKnown ? has(MENU_TYPE.Kq) && <UnreadMessages /> : <CardBones of="messages" heights={[220]} />}
      {clocksIn && <MonthBlock />}
      <HomeShortcutWidget />
      {has(MENU_TYPE.Pg) && <DispatchedTasks />}
      {has(MENU_TYPE.Cy) && <TodayMeals />}
      <HomeNoticeWidget />
      {menusKnown && <HomeBannerWidget />}
    </HomeShell>
  );
}
