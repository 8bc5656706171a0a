import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { FindPerson } from './FindPerson';
import { usePlace } from './usePlace';

/** Where a monitor begins: whoever stands before them is found, and opens. */
export default function HealthMonitoringHome() {
  const address = usePlace({
    onRefused: () => ToastUtils.show(translate('attendance.allow_location_permission_tips')),
  });
  return <FindPerson onFound={(infoItem) => push('WorkerStateReport', { infoItem, address })} />;
}
