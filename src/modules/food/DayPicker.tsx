/*
 * Loads the days that have a menu, shows them as a strip and hands the chosen one to `children`.
 * The choice is kept as the server's own string, while the strip works with formatted dates, so
 * each tap is mapped back to its entry.
 */
import { type ReactNode, useState } from 'react';
import { DayStrip } from '@/components/DayStrip';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { useToday } from '@/components/useToday';
import { DateUtils } from '@/utils/DateUtils';
import { asItCame } from '@/utils/normalized';
import { DCApiService } from './api';
import { openingDay } from './figures/openingDay';

/**
 * Also serves as the filter: a day that formats to an empty string is dropped.
 */
const dateOf = ({ day }: { day: string }) => DateUtils.format(day);

/** The days with a menu, from yesterday on; one of them is shown. It gets the day as the server writes it. */
export function DayPicker({ children }: { children: (day: string) => ReactNode }) {
  const today = useToday();
  const [selectedDay, setSelectedDay] = useState<string>();
  return (
    <Loaded
      load={async () => (await DCApiService.GetYestodayToNowHasMenuDays()).filter(dateOf)}
      empty={<EmptyView title="这几天没有菜单" />}
    >
      {(days) => {
        // Until a tap, or when the chosen day is missing from the list, `openingDay` decides from
        // today's date.
        const day = days.find((each) => each.day === selectedDay) ?? openingDay(days, today)!;
        return (
          <>
            <DayStrip
              days={days.map(dateOf)}
              value={dateOf(day)}
              onChange={(date) => setSelectedDay(days.find((each) => dateOf(each) === date)?.day)}
            />
            {children(asItCame(day).day)}
          </>
        );
      }}
    </Loaded>
  );
}
