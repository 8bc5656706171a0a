/*
 * Pages through the operators of one department that have the status `EMPLOYED`, narrowed by the
 * search words, and hands the picked people back as this screen's answer.
 */
import { EMPLOYED, StaffApi } from '@/api/StaffApi';
import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** The second step: the department's people are added to those chosen before. */
export default function QGDeptUsers() {
  const { item, selectedUsers } = useScreen<'QGDeptUsers'>().params;
  return (
    <PickPeople
      many
      load={({ search: filter }, page, size) =>
        StaffApi.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: item.id }, page, size)
      }
      placeholder="搜索 姓名/手机号"
      chosen={selectedUsers}
      onPick={useAnswer<'QGDeptUsers'>()}
    />
  );
}
