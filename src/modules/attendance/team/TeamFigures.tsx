import { CrmApiService } from '@/api/CrmApiService';
import { erpIdentity } from '@/api/erpIdentity';
import { Card } from '@/components/Card';
import { Ring } from '@/components/charts/Ring';
import { FormRow } from '@/components/FormRow';
import { useLoad } from '@/components/useLoad';
import { useOpener } from '@/navigation/useRoutes';
import { useMay } from '@/session/AuthContext';
import { companyToday } from '@/utils/companyTime';
import type { TeamFigures } from './api';

type CountName = 'lateCount' | 'earlyCount' | 'abnormalCount' | 'leaveCount' | 'outCount' | 'overtimeCount';
const tags: [label: string, field: CountName][] = [
  ['迟到', 'lateCount'],
  ['早退', 'earlyCount'],
  ['异常', 'abnormalCount'],
  ['请假', 'leaveCount'],
  ['外出', 'outCount'],
  ['加班', 'overtimeCount'],
];

interface AttendanceProps {
  figures?: TeamFigures | null;
  /** Shows the members who stand like this. */
  onStatus: (label: string) => void;
}

/** How many have come, and how many stand in each way. */
export const Attendance = ({ figures, onStatus }: AttendanceProps) => (
  <div className="flex flex-wrap items-center justify-center gap-4">
    <Ring
      shares={[{ label: '实到人数', value: figures?.actualArriveCount ?? 0, colour: 'text-select' }]}
      whole={figures?.shouldArriveCount}
      figure={figures?.actualArriveCount}
      rest={figures ? `/${figures.shouldArriveCount ?? '--'}` : undefined}
    >
      实到人数/应到人数
    </Ring>
    <div className="grid flex-1 basis-[9em] grid-cols-2 gap-2">
      {tags.map(([label, field]) => (
        <button
          key={label}
          type="button"
          onClick={() => onStatus(label)}
          className="flex min-h-11 flex-wrap items-baseline gap-x-1 rounded-m bg-page px-2.5 py-2 active:opacity-60"
        >
          <span className="type-13 flex-1 text-left text-soft">{label}</span>
          <span className="type-17 font-semibold">{figures ? (figures[field]?.count ?? 0) : '--'}</span>
        </button>
      ))}
    </div>
  </div>
);

const CRM_SEARCH = 'CrmIntentSearch';

/**
 * How many customers think of buying this month, for those who may look them up. It is asked for once somebody has
 * signed in to the CRM: looking at the team is no reason to open that sign-in.
 */
export const IntendedCustomers = () => {
  const open = useOpener(CRM_SEARCH);
  const mayLook = useMay()(CRM_SEARCH);
  const { data, failed } = useLoad(
    async () => {
      if (!mayLook || !erpIdentity.token.get()) return undefined;
      return CrmApiService.androidIntentionCustomerPage({ month: companyToday().slice(0, 7) });
    },
    { deps: [mayLook] },
  );
  return mayLook ? (
    <Card className="px-4">
      <FormRow label="月意向客户数" onPress={open && (() => open())}>
        {data ? (
          <span className="type-22 font-semibold">{data.total ?? '--'}</span>
        ) : (
          <span className="type-13 text-soft">
            {erpIdentity.token.get() ? failed && '没有加载出来' : '登录客户系统后显示'}
          </span>
        )}
      </FormRow>
    </Card>
  ) : null;
};
