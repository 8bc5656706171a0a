import { StaffApi } from '@/api/StaffApi';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** Chooses a department, beginning with the one that was chosen before. */
export default function FSDeptTreeSelect() {
  const { selectedDeptItem } = useScreen<'FSDeptTreeSelect'>().params;
  const answer = useAnswer<'FSDeptTreeSelect'>();
  return <DepartmentPage load={() => StaffApi.GetDepartmentTree()} chosen={selectedDeptItem} onSave={answer} />;
}
