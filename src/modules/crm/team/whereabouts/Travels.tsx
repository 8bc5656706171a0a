import { useState } from 'react';
import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { KQApiService } from '@/api/KQApiService';
import { whenSignedIn } from '@/api/sideSystem';
import { Card } from '@/components/Card';
import { DayChooser } from '@/components/DayChooser';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { useOwnPosition } from '@/location/useOwnPosition';
import dayjs from '@/utils/dayjs';
import { companyPlace, trackPath } from '../places';
import type { EmployeeDynamicRecord } from '../records';
import { averageSpeed } from './journey';

/** What the attendance is asked about somebody's day; it knows people by the CRM's identity. */
async function dayOf(operatorId: string, searchDate: string) {
  await whenSignedIn(crmSystem);
  return { operatorId, searchDate, TenantId: erpIdentity.tenantId.get() };
}

/** A day that stays while its page does. */
function useDay() {
  const [day, setDay] = useUntilChosen(useToday());
  const [expanded, setExpanded] = useState(false);
  const choose = (next: string) => {
    setDay(next);
    // Another month is only looked at; a day of the one shown was meant.
    if (next.slice(0, 7) === day.slice(0, 7)) setExpanded(false);
  };
  return {
    day,
    chooser: <DayChooser value={day} onChange={choose} expanded={expanded} onExpandedChange={setExpanded} />,
  };
}

const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm') : '00:00');

/** The ways of a day between the places where somebody signed in. */
export const Journeys = ({ person }: { person: EmployeeDynamicRecord }) => {
  const { day, chooser } = useDay();
  return (
    <Page top={chooser}>
      <Loaded
        load={async () => await KQApiService.GetTravelRecordInfo(await dayOf(person.userId, day))}
        deps={[person.userId, day]}
        empty={<EmptyView title="当日暂无行程" text="外勤签到后会记下行程" />}
      >
        {(journeys) =>
          journeys.map((journey) => (
            <Card key={journey.id}>
              <Figures>
                <Figure label="里程数" value={journey.roadLength ?? 0} unit="km" />
                <Figure
                  label="耗时"
                  value={Number(journey.elapsedTime) ? Number(journey.elapsedTime).toFixed(2) : 0}
                  unit="小时"
                />
                <Figure label="平均速度" value={averageSpeed(journey)} unit="km/h" />
              </Figures>
              <ol className="mt-3 border-t border-line pt-3">
                {[
                  [journey.startPlaceSignTime, journey.startPlace],
                  [journey.endPlaceSignTime, journey.endPlace],
                ].map(([time, place], index) => (
                  <li key={index} className="flex gap-3">
                    <span aria-hidden className="flex flex-none flex-col items-center pt-2">
                      <span className="size-2 rounded-full bg-select" />
                      {!index && <span className="w-0.5 flex-1 bg-select" />}
                    </span>
                    <p className={`type-15 min-w-0 flex-1 ${index ? '' : 'pb-3'}`}>
                      <b className="font-semibold">{clock(time)}</b> {place}
                    </p>
                  </li>
                ))}
              </ol>
            </Card>
          ))
        }
      </Loaded>
    </Page>
  );
};

/** Where somebody's phone was on a day. */
export const Trajectory = ({ person }: { person: EmployeeDynamicRecord }) => {
  const { day, chooser } = useDay();
  const company = companyPlace(person);
  const here = useOwnPosition(!company);
  const { data, loading, failed, reload } = useLoad(
    async () => trackPath(await KQApiService.GetUserDeviceNavigationTrack(await dayOf(person.userId, day))),
    { deps: [person.userId, day] },
  );
  return (
    <>
      {chooser}
      {failed && <RetryRow error={failed} text="轨迹没有加载出来，点此重试" onRetry={reload} />}
      <div className="relative flex min-h-0 flex-1 flex-col">
        <HuaweiMapWebView
          mode="track"
          radius={1}
          path={data}
          companyLocation={company}
          currentLocation={here}
          className="w-full flex-1"
        />
        {!loading && !failed && !data?.length && (
          <p className="type-13 pointer-events-none absolute top-4 left-1/2 -translate-x-1/2 rounded-m bg-card/85 px-3 py-1.5">
            当日暂无轨迹数据
          </p>
        )}
      </div>
    </>
  );
};
