import type { AttendanceDayData, PunchAction } from './api';
import type { Direction } from './usePunch';

/** "07:52:10" as people read it, also where a back end puts the day before it. */
export const hourMinute = (time?: string | null) => /\d?\d:\d\d/.exec(time ?? '')?.[0].padStart(5, '0') ?? '';

/** Whether the day's punch-out came before the end of the shift: the day isn't done with it. */
export const hasLeftEarly = ({ dayRecord, checkOutStates, outResult }: AttendanceDayData) =>
  !!dayRecord?.checkOutTime && [checkOutStates, outResult].some((words) => words?.includes('早退'));

/** The next punch: in while the day holds none, out afterwards. */
export function nextPunch(
  today: AttendanceDayData,
  byScan = false,
): {
  direction: Direction;
  action?: PunchAction;
  /** Whether its time has come. Until then the day is in order as it stands. */
  due: boolean;
  /** What has to be asked first: the shift isn't over, or the day has a punch-out already. */
  question?: 'early' | 'again';
} {
  const { dayRecord, inAction, outAction, rule, dtTime } = today;
  if (!dayRecord?.checkInTime && !dayRecord?.checkOutTime) return { direction: 'checkIn', action: inAction, due: true };
  const isEnd = dtTime.slice(11, 16) >= hourMinute(rule?.checkOutTime);
  if (dayRecord.checkOutTime && !(hasLeftEarly(today) && outAction === '下班打卡' && isEnd))
    return { direction: 'checkOut', action: outAction, due: false, question: 'again' };
  // Before the shift begins the server takes another scan for a new punch-in.
  if (byScan && outAction === '早退打卡' && inAction === '上班打卡')
    return { direction: 'checkIn', action: inAction, due: false, question: 'again' };
  if (outAction === '早退打卡') return { direction: 'checkOut', action: outAction, due: false, question: 'early' };
  return { direction: 'checkOut', action: outAction, due: isEnd };
}

/** Whether the day's shift has gone by; one that ends in the morning never has. */
export function isShiftOver({ rule, outAction, dtTime }: AttendanceDayData) {
  const [from, to] = [hourMinute(rule?.checkInTime), hourMinute(rule?.checkOutTime)];
  return outAction === '下班打卡' && from < to && dtTime.slice(11, 16) >= to;
}

/** Whether a punch may still be replaced: a later punch-in can't mend a day that has begun. */
export const canReplace = ({ inAction }: AttendanceDayData, direction: Direction) =>
  direction === 'checkOut' || inAction === '上班打卡';

const makeUpLabels: Partial<Record<string, string>> = {
  Passed: 'attendance.apply_supplement_check',
  Waiting: 'attendance.reviewing_status',
  // It waits for the colleagues who vouch for it.
  Guarantee: 'attendance.reviewing_status',
  HaveGuarantee: 'attendance.reviewing_status',
  Nopass: 'attendance.not_approved_status',
};
/** Where a day's make-up punch stands, as the row or key says that applies for one. */
export const makeUpLabel = (auditStates?: string | null) =>
  makeUpLabels[auditStates ?? ''] ?? 'attendance.apply_supplement_check2';

/** "07:52:10" in minutes since midnight. */
export const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

/** One of the day's two stamps at the time `now`: the shift's time, the punch, and how it stands. */
export function stampOf(today: AttendanceDayData, direction: Direction, now: string) {
  const isIn = direction === 'checkIn';
  const due = hourMinute(today.rule?.[isIn ? 'checkInTime' : 'checkOutTime']);
  const time = hourMinute(today.dayRecord?.[isIn ? 'checkInTime' : 'checkOutTime']);
  if (time) {
    const state = (isIn ? today.checkInStates : today.checkOutStates) ?? '';
    const result = (isIn ? today.inResult : today.outResult) ?? '';
    const isFine = (!result || result === '正常') && !/迟到|早退/.test(state);
    return { due, time, note: result || state, tone: isFine ? 'good' : 'warm' } as const;
  }
  const left = due ? minutesOf(due) - minutesOf(now) : 0;
  if (!due) return { due, note: '未打卡', tone: 'soft' } as const;
  if (left > 60) return { due, note: '未到时间', tone: 'soft' } as const;
  if (left > 0) return { due, note: `还有 ${left} 分钟`, tone: isIn ? 'warm' : 'soft' } as const;
  // On a day off nobody is late: the shift has begun, and the server still offers an ordinary punch.
  const isFree = today.inAction === '上班打卡' && today.dtTime.slice(11, 16) > due;
  return { due, note: '未打卡', tone: isIn && !isFree ? 'warm' : 'soft' } as const;
}
