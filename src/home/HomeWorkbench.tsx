import { type ReactNode, useRef } from 'react';
import { screen } from '@/navigation/route';
import { HomeShell } from './HomeShell';
import { useKept, workbench } from './kept';
import { HomeBannerWidget } from './widgets/HomeBannerWidget';
import { HomeNoticeWidget } from './widgets/HomeNoticeWidget';
import { HomeShortcutWidget } from './widgets/HomeShortcutWidget';
import { CardBones, FailedCard } from './widgets/parts';

const Attendance = screen(() => import('./widgets/HomeAttendanceWidget'), <CardBones height={290} />);
const Food = screen(() => import('./widgets/HomeFoodWidget'), <CardBones height={132} />);
const Message = screen(() => import('./widgets/HomeMessageWidget'), <CardBones height={148} />);
const Team = screen(() => import('./widgets/HomeAttendanceManagementWidget'), <CardBones height={200} />);
const Sales = screen(() => import('./widgets/HomeSalesDataWidget'), <CardBones height={200} />);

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
  const { data, failed, refresh } = useKept(workbench, true);
  const visits = useRef(0);
  return (
    <HomeShell
      swipeTo="Home2"
      onFocus={(shown) => {
        // At first everything loads by itself.
        if (!visits.current++) return;
        void refresh();
        shown.refreshData();
      }}
    >
      {data?.map(({ id, code }) => (
        <Widget key={id} code={code} />
      ))}
      {!data && (failed ? <FailedCard title="工作台" onRetry={refresh} /> : <CardBones height={290} />)}
    </HomeShell>
  );
}

const Widget = ({ code }: { code: string }) => widgets[code];
