import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ErpApiService } from '../api';

/** Choosing a person by their department: this step stays open below the second one and hands its answer on. */
export default function ErpDepartmentTreePage() {
  const { selectedPersonItem } = useScreen<'ErpDepartmentTreePage'>().params;
  const askWho = useAsk('ErpEmployeeSelectionPage', useAnswer<'ErpDepartmentTreePage'>());
  return (
    <DepartmentPage
      load={() => ErpApiService.departmentTree()}
      onMark={(selectedDept) => askWho({ selectedDept, selectedPersonItem })}
    />
  );
}
