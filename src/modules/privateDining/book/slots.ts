import { instant, instantNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { Application, RoomBooking, UseTime } from '../api';

/** When somebody wants a room: "2027-03-09", and its first and last moment, "2027-03-09 12:00:00". */
export interface ChosenTime {
  dinnerDate: string;
  dinnerStartTime: string;
  dinnerEndTime: string;
}

export const BOOKED = 1;
export const OPEN = 2;

/** The chosen times of day, on the chosen day. */
export const timeOn = (day: string, start: string, end: string): ChosenTime => ({
  dinnerDate: day,
  dinnerStartTime: DateUtils.formatS(`${day} ${start}`),
  dinnerEndTime: DateUtils.formatS(`${day} ${end}`),
});
export const timeOf = ({ dinnerDate, dinnerStartTime, dinnerEndTime }: Application) =>
  timeOn(DateUtils.format(dinnerDate), dinnerStartTime, dinnerEndTime);

/** "3月9日 12:00 ~ 13:30". */
export const bookingWords = ({ applicationStartTime: start, applicationEndTime: end }: RoomBooking) =>
  `${DateUtils.dayWords(start)} ${DateUtils.clockWords(start)} ~ ${DateUtils.clockWords(end)}`;
const exact = (moment: string) => DateUtils.format(moment, 'HH:mm:ss');

/** From when to when a room is `BOOKED` or `OPEN`. What ends at 00:00 or later in the night lasts until 24:00. */
export const spansOf = (slots: readonly UseTime[], wanted: number) =>
  slots
    .filter(({ status, startTime, endTime }) => status === wanted && startTime && endTime)
    .map(({ startTime, endTime }) => {
      const [start, end] = [exact(startTime), exact(endTime)];
      return { start, end: end > start ? end : '24:00:00' };
    });

/**
 * Why a room can't be had at that time of a day, of which `slots` are the bookings and the opening hours; nothing when
 * it can. Guests need a moment to come and go: touching a booking or the end of the opening hours is too close.
 */
export function compareDate(
  slots: readonly UseTime[],
  { dinnerStartTime, dinnerEndTime }: Pick<ChosenTime, 'dinnerStartTime' | 'dinnerEndTime'>,
): string | undefined {
  const [from, until] = [exact(dinnerStartTime), exact(dinnerEndTime)];
  if (until <= from) return '结束时间不能早于开始时间';
  if (instant(dinnerStartTime) < instantNow()) return '开始时间已经过去';
  if (spansOf(slots, BOOKED).some(({ start, end }) => from <= end && until >= start)) return '时间有重复！';
  const open = spansOf(slots, OPEN);
  const fits = open.some(({ start, end }) => from > start && until < end);
  return !open.length || fits ? undefined : '不在开放时间内';
}

/** The first hour at which people usually eat that is still to come and free for a meal. */
export const mealTime = (day: string, slots: readonly UseTime[]) =>
  ['12:00', '18:00'].find((start) => !compareDate(slots, timeOn(day, start, mealEnd(start))));
/** When a meal that begins at this time of day is usually over, on the same day. */
export const mealEnd = (start: string) =>
  start > '22:29' ? '23:59' : start && DateUtils.format(dayjs(`2027-01-01 ${start}`).add(90, 'minute'), 'HH:mm');
