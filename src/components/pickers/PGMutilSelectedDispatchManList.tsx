/*
 * Loads the employed people of the department in `params.item` page by page, narrowed by the
 * search words. Those in `groupPropleList` start ticked and belong to the answer until they are
 * dropped.
 */
import { EMPLOYED, StaffApi } from '@/api/StaffApi';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PickPeople } from './PickPeople';

/** The second step of choosing several people; those of other departments stay chosen. */
export default function PGMutilSelectedDispatchManList() {
  const { params } = useScreen<'PGMutilSelectedDispatchManList'>();
  return (
    <PickPeople
      many
      load={({ search: filter }, page, size) =>
        StaffApi.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: params.item.id }, page, size)
      }
      chosen={params.groupPropleList}
      onPick={useAnswer<'PGMutilSelectedDispatchManList'>()}
    />
  );
}
