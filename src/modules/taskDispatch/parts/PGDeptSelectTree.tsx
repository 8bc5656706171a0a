import { useState } from 'react';
import { FKApiService } from '@/api/FKApiService';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** Choosing the department by which a list is filtered. */
export default function PGDeptSelectTree() {
  const { item } = useScreen<'PGDeptSelectTree'>().params;
  const [marked, setMarked] = useState(item);
  return (
    <DepartmentPage
      load={() => FKApiService.GetDepartmentTree()}
      marked={marked}
      onMark={setMarked}
      onSave={useAnswer<'PGDeptSelectTree'>()}
    />
  );
}
