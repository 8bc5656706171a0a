import {
  BookmarkCheck,
  CalendarClock,
  Handshake,
  type LucideIcon,
  Plane,
  UserRoundSearch,
  UsersRound,
} from 'lucide-react';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { holds } from '../parts/values';

export interface Member {
  userId?: string;
  userName?: string;
  realName?: string;
  name?: string;
}

/** An appointment as the back end keeps it; every field may be missing. Times are local texts without a zone. */
export interface Schedule {
  id?: string;
  calendarId?: string;
  title?: string;
  eventType?: number | string | null;
  startTime?: string;
  endTime?: string;
  wholeDay?: boolean;
  addressName?: string;
  /** The notes; they may carry markup. */
  richTextContent?: string;
  /** The place and the notes where the back end calls them so. */
  location?: string;
  description?: string;
  isTop?: boolean | number;
  /** It is settled: neither changed nor deleted until it is unlocked. */
  isLocked?: boolean | number;
  sortOrder?: number | string | null;
  memberInfos?: Member[];
  visibleMemberInfos?: Member[];
  reminders?: { minutesBefore?: number | string }[];
}

export const idOf = ({ id, calendarId }: Schedule) => id ?? calendarId ?? '';
const isSet = (flag: unknown) => flag === true || flag === 1;
export const isLocked = (schedule: Schedule) => isSet(schedule.isLocked);
export const isTop = (schedule: Schedule) => isSet(schedule.isTop);

export const eventTypes: { value: number; label: string; icon: LucideIcon }[] = [
  { value: 0, label: '会议', icon: UsersRound },
  { value: 1, label: '接待', icon: Handshake },
  { value: 2, label: '出差', icon: Plane },
  { value: 3, label: '面试', icon: UserRoundSearch },
  { value: 4, label: '特殊安排', icon: BookmarkCheck },
  { value: 5, label: '其他', icon: CalendarClock },
];
const OTHER = eventTypes[5]!;

/** The type of an appointment; one that isn't known here is named as it came. */
export function typeOf({ eventType }: Schedule) {
  if (!holds(eventType)) return OTHER;
  const value = Number(eventType);
  return eventTypes.find((type) => type.value === value) ?? { ...OTHER, value, label: String(eventType) };
}

/** The same for who only reads it: what isn't known here is simply another type. */
export const knownTypeOf = (schedule: Schedule) => eventTypes.find((type) => type === typeOf(schedule)) ?? OTHER;

const NO_REMINDER = 0;
export const reminders = [
  { value: NO_REMINDER, label: '不提醒' },
  { value: 5, label: '提前5分钟' },
  { value: 10, label: '提前10分钟' },
  { value: 15, label: '提前15分钟' },
  { value: 30, label: '提前30分钟' },
  { value: 60, label: '提前1小时' },
  { value: 120, label: '提前2小时' },
  { value: 1440, label: '提前1天' },
];
/** The first reminder, if it is one of the table's. */
export const reminderOf = ({ reminders: [first] = [] }: Schedule) =>
  reminders.find(({ value }) => value && value === Number(first?.minutesBefore)) ?? reminders[0]!;

export const stripHtml = (text = '') => text.replace(/<[^>]*>/g, '').trim();

export const placeOf = ({ addressName, location }: Schedule) => addressName || location || '';
export const notesOf = ({ richTextContent, description }: Schedule) => stripHtml(richTextContent || description);

export const getMemberNames = (members?: Member[]) =>
  (members ?? [])
    .map(({ userName, realName, name }) => userName || realName || name)
    .filter(Boolean)
    .join('、') || '无';

/** Pinned ones first, then in the order that the person gave them, then by time. */
export const sortSchedules = (schedules: Schedule[]) =>
  schedules.toSorted((a, b) => {
    const [place = Number.NaN, other = Number.NaN] = [a, b].map(({ sortOrder }) =>
      sortOrder === undefined ? Number.NaN : Number(sortOrder),
    );
    return (
      Number(isTop(b)) - Number(isTop(a)) ||
      (Number.isFinite(place) && Number.isFinite(other) && place - other) ||
      dayjs(a.startTime ?? '').diff(dayjs(b.startTime ?? '')) ||
      0
    );
  });

/** Whether nobody has said yet when it is. */
export const hasNoDay = ({ startTime, endTime }: Schedule) => !startTime && !endTime;

/** Whether it touches the day, "2027-03-09"; one that ends at midnight doesn't touch the next. */
export function isOn({ startTime, endTime }: Schedule, day: string) {
  const end = dayjs(endTime ?? '');
  const last = end.isValid() ? end.subtract(1, 'minute').format('YYYY-MM-DD') : '';
  const first = startTime?.slice(0, 10) || last;
  return first === day || (first < day && day <= last);
}

/** When it is: "3月5日 周四 09:00 – 10:00". */
export function formatScheduleTime({ startTime, endTime, wholeDay }: Schedule) {
  const [start, end] = [dayjs(startTime ?? ''), dayjs(endTime ?? '')];
  if (!start.isValid()) return '--';
  if (end.isAfter(start, 'day')) return (wholeDay ? DateUtils.daysWords : DateUtils.span)(startTime, endTime);
  const clock = [start, end].filter((time) => time.isValid()).map((time) => time.format('HH:mm'));
  return `${DateUtils.dayWords(start)} ${DateUtils.weekday(start)} ${wholeDay ? '全天' : clock.join(' – ')}`;
}
