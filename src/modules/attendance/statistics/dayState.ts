import type { DayRow } from '@/api/KQTypes';
import type { Tone } from '@/components/Status';
import { many } from '@/utils/many';
import { hourMinute } from '../clock/day';
import type { CalendarDay } from './api';

/** How the calendar marks a day. What weighs more comes first. */
export const dayStates: readonly { label: string; tone: Tone; holds: (day: CalendarDay) => unknown }[] = [
  { label: '缺勤', tone: 'refused', holds: (day) => day.absenteeism },
  { label: '迟到早退', tone: 'waiting', holds: (day) => Number(day.late) || Number(day.leave) },
  {
    label: '请假外出',
    tone: 'running',
    holds: ({ types }) => many(types).some((type) => ['Proposal', 'Out', 'Trip'].includes(type)),
  },
  { label: '出勤', tone: 'done', holds: (day) => day.checkInTime || day.checkOutTime },
];

/** A day's mark; a day off and a day to come have none. */
export const dayTone = (day: CalendarDay | undefined): Tone | undefined =>
  day && dayStates.find(({ holds }) => holds(day))?.tone;

/** "07:52 – 17:35"; a missing punch leaves its side empty. */
export const punchTimes = ({ checkInTime, checkOutTime }: Pick<DayRow, 'checkInTime' | 'checkOutTime'>) =>
  checkInTime || checkOutTime ? `${hourMinute(checkInTime)} – ${hourMinute(checkOutTime)}`.trim() : '';
