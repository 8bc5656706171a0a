import { MapPinned } from 'lucide-react';
import { KQApiService } from '@/api/KQApiService';
import type { FieldSignRecord } from '@/api/KQTypes';
import { me } from '@/api/me';
import { ListScreen } from '@/components/list/ListScreen';
import { Tile } from '@/components/Tile';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';

/** One's own field sign-ins, to read. */
export default function AttendanceSignList() {
  return (
    <ListScreen<FieldSignRecord>
      load={async (_, page, size) => {
        const { userGuid: operatorGuid } = await me();
        return KQApiService.AttendanceSignList({ operatorGuid }, page, size);
      }}
      events={[AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH]}
      head={{ buttons: [{ label: '打卡规则', onPress: () => void push('FieldClockingRules') }] }}
      empty="还没有外勤签到"
      rowKey={({ guid, signInPlace, signInTime, leaveTime }) => guid ?? `${signInTime} ${leaveTime} ${signInPlace}`}
      row={(sign) => <SignItem {...sign} />}
    />
  );
}

const SignItem = ({ billDate, signInPlace, signInTime, leaveTime }: FieldSignRecord) => (
  <div className="flex gap-3 rounded-l bg-card p-3 shadow-card">
    <Tile icon={MapPinned} hue="time" />
    <div className="type-15 min-w-0 flex-1 text-soft">
      <p className="flex flex-wrap items-baseline gap-x-2">
        <span className="type-17 flex-1 basis-[8em] font-semibold text-ink">
          {translate('attendance.my_signin_sheet_title')}
        </span>
        <span className="type-13 text-mute">{billDate && DateUtils.dayWords(billDate)}</span>
      </p>
      <p className="break-words">
        {translate('attendance.sign_in_address')}：{signInPlace}
      </p>
      <p>
        {translate('attendance.sign_in_time')}：{DateUtils.timeWords(signInTime)}
      </p>
      <p>
        {translate('attendance.sign_out_time')}：{DateUtils.timeWords(leaveTime)}
      </p>
    </div>
  </div>
);
