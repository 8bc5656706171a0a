import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { PGApiService } from '../api';
import {
  approverField,
  emptyOrder,
  isSpecial,
  isTimed,
  jobTypeField,
  nameField,
  type OrderDraft,
  proTypeOf,
  taskField,
  temporaryFields,
  workOf,
} from '../parts/order';
import { quantityFields } from '../parts/quantity';
import { headCountFault, teamGroup, withReporters } from '../parts/team';
import type { DispatchOrder } from '../records';

interface Draft extends OrderDraft {
  quantity?: string;
  memo?: string;
}

const groups: FieldGroup<Draft>[] = [
  {
    fields: [
      // Another kind of order has another name, and its own kind of work.
      { ...jobTypeField(), also: () => ({ jobName: undefined, proType: undefined }) },
      taskField,
      ...temporaryFields,
      nameField,
      ...quantityFields<Draft>({
        name: 'quantity',
        label: '派工数量',
        required: '请输入派工数量',
        typeOf: proTypeOf,
        when: (draft) => !isSpecial(draft),
      }),
    ],
  },
  {
    title: '派工内容',
    fields: [{ name: 'memo', label: '派工内容', kind: 'memo', max: 500, placeholder: '要做什么，注意什么' }],
  },
  teamGroup<Draft>(),
  { fields: [approverField] },
];

/** What still keeps the order from being sent, beside what is missing. */
const check = (draft: Draft) => ({
  quantity: !isSpecial(draft) && draft.quantity === '0' ? '派工数量不能为0' : undefined,
  memo: isSpecial(draft) && !draft.memo?.trim() ? '请输入派工内容' : undefined,
  ...headCountFault(draft),
});

export const orderOf = (draft: Draft): DispatchOrder => ({
  ...workOf(draft),
  [isTimed(draft) ? 'maxTime' : 'maxNumber']: draft.quantity,
  groupPropleList: withReporters(draft.groupPropleList, draft.isAve).map(({ id, isLeader }) => ({ id, isLeader })),
  memo: draft.memo ?? null,
  auditUserGuid: draft.selectedAuditPerson?.id ?? null,
});

/** Handing out work: what, how much, and who does it. */
export default function PGDispatchWorkAdd() {
  return (
    <RecordForm<Draft>
      initial={emptyOrder}
      groups={groups}
      check={check}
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
