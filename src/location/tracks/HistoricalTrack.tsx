/*
 * Lists who was outside the company's area on a chosen day and opens the track of the person
 * pressed. The ticked choice and the day on show are separate states: today and yesterday move
 * both at once, while the custom choice moves the list only after a day has been picked. A change
 * of the shown kind or day loads the list again, and wasOutside then filters the answer.
 */
import { ChevronRight } from 'lucide-react';
import { useState } from 'react';
import type { DayKind } from '@/api/trackTypes';
import { EmptyView, FailedView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { FormRow } from '@/components/FormRow';
import { pickDay } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { CheckBox } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { told } from '@/utils/told';
import { TrackApi } from './api';
import { wasOutside } from './fieldStaff';

/**
 * The first two values also serve as day offsets, one too high: 1 means 0 days back and 2 means 1
 * day back.
 */
const kinds: [DayKind, string][] = [
  [1, '今天'],
  [2, '昨天'],
  [3, '自定义'],
];

/** The people with GPS devices who left the company on a day. */
export default function HistoricalTrack() {
  const today = useToday();
  const [kind, setKind] = useState<DayKind>(1);
  const [date, setDate] = useState<string>();
  // What the list shows: it stays until another day has been chosen.
  const [shown, setShown] = useState<DayKind>(1);
  // Counts back from today, so on the 10th daysAgo(2) gives the 8th.
  const daysAgo = (days: number) => dayjs(today).subtract(days, 'day').format('YYYY-MM-DD');
  // The picked date counts only while the custom kind is shown; going back to today leaves it
  // stored for the next time.
  const day = shown === 3 && date ? date : daysAgo(shown - 1);
  const { data, loading, failed, reload } = useLoad(
    async () => {
      // The search date is the day plus whatever follows the first eleven characters of
      // companyNow. It is read inside the loader and is no dependency, so the passing of time
      // alone loads nothing.
      const people = await TrackApi.ThisTimeBindGpsDeviceUserList({
        searchDate: `${day} ${companyNow().slice(11)}`,
        type: shown,
      });
      // Without an answer this stays undefined, which the screen shows like an empty list.
      return people?.filter(wasOutside);
    },
    { deps: [shown, day] },
  );

  const choose = (next: DayKind) => {
    setKind(next);
    // The custom choice only ticks its box and reveals the row for the date; the old list stays
    // meanwhile.
    if (next !== 3) setShown(next);
  };
  const chooseDay = async () => {
    // Today and yesterday have their own choices, so the latest custom day is the one before them.
    const last = daysAgo(2);
    const chosen = await pickDay({ value: date ?? last, min: '2023-01-01', max: last });
    // Leaving the dialog without a day changes neither the date nor the list.
    if (!chosen) return;
    setDate(chosen);
    setShown(3);
  };

  return (
    <Page
      top={
        <div className="wide sides-4 flex-none bg-card shadow-card">
          <div className="flex flex-wrap gap-x-6">
            {kinds.map(([value, label]) => (
              <CheckBox key={value} checked={kind === value} onChange={() => choose(value)}>
                {label}
              </CheckBox>
            ))}
          </div>
          {kind === 3 && (
            <FormRow label="自定义时间" onPress={chooseDay}>
              {shown === 3 && date ? DateUtils.dayWords(date) : '请选择'}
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
                  push('HistoricalTrackDetail', { item: person, title: told`${person.operatorName}的历史轨迹` })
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
        !loading && <EmptyView title="这一天没有人外勤" />
      )}
    </Page>
  );
}
