/*
 * Lists the work the user has handed out, with filters for staff, status, kind and whether it is
 * closed. The filter's values are turned into the service's question on each load, and a press on
 * a row opens the screen that fits its kind of work.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { isTold } from '@/utils/money';
import { PGApiService } from '../api';
import { proTypes, unitOf } from '../parts/codes';
import { type Staff, useStaffFilter } from '../parts/useStaffFilter';
import { WorkCard } from '../parts/WorkCard';
import { type MyTask, SPECIAL } from '../records';

/** Stands for every status and every kind of work. */
const ALL = 3;
/**
 * The position is the status number: 0 not reported, 1 waiting, 2 approved. It serves as the
 * filter's value and finds the words for a card, so the order must not change.
 */
const statuses: (readonly [Tone, string])[] = [
  ['running', '未报工'],
  ['waiting', '待审批'],
  ['done', '已审批'],
];

interface Wanted {
  status: number;
  /**
   * A card looks its label up in `proTypes` by this same number, as an index.
   */
  proType: number;
  /**
   * Kept as the text 'true' or 'false', or unset when neither is chosen.
   */
  isOver: string;
}
const fields: Field<Wanted>[] = [
  {
    name: 'status',
    label: '报工状态',
    kind: 'choice',
    options: statuses.map(([, label], value) => ({ value, label })),
  },
  { name: 'proType', label: '任务类型', kind: 'choice', options: proTypes },
  {
    name: 'isOver',
    label: '是否完成',
    kind: 'choice',
    options: [
      { value: 'false', label: '进行中' },
      { value: 'true', label: '已关闭' },
    ],
  },
];

/**
 * Special tasks have a screen of their own, where they are decided; other kinds open the one that
 * shows the last report.
 */
const open = (item: MyTask) =>
  void push(item.proType === SPECIAL ? 'PGMyDispatchingTaskDetail' : 'PGReportingWorkNoOperationDetail', { item });

/** The work that the user has handed out, a row for each who reports on it. */
export default function PGMyDispatchingTaskList() {
  // An unset `isOver` is asked as null, so that it differs from false. The row key joins job and
  // person, because one job gives a row for each of its workers. A closed task shows 已关闭 whatever
  // its status, and amounts are left out for special tasks and where no total is told.
  return (
    <ListScreen<MyTask, Staff & Wanted>
      load={({ days, person, department, status = ALL, proType = ALL, isOver }, page, size) =>
        PGApiService.GetMyPgTask(
          {
            beginDate: days?.[0],
            endDate: days?.[1],
            bgPersonId: person?.id ?? null,
            departmentId: department?.id ?? null,
            status,
            proType,
            isOver: isOver ? isOver === 'true' : null,
          },
          page,
          size,
        )
      }
      rowKey={({ jobId, bgPersonId }) => `${jobId} ${bgPersonId}`}
      filter={useStaffFilter<Wanted>(fields as Field[])}
      row={(task) => (
        <WorkCard
          person={task.bgPerson}
          title={task.jobName}
          status={task.isOver ? ['withdrawn', '已关闭'] : statuses[task.status]}
          amounts={
            task.proType === SPECIAL || !isTold(task.allNumber)
              ? []
              : [
                  ['剩余', `${task.syNumber ?? '--'} ${unitOf(task.proType)}`],
                  ['派工', `${task.allNumber ?? '--'} ${unitOf(task.proType)}`],
                ]
          }
          kind={proTypes[task.proType]?.label}
          when={momentWords(task.jobTime)}
          onPress={() => open(task)}
        />
      )}
    />
  );
}
