/*
 * Shows a calendar and, below it, the list of punches for the selected day, with a way to that
 * day's trip path. Month and day are separate states, so turning the month doesn't change the
 * selected day. The card is keyed by the day, so selecting another one mounts a new card that
 * loads for it and never shows the former day's punches under the new title.
 */
import { Card } from '@/components/Card';
import { LoadedCard } from '@/components/LoadedCard';
import { MonthCalendar } from '@/components/MonthCalendar';
import { Page } from '@/components/Page';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { StatisticsApi } from './api';
import { SignList } from './SignList';

/** Every punch of a day, with the way and the place. */
export default function StatisticalCheckCalendarPro() {
  const today = useToday();
  const [month, setMonth] = useUntilChosen(today.slice(0, 7));
  const [selected, setSelected] = useUntilChosen(today);
  return (
    <Page>
      <Card className="p-3">
        <MonthCalendar month={month} onMonth={setMonth} selected={selected} onSelect={setSelected} />
      </Card>
      <LoadedCard
        key={selected}
        title={`${DateUtils.dayWords(selected)} 打卡记录`}
        more={{ label: '行程轨迹', onPress: () => void push('TripPathInfoList', { selected }) }}
        load={() => StatisticsApi.GetUserSignRecord({ date: selected })}
        empty="没有打卡记录"
      >
        {(signs) => <SignList signs={signs} />}
      </LoadedCard>
    </Page>
  );
}
