import type { AttendanceDayData, PunchAction } from '@/api/KQTypes';
import type { Direction } from './usePunch';

/** "07:52:10" as people read it. */
export const hourMinute = (time?: string | null) => time?.slice(0, 5) ?? '';

/** What the key does now: in while the day holds no punch, out afterwards. */
export function nextPunch(today: AttendanceDayData): {
  direction: Direction;
  action?: PunchAction;
  /** What has to be asked first: the shift isn't over, or the day has a punch-out already. */
  question?: 'early' | 'again';
} {
  const { dayRecord, inAction, outAction } = today;
  if (!dayRecord?.checkInTime && !dayRecord?.checkOutTime) return { direction: 'checkIn', action: inAction };
  if (dayRecord.checkOutTime) return { direction: 'checkOut', action: outAction, question: 'again' };
  return { direction: 'checkOut', action: outAction, question: outAction === '早退打卡' ? 'early' : undefined };
}

/** Whether a punch may still be replaced: a later punch-in can't mend a day that has begun. */
export const canReplace = ({ inAction }: AttendanceDayData, direction: Direction) =>
  direction === 'checkOut' || inAction === '上班打卡';

const minutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

/** One of the day's two stamps at the time `now`: the shift's time, and how it stands. */
export function stampOf(today: AttendanceDayData, direction: Direction, now: string) {
  const isIn = direction === 'checkIn';
  const due = hourMinute(today.rule?.[isIn ? 'checkInTime' : 'checkOutTime']);
  const done = hourMinute(today.dayRecord?.[isIn ? 'checkInTime' : 'checkOutTime']);
  if (done) {
    const state = (isIn ? today.checkInStates : today.checkOutStates) ?? '';
    const result = (isIn ? today.inResult : today.outResult) ?? '';
    return { due, note: [done, result || state].filter(Boolean).join(' '), tone: result ? 'warm' : 'good' } as const;
  }
  const left = due ? minutes(due) - minutes(now) : 0;
  if (!due) return { due, note: '未打卡', tone: 'soft' } as const;
  if (left > 60) return { due, note: '未到时间', tone: 'soft' } as const;
  if (left > 0) return { due, note: `还有 ${left} 分钟`, tone: isIn ? 'warm' : 'soft' } as const;
  return { due, note: '未打卡', tone: isIn ? 'warm' : 'soft' } as const;
}
