import type { Column } from '@/components/form/rows';
import { isEmpty } from '@/utils/isEmpty';
import { asItCame } from '@/utils/normalized';
import { quantityKind } from '../parts/quantity';
import { type Team, type Worker, withReporters } from '../parts/team';
import { HOURS, PIECES, type Typed } from '../records';
import type { BarCodeInfo, NewCodeReport } from './records';

/** What is reported on the job of a bar code. Of a team in average the figures stand here, otherwise with each person. */
export interface JobDraft extends Team, Pick<Worker, 'workNumberOrTime' | 'badNumber' | 'badPrice'> {
  /** As it was read, or chosen among the lots that came with it. */
  barCode?: string;
  taskInfo?: BarCodeInfo;
  workTimeType: number;
}

export const hasJob = ({ taskInfo }: JobDraft) => taskInfo;
/** Pieces, or something measured with decimals: any other code of a step is that. */
export const stepTypeOf = ({ taskInfo }: JobDraft) => (taskInfo?.stepType ? HOURS : PIECES);

const columnsOf = (stepType: number, defective: boolean): Column<Worker>[] => [
  { name: 'workNumberOrTime', label: '报工', kind: quantityKind(stepType) },
  ...((defective
    ? [
        { name: 'badNumber', label: '不良数量', kind: quantityKind(stepType) },
        { name: 'badPrice', label: '不良扣款', kind: 'amount' },
      ]
    : []) as Column<Worker>[]),
];

/** What each person has made, where `when` holds. */
export const tablesOf = <Draft extends JobDraft>({ defective = false, when = (_: Draft): unknown => true } = {}) =>
  [PIECES, HOURS].map((stepType) => ({
    when: (draft: Draft) => when(draft) && stepTypeOf(draft) === stepType,
    columns: columnsOf(stepType, defective),
  }));

/** What is sent of the job and its people. */
export function reportOf(draft: JobDraft, workDate: string): NewCodeReport {
  const { taskInfo, isAve, aveNumber, groupPropleList, workTimeType } = draft;
  const figures = ({ workNumberOrTime: workNumber, badNumber, badPrice }: Omit<Worker, 'id' | 'realName'>) => ({
    workNumber,
    badNumber,
    badPrice,
  });
  return {
    barCode: taskInfo?.barCode ?? null,
    jobName: taskInfo?.stepName ?? '',
    isTask: taskInfo?.isTask ?? false,
    isAve,
    ...(isAve && { aveNumber, ...figures(draft) }),
    personList: withReporters(groupPropleList, isAve).map(({ id, isLeader, ...own }) => ({
      personId: id,
      isLeader,
      ...(!isAve && figures(own)),
    })),
    workTimeType,
    maxNumber: (taskInfo && asItCame(taskInfo).maxNumber) ?? null,
    workDate,
  };
}

/** Nothing was entered; a 0 is an entry. */
export const isBlank = (quantity?: Typed) => isEmpty(quantity) || Number.isNaN(Number(quantity));
