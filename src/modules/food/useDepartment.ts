import { useState } from 'react';
import { useAsk } from '@/navigation/answers';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { DepartmentNode } from '@/utils/people';

/** Heads the people of a department. */
export const departmentWords = (department?: DepartmentNode) =>
  department ? department.text || translate('food.dept_select_btn') : '所在部门及下属部门人员';

/** The department that a page is about, chosen by a key in its head; at first everybody. */
export function useDepartment() {
  const [department, setDepartment] = useState<DepartmentNode>();
  const ask = useAsk('FSDepartmentTree', setDepartment);
  useHeader({ right: { label: department?.text || translate('food.dept_select_btn'), onPress: () => ask() } });
  return department;
}
