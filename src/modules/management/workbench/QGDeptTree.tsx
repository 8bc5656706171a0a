import { StaffApi } from '@/api/StaffApi';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** The first step of choosing a workbench's people: marking a department opens its people at once. */
export default function QGDeptTree() {
  const { selectedUsers } = useScreen<'QGDeptTree'>().params;
  const askPeople = useAsk('QGDeptUsers', useAnswer<'QGDeptTree'>());
  return (
    <DepartmentPage
      load={() => StaffApi.GetDepartmentTree()}
      onMark={(item) => askPeople({ item, title: '选择人员', selectedUsers })}
    />
  );
}
