/*
 * Builds the form for a new order and sends it. `groups` decides from the draft which fields show,
 * `orderFaults` checks the draft, and `orderOf` turns it into what the service takes. After
 * success the form announces the new work and can lead on to the list of dispatched tasks.
 */
import type { Field, FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { PGApiService } from '../api';
import {
  approverField,
  emptyOrder,
  isSpecial,
  jobTypeField,
  nameField,
  proTypeOf,
  taskField,
  temporaryFields,
} from '../parts/order';
import { quantityFields } from '../parts/quantity';
import { teamGroup } from '../parts/team';
import { type DispatchDraft, orderFaults, orderOf } from './dispatchOrder';

/**
 * Used in two groups for the same `memo`. Their conditions exclude each other, so it shows once,
 * and it is required just for special orders, where it has to say what the work is.
 */
const content = (required?: string): Field<DispatchDraft> => ({
  name: 'memo',
  label: '派工内容',
  kind: 'memo',
  placeholder: '要做什么，注意什么',
  required,
});

const groups: FieldGroup<DispatchDraft>[] = [
  {
    fields: [
      // Another kind of order has another name, and its own kind of work.
      {
        ...jobTypeField(),
        // Returns what else changes in the draft. Choosing the same type again returns nothing, so
        // a name already entered is kept.
        also: (type, { jobType }) => (type === jobType ? {} : { jobName: undefined, proType: undefined }),
      },
      taskField,
      ...temporaryFields,
      nameField,
      ...quantityFields<DispatchDraft>({
        name: 'quantity',
        label: '派工数量',
        required: '请输入派工数量',
        // However many work on it, and whoever of them reports.
        units: ['件，所有人合计', '小时，所有人合计'],
        typeOf: proTypeOf,
        // A special order carries no quantity.
        when: (draft) => !isSpecial(draft),
      }),
    ],
  },
  { title: '派工内容', when: (draft) => !isSpecial(draft), fields: [content()] },
  { title: '派工内容', when: isSpecial, fields: [content('请输入派工内容')] },
  teamGroup<DispatchDraft>(),
  { fields: [approverField] },
];

/** Handing out work: what, how much, and who does it. */
export default function PGDispatchWorkAdd() {
  return (
    <RecordForm<DispatchDraft>
      initial={emptyOrder}
      groups={groups}
      check={orderFaults}
      submitText="提交派工"
      send={(draft) => PGApiService.AddOrUpdateProTaskJob(orderOf(draft))}
      done={{
        toast: '派工成功',
        emit: PGEventNames.WORK_ADDED,
        list: () => void push('PGMyDispatchingTaskList'),
      }}
    />
  );
}
