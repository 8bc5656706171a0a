import { useState } from 'react';
import { MealApi } from '@/api/MealApi';
import { useAnswer } from '@/navigation/answers';
import type { DepartmentNode } from '@/utils/people';
import { DepartmentPage } from './DepartmentPage';

export default function FSDepartmentTree() {
  const answer = useAnswer<'FSDepartmentTree'>();
  const [marked, setMarked] = useState<DepartmentNode>();
  return (
    <DepartmentPage
      load={() => MealApi.GetDepartmentTree(undefined)}
      marked={marked}
      onMark={setMarked}
      onSave={answer}
    />
  );
}
