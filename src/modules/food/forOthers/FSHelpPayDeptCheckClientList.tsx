import { useScreen } from '@/navigation/useScreen';
import { DCApiService } from '../api';
import { CheckPeople } from './CheckPeople';

export default function FSHelpPayDeptCheckClientList() {
  const { params } = useScreen<'FSHelpPayDeptCheckClientList'>();
  const { departmentId = null } = params;
  return (
    <CheckPeople
      params={params}
      load={() => DCApiService.GetMyDepartmentClient({ DepartmentId: departmentId })}
      searchable
    />
  );
}
