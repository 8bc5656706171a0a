/*
 * Supplies the two time fields of a window and the check of their order, so that forms share the
 * same limits. The fields bound each time singly by the hours of the meal; `windowFault` compares
 * the two.
 */
import { endFault } from '@/components/form/faults';
import type { Field } from '@/components/form/fields';
import type { MealSetting, Window } from '../api';
import { windowOf } from './period';

/** A start and an end, both within the time in which the meal is served at all. */
export function windowFields(meal: MealSetting): Field<Window>[] {
  const { fetchBeginTime, fetchEndTime } = windowOf(meal);
  const served = { kind: 'time', min: () => fetchBeginTime, max: () => fetchEndTime } as const;
  return [
    {
      ...served,
      name: 'fetchBeginTime',
      label: 'attendance.start_time',
      required: 'food.select_shunt_start_time_tips',
    },
    {
      ...served,
      name: 'fetchEndTime',
      label: 'attendance.finish_time',
      required: 'food.select_shunt_end_time_tips',
      // The end stays closed, with a hint, until there is a start to compare it with.
      blocked: (draft) => (draft.fetchBeginTime ? undefined : 'attendance.select_start_time_first_tips'),
    },
  ];
}

/**
 * The fault is filed under the end, so it belongs to that field and not to the start.
 */
export const windowFault = ({ fetchBeginTime, fetchEndTime }: Window) => ({
  fetchEndTime: endFault(fetchBeginTime, fetchEndTime),
});
