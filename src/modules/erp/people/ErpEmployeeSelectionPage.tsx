/*
 * Offers a department's staff page by page and answers with the picked person plus the id of that
 * department.
 */
import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { PickedPerson } from '@/utils/people';
import { ErpApiService } from '../api';

/** The people of one department, of whom one is chosen. */
export default function ErpEmployeeSelectionPage() {
  const { selectedDept, selectedPersonItem, without } = useScreen<'ErpEmployeeSelectionPage'>().params;
  const answer = useAnswer<'ErpEmployeeSelectionPage'>();
  const deptId = selectedDept?.id;
  // A person without a `deptId` doesn't count as another's and stays chosen.
  const isOfAnother = !!selectedPersonItem?.deptId && selectedPersonItem.deptId !== deptId;
  return (
    <PickPeople
      load={async ({ search: query }, page, size) => {
        const answer = await ErpApiService.pagedOperators({ query, DepartmentGuid: deptId }, page, size);
        // This runs after paging, so a page can hold one row fewer than `size`, while `total`
        // still counts the person left out.
        return { ...answer, rows: answer.rows.filter(({ id }) => id !== without) };
      }}
      // Whoever belongs elsewhere isn't offered here.
      chosen={isOfAnother ? undefined : selectedPersonItem}
      onPick={(person: PickedPerson) => answer({ ...person, deptId })}
    />
  );
}
