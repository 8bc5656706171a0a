import { useState } from 'react';
import { DCApiService } from '@/api/DCApiService';
import { useAnswer } from '@/navigation/answers';
import type { DepartmentNode } from '@/utils/people';
import { DepartmentPage } from './DepartmentPage';

export default function FSDepartmentTree() {
  const answer = useAnswer<'FSDepartmentTree'>();
  const [marked, setMarked] = useState<DepartmentNode>();
  return (
    <DepartmentPage
      load={() => DCApiService.GetDepartmentTree(undefined)}
      marked={marked}
      onMark={setMarked}
      onSave={answer}
    />
  );
}
