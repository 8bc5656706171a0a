/*
 * Hands the day from the screen's parameters and the paged lookup of late sign-ins to
 * `SupplementList`; a pressed row travels whole, as `item`, to the detail screen.
 */
import { openByName } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ApplicationApi } from './api';
import { SupplementList } from './supplements';

/** One's own field sign-ins that were filed afterwards. */
export default function WorkOutsideSignRedesignSupplementList() {
  return (
    <SupplementList
      day={useScreen<'WorkOutsideSignRedesignSupplementList'>().params.day}
      type="OutSign"
      load={ApplicationApi.GetDayOutSignReListByPage}
      title="我的外勤补签"
      onPress={(item) => void openByName('WorkOutsideSignRedesignSupplementDetail', { item })}
    />
  );
}
