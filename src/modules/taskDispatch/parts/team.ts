import type { Field, FieldGroup } from '@/components/form/fields';
import type { Column, Rows } from '@/components/form/rows';
import { choose } from '@/components/overlay/dialogs';
import type { PickedPerson } from '@/utils/people';
import { told } from '@/utils/told';
import type { Typed } from '../records';

/** Somebody who works on an order, with what they have done. */
export interface Worker extends PickedPerson {
  workNumberOrTime?: Typed;
  badNumber?: Typed;
  badPrice?: Typed;
}

export interface Team {
  /** One reports for all, and the quantity is shared among `aveNumber` people; otherwise each reports for themselves. */
  isAve: boolean;
  aveNumber?: Typed;
  groupPropleList: Worker[];
  /** Who was last made the reporter; the order of the people is what counts. */
  leader?: string;
}

/** In team average the first one, and nobody else, reports. */
export const withReporters = <Person extends object>(people: readonly Person[], isAve: boolean) =>
  people.map((person, place) => ({ ...person, isLeader: !isAve || place === 0 }));

/** Those of them who report. */
export const reportersOf = ({ groupPropleList, isAve }: Team) =>
  withReporters(groupPropleList, isAve).flatMap(({ id, isLeader }) => (isLeader ? [id] : []));

export const reporterFirst = <Person extends { id: string }>(people: readonly Person[], id: string) => [
  ...people.filter((person) => person.id === id),
  ...people.filter((person) => person.id !== id),
];

export const isShared = ({ isAve }: Team) => isAve;

/** What a table of people holds while `when` is true; without columns the names alone. */
interface Table<Draft> {
  when: (draft: Draft) => unknown;
  columns?: Column<Worker>[];
}

export interface TeamGroup<Draft> {
  /** How the work is shared out; by default a switch between everybody for themselves and team average. */
  mode?: Field<Draft>;
  /** What each person has done, where each reports for themselves. */
  tables?: Table<Draft>[];
  /** Stands over the names, such as what the team has done together. */
  over?: Field<Draft>[];
  /** What else a change of the people does, and a press on a name. */
  people?: PeopleOf<Draft>;
}

type PeopleOf<Draft> = Pick<Field<Draft>, 'also'> &
  Pick<Rows<Worker>, 'press'> & {
    /** What choosing people fills in besides. */
    onChosen?: (people: Worker[], draft: Draft) => Partial<Draft>;
  };

const addWorkers = {
  by: 'people',
  line: ({ id, realName, image, phoneNumber }: PickedPerson): Worker => ({ id, realName, image, phoneNumber }),
} as const;

/** The names alone. */
export const peopleField: Field<Team> = {
  name: 'groupPropleList',
  label: '工作人员',
  required: '请选择工作人员',
  kind: 'rows',
  line: ({ realName, image }) => ({ title: realName, face: image ?? true }),
  add: addWorkers,
};

/**
 * The people of an order. Without average every line has figures of its own; in average one of them reports, and the
 * team's figures stand over the names.
 */
export function teamGroup<Draft extends Team>({
  mode = { name: 'isAve', label: '团队均分', kind: 'switch' } as Field<Draft>,
  tables = [],
  over = [],
  people: { press, also, onChosen } = {},
}: TeamGroup<Draft> = {}): FieldGroup<Draft> {
  const workers = { ...peopleField, also, add: { ...addWorkers, also: onChosen } } as Field<Team>;
  const headCount: Field<Team> = {
    name: 'aveNumber',
    label: '均分人数',
    kind: 'count',
    unit: '人',
    required: '请输入团队均分人数',
    when: isShared,
  };
  const people: Field<Team>[] = [
    {
      name: 'leader',
      label: '报工人',
      kind: 'link',
      when: ({ isAve, groupPropleList }) => isAve && groupPropleList.length > 0,
      text: ({ groupPropleList: [first] }) => first?.realName,
      open: async ({ groupPropleList: [first, ...others] }, set) => {
        const choices = [first!, ...others].map(({ id, realName }) => ({ value: id, text: realName }));
        const id = await choose(choices, '谁来报工', { value: first?.id });
        if (id) set(id);
      },
      also: (id, { groupPropleList }) => ({ groupPropleList: reporterFirst(groupPropleList, id) }),
    },
    { ...workers, when: (draft) => isShared(draft) || !tables.length },
    ...tables.map(({ when, columns }) => ({
      ...workers,
      press,
      columns,
      when: (draft: Team) => !isShared(draft) && when(draft as Draft),
    })),
  ];
  return { title: '工作人员', fields: [mode, headCount, ...over, ...people] as Field<Draft>[] };
}

/** The first one who has reported nothing, where each reports for themselves. */
export function idleFault({ isAve, groupPropleList }: Team, isIdle: (worker: Worker) => boolean, words: string) {
  const line = isAve ? -1 : groupPropleList.findIndex(isIdle);
  const idle = groupPropleList[line];
  return idle && { groupPropleList: { line, cell: 'workNumberOrTime', text: told`${idle.realName}${words}` } };
}

/** What is wrong with the head count. */
export const headCountFault = ({ isAve, aveNumber }: Team) =>
  isAve && aveNumber && !Number(aveNumber) ? { aveNumber: '均分人数不能为0' } : undefined;
