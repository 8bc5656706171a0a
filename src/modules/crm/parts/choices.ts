import type { Field, Option } from '@/components/form/fields';
import { type Choice, choose, chooseMany } from '@/components/overlay/dialogs';
import { CrmApi } from '../api';
import type { StaffNode } from '../records';

/** Something of the CRM that was chosen, with its words. */
export interface Chosen {
  id: string;
  text: string;
}

interface From<Row> {
  title: string;
  load: () => Promise<Row[]>;
  /** Stands under a choice and is searched as well. */
  note?: (row: Row) => string | undefined;
}

/** The rows to choose from, each under its id, which stays the same when they are loaded again. */
function remembered<Row extends Chosen>({ load, note }: From<Row>, before: readonly Row[]) {
  const known = new Map(before.map((row) => [row.id, row]));
  const choices = async (): Promise<Choice<string>[]> =>
    (await load()).map((row) => {
      known.set(row.id, row);
      return { text: row.text, value: row.id, note: note?.(row) };
    });
  return { choices, rowsOf: (ids: string[]) => ids.flatMap((id) => known.get(id) ?? []) };
}

/**
 * Lets the user choose one of the CRM's records. All its choice dialogs are this one or the next; it starts from what is
 * chosen now, and nothing is answered when the user gives up:
 *
 *     const way = await pickOne({ title: '跟进方式', load: () => CrmApi.followWayCombo() }, draft.way);
 */
export async function pickOne<Row extends Chosen>(from: From<Row>, chosen?: Row): Promise<Row | undefined> {
  const { choices, rowsOf } = remembered(from, chosen ? [chosen] : []);
  const id = await choose(choices, from.title, { value: chosen?.id });
  return id === undefined ? undefined : rowsOf([id])[0];
}

export async function pickSome<Row extends Chosen>(from: From<Row>, chosen: Row[] = []): Promise<Row[] | undefined> {
  const { choices, rowsOf } = remembered(from, chosen);
  const ids = await chooseMany(choices, from.title, { value: chosen.map(({ id }) => id) });
  return ids && rowsOf(ids);
}

/** Somebody who uses the CRM, as the pickers answer them. */
export interface Colleague extends Chosen {
  phoneNumber?: string;
  deptId?: string;
  deptTitle?: string;
  isSale?: boolean;
}
const departmentOf = ({ deptTitle }: Colleague) => deptTitle;
const asColleague = ({ realName, ...person }: { id: string; realName: string }): Colleague => ({
  ...person,
  text: realName,
});

/** The members of one's own department, or those whom one leads. */
export const colleagues = {
  title: '部门人员',
  load: async () => (await CrmApi.comboPageList({ pagingSearchClose: true })).rows.map(asColleague),
  note: departmentOf,
};
/** Whose customers, leads and opportunities one may look through. */
export const subordinates = {
  title: '归属人',
  load: async () => (await CrmApi.underOpertorComboPage()).rows.map(asColleague),
  note: departmentOf,
};

const peopleBelow = (nodes: StaffNode[]): Colleague[] =>
  nodes.flatMap((node) =>
    node.type === 0 ? peopleBelow(node.children ?? []) : { ...node, id: node.userId ?? node.id, deptId: node.parentId },
  );
/** Everybody who uses the CRM, department by department; a person of two departments stands there once. */
export const staff = {
  title: '选择人员',
  load: async () => [
    ...new Map(peopleBelow(await CrmApi.deptOperatorTree()).map((person) => [person.id, person])).values(),
  ],
  note: departmentOf,
};

export const followWays = { title: '跟进方式', load: () => CrmApi.followWayCombo() };
export const contactsOf = (customerId: string) => ({
  title: '联系人',
  load: async () =>
    (await CrmApi.customerContactSelect({ customerId })).rows.map(({ name = '', ...contact }) => ({
      ...contact,
      text: name,
    })),
  note: ({ positionDictName, phone }: { positionDictName?: string; phone?: string }) =>
    [positionDictName, phone].filter(Boolean).join(' · '),
});

/** A choice list as the options of a form's field. */
export const optionsOf = (load: () => Promise<Chosen[]>) => async (): Promise<Option[]> =>
  (await load()).map(({ id, text }) => ({ value: id, label: text }));

type Draft = Record<string, unknown>;
const words = (value: unknown) => ([value ?? []].flat() as Chosen[]).map(({ text }) => text).join('、');

/** A field that holds what was chosen as it is: one record, or with `many` a list of them. */
export function chosenField<Row extends Chosen>(
  name: string,
  from: From<Row> & { many?: boolean },
  more: Partial<Pick<Field, 'label' | 'required' | 'placeholder' | 'when' | 'readOnly' | 'also'>> = {},
): Field {
  return {
    name,
    label: from.title,
    ...more,
    kind: 'link',
    text: (draft: Draft) => words(draft[name]) || undefined,
    async open(draft: Draft, set) {
      const picked = from.many
        ? await pickSome(from, draft[name] as Row[] | undefined)
        : await pickOne(from, draft[name] as Row | undefined);
      if (picked) set(picked);
    },
  };
}
