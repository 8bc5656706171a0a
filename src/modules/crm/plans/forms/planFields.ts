import type { Field, FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { companyToday } from '@/utils/companyTime';
import { CrmApi } from '../../api';
import { chosenField, contactsOf, followWays, staff } from '../../parts/choices';
import type { CustomerRow } from '../../records';
import {
  type ContactChoice,
  contactFrom,
  DRIVES,
  type PlanDraft,
  relationFields,
  reminders,
  travelModes,
  withHours,
} from './planDraft';
import { CUSTOM, getCustomRepeatTimeString, KEPT, NEVER, presets } from './repeat';

/** In what the forms of plans differ. */
export interface PlanKind {
  /** Of the calendar: it can take whole days, come again and needs no approval. Otherwise a follow plan. */
  isCalendar: boolean;
  /** A stored plan is changed. */
  changes?: boolean;
  /** What a new plan is about: one of one's customers with a lead or an opportunity of theirs, anything, or given. */
  about?: 'customer' | 'any' | 'given';
}

type Fields = Field<PlanDraft>[];

const aboutCustomer: Fields = [
  {
    name: 'customer',
    label: '关联客户',
    required: '请选择关联客户',
    // The same customer again keeps its contact, where the list names none.
    also: (row: CustomerRow, { customer }) => ({
      target: undefined,
      ...((row.id !== customer?.id || row.contactName || row.phone) && contactFrom(row)),
    }),
    ...pickedOn('CustomerSelect', { text: ({ name }) => name }),
  },
  {
    name: 'target',
    label: '关联目标',
    kind: 'record',
    placeholder: '线索或商机，选填',
    blocked: ({ customer }) => (customer ? undefined : '请先选择客户'),
    load: async ({ customer }) => {
      const about = { id: customer!.id };
      const [leads, deals] = await Promise.all([
        CrmApi.clueInfoForCustomer(about),
        CrmApi.opportunityInfoForCustomer(about),
      ]);
      return [
        ...leads.map(({ id, name }) => ({ id, name, business: 15 })),
        ...deals.map(({ id, name }) => ({ id, name, business: 5 })),
      ];
    },
    note: ({ business }) => (business === 15 ? '线索' : '商机'),
  },
];
/** One field for a customer, a lead or an opportunity; the other two follow from it. */
export const aboutAnything: Field<PlanDraft> = {
  name: 'relation',
  label: '关联目标',
  required: '请选择关联目标',
  also: relationFields,
  ...pickedOn('CrmRelationSelect', { text: ({ record }) => record.name }),
};
/** Whose lead or opportunity it is. */
export const customerOfTarget: Field<PlanDraft> = {
  name: 'customer',
  label: '关联客户',
  kind: 'link',
  readOnly: true,
  when: ({ customer, target }) => customer && customer.id !== target?.id,
  text: ({ customer }) => customer?.name,
  open: () => {},
};
const given: Fields = [
  {
    name: 'target',
    label: '关联目标',
    kind: 'link',
    text: ({ target }) => target?.name,
    open: () => {},
    readOnly: true,
  },
  customerOfTarget,
];

/** How one gets there and what that costs. */
export const travelFields: Fields = [
  { name: 'travelMode', label: '出行方式', kind: 'choice', look: 'sheet', lasts: true, options: travelModes },
  { name: 'selfCost', label: '自驾费用', kind: 'amount', unit: '元', when: (d) => d.travelMode === DRIVES },
  { name: 'otherCost', label: '预计费用', kind: 'amount', unit: '元', when: (d) => d.travelMode === 2 },
];
export const attendanceField: Field<PlanDraft> = {
  name: 'isVisit',
  label: '出勤类别',
  kind: 'choice',
  look: 'boxes',
  required: '请选择出勤类别',
  options: [
    { value: 1, label: '外勤', note: '上门拜访' },
    { value: 0, label: '内勤', note: '在办公室' },
  ],
};

/** The cards of a plan's form. */
export function groupsOf({ isCalendar, changes, about }: PlanKind): FieldGroup<PlanDraft>[] {
  const noContact = changes ? '请选择联系人员' : about === 'given' ? '请输入联系人员' : '联系人员和联系电话不能为空';
  const noPhone = changes ? '请选择联系人员和电话' : about === 'given' ? '请输入联系电话' : noContact;
  const mayTakeDays = isCalendar || !!changes;
  /** Its days that have been stay as they are. */
  const comesAgain = ({ record }: PlanDraft) => !!record?.calPlanRule;
  const whole = ({ isFullDay }: PlanDraft) => !!isFullDay;
  /** The hours of a new plan of the calendar follow its times. */
  const moved = (before: PlanDraft, times: Partial<PlanDraft>) =>
    isCalendar && !changes ? withHours(before, times) : times;
  const times = (precision: 'day' | 'minute', when: (draft: PlanDraft) => boolean): Fields => [
    {
      name: 'planStartTime',
      label: '开始',
      kind: 'date',
      precision,
      when,
      required: '请选择开始时间',
      min: (draft) => (comesAgain(draft) ? companyToday() : undefined),
      also: (planStartTime: string, before) => moved(before, { planStartTime }),
    },
    {
      name: 'planEndTime',
      label: '结束',
      kind: 'date',
      precision,
      when,
      required: !changes && '请选择结束时间',
      min: ({ planStartTime }) => planStartTime,
      also: (planEndTime: string, before) => moved(before, { planEndTime }),
    },
  ];
  const repeats = ({ repeat = NEVER }: PlanDraft) => repeat !== NEVER;
  const repeatNames = ({ repeat }: PlanDraft) => [
    NEVER,
    ...presets.map(({ name = '' }) => name),
    CUSTOM,
    ...(repeat === KEPT ? [KEPT] : []),
  ];
  return [
    {
      title: '计划内容',
      fields: [{ name: 'content', label: '计划内容', kind: 'memo', required: '请输入计划内容', max: 200 }],
    },
    {
      title: '时间',
      note: (draft) => (comesAgain(draft) ? '变更从现在起生效，之前的日程和记录不变' : ''),
      boxes: true,
      fields: [
        ...times('minute', (draft) => !whole(draft)),
        ...times('day', whole),
        ...((mayTakeDays
          ? [
              {
                name: 'isFullDay',
                label: '全天',
                kind: 'switch',
                also: (isFullDay: boolean, before: PlanDraft) => {
                  const { planStartTime: from, planEndTime: to } = before;
                  return moved(before, {
                    isFullDay,
                    planStartTime: from && (isFullDay ? from.slice(0, 10) : `${from.slice(0, 10)} 09:00`),
                    planEndTime: to && (isFullDay ? to.slice(0, 10) : `${to.slice(0, 10)} 10:00`),
                  });
                },
              },
              {
                name: 'reminderType',
                label: '提醒',
                kind: 'choice',
                look: 'sheet',
                placeholder: '不提醒',
                options: reminders,
              },
            ]
          : []) as Fields),
      ],
    },
    {
      when: () => isCalendar,
      fields: [
        {
          name: 'repeat',
          label: '重复',
          required: true,
          kind: 'choice',
          look: 'sheet',
          options: (draft: PlanDraft) => repeatNames(draft).map((name) => ({ value: name, label: name })),
        },
        {
          name: 'rule',
          label: '重复规则',
          required: '请设置重复规则',
          when: ({ repeat }: PlanDraft) => repeat === CUSTOM,
          ...pickedOn('CrmCustomRepeatType', {
            params: ({ rule }: PlanDraft) => ({ rule }),
            text: (rule) => getCustomRepeatTimeString({ ...rule, name: CUSTOM }),
          }),
        },
        { name: 'exprireTime', label: '重复到', kind: 'date', placeholder: NEVER, when: repeats },
      ] as Fields,
    },
    {
      title: '客户',
      note: ({ record }) => record?.customerName ?? '',
      when: ({ customer }) => !changes || customer,
      fields: [
        ...(changes
          ? []
          : about === 'any'
            ? [aboutAnything, customerOfTarget]
            : about === 'given'
              ? given
              : aboutCustomer),
        {
          name: 'contact',
          label: '联系人员',
          kind: 'record',
          required: noContact,
          blocked: ({ customer }) => (customer ? undefined : '请先选择客户'),
          load: ({ customer }) => contactsOf(customer!.id).load(),
          note: ({ positionDictName, phone }) => [positionDictName, phone].filter(Boolean).join(' · '),
          also: ({ phone }: ContactChoice) => ({ contactPhone: phone }),
        },
        { name: 'contactPhone', label: '联系电话', kind: 'phone', required: noPhone },
        ...(changes ? [] : [chosenField('way', followWays, { required: '请选择跟进方式' })]),
      ],
    },
    {
      title: '安排',
      fields: [
        attendanceField,
        chosenField('people', { ...staff, many: true }, { label: '参与人员' }),
        { name: 'hours', label: '计划工时', kind: 'number', unit: '小时', max: 6 },
        ...travelFields,
        ...((mayTakeDays
          ? []
          : [{ name: 'remindTime', label: '提醒时间', kind: 'date', precision: 'minute' }]) as Fields),
        ...((changes
          ? [
              {
                name: 'followPlanState',
                label: '计划状态',
                kind: 'choice',
                look: 'sheet',
                placeholder: '不改变',
                options: [
                  { value: 0, label: '待完成' },
                  { value: 6, label: '已取消' },
                ],
              },
            ]
          : []) as Fields),
        ...((isCalendar ? [] : [{ name: 'isLock', label: '锁定计划', kind: 'switch' }]) as Fields),
      ],
    },
    { title: '备注', fields: [{ name: 'memo', label: '备注', kind: 'memo', max: 200 }] },
  ];
}
