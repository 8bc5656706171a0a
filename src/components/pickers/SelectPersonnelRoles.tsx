/*
 * Offers the employed people from `BaseApiService` without asking for a department first. The
 * search words go out as `Filter`, with a capital letter, unlike in the lists that use `StaffApi`.
 */
import { BaseApiService } from '@/api/BaseApiService';
import { EMPLOYED } from '@/api/StaffApi';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PickPeople } from './PickPeople';

/** Choosing several people of the company. */
export default function SelectPersonnelRoles() {
  return (
    <PickPeople
      many
      load={({ search: Filter }, page, size) =>
        BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter }, page, size)
      }
      placeholder="搜索 姓名/手机号"
      chosen={useScreen<'SelectPersonnelRoles'>().params.chosen}
      onPick={useAnswer<'SelectPersonnelRoles'>()}
    />
  );
}
