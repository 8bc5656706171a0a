import dayjs from 'dayjs';
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import { Card } from '@/components/Card';
import { Bones } from '@/components/EmptyView';
import { MonthCalendar } from '@/components/MonthCalendar';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { RetryRow } from '@/location/tracks/RetryRow';
import { navigate } from '@/navigation/NavigationService';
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
      <Card
        title={`${dayjs(selected).format('MM月DD日')} 打卡记录`}
        more={{ label: '行程轨迹', onPress: () => void navigate('TripPathInfoList', { selected }) }}
      >
        <Signs key={selected} day={selected} />
      </Card>
    </Page>
  );
}

const Signs = ({ day }: { day: string }) => {
  const { data, loading, failed, reload } = useLoad(
    () => KQApiService.GetUserSignRecord({ date: day }, { showLoading: false }),
    { events: attendanceChanges },
  );
  if (failed && !data) return <RetryRow text="没有加载出来，点此重试" onRetry={reload} />;
  return loading && !data ? <Bones count={1} /> : <SignList signs={data ?? []} />;
};
