import type { Field } from '@/components/form/fields';
import type { MealSetting, Window } from '../api';

/** A start and an end, both within the time in which the meal is served at all. */
export function windowFields({ fetchBeginTime: first, fetchEndTime: last }: MealSetting): Field<Window>[] {
  const served = (time: string) => (first && time < first ? first : last && time > last ? last : time);
  return [
    {
      name: 'fetchBeginTime',
      label: 'attendance.start_time',
      kind: 'time',
      required: 'food.select_shunt_start_time_tips',
      also: (time) => ({ fetchBeginTime: served(time) }),
    },
    {
      name: 'fetchEndTime',
      label: 'attendance.finish_time',
      kind: 'time',
      required: 'food.select_shunt_end_time_tips',
      blocked: ({ fetchBeginTime }) => (fetchBeginTime ? undefined : 'attendance.select_start_time_first_tips'),
      also: (time) => ({ fetchEndTime: served(time) }),
    },
  ];
}
