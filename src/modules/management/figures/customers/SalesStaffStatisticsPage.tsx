/*
 * Shows the sales people of one tenant on one day, each with attendance, six figures and a list of
 * work. The tenants are loaded first; the chosen tenant and day then decide which people are
 * loaded. The figures come apart from the people: a card that comes into sight tells
 * useStatistics, which asks for that person and fills the figures in later. Until then, and after
 * a failed request, the card shows dashes.
 */
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { TeamTenant } from '@/api/KQTypes';
import { quiet } from '@/api/Request';
import { ChosenKey } from '@/components/ChosenKey';
import { DayChooser } from '@/components/DayChooser';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { Loaded } from '@/components/Loaded';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Seen } from '@/components/list/Seen';
import { Missing } from '@/components/Missing';
import { choose } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { FigureCard } from '../../parts/FigureCard';
import { clockOf } from '../../parts/values';
import { FollowUpApi, type SalesPerson, type SalesStatistics } from './api';
import { performanceItems, workEntries } from './salesDay';
import { useStatistics } from './useStatistics';

/** A day of the sales people: whether they came, how their year stands, and what they did or are to do. */
export default function SalesStaffStatisticsPage() {
  // DayOfSales is mounted only with the loaded tenants at hand, so it can take its first choice
  // from them.
  return (
    <Loaded load={() => KQApiService.GetTeamTenantList(quiet)} empty={<EmptyView title="没有可以查看的企业" />}>
      {(tenants) => <DayOfSales tenants={tenants} />}
    </Loaded>
  );
}

const DayOfSales = ({ tenants }: { tenants: TeamTenant[] }) => {
  // Needs at least one tenant, as reading tenantId of a missing first one would throw. The id
  // always comes from this list, which is why the lookup for the key's text below may count on
  // finding it.
  const [tenantId, setTenantId] = useState(tenants[0]!.tenantId);
  const [day, setDay] = useUntilChosen(useToday());
  // Both values belong in deps, since the request is made from both; a choice of either loads the
  // people again.
  const loaded = useLoad(() => FollowUpApi.GetSalesStaffDay({ tenantId, day }, quiet), {
    deps: [tenantId, day],
  });
  // The loaded people are part of the question as well, so a new answer starts with no figures and
  // nobody seen. People without an operId are never asked about and keep their dashes.
  const { figures, see } = useStatistics(loaded.data, tenantId, day);
  // A tenant without a name is shown by its id, here and among the choices alike.
  const nameOf = ({ tenantId, tenantName }: TeamTenant) => tenantName || String(tenantId);
  const pickTenant = async () => {
    const choices = tenants.map((tenant) => ({ value: tenant.tenantId, text: nameOf(tenant) }));
    // Closing the dialog without a choice gives no value, and the tenant stays as it was.
    setTenantId((await choose(choices, '选择企业', { value: tenantId })) ?? tenantId);
  };
  return (
    <Page
      top={
        <>
          {tenants.length > 1 && (
            <div className="flex-none px-3">
              <ChosenKey text={nameOf(tenants.find((each) => each.tenantId === tenantId)!)} onPress={pickTenant} />
            </div>
          )}
          <DayChooser value={day} onChange={setDay} />
        </>
      }
    >
      {loaded.data?.length ? (
        <PagedList
          list={wholeList(loaded.data)}
          rowKey={({ operId, operName }) => operId || `${operName}`}
          row={(person) => (
            <Seen about={person} onSee={() => see(person)}>
              <PersonCard person={person} statistics={figures[person.operId ?? '']} />
            </Seen>
          )}
        />
      ) : (
        <Missing of={loaded} place="page" empty={<EmptyView title="没有销售人员" />} />
      )}
    </Page>
  );
};

/**
 * The statistics are undefined until they are answered and null when they couldn't be had;
 * performanceItems writes dashes for both, so the card keeps its six figures throughout.
 */
const PersonCard = ({ person, statistics }: { person: SalesPerson; statistics?: SalesStatistics | null }) => {
  const { deptTitle, attendanceStatus, checkInTime, checkOutTime } = person;
  const operName = person.operName || '未命名销售人员';
  // The sum is there only for reported work with more than 0 hours; for plans the heading stands
  // alone. The row numbers come from the position in the list, '01' first, so they are unique and
  // serve as keys.
  const { heading, sum, rows } = workEntries(person);
  // A time that yields no clock drops out of the note together with its separator: somebody who
  // came at 09:02 and hasn't left has the note '09:02 上班' after the department.
  const [came, left] = [checkInTime, checkOutTime].map(clockOf);
  return (
    <FigureCard
      sign={<Face name={operName} />}
      title={operName}
      note={[deptTitle, came && `${came} 上班`, left && `${left} 下班`].filter(Boolean).join(' · ')}
      side={<span className="type-15 text-soft">{attendanceStatus || '考勤未知'}</span>}
      figures={performanceItems(statistics)}
    >
      <div className="mt-3 border-t border-line pt-2">
        {rows.length ? (
          <>
            <p className="type-13 flex justify-between text-soft">
              {heading}
              <b className="font-semibold text-ink">{sum}</b>
            </p>
            <ol>
              {rows.map(({ number, name, content, meta }) => (
                <li key={number} className="flex gap-3 py-1.5">
                  <span className="type-13 pt-0.5 text-mute">{number}</span>
                  <span className="min-w-0 flex-1 wrap-anywhere">
                    <span className="type-15 block font-semibold">{name}</span>
                    {content && <span className="type-13 block text-soft">{content}</span>}
                    {meta && <span className="type-13 block text-mute">{meta}</span>}
                  </span>
                </li>
              ))}
            </ol>
          </>
        ) : (
          <p className="type-13 text-soft">当天暂无计划或报工</p>
        )}
      </div>
    </FigureCard>
  );
};
