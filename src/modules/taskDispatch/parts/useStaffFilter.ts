import { useRef } from 'react';
import type { Field, Set as Take } from '@/components/form/fields';
import type { Filter } from '@/components/list/filter';
import { usePeoplePicker } from '@/components/pickers/usePeoplePicker';
import { useLastDays } from '@/components/useLastDays';
import { useAsk } from '@/navigation/answers';
import type { DepartmentNode, PickedPerson } from '@/utils/people';

/** Whose work a list shows, and of which days. */
export interface Staff {
  days: [from: string, to: string];
  department: DepartmentNode;
  person: PickedPerson;
}

const days: Field<Staff> = { name: 'days', label: '日期', kind: 'dateRange', required: true };

/** The filter of a list of work: the last week at first, everybody, all departments. `more` are the list's own fields. */
export function useStaffFilter<More extends object = object>(
  more: Field[] = [],
  byDepartment = true,
  day?: string,
): Filter<Staff & More> {
  // A chip or the filter's sheet has asked: whoever did gets the answer.
  const take = useRef<Take>(undefined);
  const pickPerson = usePeoplePicker(([person]) => take.current?.(person), { field: 'filter' });
  const pickDepartment = useAsk('PGDeptSelectTree', (department) => take.current?.(department), 'filter');
  const person: Field<Staff> = {
    name: 'person',
    label: '员工',
    placeholder: '全部员工',
    kind: 'link',
    text: ({ person }) => person?.realName,
    open: ({ person }, set) => {
      take.current = set;
      pickPerson({ chosen: person && [person] });
    },
  };
  const department: Field<Staff> = {
    name: 'department',
    label: '部门',
    placeholder: '全部部门',
    kind: 'link',
    text: ({ department }) => department?.text,
    open: ({ department: item }, set) => {
      take.current = set;
      pickDepartment({ item });
    },
  };
  const fields = [days, person, ...(byDepartment ? [department] : [])];
  const lastDays = useLastDays(7);
  const filter = { fields: [...fields, ...more], start: { days: day ? [day, day] : lastDays } };
  return filter as unknown as Filter<Staff & More>;
}
