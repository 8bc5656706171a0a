import { pressed } from '@/platform/code';
import { translate } from '@/translations';
import type { AttendanceDayData } from './api';
import { hourMinute, isShiftOver, minutesOf, type nextPunch } from './day';
import type { Direction } from './usePunch';

/** Asks before a punch what the day makes worth asking; true when nothing is, or when the user agrees. */
export async function mayPunch(today: AttendanceDayData, question: ReturnType<typeof nextPunch>['question']) {
  if (!question) return true;
  // The homes clock in too, and their first frame has no room for these.
  const [{ ask }, { DateUtils }] = await pressed(() =>
    Promise.all([import('@/components/overlay/dialogs'), import('@/utils/DateUtils')]),
  );
  if (question === 'again')
    return ask(translate('attendance.update_clocking_record_message'), { yes: '重新打卡', no: '先不打卡' });
  const end = hourMinute(today.rule?.checkOutTime);
  const left = end ? minutesOf(end) - minutesOf(today.dtTime.slice(11)) : 0;
  return ask(translate('attendance.leave_early_and_punch_in_tips'), {
    fact: left > 0 && `离 ${end} 下班还有 ${DateUtils.lasting(left)}。`,
    yes: '早退打卡',
    no: '先不打卡',
  });
}

/**
 * Which punch is meant; nothing when the user gives up. Whoever has no punch-in when the shift is over is probably
 * leaving: another one would count the whole day as late.
 */
export async function meantPunch(today: AttendanceDayData, direction: Direction): Promise<Direction | undefined> {
  if (direction === 'checkOut' || !isShiftOver(today)) return direction;
  const { choose } = await pressed(() => import('@/components/overlay/dialogs'));
  const choices: { text: string; value: Direction }[] = [
    { text: '下班打卡', value: 'checkOut' },
    { text: '上班打卡', value: 'checkIn' },
  ];
  return choose(choices, '今天没有上班卡，这次打哪一个？');
}
