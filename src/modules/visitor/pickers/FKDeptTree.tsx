import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FKApiService } from '../api';

/** Choosing people by their department: this step stays open below the second one and hands its answer on. */
export default function FKDeptTree() {
  const { chosen } = useScreen<'FKDeptTree'>().params;
  const ask = useAsk('FKSettingSelectedIntervieweeList', useAnswer<'FKDeptTree'>());
  return (
    <DepartmentPage
      load={() => FKApiService.GetDepartmentTree()}
      onMark={(item) => ask({ item, title: '选择人员', chosen })}
    />
  );
}
