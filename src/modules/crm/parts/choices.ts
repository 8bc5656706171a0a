import { chooseRecords } from '@/components/form/chooseRecords';
import type { Field, NamedField } from '@/components/form/fields';
import { whoExactly } from '@/utils/people';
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
  /** Which of them stay as they are, ticked or not. */
  fixed?: (row: Row) => boolean;
}

/**
 * Lets the user choose one of the CRM's records. All its choice dialogs are this one or the next; it starts from what is
 * chosen now, and nothing is answered when the user gives up:
 *
 *     const way = await pickOne({ title: '跟进方式', load: () => CrmApi.followWayCombo() }, draft.way);
 */
export const pickOne = async <Row extends Chosen>(from: From<Row>, chosen?: Row): Promise<Row | undefined> =>
  (await chooseRecords(from.title, from, chosen ? [chosen] : []))?.[0];

export const pickSome = <Row extends Chosen>(from: From<Row>, chosen: Row[] = []): Promise<Row[] | undefined> =>
  chooseRecords(from.title, from, chosen, true);

/** Somebody who uses the CRM, as the pickers answer them. */
export interface Colleague extends Chosen {
  phoneNumber?: string;
  deptId?: string;
  deptTitle?: string;
  isSale?: boolean;
}
const whoOf = ({ deptTitle, phoneNumber }: Colleague) => whoExactly({ departmentName: deptTitle, phoneNumber });
const asColleague = ({ realName, ...person }: { id: string; realName: string }): Colleague => ({
  ...person,
  text: realName,
});

/** The members of one's own department, or those whom one leads. */
export const colleagues = {
  title: '部门人员',
  load: async () => (await CrmApi.comboPageList({ pagingSearchClose: true })).map(asColleague),
  note: whoOf,
};
/** Whose customers, leads and opportunities one may look through. */
export const subordinates = {
  title: '归属人',
  load: async () => (await CrmApi.underOpertorComboPage()).map(asColleague),
  note: whoOf,
};

/** Whatever else stands in the tree, such as the company, holds others. */
const PERSON = 9;
const peopleBelow = (nodes: StaffNode[]): (Colleague & Pick<StaffNode, 'userId'>)[] =>
  nodes.flatMap((node) =>
    node.type === PERSON ? { ...node, deptId: node.parentId } : peopleBelow(node.children ?? []),
  );
/** Everybody who uses the CRM, department by department; a person of two departments stands there once. */
export const staff = {
  title: '选择人员',
  load: async () => {
    const people = peopleBelow(await CrmApi.deptOperatorTree());
    return [...new Map(people.map((person) => [person.userId ?? person.id, person])).values()];
  },
  note: whoOf,
};
/** The same by their sign-in's id, by which alone a customer's sales members are known. */
export const salesStaff = {
  ...staff,
  load: async (): Promise<Colleague[]> =>
    (await staff.load()).map(({ userId, ...person }) => ({ ...person, id: userId ?? person.id })),
};

const departmentsBelow = (nodes: StaffNode[]): Chosen[] =>
  nodes.flatMap(({ id, text, children = [] }) => [{ id, text }, ...departmentsBelow(children)]);
export const departments = {
  title: '部门',
  load: async () => departmentsBelow(await CrmApi.deptNormalTree()),
};

export const followWays = { title: '跟进方式', load: () => CrmApi.followWayCombo() };
export const contactsOf = (customerId: string) => ({
  title: '联系人',
  load: async () =>
    (await CrmApi.customerContactSelect({ customerId })).map(({ name = '', ...contact }) => ({
      ...contact,
      text: name,
    })),
  note: ({ positionDictName, phone }: { positionDictName?: string; phone?: string }) =>
    [positionDictName, phone].filter(Boolean).join(' · '),
});

/** A field that holds what was chosen as it is: one record, or with `many` a list of them. */
export const chosenField = <Name extends string, Row extends Chosen>(
  name: Name,
  { title, ...from }: From<Row> & { many?: boolean },
  more: Partial<Pick<Field, 'label' | 'required' | 'placeholder' | 'when' | 'readOnly' | 'also'>> = {},
): NamedField<Name, 'record'> => ({ name, label: title, ...more, kind: 'record', ...from });
