import type { DayRow, MonthFigures } from '@/api/KQTypes';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';

/** What a day of the month was. */
export type DayMark = 'absent' | 'late' | 'away' | 'came' | 'rest';

/** The colour of each mark: in the strip of days, and beside the figures that explain it. */
export const markColours: Record<DayMark, string> = {
  absent: 'bg-alert',
  late: 'bg-action',
  away: 'bg-select',
  came: 'bg-good',
  rest: 'bg-mute/40',
};

/** Each day of the period with what it was, the weightiest first; a day to come has no mark. */
export function monthDays(figures: MonthFigures): { date: string; mark?: DayMark }[] {
  const { beginDate, endDate, proposalResultList, outResultList, tripResultList } = figures;
  const datesOf = (...lists: (DayRow[] | undefined)[]) =>
    new Set(lists.flatMap(many).flatMap(({ date }) => (date ? date.slice(0, 10) : [])));
  const absent = datesOf(figures.absenteeismList);
  const late = datesOf(figures.lateResultList, figures.leaveResultList);
  const came = datesOf(figures.dayRecordList);
  const rest = datesOf(figures.vacationList);
  const away = [proposalResultList, outResultList, tripResultList].flatMap(many);
  const isAway = (date: string) =>
    !rest.has(date) &&
    away.some(({ startTime, endTime }) => startTime?.slice(0, 10) <= date && date <= endTime?.slice(0, 10));
  const markOf = (date: string): DayMark | undefined => {
    if (absent.has(date)) return 'absent';
    if (late.has(date)) return 'late';
    if (isAway(date)) return 'away';
    if (came.has(date)) return 'came';
    return rest.has(date) ? 'rest' : undefined;
  };
  const first = dayjs(beginDate);
  return Array.from({ length: dayjs(endDate).diff(first, 'day') + 1 }, (_, index) => {
    const date = first.add(index, 'day').format('YYYY-MM-DD');
    return { date, mark: markOf(date) };
  });
}
