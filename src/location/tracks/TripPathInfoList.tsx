/*
 * Shows one person's day in two tabs: the places of signing in with a card for each trip, and the
 * GPS track. Both are loaded on opening, each with its own failure and retry, so changing tabs
 * starts no request. The company's point comes from the answer for the sign-in tab and is used on
 * both maps. The tabs hold separate maps, so a change mounts the other one afresh.
 */
import { useState } from 'react';
import type { Trip } from '@/api/trackTypes';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { FactLines } from '@/components/FormRow';
import { Tabs } from '@/components/list/Tabs';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { useOpener } from '@/navigation/useRoutes';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { isTold } from '@/utils/money';
import { HuaweiMapWebView } from '../map/HuaweiMapWebView';
import { toMapPath, toMapPoint } from '../map/MapPathUtils';
import { useOwnPosition } from '../useOwnPosition';
import { TrackApi } from './api';
import { convertToChinaNum } from './chinaNumber';

/** Two decimals, but none for nothing. */
const rounded = (value?: number | null) => (value ? Number(value).toFixed(2) : 0);

/**
 * The place counts from 1 and is written in Chinese numerals, so place 21 is headed "行程二十一".
 */
const TripCard = ({ trip, place, canReport }: { trip: Trip; place: number; canReport: boolean }) => {
  // This can be empty; the card then has no report button, even if canReport is true.
  const report = useOpener('PGReportingWorkAdd');
  return (
    <Card>
      <div className="mb-2 flex flex-wrap items-center gap-2">
        <h2 className="type-17 min-w-0 flex-1 basis-[9em] font-semibold">
          行程{convertToChinaNum(place)} : {trip.cusName}
        </h2>
        {canReport && report && <NorBtn text="报工" look="plain" onPress={() => report({ item: trip })} />}
      </div>
      <p className="type-15 flex flex-col gap-1 text-soft">
        <FactLines
          rows={[
            ['起点', trip.startPlace],
            ['终点', trip.endPlace],
            isTold(trip.roadLength) && ['路程', `${rounded(trip.roadLength)}公里`],
            isTold(trip.elapsedTime) && ['耗时', `${rounded(trip.elapsedTime)}小时`],
            isTold(trip.realTime) && ['停留', `${trip.realTime}小时`],
          ]}
        />
      </p>
    </Card>
  );
};

/**
 * The keys are the values held in the tab state and compared below, so they must change together.
 */
const tabs = [
  { key: 'signs', label: '签到轨迹' },
  { key: 'gps', label: 'GPS轨迹' },
];

/** Where somebody was on a day: between the places where they signed in, and by GPS. */
export default function TripPathInfoList() {
  const { params } = useScreen<'TripPathInfoList'>();
  const today = useToday();
  // Defaults replace only undefined. Without an operatorGuid the requests carry null, which stands
  // for one's own day.
  const { selected = today, operatorGuid = null, title = '行程轨迹', isHiddenBtn } = params;
  useHeader({ title });
  const [tab, setTab] = useState('signs');
  // The same id is sent as operatorId here but as operatorGuid in the GPS request.
  const signs = useLoad(() => TrackApi.GeneratingTripPathInfo({ searchDate: selected, operatorId: operatorGuid }), {
    deps: [selected],
  });
  // Loaded whichever tab is open; a failure here stays unseen until the GPS tab is chosen.
  const gps = useLoad(() => TrackApi.GetTodayHistoryInfo({ searchDate: selected, operatorGuid }), { deps: [selected] });
  const own = useOwnPosition();

  const day = signs.data;
  // The answer can carry the company's place in two forms; the centre coordinates are used only if
  // companyLocation gives no point.
  const company = toMapPoint(day?.companyLocation) ?? toMapPoint({ lat: day?.centerLat, lng: day?.centerLng });
  // The retry row follows the open tab and reloads that tab's data alone.
  const shown = tab === 'signs' ? signs : gps;
  return (
    <>
      <Tabs tabs={tabs} current={tab} onSelect={setTab} />
      {shown.failed && <RetryRow error={shown.failed} text="轨迹没有加载出来，点此重试" onRetry={shown.reload} />}
      {tab === 'gps' ? (
        <HuaweiMapWebView
          key="gps"
          className="min-h-0 w-full flex-1"
          mode="track"
          path={toMapPath(gps.data)}
          currentLocation={own}
          companyLocation={company}
        />
      ) : (
        <Page className="!px-0 !pt-0">
          <HuaweiMapWebView
            key="signs"
            className="h-[400px] w-full"
            mode="track"
            path={toMapPath(day?.coordinatesInfoList)}
            currentLocation={own}
            companyLocation={company}
          />
          <div className="flex flex-col gap-2 px-3">
            {day?.tripPathInfoList?.map((trip, index) => (
              <TripCard key={index} trip={trip} place={index + 1} canReport={!isHiddenBtn} />
            ))}
          </div>
        </Page>
      )}
    </>
  );
}
