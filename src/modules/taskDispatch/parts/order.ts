import type { Field } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { asItCame } from '@/utils/normalized';
import type { PickedPerson } from '@/utils/people';
import { HOURS, type ProductTask, SPECIAL, type Work } from '../records';
import { jobTypes, proTypes } from './codes';
import type { Team } from './team';

/** What all forms ask that make an order. */
export interface OrderDraft extends Team {
  jobType?: number;
  /** The product tasks: one, but for reporting several at once. */
  selectedTaskArr: ProductTask[];
  /** Of a temporary order, which has no product task. */
  proType?: number;
  proPrice: string;
  jobName?: string;
  selectedAuditPerson?: PickedPerson;
}

export const emptyOrder: OrderDraft = { selectedTaskArr: [], proPrice: '', isAve: false, groupPropleList: [] };

export const isRegular = ({ jobType }: OrderDraft) => jobType === 0;
const isTemporary = ({ jobType }: OrderDraft) => jobType === 1;
export const isSpecial = ({ jobType }: OrderDraft) => jobType === 2;

/** Pieces or hours: a regular order has it from its product task. */
export const proTypeOf = (order: OrderDraft) =>
  isSpecial(order) ? undefined : isRegular(order) ? order.selectedTaskArr[0]?.proType : order.proType;

/** What a product task brings along. */
export const fromTask = ([task]: ProductTask[]): Partial<OrderDraft> =>
  task ? { jobName: task.proName, proPrice: String(task.proPrice ?? ''), proType: task.proType } : {};

export const jobTypeField = (codes = [0, 1, 2]): Field<OrderDraft> => ({
  name: 'jobType',
  label: '派工类型',
  kind: 'choice',
  required: '请选择派工类型',
  options: jobTypes.filter(({ value }) => codes.includes(value as number)),
});

export const taskField: Field<OrderDraft> = {
  name: 'selectedTaskArr',
  label: '产品任务',
  required: '请选择任务',
  when: isRegular,
  also: fromTask,
  ...pickedOn('PGProTaskTreeList', {
    params: ({ selectedTaskArr: [selectedTaskItem] }: OrderDraft) => ({ selectedTaskItem }),
    text: (tasks) => tasks.map(({ proName }) => proName).join('、'),
  }),
};

export const nameField: Field<OrderDraft> = {
  name: 'jobName',
  label: '派工名称',
  kind: 'text',
  required: '请输入派工名称',
};

/** What kind of work a temporary order is, and what it pays. */
export const temporaryFields: Field<OrderDraft>[] = [
  {
    name: 'proType',
    label: '任务类型',
    kind: 'choice',
    required: '请选择任务类型',
    options: proTypes.filter(({ value }) => value !== SPECIAL),
    when: isTemporary,
  },
  {
    name: 'proPrice',
    label: '单价',
    // A piece may pay less than a cent.
    kind: 'number',
    unit: '元',
    required: '请输入计件单价',
    when: isTemporary,
  },
];

export const approverField: Field<OrderDraft> = {
  name: 'selectedAuditPerson',
  label: '审批人',
  kind: 'people',
  placeholder: '选填',
};

/** What the order says of the work: nothing that was entered for another kind of order, and doesn't show any more. */
export function workOf(order: OrderDraft): Work {
  const { jobType = 0, selectedTaskArr, proPrice, jobName = '', isAve, aveNumber } = order;
  const task = isRegular(order) ? selectedTaskArr[0] : undefined;
  return {
    jobType,
    proId: task?.id ?? null,
    proName: task?.proName ?? null,
    proType: proTypeOf(order),
    proPrice: (task && asItCame(task).proPrice) ?? ((isTemporary(order) && proPrice) || 0),
    jobName,
    isAve,
    aveNumber: isAve ? (aveNumber ?? null) : null,
  };
}

export const isTimed = (order: OrderDraft) => proTypeOf(order) === HOURS;
