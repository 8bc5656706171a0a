/*
 * Offers a check-in button while the next punch of the day is a check-in, and tells how the punch
 * ended.
 */
import { NorBtn } from '@/components/NorBtn';
import { tell } from '@/components/overlay/dialogs';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { nextPunch } from '../clock/day';
import { punchNotes, usePunch } from '../clock/usePunch';
import { punchLabels } from '../clock/WorkSignButton';

/** The first punch of the day, made from the pass itself. */
export const QuickPunch = () => {
  const { today, punch } = usePunch({ locating: 'onPunch' });
  const press = async () => {
    const result = await punch('checkIn');
    if (result === 'done') void tell('打卡成功');
    else if (result === 'outside') void tell('您不在打卡范围内');
    else ToastUtils.show(translate(punchNotes[result] ?? ''), 3);
  };
  // Nothing is drawn before today is known, nor once nextPunch points to another direction, so the
  // button goes away by itself after a check-in that counts.
  return (
    today &&
    nextPunch(today).direction === 'checkIn' && (
      <NorBtn text={translate(punchLabels[today.inAction ?? '上班打卡'])} onPress={press} />
    )
  );
};
