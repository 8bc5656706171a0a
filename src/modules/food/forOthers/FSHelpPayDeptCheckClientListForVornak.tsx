/*
 * Offers the people of one department to be chosen, for an order at the canteen that the params
 * bring along.
 */
import { useScreen } from '@/navigation/useScreen';
import { ForOthersApi } from './api';
import { CheckPeople } from './CheckPeople';

/** The order names the canteen that was chosen before the dishes. */
export default function FSHelpPayDeptCheckClientListForVornak() {
  const { params } = useScreen<'FSHelpPayDeptCheckClientListForVornak'>();
  // Only departmentId has a default; a missing selectedCanteenItem is passed on as undefined.
  const { departmentId = null, selectedCanteenItem } = params;
  return (
    <CheckPeople
      params={params}
      load={() => ForOthersApi.GetMyDepartmentClient({ DepartmentId: departmentId })}
      searchable
      place={{ canteen: selectedCanteenItem }}
    />
  );
}
