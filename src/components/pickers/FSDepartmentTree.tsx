import { useState } from 'react';
import { DCApiService } from '@/api/DCApiService';
import type { DepartmentNode } from '@/api/people';
import { useScreen } from '@/navigation/useScreen';
import { DepartmentPage } from './DepartmentPage';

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
