import { useState } from 'react';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { DepartmentNode } from '@/utils/people';
import { ErpApiService } from '../api';

/** Choosing a person by their department: this step stays open below the second one and hands its answer on. */
export default function ErpDepartmentTreePage() {
  const { selectedPersonItem } = useScreen<'ErpDepartmentTreePage'>().params;
  const askWho = useAsk('ErpEmployeeSelectionPage', useAnswer<'ErpDepartmentTreePage'>());
  const [marked, setMarked] = useState<DepartmentNode>();
  const lead = (selectedDept: DepartmentNode) => {
    setMarked(selectedDept);
    askWho({ selectedDept, selectedPersonItem });
  };
  return <DepartmentPage load={() => ErpApiService.departmentTree()} marked={marked} onMark={lead} />;
}
