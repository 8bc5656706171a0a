/*
 * Draws the home from a list of widget codes, read from the phone's store first and then asked of
 * the server. Each code is looked up in a fixed table of elements, and the order of the list is
 * the order on the screen. `HomeShell` gets no `pullsWidgets` here, so pulling down renews only
 * the company's name, the rights and the counts; the list itself is asked for again at each visit.
 */
import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { EachVisit } from '@/components/useReloads';
import { push } from '@/navigation/NavigationService';
import { screen } from '@/navigation/route';
import { HomeShell } from './HomeShell';
import { useCached, workbench } from './kept';
import { HomeBannerWidget } from './widgets/HomeBannerWidget';
import { HomeNoticeWidget } from './widgets/HomeNoticeWidget';
import { HomeShortcutWidget } from './widgets/HomeShortcutWidget';
import { CardBones, FailedCard } from './widgets/parts';

const Attendance = screen(
  () => import('./widgets/HomeAttendanceWidget'),
  <CardBones of="attendance" heights={[286]} />,
);
const Food = screen(() => import('./widgets/HomeFoodWidget'), <CardBones of="meals" heights={[132]} />);
const Message = screen(() => import('./widgets/HomeMessageWidget'), <CardBones heights={[148]} />);
const Team = screen(() => import('./widgets/HomeAttendanceManagementWidget'), <CardBones heights={[200]} />);
const Sales = screen(() => import('./widgets/HomeSalesDataWidget'), <CardBones heights={[200]} />);

// What people open the application for shouldn't wait for the first frame.
void Attendance.preload().catch(() => {});

/** The widgets by the codes that the server gives them. A code that this build doesn't know shows nothing. */
const widgets: Record<string, ReactNode> = {
  VK_Banner_Widget: <HomeBannerWidget fresh />,
  VK_Notice_Component: <HomeNoticeWidget fresh />,
  VK_Attendance_Widget: <Attendance />,
  VK_Food_Widget: <Food />,
  VK_Message_Widget: <Message />,
  VK_Shortcut_Workbench_Widget: <HomeShortcutWidget />,
  VK_Attendance_Management: <Team />,
  VK_Sales_Data_Widget: <Sales />,
};

/** The home that administrators compose. */
export default function HomeWorkbench() {
  // `true` asks the server even when a stored list was found. A failure keeps the list that is
  // shown, so `failed` can be set while `data` is there.
  const { data, failed, refresh } = useCached(workbench, true);
  // An undefined `data` means that nothing is known yet, an empty list that nothing was assigned;
  // the two must stay apart. The failure card therefore needs both `failed` and no `data`, and it
  // stays during a retry until an answer comes.
  return (
    <HomeShell swipeTo="Home2">
      {data?.map(({ id, code }) => (
        <EachVisit key={id} value>
          {widgets[code]}
        </EachVisit>
      ))}
      {data?.length === 0 && (
        <Card>
          <EmptyView title="还没有给您安排工作台" text="管理员安排以后，组件会显示在这里">
            <NorBtn look="plain" text="换一种首页" opens={() => void push('HomeModeSwitch')} />
          </EmptyView>
        </Card>
      )}
      {!!data?.length && (
        <button
          type="button"
          onClick={() => void push('QGWidgetLibraryList')}
          className="type-13 min-h-11 self-center px-4 text-soft active:opacity-60"
        >
          我的组件
        </button>
      )}
      {!data && (failed ? <FailedCard title="工作台" onRetry={refresh} /> : <CardBones heights={[290]} />)}
    </HomeShell>
  );
}
