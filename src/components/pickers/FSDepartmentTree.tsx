import { useState } from 'react';
import { DCApiService } from '@/api/DCApiService';
import { useScreen } from '@/navigation/useScreen';
import { DepartmentPage } from './DepartmentPage';
import type { DepartmentNode } from './DepartmentTree';

export default function FSDepartmentTree() {
  const { params, back } = useScreen<'FSDepartmentTree'>();
  const [marked, setMarked] = useState<DepartmentNode>();
  return (
    <DepartmentPage
      load={() => DCApiService.GetDepartmentTree(undefined, { showLoading: false })}
      marked={marked}
      onMark={setMarked}
      onSave={(node) => {
        params.returnData?.(node);
        back();
      }}
    />
  );
}
