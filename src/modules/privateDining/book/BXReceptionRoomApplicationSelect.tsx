/*
 * Lets the user pick one of the applications handed over in the navigation and gives the choice
 * back as the answer of this screen. Nothing is fetched: load just wraps the list from the params,
 * so the choice is as fresh as the list the booking form loaded.
 */
import { FactLines } from '@/components/FormRow';
import { PickScreen } from '@/components/pickers/PickScreen';
import { Status } from '@/components/Status';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { Application } from '../api';
import { hoursWords, states } from '../apply/words';

/** Chooses the application for which a room is booked. */
export default function BXReceptionRoomApplicationSelect() {
  // The second value is the application chosen so far; null is turned into undefined below, so
  // that no row counts as chosen.
  const { application, selectApplicationItem } = useScreen<'BXReceptionRoomApplicationSelect'>().params;
  return (
    <PickScreen<Application>
      load={async () => application}
      rowKey={({ id }) => id}
      chosen={selectApplicationItem ?? undefined}
      text={({ operatorName, status }) => (
        <span className="flex flex-wrap items-center gap-2">
          {operatorName}
          {states[status] && <Status tone={states[status][0]}>{states[status][1]}</Status>}
        </span>
      )}
      note={(each) => (
        <FactLines
          rows={[
            ['用餐日期', DateUtils.dayWords(each.dinnerDate)],
            ['用餐时间', hoursWords(each)],
            ['用餐配置项', each.cafeteriaApprovalRuleTitle],
          ]}
        />
      )}
      onPick={useAnswer<'BXReceptionRoomApplicationSelect'>()}
    />
  );
}
