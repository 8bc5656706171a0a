import dayjs from '@/utils/dayjs';

/** On which of the days a page opens: on today's day of the month, the last one of several, or else on the first. */
export const openingDay = (days: readonly { day: string }[], today: string) =>
  days.findLast(({ day }) => dayjs(day).date() === dayjs(today).date()) ?? days[0];
