import { HomeShell } from './HomeShell';
import { HomeBannerWidget } from './widgets/HomeBannerWidget';
import { HomeNoticeWidget } from './widgets/HomeNoticeWidget';
import { HomeShortcutWidget } from './widgets/HomeShortcutWidget';

/** The home with the person's own choice of features. */
export default function Home2() {
  return (
    <HomeShell swipeTo="Home3" pullsWidgets>
      <HomeBannerWidget />
      <HomeNoticeWidget />
      <HomeShortcutWidget />
    </HomeShell>
  );
}
