/*
 * Lets the user mark a department from `MealApi` and answers with it once the key confirms it.
 */
import { MealApi } from '@/api/MealApi';
import { useAnswer } from '@/navigation/answers';
import { DepartmentPage } from './DepartmentPage';

export default function FSDepartmentTree() {
  const answer = useAnswer<'FSDepartmentTree'>();
  return <DepartmentPage load={() => MealApi.GetDepartmentTree(undefined)} onSave={answer} />;
}
