import dayjs from 'dayjs';
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import { Card } from '@/components/Card';
import { LoadedCard } from '@/components/LoadedCard';
import { MonthCalendar } from '@/components/MonthCalendar';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { attendanceChanges } from '../events';
import { SignList } from './SignList';

/** Every punch of a day, with the way and the place. */
export default function StatisticalCheckCalendarPro() {
  const [month, setMonth] = useState(() => dayjs().format('YYYY-MM'));
  const [selected, setSelected] = useState(() => dayjs().format('YYYY-MM-DD'));
  return (
    <Page>
      <Card className="p-3">
        <MonthCalendar month={month} onMonth={setMonth} selected={selected} onSelect={setSelected} />
      </Card>
      <LoadedCard
        key={selected}
        title={`${dayjs(selected).format('MM月DD日')} 打卡记录`}
        more={{ label: '行程轨迹', onPress: () => void push('TripPathInfoList', { selected }) }}
        load={() => KQApiService.GetUserSignRecord({ date: selected })}
        events={attendanceChanges}
        empty="没有打卡记录"
      >
        {(signs) => <SignList signs={signs} />}
      </LoadedCard>
    </Page>
  );
}
