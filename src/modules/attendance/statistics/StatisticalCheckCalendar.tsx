/*
 * Shows a month calendar whose days are coloured by what happened on them, with a legend, and
 * below it the card of one day. The month in view decides what is loaded; the answer becomes a map
 * by date from which the calendar takes its marks. The day card depends only on the chosen day, so
 * turning the month leaves a chosen day in place.
 */
import { useState } from 'react';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { MonthCalendar } from '@/components/MonthCalendar';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import { StatisticsApi } from './api';
import { DayCard } from './DayCard';
import { dayStates, dayTone } from './dayState';

const dots = { refused: 'bg-alert', waiting: 'bg-action', running: 'bg-select', done: 'bg-good', withdrawn: 'bg-mute' };

/** A month of one's own attendance, day by day. */
export default function StatisticalCheckCalendar() {
  const today = useToday();
  const { currentDate = today.slice(0, 7) } = useScreen<'StatisticalCheckCalendar'>().params;
  // The parameter may be a month, a day or a date value; all of them come down to a month such as
  // "2027-03".
  const first = dayjs(currentDate).format('YYYY-MM');
  // Stays undefined until the month is turned. After turning back from March to February, shown is
  // "2027-02" and asked is "2027-2".
  const [month = { shown: first, asked: first }, setMonth] = useState<{ shown: string; asked: string }>();
  // Who comes from a certain day sees that one; a bare month or a date value only says where to open.
  const [selected, setSelected] = useState(
    typeof currentDate === 'string' && currentDate.length === 10 ? currentDate : undefined,
  );
  const { data, failed, reload } = useLoad(
    async () => {
      const { userGuid: operatorGuid } = await me();
      return StatisticsApi.MyKaoQinDetail({ operatorGuid, date: month.asked }, { timeout: 60_000 });
    },
    { deps: [month.asked] },
  );
  // The keys are cut to ten characters so that a date with a time still matches the calendar's
  // "2027-03-09". Of two entries for one date the later wins.
  const days = new Map(many(data?.detailData).map((day) => [day.date?.slice(0, 10), day]));
  // Without a choice today is taken, but only in its own month: "2027-03-09" starts with "2027-03"
  // and not with "2027-02", where the hint to pick a day appears instead.
  const day = selected ?? (today.startsWith(month.shown) ? today : undefined);
  return (
    <Page>
      <Card className="p-3">
        <MonthCalendar
          month={month.shown}
          // A turned month is asked for by its plain number: "2027-3".
          onMonth={(shown) => setMonth({ shown, asked: dayjs(`${shown}-01`).format('YYYY-M') })}
          selected={day}
          onSelect={setSelected}
          mark={(date) => dayTone(days.get(date))}
        />
        <ul className="type-13 mt-2 flex flex-wrap justify-center gap-x-4 text-soft">
          {dayStates.map(({ label, tone }) => (
            <li key={label} className="flex items-center gap-1">
              <span className={`size-1.5 rounded-full ${dots[tone]}`} />
              {label}
            </li>
          ))}
        </ul>
        {failed && <RetryRow error={failed} text="这个月没有加载出来，点此重试" onRetry={reload} />}
      </Card>
      {day ? (
        <DayCard key={day} day={day} />
      ) : (
        <p className="type-13 p-4 text-center text-soft">点一天，看当天的考勤</p>
      )}
    </Page>
  );
}
