import { Card } from '@/components/Card';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { loadDepartments, loadFigures, loadTenants, TeamCounts } from '@/modules/attendance/public';
import { push } from '@/navigation/NavigationService';
import { FailedCard } from './parts';

/** The figures of the first department that the person may see; nothing when there is none. */
async function loadFirst(day: string) {
  const [department] = await loadDepartments((await loadTenants()).tenant);
  return department && loadFigures(department.id, day);
}

/** How many of the team are here today, and what they have asked for. */
export default function HomeAttendanceManagementWidget() {
  const today = useToday();
  const { data, failed, reload } = useLoad(() => loadFirst(today), {
    deps: [today],
  });
  if (failed && !data) return <FailedCard error={failed} title="考勤数据" onRetry={reload} />;
  const open = () => void push('AttendanceManagement');
  return (
    <Card title="考勤数据" more={{ label: '查看', onPress: open }}>
      <button type="button" onClick={open} className="mb-3 flex w-full flex-wrap items-baseline gap-x-3 text-left">
        <span className="type-15 min-w-0 flex-1 basis-[9em] text-soft">实到人数/应到人数</span>
        <span className="type-28 font-semibold">
          {data?.actualArriveCount ?? '\u00a0'}
          {data && <span className="type-17 font-normal text-mute">/{data.shouldArriveCount ?? '--'}</span>}
        </span>
      </button>
      <TeamCounts figures={data} />
    </Card>
  );
}
