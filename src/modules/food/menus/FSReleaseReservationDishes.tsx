import { useState } from 'react';
import { DayStrip } from '@/components/DayStrip';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { Tabs } from '@/components/list/Tabs';
import { useLoad } from '@/components/useLoad';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { DCApiService, type PlannedDay } from '../api';
import { MenuEditor } from './MenuEditor';

const dateOf = ({ date }: PlannedDay) => DateUtils.format(date);

/** What one meal of one day offers; the other days and meals are a press away. */
export default function FSReleaseReservationDishes() {
  const { params } = useScreen<'FSReleaseReservationDishes'>();
  const { dayMealInfo } = params;
  const [dayIndex, setDayIndex] = useState(params.dayIndex);
  const [settingId, setSettingId] = useState(params.settingId);
  const day = dayMealInfo[dayIndex] ?? dayMealInfo[0]!;
  useHeader({ title: day.dateStr + day.dayOfWeekStr });
  const { data, loading, failed, reload } = useLoad(
    async () => (await DCApiService.AppGetDinnerMenuDaysMenu({ day: day.date }))?.dayMealInfo?.[0]?.mealFoodsInfo ?? [],
    { deps: [day.date] },
  );
  const meal = data?.find((each) => each.settingId === settingId);
  return (
    <>
      <DayStrip
        days={dayMealInfo.map(dateOf)}
        value={dateOf(day)}
        onChange={(wanted) => setDayIndex(dayMealInfo.findIndex((each) => dateOf(each) === wanted))}
      />
      {!!data?.length && (
        <div className="mb-2 flex-none rounded-t-l bg-card">
          <Tabs
            tabs={data.map((each) => ({ key: each.settingId, label: each.mealName, done: each.isPublished }))}
            current={settingId}
            onSelect={(chosen) => {
              setSettingId(chosen);
              void reload();
            }}
          />
        </div>
      )}
      {/* After a publication an older menu would show what isn't on offer. */}
      {failed ? (
        <FailedView error={failed} onRetry={reload} />
      ) : meal ? (
        <MenuEditor key={`${day.date}/${settingId}`} date={day.date} meal={meal} onPublished={reload} />
      ) : loading ? (
        <Bones className="p-3" />
      ) : (
        <EmptyView title="这一天没有这个餐次" text="换一天，或选择其他餐次" />
      )}
    </>
  );
}
