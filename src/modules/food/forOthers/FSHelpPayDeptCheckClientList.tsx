/*
 * Offers the people of one department to be chosen, with a search by name.
 */
import { useScreen } from '@/navigation/useScreen';
import { ForOthersApi } from './api';
import { CheckPeople } from './CheckPeople';

export default function FSHelpPayDeptCheckClientList() {
  const { params } = useScreen<'FSHelpPayDeptCheckClientList'>();
  // A departmentId missing from the params is sent as null.
  const { departmentId = null } = params;
  return (
    <CheckPeople
      params={params}
      load={() => ForOthersApi.GetMyDepartmentClient({ DepartmentId: departmentId })}
      searchable
    />
  );
}
