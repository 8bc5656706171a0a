/*
 * Loads the department tree, passes on the department the caller had chosen, and hands the saved
 * choice back as the screen's answer.
 */
import { StaffApi } from '@/api/StaffApi';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** Choosing the department by which a list is filtered. */
export default function PGDeptSelectTree() {
  const { item } = useScreen<'PGDeptSelectTree'>().params;
  return (
    <DepartmentPage load={() => StaffApi.GetDepartmentTree()} chosen={item} onSave={useAnswer<'PGDeptSelectTree'>()} />
  );
}
