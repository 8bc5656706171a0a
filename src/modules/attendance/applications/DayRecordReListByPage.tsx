/*
 * Lists one's make-up punches for the day in the route and turns a pressed one into parameters for
 * a new application. The form takes the day and times from these parameters, while the item itself
 * supplies the earlier guarantors.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { ApplicationApi } from './api';
import { SupplementList } from './supplements';

/**
 * Seconds are kept here; the form that receives these times cuts them to minutes itself.
 */
const clock = (time?: string | null) => DateUtils.format(time, 'HH:mm:ss');

/** One's own make-up punches; each opens as the beginning of a new one. */
export default function DayRecordReListByPage() {
  return (
    <SupplementList
      day={useScreen<'DayRecordReListByPage'>().params.day}
      type="DayRecord"
      load={ApplicationApi.GetDayRecordReListByPage}
      title="我的补卡申请"
      onPress={(item) =>
        void push('SupplementCheckIn', {
          time: DateUtils.format(item.checkInTime ?? item.checkOutTime),
          CheckInTime: clock(item.checkInTime),
          CheckOutTime: clock(item.checkOutTime),
          auditReason: item.auditReason ?? undefined,
          item,
        })
      }
    />
  );
}
