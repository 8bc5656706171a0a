/*
 * Declares the form for reporting an earlier day: when, who and which task, then the quantity and
 * the content from the shared report fields. The person has to come before the task, because the
 * task field shows only once somebody is chosen and its picker is given that person. Choosing
 * somebody else clears the task and its amount, while choosing the same person again keeps both.
 */
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import type { DispatchedTask } from '../records';
import { contentFields, natureField, ownQuantity } from '../reports/reportFields';
import { type LateDraft, leftWords } from '../reports/workReport';

/** What is asked to report the work of an earlier day. */
export const lateGroups: FieldGroup<LateDraft>[] = [
  {
    fields: [
      { name: 'workDate', label: '报工日期', kind: 'date', precision: 'minute', required: '请选择报工日期' },
      {
        name: 'selectedPersonItem',
        label: '报工人',
        kind: 'people',
        required: true,
        // Nobody reports on the task of another.
        also: (person, { selectedPersonItem }) =>
          person?.id === selectedPersonItem?.id ? {} : { selectedTaskItem: undefined, workTimeOrNumber: undefined },
      },
      {
        name: 'selectedTaskItem',
        label: '派工任务',
        required: '请选择派工任务',
        when: ({ selectedPersonItem }) => selectedPersonItem,
        ...pickedOn('PGDispatchTaskTypeList', {
          // Despite the cast the task is undefined until one has been picked.
          params: ({ selectedTaskItem, selectedPersonItem }: LateDraft) => ({
            item: selectedTaskItem as DispatchedTask,
            selectedPersonItem,
          }),
          text: ({ jobName }) => jobName,
        }),
      },
    ],
  },
  { title: '本次报工', note: leftWords, fields: [natureField(), ...ownQuantity()] },
  { title: '报工内容', fields: contentFields() },
];
