/*
 * Shows one member's day, taking the member and the day from the route parameters. One load
 * fetches warnings, time stretches, tasks and costs together, while punches, waiting applications,
 * the current project and special tasks are fetched by their own cards. So a failure of the shared
 * load leaves the page standing, with a retry row in place of those figures. The chosen tab
 * decides which cards are mounted, and the member's source decides whether the footer offers a
 * form for a new special task.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { LoadedCard } from '@/components/LoadedCard';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { useAsk } from '@/navigation/answers';
import { hasRoute, type RouteName } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { told } from '@/utils/told';
import { StatisticsApi } from '../statistics/api';
import { type MemberDay, TeamDayApi } from './api';
import { Carousel } from './Carousel';
import {
  renderCostItem,
  renderProject,
  renderTaskItem,
  renderTimelineItem,
  renderTimes,
  renderWarningItem,
} from './dayItems';
import type { ShownMember } from './memberStatus';
import { Phone, SalesMark } from './members';
import { SpecialTasks, taskKeepers } from './SpecialTasks';

/**
 * The page compares against 'attendance' alone, so a third key added here would show the work side
 * until it gets a branch of its own.
 */
const tabs = [
  { key: 'attendance', label: '考勤' },
  { key: 'work', label: '工作' },
];

/** The day of one member of the team: the punches, the work, and what the leader should know. */
export default function AttendanceUserDetail() {
  const { user, checkTime } = useScreen<'AttendanceUserDetail'>().params;
  // A member without a source counts as 0, for which there is no keeper: no special tasks card and
  // no footer button.
  const { userGuid, userName, crmUserGuid, source = 0 } = user;
  const [tab, setTab] = useState('attendance');
  // The cast hides that this is undefined when no keeper matches. The footer therefore tests form
  // before it asks hasRoute.
  const form = taskKeepers[source]?.form as RouteName;
  // Called even without a form, since hooks have to run in the same order on each render, and for
  // that reason it also stands above the early return. The answer of the form is ignored. The cast
  // loosens the parameters because the two forms take different ones.
  const askTask = useAsk(form, () => {}) as (params: object) => void;
  const loaded = useLoad(
    async (): Promise<MemberDay | null> => {
      const day = await TeamDayApi.TeamManageUserForDayInfo({ userGuid, checkTime });
      // Null is kept apart from a day with empty lists: it leads to the notice that the member is
      // no longer in the company, whereas empty lists just leave their cards out.
      if (!day) return null;
      const { times, warnings, tasks, costs } = day;
      return { times: many(times), warnings: many(warnings), tasks: many(tasks), costs: many(costs) };
    },
    { deps: [userGuid, checkTime] },
  );
  // What cannot be told costs its own cards: the punches and the work are asked for apart.
  const { failed, reload } = loaded;
  // A failed load without data becomes an empty object, which is truthy, so the page goes on to
  // render and each list is skipped by its length check. While loading, or after a null answer,
  // failed is not set and data stays falsy, which ends in the Missing view below.
  const data = loaded.data ?? (failed && {});
  if (!data) return <Missing of={loaded} empty={told`${userName}已经不在公司的名单里`} />;

  // The forms want different parameters: source 1 gets the whole member, the other keeper gets an
  // assignee made of the CRM id and the name. Number() lets a source that arrives as the text "1"
  // match too.
  const onClickAdd = () =>
    askTask(Number(source) === 1 ? { user } : { preAssignTo: { id: crmUserGuid, realName: userName, isSale: true } });
  return (
    <Page
      top={<Tabs tabs={tabs} current={tab} onSelect={setTab} />}
      footer={form && hasRoute(form) && <NorBtn text="派特殊任务" opens={onClickAdd} />}
    >
      <Heading user={user} checkTime={checkTime} />
      {failed && !loaded.data && (
        <RetryRow error={failed} text="预警和时间分布没有加载出来，点此重试" onRetry={reload} />
      )}
      {tab === 'attendance' ? (
        <AttendanceTab user={user} checkTime={checkTime} day={data} />
      ) : (
        <>
          <CurrentProject user={user} checkTime={checkTime} />
          <SpecialTasks member={user} day={checkTime} />
          {!!data.tasks?.length && <Card title="任务">{data.tasks.map(renderTaskItem)}</Card>}
          {!!data.costs?.length && (
            <Card title="成本">
              <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(120px*var(--font-scale)),1fr))] gap-2">
                {data.costs.map(renderCostItem)}
              </div>
            </Card>
          )}
        </>
      )}
    </Page>
  );
}

/**
 * Shared by the cards below; checkTime goes unchanged into their requests as the day.
 */
interface MemberOnDay {
  user: ShownMember;
  checkTime: string;
}

/**
 * Draws on the route parameters alone, so name, department and status are there even when the
 * day's figures failed to load.
 */
const Heading = ({ user, checkTime }: MemberOnDay) => (
  <Card className="flex flex-wrap items-center gap-3 p-4">
    <Face name={user.userName} url={user.headImg} size={64} />
    <div className="min-w-0 flex-1 basis-[9em]">
      <h2 className="type-22 flex flex-wrap items-center gap-x-2 font-semibold">
        {user.userName}
        <SalesMark {...user} />
      </h2>
      <p className="type-13 flex flex-wrap gap-x-3 text-soft">
        {user.depName}
        <Phone {...user} />
      </p>
      <p className="type-13 text-soft">{DateUtils.dayWords(checkTime)}</p>
    </div>
    <Status tone={user.statusColor}>{user.statusText}</Status>
  </Card>
);

/**
 * Warnings and times come from the shared load and vanish when empty, whereas the two loading
 * cards state that there is nothing. The last punch in the list is the highlighted one: of three,
 * index 2. That relies on the punches arriving in order of time, as nothing is sorted here.
 */
const AttendanceTab = ({ user, checkTime, day }: MemberOnDay & { day: MemberDay }) => (
  <>
    {!!day.warnings?.length && (
      <Card title="预警">
        <ul className="flex flex-col gap-2">{day.warnings.map(renderWarningItem)}</ul>
      </Card>
    )}
    {!!day.times?.length && <Card title="时间分布">{renderTimes(day.times)}</Card>}
    <LoadedCard
      title="打卡记录"
      empty="当天没有打卡"
      load={() => StatisticsApi.GetUserSignRecord({ date: checkTime, operatorGuid: user.userGuid })}
    >
      {(punches) => (
        <ol>{punches.map((punch, index) => renderTimelineItem(punch, index, index === punches.length - 1))}</ol>
      )}
    </LoadedCard>
    <ApprovedList user={user} checkTime={checkTime} />
  </>
);

/** The member's applications that wait for a decision. */
const ApprovedList = ({ user, checkTime }: MemberOnDay) => (
  <LoadedCard
    title="待审批申请"
    empty="没有等待审批的申请"
    load={() => TeamDayApi.TeamManageUserForWaitAuditInfo({ userGuid: user.userGuid, checkTime })}
  >
    {(bills) => (
      <Carousel label="待审批申请" items={bills} size={6} className="grid-cols-1">
        {({ typeName, billDate }) => (
          <p className="type-15 flex flex-wrap items-baseline gap-x-3">
            <span className="flex-1">{typeName}</span>
            <span className="type-13 text-soft">{DateUtils.dayWords(billDate)}</span>
          </p>
        )}
      </Carousel>
    )}
  </LoadedCard>
);

/**
 * Loads by itself, and not before the work tab is opened. Projects are split into pages of eight,
 * so ten of them give one page of eight and one of two.
 */
const CurrentProject = ({ user, checkTime }: MemberOnDay) => (
  <LoadedCard
    title="当前项目"
    empty="没有进行中的项目"
    load={() => TeamDayApi.TeamManageUserForProjectInfo({ userGuid: user.userGuid, checkTime })}
  >
    {(projects) => (
      <Carousel
        label="当前项目"
        items={projects}
        size={8}
        className="grid-cols-[repeat(auto-fit,minmax(calc(130px*var(--font-scale)),1fr))]"
      >
        {renderProject}
      </Carousel>
    )}
  </LoadedCard>
);
