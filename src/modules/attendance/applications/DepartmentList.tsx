/*
 * Picks several people from a paged search among employed staff and answers the screen that asked.
 * The search text goes to the server as the filter, and those already chosen come in as a
 * parameter.
 */
import { BaseApiService } from '@/api/BaseApiService';
import { EMPLOYED } from '@/api/StaffApi';
import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** Choosing the participants of overtime. */
export default function DepartmentList() {
  return (
    <PickPeople
      many
      load={({ search: Filter }, page, size) =>
        BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter }, page, size)
      }
      placeholder="搜索姓名"
      chosen={useScreen<'DepartmentList'>().params.chosen}
      onPick={useAnswer<'DepartmentList'>()}
    />
  );
}
