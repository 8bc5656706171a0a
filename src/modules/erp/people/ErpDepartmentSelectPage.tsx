/*
 * Loads the department tree, shows the department handed over earlier as chosen, and gives the
 * marked one back to the screen that asked for it.
 */
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ErpApiService } from '../api';

/** Choosing a department alone: a press on its mark answers. */
export default function ErpDepartmentSelectPage() {
  const { preData } = useScreen<'ErpDepartmentSelectPage'>().params;
  return (
    <DepartmentPage
      load={() => ErpApiService.departmentTree()}
      chosen={preData}
      onMark={useAnswer<'ErpDepartmentSelectPage'>()}
    />
  );
}
