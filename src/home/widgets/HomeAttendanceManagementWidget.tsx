import { KQApiService } from '@/api/KQApiService';
import type { ApplicationKind } from '@/api/KQConstants';
import type { TeamFigures } from '@/api/KQTypes';
import { Card } from '@/components/Card';
import { useLoad } from '@/components/useLoad';
import { KQEvents } from '@/events/kq';
import { openByName } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { useRefreshData } from './refresh';
import { teamTenant } from './team';

/** The day's open requests, and the kinds of approvals that a press opens. */
const counts: [label: string, field: keyof TeamFigures, typestrs?: ApplicationKind[]][] = [
  ['加班', 'overtimeBillCount', ['OverWork']],
  ['空闲', 'freeCount'],
  ['外出', 'outBillCount', ['Out', 'Trip']],
  ['补卡', 'repairBillCount', ['DayRecord']],
  ['请假', 'leaveBillCount', ['Proposal']],
];

const quietly = { showLoading: false };

/** The figures of the first department that the person may see; nothing when there is none. */
async function loadFigures() {
  const tenant = teamTenant((await KQApiService.GetTeamTenantList(quietly)) ?? []);
  const [department] =
    (tenant && (await KQApiService.TeamGetDepartmentTree({ tenantId: tenant.tenantId }, quietly))) ?? [];
  const day = { date: DateUtils.format(new Date()), depId: department?.id ?? '' };
  return department && KQApiService.TeamManageKaoQinDataInfo(day, quietly);
}

/** How many of the team are here today, and what they have asked for. */
export default function HomeAttendanceManagementWidget() {
  const { data, reload } = useLoad(loadFigures, { events: [KQEvents.REFRESH_ATTENDANCE_MANAGEMENT] });
  useRefreshData(reload);
  const open = () => openByName('AttendanceManagement');
  return (
    <Card title="考勤数据" more={{ label: '查看', onPress: open }}>
      <button type="button" onClick={open} className="mb-3 flex w-full flex-wrap items-baseline gap-x-3 text-left">
        <span className="type-15 min-w-0 flex-1 basis-[9em] text-soft">实到人数/应到人数</span>
        <span className="type-28 font-semibold">
          {data?.actualArriveCount}
          <span className="type-17 font-normal text-mute">/{data?.shouldArriveCount}</span>
        </span>
      </button>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(56px*var(--font-scale)),1fr))] gap-2">
        {counts.map(([label, field, typestrs]) => (
          <Box key={label} label={label} count={data?.[field]} typestrs={typestrs} />
        ))}
      </div>
    </Card>
  );
}

const Box = ({ label, count, typestrs }: { label: string; count?: number; typestrs?: ApplicationKind[] }) => {
  const words = (
    <>
      <span className="type-22 block min-h-[1.3em] leading-tight font-semibold">{count}</span>
      <span className="type-13 text-soft">{label}</span>
    </>
  );
  const look = 'rounded-m bg-page px-1 py-2 text-center';
  return typestrs ? (
    <button
      type="button"
      onClick={() => openByName('ApprovalList', { typestrs })}
      className={`${look} active:opacity-60`}
    >
      {words}
    </button>
  ) : (
    <div className={look}>{words}</div>
  );
};
