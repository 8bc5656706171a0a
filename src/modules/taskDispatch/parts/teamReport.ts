import type { Field, FieldGroup } from '@/components/form/fields';
import type { Column } from '@/components/form/rows';
import { HOURS, PIECES, SPECIAL, type TeamMember, type TeamReport } from '../records';
import { unitOf } from './codes';
import { emptyOrder, isSpecial, isTimed, type OrderDraft, proTypeOf, workOf } from './order';
import { quantityFields, quantityKind, quantityOf } from './quantity';
import { idleFault, isShared, type Team, type TeamGroup, teamGroup, type Worker, withReporters } from './team';

/** An order whose work is reported with it; the figures of a team in average stand in the form itself. */
export interface TeamReportDraft extends OrderDraft {
  workNumberOrTime?: string;
  badNumber?: string;
  badPrice?: string;
  workTimeType: number;
}

type Figures = Pick<Worker, 'workNumberOrTime' | 'badNumber' | 'badPrice'>;

const figures = (proType: number | null | undefined, { workNumberOrTime, badNumber, badPrice }: Figures) =>
  proType === SPECIAL ? {} : { ...quantityOf(proType, workNumberOrTime), badNumber, badPrice };

/** Who has done how much. In average the reporter brings the team's figures. */
export const membersOf = (team: Team & Figures, proType?: number | null): TeamMember[] =>
  withReporters(team.groupPropleList, team.isAve).map(({ id, isLeader, ...own }) => ({
    personId: id,
    isLeader,
    ...(isLeader && figures(proType, team.isAve ? team : own)),
  }));

/** What the order, the people and their work say in the request. */
export function teamReportOf(draft: TeamReportDraft): Omit<TeamReport, 'workDate'> {
  const { aveNumber, ...work } = workOf(draft);
  return {
    ...work,
    // Where work is reported with its order, a special one names no kind, and 0 stands for no average.
    proType: work.proType ?? null,
    aveNumber: aveNumber ?? 0,
    dwPersonList: membersOf(draft, isSpecial(draft) ? SPECIAL : proTypeOf(draft)),
    workTimeType: draft.workTimeType,
  };
}

const defects: Column<Worker>[] = [
  { name: 'badNumber', label: '不良数量', kind: 'count' },
  { name: 'badPrice', label: '扣款', unit: '元', kind: 'amount' },
];

const table = (proType: number, defective: boolean): Column<Worker>[] => [
  { name: 'workNumberOrTime', label: '报工', unit: unitOf(proType), kind: quantityKind(proType) },
  ...(defective ? defects : []),
];

interface WorkersGroup<Draft> extends Pick<TeamGroup<Draft>, 'over' | 'people'> {
  /** Asks for defects and deductions too. */
  defective?: boolean;
}

/** A special task is described in words: nothing of it is counted. */
const countsTogether = (draft: TeamReportDraft) => isShared(draft) && !isSpecial(draft);

/** The people with what each has done, or with what the team has done together. */
export const workersGroup = <Draft extends TeamReportDraft>({
  defective = false,
  over = [],
  people,
}: WorkersGroup<Draft> = {}): FieldGroup<Draft> =>
  teamGroup<Draft>({
    people,
    over: [
      ...over,
      ...(quantityFields<TeamReportDraft>({
        name: 'workNumberOrTime',
        label: '团队报工数量',
        required: '请输入报工数量',
        typeOf: proTypeOf,
        when: countsTogether,
      }) as Field<Draft>[]),
      ...((defective ? sharedDefects : []) as Field<Draft>[]),
    ],
    tables: [
      { when: isSpecial },
      { when: (draft) => !isSpecial(draft) && !isTimed(draft), columns: table(PIECES, defective) },
      { when: isTimed, columns: table(HOURS, defective) },
    ],
  });

const sharedDefects: Field<TeamReportDraft>[] = [
  { name: 'badNumber', label: '不良数量', kind: 'count', required: '请输入不良数量', when: countsTogether },
  { name: 'badPrice', label: '不良扣款', kind: 'amount', unit: '元', required: '请输入不良扣款', when: countsTogether },
];

export const idleWorker = (order: OrderDraft) =>
  isSpecial(order) ? undefined : idleFault(order, ({ workNumberOrTime }) => !Number(workNumberOrTime), '未填报工数');

export const emptyTeamReport: TeamReportDraft = { ...emptyOrder, workTimeType: 0 };
