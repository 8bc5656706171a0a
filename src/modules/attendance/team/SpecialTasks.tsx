import { erpIdentity } from '@/api/erpIdentity';
import { PMApiService, type SpecialTaskDetail } from '@/api/PMApiService';
import { Card } from '@/components/Card';
import { LoadedCard } from '@/components/LoadedCard';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import type { MemberRecord } from './api';
import { renderSpecialTaskItem } from './dayItems';

/** Where the special tasks of a member are kept. */
interface Keeper {
  /** The form for a new one. */
  form: string;
  system: string;
  login: string;
  load: (member: MemberRecord, day: string) => Promise<SpecialTaskDetail[] | null | undefined>;
}

/** The CRM names those whom it sends, and tells no ids. */
async function missionsOf({ userName }: MemberRecord, execBeginDate: string) {
  const { PlanApi } = await import('@/modules/crm/public');
  const missions = await PlanApi.specialPlanPage({ execBeginDate, pagingSearchClose: true });
  return missions
    .filter(({ operNames = '' }) => operNames.split(/[、，,]/).some((name) => name.trim() === userName))
    .map(({ id, content = '', planEndTimeName: day, followPlanStateName }) => ({
      id,
      content,
      startTime: day,
      endTime: day,
      auditStatus: Number(followPlanStateName !== '审批中'),
    }));
}

/** By the `source` of the member. */
export const taskKeepers: Partial<Record<number, Keeper>> = {
  1: {
    form: 'PMSpecialMissionAdd',
    system: '项目管理',
    login: 'PMLogin',
    load: ({ userGuid, crmUserGuid }) => PMApiService.GetApplicationDetailListByUserId({ id: crmUserGuid ?? userGuid }),
  },
  2: { form: 'CrmSpecialMissionAdd', system: '客户系统', login: 'CrmLogin', load: missionsOf },
};

/** A member's special tasks. Looking at a colleague's day is no reason to open another system's sign-in. */
export function SpecialTasks({ member, day }: { member: MemberRecord; day: string }) {
  const keeper = taskKeepers[member.source ?? 0];
  if (!keeper) return null;
  const { system, login, load } = keeper;
  if (erpIdentity.token.get())
    return (
      <LoadedCard title="特殊任务" empty="没有特殊任务" load={() => load(member, day)}>
        {(tasks) => tasks.map(renderSpecialTaskItem)}
      </LoadedCard>
    );
  return (
    hasRoute(login) && (
      <Card title="特殊任务" more={{ label: `登录${system}`, onPress: () => void openByName(login) }} />
    )
  );
}
