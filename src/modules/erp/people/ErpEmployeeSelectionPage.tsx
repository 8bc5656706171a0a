import type { PickedPerson } from '@/api/people';
import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ErpApiService } from '../api';

/** The people of one department, of whom one is chosen. */
export default function ErpEmployeeSelectionPage() {
  const { selectedDept, selectedPersonItem } = useScreen<'ErpEmployeeSelectionPage'>().params;
  const answer = useAnswer<'ErpEmployeeSelectionPage'>();
  const deptId = selectedDept?.id;
  return (
    <PickPeople
      load={({ search: query }, page, size) =>
        ErpApiService.pagedOperators({ query, DepartmentGuid: deptId }, page, size)
      }
      // Whoever belongs elsewhere isn't offered here.
      chosen={selectedPersonItem?.deptId === deptId ? selectedPersonItem : undefined}
      onPick={(person: PickedPerson) => answer({ ...person, deptId })}
    />
  );
}
