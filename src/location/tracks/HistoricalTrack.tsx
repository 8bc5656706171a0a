import dayjs from 'dayjs';
import { ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { DayKind } from '@/api/trackTypes';
import { EmptyView, FailedView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { FormRow } from '@/components/FormRow';
import { pickDay } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { CheckBox } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { KQEvents } from '@/events/kq';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { dayKind, wasOutside } from './fieldStaff';

const kinds: [DayKind, string][] = [
  [1, '今天'],
  [2, '昨天'],
  [3, '自定义'],
];

/** The people with GPS devices who left the company on a day. */
export default function HistoricalTrack() {
  const [kind, setKind] = useState<DayKind>(1);
  // What the list shows: it stays until another day has been chosen.
  const [shown, setShown] = useState<{ kind: DayKind; date: Date }>({ kind: 1, date: new Date() });
  const { data, loading, failed, reload } = useLoad(
    async () => {
      const people = await KQApiService.ThisTimeBindGpsDeviceUserList({
        searchDate: DateUtils.formatS(shown.date),
        type: dayKind(shown.kind, shown.date),
      });
      return people?.filter(wasOutside);
    },
    { deps: [shown], events: [KQEvents.CUSTOMER_INFO_EDIT_FINISHED_REFRESH] },
  );
  const date = kind === 3 && shown.kind === 3 ? shown.date : undefined;

  const choose = (next: DayKind) => {
    setKind(next);
    if (next !== 3)
      setShown({
        kind: next,
        date: dayjs()
          .subtract(next - 1, 'day')
          .toDate(),
      });
  };
  const chooseDay = async () => {
    const last = DateUtils.format(dayjs().subtract(2, 'day'));
    const day = await pickDay({ value: date ? DateUtils.format(date) : last, min: '2023-01-01', max: last });
    if (day) setShown({ kind: 3, date: dayjs(day).toDate() });
  };

  return (
    <Page
      top={
        <div className="flex-none bg-card px-4 shadow-card">
          <div className="flex flex-wrap gap-x-6">
            {kinds.map(([value, label]) => (
              <CheckBox key={value} checked={kind === value} onChange={() => choose(value)}>
                {label}
              </CheckBox>
            ))}
          </div>
          {kind === 3 && (
            <FormRow label="自定义时间" onPress={chooseDay}>
              {date ? DateUtils.format(date) : '请选择'}
            </FormRow>
          )}
        </div>
      }
    >
      <h2 className="type-17 px-1 pt-2 font-semibold">外勤人员</h2>
      {failed ? (
        <FailedView error={failed} onRetry={reload} />
      ) : data?.length ? (
        <ul className="divide-y divide-line rounded-l bg-card shadow-card">
          {data.map((person, index) => (
            <li key={index}>
              <button
                type="button"
                onClick={() =>
                  push('HistoricalTrackDetail', { item: person, title: `${person.operatorName}的历史轨迹` })
                }
                className="flex min-h-14 w-full items-center gap-3 px-3 py-2 text-left active:opacity-60"
              >
                <Face name={person.operatorName} url={person.operatorHeadImgUrl} />
                <span className="type-15 flex-1 font-semibold">{person.operatorName}</span>
                <ChevronRight className="box-20 text-mute" />
              </button>
            </li>
          ))}
        </ul>
      ) : (
        !loading && <EmptyView />
      )}
    </Page>
  );
}
