/*
 * Shows a leader the day of one department: its figures, the counts waiting for approval and a
 * searchable list of members or a ranking. Loading goes in steps: first the companies, then the
 * departments of the company shown, and only when there are some does DepartmentDay mount and load
 * figures and people. The filter sheet changes department and day, and pressing a figure narrows
 * the member list to that status. Until departments are there, the page shows the state of
 * whichever step is pending.
 */
import { ChevronDown } from 'lucide-react';
import { useRef, useState } from 'react';
import type { TeamTenant } from '@/api/KQTypes';
import { Card } from '@/components/Card';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { PagedList } from '@/components/list/PagedList';
import { Tabs } from '@/components/list/Tabs';
import { usePagedList } from '@/components/list/usePagedList';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import { show } from '@/components/overlay/overlay';
import { Page } from '@/components/Page';
import { SearchBar } from '@/components/SearchBar';
import { useLoad } from '@/components/useLoad';
import { useSearch } from '@/components/useSearch';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import type { DepartmentNode } from '@/utils/people';
import { type MemberRecord, TeamDayApi } from './api';
import { FilterMenu } from './FilterMenu';
import { statusCode, withStatus } from './memberStatus';
import { LeaderboardRow, UserRow } from './members';
import { StatusFilter } from './StatusFilter';
import { TeamCounts } from './TeamCounts';
import { Attendance, IntendedCustomers } from './TeamFigures';
import { loadDepartments, loadFigures, loadTenants } from './teamDay';

/** The attendance of the people whom somebody leads. */
export default function AttendanceManagement() {
  // Holds only an explicit choice and is undefined until then. The company on display is the one
  // that loadTenants returns, so read shown and not this.
  const [tenant, setTenant] = useState<TeamTenant>();
  const companies = useLoad(() => loadTenants(tenant), { deps: [tenant] });
  const shown = companies.data?.tenant;
  // Waits for the companies: without their data it gives undefined, and it runs again when they
  // arrive or change.
  const departments = useLoad(async () => companies.data && loadDepartments(shown), { deps: [companies.data] });
  const chooseTenant = async () => {
    const options = companies.data?.tenants.map((each) => ({ text: each.tenantName ?? '', value: each }));
    // Without loaded companies there is nothing to choose from and no dialog opens. A dialog
    // closed without a choice leaves the company as it is.
    const chosen = options && (await choose(options, '切换企业', { value: shown }));
    if (chosen) setTenant(chosen);
  };
  // DepartmentDay is keyed by the company, so a switch mounts it anew. Without the key its state
  // would keep a department of the former company, because useState reads its initial value only
  // once.
  if (departments.data?.length)
    return (
      <DepartmentDay key={shown?.tenantId} tenant={shown} departments={departments.data} chooseTenant={chooseTenant} />
    );
  return (
    <Page>
      <Missing
        of={companies.data ? departments : companies}
        place="page"
        empty={<EmptyView title="还没有由您管理的团队" />}
      />
      {(companies.data?.tenants.length ?? 0) > 1 && !departments.loading && (
        <NorBtn text="切换企业" look="plain" onPress={chooseTenant} />
      )}
    </Page>
  );
}

interface DepartmentDayProps {
  tenant?: TeamTenant;
  departments: DepartmentNode[];
  chooseTenant: () => Promise<void>;
}

/**
 * The const assertion makes ListKey exactly 'members' | 'ranking'. Both loaders are called with
 * the same arguments, so the tab only picks which one runs.
 */
const lists = [
  { key: 'members', label: '团队成员', load: TeamDayApi.TeamManageUserList },
  { key: 'ranking', label: '出勤排行', load: TeamDayApi.TeamManageUserRanking },
] as const;
type ListKey = (typeof lists)[number]['key'];

/** A department on one day: the figures, and its members page by page. */
function DepartmentDay({ tenant, departments, chooseTenant }: DepartmentDayProps) {
  // The first department always exists, since the parent mounts this only with a list that isn't
  // empty.
  const [department, setDepartment] = useState(departments[0]!);
  const [date, setDate] = useUntilChosen(useToday());
  const [tab, setTab] = useState<ListKey>('members');
  // Each tab keeps its own status: with { members: 2 } the ranking is still unfiltered, and going
  // back to the members finds the 2 again.
  const [statuses, setStatuses] = useState<Partial<Record<ListKey, number>>>({});
  const search = useSearch();
  const people = useRef<HTMLElement>(null);

  const depId = department.id;
  // The figures depend on department and day alone, so searching, filtering or changing the tab
  // doesn't load them again. The retry row appears only if loading failed and no figures are on
  // hand.
  const day = useLoad(() => loadFigures(depId, date), { deps: [depId, date] });
  const figures = day.data;
  const userStatus = statuses[tab];
  // Everything that the loader reads from outside must also stand in deps, or the list would keep
  // rows for a former tab, name or status. In the ranking the first row's days are handed to every
  // row as the measure, so the list has to arrive with the highest first.
  const list = usePagedList<MemberRecord>({
    load: (page, size) =>
      lists.find(({ key }) => key === tab)!.load({ date, depId, userName: search.wanted, userStatus }, page, size),
    // Must name a row the same way as the PagedList below: by id, or by userGuid where there is
    // none.
    rowKey: ({ id, userGuid }) => id ?? userGuid,
    deps: [depId, date, tab, search.wanted, userStatus],
  });

  // Closing the sheet answers without touching any state. Confirming sets department and day
  // together and then answers, which ends the overlay.
  const openFilter = () =>
    show<void>(({ visible, answer }) => (
      <FilterMenu
        visible={visible}
        dept={department}
        date={date}
        departments={departments}
        onClose={answer}
        returnCallBack={(nextDepartment, nextDate) => {
          setDepartment(nextDepartment);
          setDate(nextDate);
          answer();
        }}
      />
    ));
  // Called from the figures and from the count of free people with the status label, which
  // statusCode turns into the number that the request takes.
  const showStatus = (label: string) => {
    // A name that was searched for would leave fewer people than the figure says.
    search.type('');
    setTab('members');
    // Written under members and not under the current tab: setTab takes effect only at the next
    // render, so tab may still say ranking here.
    setStatuses({ ...statuses, members: statusCode(label) });
    // The section is at least 85% of the screen high, so there is room to scroll to it even when
    // few people are left.
    people.current?.scrollIntoView({ behavior: 'smooth' });
  };
  // The day goes along with the member, so the detail screen is told which day was being looked
  // at.
  const open = (member: MemberRecord) =>
    void push('AttendanceUserDetail', {
      user: withStatus(member),
      checkTime: date,
    });

  return (
    <Page onRefresh={search.submit}>
      <button
        type="button"
        aria-haspopup="dialog"
        onClick={() => void openFilter()}
        className="type-17 flex min-h-11 flex-wrap items-center gap-x-3 px-1 text-left font-semibold"
      >
        {DateUtils.dayWords(date)}
        <span className="flex items-center gap-1">
          {department.text}
          <ChevronDown className="box-20" />
        </span>
      </button>
      <Card
        title="出勤"
        extra={
          <button type="button" onClick={chooseTenant} className="type-13 -my-2 flex items-center gap-1 py-2 text-soft">
            {tenant?.tenantName}
            <ChevronDown className="box-16" />
          </button>
        }
      >
        <Attendance figures={figures} onStatus={showStatus} />
        {day.failed && !figures && <RetryRow error={day.failed} onRetry={day.reload} />}
      </Card>
      <Card title="待审批" note="空闲为没有打卡的人数">
        <TeamCounts figures={figures} onFree={() => showStatus('空闲')} />
      </Card>
      <IntendedCustomers />

      <section ref={people} className="flex min-h-[85dvh] flex-none flex-col gap-2">
        <div className="sticky top-0 z-10 -mx-3 bg-page">
          <Tabs tabs={[...lists]} current={tab} onSelect={(key) => setTab(key as ListKey)} />
          <StatusFilter value={userStatus} onSelect={(value) => setStatuses({ ...statuses, [tab]: value })} />
        </div>
        <div className="-mx-3">
          <SearchBar {...search.bar} placeholder="请输入人名" />
        </div>
        <PagedList
          joined
          list={list}
          rowKey={({ id, userGuid }) => id ?? userGuid}
          empty={<EmptyView title="没有符合条件的成员" />}
          row={(member, index) =>
            tab === 'members' ? (
              <UserRow member={member} onPress={() => open(member)} />
            ) : (
              <LeaderboardRow
                member={member}
                place={index + 1}
                most={list.rows[0]?.days ?? 0}
                onPress={() => open(member)}
              />
            )
          }
        />
      </section>
    </Page>
  );
}
