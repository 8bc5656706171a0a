/*
 * Lists the signed-in person's field sign-ins page by page, with a button in the head that leads
 * to the rules. `ListScreen` calls `load` for a page, and each record it brings is drawn by
 * `SignItem` as a card with places and times. Nothing can be changed from here.
 */
import { MapPinned } from 'lucide-react';
import { me } from '@/api/me';
import { FactLines } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { signPlaces } from '../applications/application';
import { FieldSignApi, type FieldSignRecord } from './api';

/** One's own field sign-ins, to read. */
export default function AttendanceSignList() {
  return (
    <ListScreen<FieldSignRecord>
      load={async (_, page, size) => {
        // The list is narrowed by the person's own guid, so `me()` must have answered before a
        // page can be asked for.
        const { userGuid: operatorGuid } = await me();
        return FieldSignApi.AttendanceSignList({ operatorGuid }, page, size);
      }}
      head={{ buttons: [{ label: '打卡规则', onPress: () => void push('FieldClockingRules') }] }}
      empty="还没有外勤签到"
      rowKey={({ guid, signInPlace, signInTime, leaveTime }) => guid ?? `${signInTime} ${leaveTime} ${signInPlace}`}
      row={(sign) => <SignItem {...sign} />}
    />
  );
}

/**
 * `places` gathers the fields not named here, among them both addresses, for `signPlaces` to put
 * into words.
 */
const SignItem = ({ billDate, signInTime, leaveTime, ...places }: FieldSignRecord) => (
  <RecordCard
    sign={<Tile icon={MapPinned} hue="time" />}
    title={translate('attendance.my_signin_sheet_title')}
    text={
      <FactLines
        rows={[
          [translate('attendance.sign_in_address'), signPlaces(places)],
          [translate('attendance.sign_in_time'), DateUtils.timeWords(signInTime)],
          [translate('attendance.sign_out_time'), DateUtils.timeWords(leaveTime)],
        ]}
      />
    }
    when={billDate && DateUtils.dayWords(billDate)}
  />
);
