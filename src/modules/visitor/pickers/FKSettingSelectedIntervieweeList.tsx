/*
 * Offers the people of one department, page by page, with more than one to be chosen. The search
 * text goes to the server as `filter` beside the department's id, and the people picked become
 * this screen's answer.
 */
import { EMPLOYED } from '@/api/StaffApi';
import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FKApiService } from '../api';

/** The second step of choosing people: any number of a department's. */
export default function FKSettingSelectedIntervieweeList() {
  const { item, chosen } = useScreen<'FKSettingSelectedIntervieweeList'>().params;
  return (
    <PickPeople
      many
      placeholder="搜索 姓名/手机号"
      load={({ search: filter }, page, size) =>
        FKApiService.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: item.id }, page, size)
      }
      chosen={chosen}
      onPick={useAnswer<'FKSettingSelectedIntervieweeList'>()}
    />
  );
}
