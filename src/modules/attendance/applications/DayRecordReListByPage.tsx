import dayjs from 'dayjs';
import { KQApiService } from '@/api/KQApiService';
import { push } from '@/navigation/NavigationService';
import { SupplementList } from './supplements';

const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm:ss') : undefined);

/** One's own make-up punches; each opens as the beginning of a new one. */
export default function DayRecordReListByPage() {
  return (
    <SupplementList
      type="DayRecord"
      load={KQApiService.GetDayRecordReListByPage}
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
