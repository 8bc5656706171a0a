import { useState } from 'react';
import { useAsk } from '@/navigation/answers';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { DepartmentNode } from '@/utils/people';

/** The department that a page is about, chosen by a key in its head; at first everybody. */
export function useDepartment() {
  const [department, setDepartment] = useState<DepartmentNode>();
  const ask = useAsk('FSDepartmentTree', setDepartment);
  useHeader({ right: { label: department?.text || translate('food.dept_select_btn'), onPress: () => ask() } });
  return department;
}
