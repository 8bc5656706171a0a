import { KQApiService } from '@/api/KQApiService';
import { openByName } from '@/navigation/NavigationService';
import { SupplementList } from './supplements';

/** One's own field sign-ins that were filed afterwards. */
export default function WorkOutsideSignRedesignSupplementList() {
  return (
    <SupplementList
      type="OutSign"
      load={KQApiService.GetDayOutSignReListByPage}
      title="我的外勤补签"
      onPress={(item) => void openByName('WorkOutsideSignRedesignSupplementDetail', { item })}
    />
  );
}
