import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { ApplicationApi } from './api';
import { SupplementList } from './supplements';

const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm:ss') : undefined);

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
          time: dayjs(item.checkInTime ?? item.checkOutTime ?? undefined).format('YYYY-MM-DD'),
          CheckInTime: clock(item.checkInTime),
          CheckOutTime: clock(item.checkOutTime),
          auditReason: item.auditReason ?? undefined,
          item,
        })
      }
    />
  );
}
