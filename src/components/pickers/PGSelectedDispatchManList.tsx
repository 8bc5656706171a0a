/*
 * Loads the employed people of the department in `params.item` page by page and marks the one
 * chosen before.
 */
import { EMPLOYED, StaffApi } from '@/api/StaffApi';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PickPeople } from './PickPeople';

/** The second step of choosing one person: a tap answers. */
export default function PGSelectedDispatchManList() {
  const { params } = useScreen<'PGSelectedDispatchManList'>();
  // The answer is a list even for one person, so `PGDeptTree` can pass on either second step
  // alike.
  const answer = useAnswer<'PGSelectedDispatchManList'>();
  return (
    <PickPeople
      load={({ search: filter }, page, size) =>
        StaffApi.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: params.item.id }, page, size)
      }
      chosen={params.selectedPersonItem ?? params.selectedAuditPerson}
      onPick={(person) => answer([person])}
    />
  );
}
