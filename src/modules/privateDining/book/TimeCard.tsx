import { useEffect } from 'react';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';
import type { Application, Room } from '../api';
import type { ChosenTime } from './slots';

export interface Booking {
  name: string;
  /** Those that the room can be booked for, where it needs one. */
  applications: Application[];
  application?: Application;
  time?: ChosenTime;
  /** The application's own time can't be had, so another one is asked for. */
  isTimeErr?: { fault: string };
}

interface TimeCardProps {
  room: Room;
  booking: Booking;
  onPick: (time: ChosenTime) => void;
}

/** When the room is booked for: as the application says, or, without one or where that is taken, as the user chooses. */
export const TimeCard = ({ room: item, booking: { application, time, isTimeErr }, onPick }: TimeCardProps) => {
  const ask = useAsk('BXReceptionRoomCalendarTimelineSelect', onPick);
  const askAgain = useAsk('BXReceptionRoomCalendarTimelineSelect2', onPick);
  const another = {
    item,
    applicationTimeErr: true,
    dinnerDate: time?.dinnerDate ?? (application && DateUtils.format(application.dinnerDate)),
  };
  useEffect(() => {
    if (!isTimeErr || time) return;
    ToastUtils.show(isTimeErr.fault, 1);
    ask(another);
  }, [isTimeErr]);
  if (item.isNeedApply && !time && !isTimeErr) return null;

  const pickDate =
    item.isNeedApply && time ? undefined : () => ask(isTimeErr ? another : { item, dinnerDate: time?.dinnerDate });
  const pickTime = isTimeErr && (() => askAgain(another));
  return (
    <Card className="px-4 py-1">
      <div className="divide-y divide-line">
        <FormRow label="用餐日期" required={!!pickDate} onPress={pickDate}>
          {time ? (
            DateUtils.dayWords(time.dinnerDate)
          ) : (
            <span className="text-mute">{translate('attendance.please_select')}</span>
          )}
        </FormRow>
        {time && (
          <>
            <FormRow label="预计开始时间" onPress={pickTime || undefined}>
              {DateUtils.clockWords(time.dinnerStartTime)}
            </FormRow>
            <FormRow label="预计结束时间" onPress={pickTime || undefined}>
              {DateUtils.clockWords(time.dinnerEndTime)}
            </FormRow>
          </>
        )}
      </div>
    </Card>
  );
};
