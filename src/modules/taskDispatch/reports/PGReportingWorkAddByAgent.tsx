/*
 * Files the same report for several people, with one request for each. The first person decides
 * which tasks are offered, and the task's type decides how the quantity is asked for and sent.
 * `reportOf` joins the shared draft with one person, while `sendEach` gets the people, the call
 * for one of them and a way to write a selection back into the form.
 */
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import type { PickedPerson } from '@/utils/people';
import { PGApiService } from '../api';
import { type Filled, noteTime, workDateOf } from '../parts/filled';
import { quantityFields, quantityOf } from '../parts/quantity';
import type { DispatchedTask } from '../records';
import { openReports } from './openReports';
import { sendEach } from './sendEach';

interface Draft extends Filled {
  selectedStaff: PickedPerson[];
  selectedTaskItem?: DispatchedTask;
  workTimeType?: number;
  quantity?: string;
  badNumber?: string;
  badPrice?: string;
}

const overtime = [
  { value: 1, label: 'attendance.work_overtime_weekdays' },
  { value: 2, label: 'attendance.work_overtime_weekend' },
  { value: 3, label: 'attendance.work_overtime_holiday' },
];

/**
 * Only a change of the first person clears the task. Going from A and B to A and C keeps it;
 * taking A out makes B the first, and the task has to be picked again.
 */
const groups: FieldGroup<Draft>[] = [
  {
    fields: [
      {
        name: 'selectedStaff',
        label: '代报工对象',
        kind: 'people',
        many: true,
        from: 'SelectPersonnelRoles',
        required: '请选择代报工对象',
        // The tasks offered are those of the first one.
        also: ([first], { selectedStaff }) =>
          first?.id === selectedStaff[0]?.id ? {} : { selectedTaskItem: undefined },
      },
    ],
  },
  {
    fields: [
      {
        name: 'selectedTaskItem',
        label: '派工任务',
        required: '请选择派工任务',
        // The picker is opened with the first person, so there has to be one before it can offer
        // tasks.
        blocked: ({ selectedStaff }) => (selectedStaff.length ? undefined : '请先选择代报工对象'),
        ...pickedOn('PGDispatchTaskTypeList', {
          params: ({ selectedTaskItem, selectedStaff: [selectedPersonItem] }: Draft) => ({
            item: selectedTaskItem,
            selectedPersonItem,
          }),
          text: ({ jobName }) => jobName,
        }),
      },
      { name: 'workTimeType', label: '报工性质', kind: 'choice', required: '请选择报工性质', options: overtime },
      ...quantityFields<Draft>({
        name: 'quantity',
        label: '本次报工数量',
        placeholder: '输入报工数',
        required: '请输入报工数量',
        // Undefined until a task is picked, so the quantity fields have to cope with an unknown
        // type.
        typeOf: ({ selectedTaskItem }) => selectedTaskItem?.proType,
      }),
      { name: 'badNumber', label: '不良标记数', kind: 'count' },
      { name: 'badPrice', label: '不良扣款', kind: 'amount', unit: '元' },
    ],
  },
];

/**
 * `quantityOf` puts the one typed figure where the task's type wants it, as pieces or as hours.
 * The fallbacks for the task and the nature only satisfy the types as long as the form requires
 * both fields.
 */
const reportOf = (draft: Draft, { id }: PickedPerson) => ({
  jobId: draft.selectedTaskItem?.id ?? '',
  personId: id,
  workTimeType: draft.workTimeType ?? 1,
  ...quantityOf(draft.selectedTaskItem?.proType, draft.quantity),
  badNumber: draft.badNumber,
  badPrice: draft.badPrice,
  workDate: workDateOf(draft),
  memo: null,
  WorkAtts: [],
});

/** Reporting for others: everybody chosen has done as much of the same task. */
export default function PGReportingWorkAddByAgent() {
  return (
    <RecordForm<Draft>
      initial={{ selectedStaff: [] }}
      groups={groups}
      onChange={noteTime}
      submitText="提交申请"
      sendParts={(draft, patch) =>
        sendEach(draft.selectedStaff, {
          name: ({ realName }) => realName,
          // The quantity isn't divided: 10 typed for three people makes three reports of 10.
          send: (person) => PGApiService.AddWorkData(reportOf(draft, person)),
          // The form's selection becomes what is handed over here, so sending again reaches those
          // people and nobody else.
          keep: (selectedStaff) => patch({ selectedStaff }),
        })
      }
      done={{
        toast: '代报工已提交',
        emit: PGEventNames.WORK_ADDED,
        // Takes the people from the draft it is given, in the order they were chosen.
        list: ({ selectedStaff, filledAt }) =>
          openReports(
            selectedStaff.map(({ id }) => id),
            filledAt,
          ),
      }}
    />
  );
}
