/*
 * Describes the three kinds of administrative request as data, so that one page can show and send
 * them all. For each, presets and likely give the first draft, groups builds the fields from the
 * loaded offers, check finds faults, and send turns the draft into the fields of the request and
 * names the call that submits them. The small helpers on top make required fields and choices and
 * word prices and stock. Drafts hold texts as typed; conversion to numbers, times and ids happens
 * only in send.
 */
import { CarFront, type LucideIcon, PackageOpen, Stamp } from 'lucide-react';
import type { Check } from '@/components/form/faults';
import type { Field, FieldGroup, Option } from '@/components/form/fields';
import { chooseMany } from '@/components/overlay/dialogs';
import { yuan } from '@/components/Yuan';
import { comingHour, hoursAfter, movedEnd } from '@/utils/comingHour';
import { isTold } from '@/utils/money';
import type { RequestOffers, SupplyItem } from '../api';
import { ApprovalApi } from '../api';
import { departmentOf, loadPeople } from '../parts/contacts';
import type { Person } from '../settings/rules';
import { type RequestDraft, type SupplyRow, sealFaults, supplyFaults, vehicleFaults } from './request';

/** A kind of administrative request: its form, and what is sent. */
export interface RequestKind {
  /**
   * Also the key by which offers and earlier requests are fetched, a refused request is matched,
   * and the tab of the list is chosen after filing.
   */
  businessType: string;
  /** "用车申请" */
  name: string;
  icon: LucideIcon;
  intro: string;
  description: string;
  /** The choices that begin with their first option: the group of options, and the field. */
  presets: Partial<Record<string, keyof RequestDraft>>;
  /** What else is likely, before anybody has chosen it. */
  likely: (applicant: Person) => Partial<RequestDraft>;
  /**
   * A function, since the choices and the supplies on offer are known only after loading.
   */
  groups: (offers: RequestOffers) => FieldGroup<RequestDraft>[];
  check: Check<RequestDraft>;
  /**
   * Gives the fields and the call separately: the page adds applicant, reason, project and files
   * to the fields before it submits.
   */
  send: (draft: RequestDraft) => { submit: (request: object) => Promise<unknown>; fields: object };
}

type Name = keyof RequestDraft;
/** What is missing says so with the field's own name. */
const needed = <Known extends Field<RequestDraft>>(field: Known): Known => ({
  ...field,
  required: `请填写${field.label}`,
});
/**
 * Required, and at most 60 characters long.
 */
const text = (name: Name, label: string) => needed({ name, label, kind: 'text', max: 60 });
const moment = (name: Name, label: string, precision: 'day' | 'minute' = 'minute') =>
  needed({ name, label, kind: 'date', precision });

/** The options of one group, without those that lack something. */
export const optionsOf = ({ options }: RequestOffers, wanted: string): Option[] =>
  (options ?? []).flatMap(({ group, code, text }) =>
    group === wanted && code && text ? { value: code, label: text } : [],
  );
const choice = (offers: RequestOffers, group: string, name: Name, label: string) =>
  needed({ name, label, kind: 'choice', options: optionsOf(offers, group) });

/**
 * Puts a T for the space and adds the seconds, so a moment ending in " 09:00" ends in "T09:00:00".
 */
const asTime = (moment: string) => `${moment.replace(' ', 'T')}:00`;

const priceOf = ({ unitPrice }: SupplyItem) => (isTold(unitPrice) ? `${yuan(unitPrice)}/件` : undefined);
/**
 * Compares with undefined and null instead of testing for truth, so that a stock of 0 is shown as
 * such and not left out.
 */
const stockOf = ({ availableQuantity: left }: SupplyItem) =>
  left === undefined || left === null ? undefined : `库存 ${left} 件`;
const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' · ');

/** Several things are ticked at once; those that were there keep their quantity. */
async function chooseSupplies({ supplyItems }: RequestOffers, lines: readonly SupplyRow[]) {
  // Without an id a thing can't be ordered, and without a name it can't be recognised, so neither
  // is offered.
  const items = (supplyItems ?? []).filter(({ id, itemName }) => id && itemName);
  const choices = items.map((item) => ({
    value: item.id,
    text: item.itemName,
    note: join(item.itemCode, item.specification, priceOf(item), stockOf(item)),
  }));
  const picked = await chooseMany(choices, '选择领用物品', { value: lines.map(({ item }) => item.id) });
  // The result follows what was picked. With A at 3 pieces in the form and A and B ticked, A keeps
  // its 3 and B starts with an empty quantity; a line that is no longer ticked drops out. If the
  // dialog gives no answer, undefined is passed on instead of an empty list, which would mean that
  // nothing was ticked.
  return picked?.map(
    (id) => lines.find(({ item }) => item.id === id) ?? { item: items.find((item) => item.id === id)!, quantity: '' },
  );
}

/** How many hours a journey takes, as long as nobody says otherwise. */
const JOURNEY = 2;

export const VEHICLE: RequestKind = {
  businessType: 'VEHICLE',
  name: '用车申请',
  icon: CarFront,
  intro: '填写出行信息',
  description: '信息越完整，车辆安排越高效',
  presets: { vehicleType: 'vehicleType', vehiclePreference: 'preference' },
  // The hour is read once and the end counted from it, so the two always belong together: a start
  // at 09:00 suggests an end at 11:00. The applicant is taken to be travelling too.
  likely: (applicant) => {
    const startTime = comingHour();
    return { startTime, endTime: hoursAfter(startTime, JOURNEY), participants: [applicant] };
  },
  // Start and end are tied together: a changed start goes through movedEnd with the usual length
  // of a journey, and the end has the start as its minimum once there is one.
  groups: (offers) => [
    {
      title: '行程安排',
      note: '确认出发与结束时间',
      boxes: true,
      fields: [
        { ...moment('startTime', '用车时间'), also: (start: string, before) => movedEnd(start, before, JOURNEY) },
        { ...moment('endTime', '预计结束'), min: ({ startTime }) => startTime || undefined },
        text('from', '出发地点'),
        text('to', '目的地点'),
      ],
    },
    {
      title: '同行信息',
      note: '填写项目、同行人与里程',
      fields: [
        text('project', '关联项目'),
        needed({
          name: 'participants',
          label: '行程参与人',
          kind: 'record',
          many: true,
          // Colleagues are fetched through this function, not along with the offers.
          load: () => loadPeople(),
          text: ({ name }: Person) => name,
          note: departmentOf,
        }),
        needed({ name: 'mileage', label: '预计里程', kind: 'count', unit: '公里' }),
      ],
    },
    {
      title: '车辆需求',
      note: '选择车辆用途及安排方式',
      fields: [
        choice(offers, 'vehicleType', 'vehicleType', '用车类型'),
        choice(offers, 'vehiclePreference', 'preference', '车辆安排偏好'),
      ],
    },
  ],
  check: vehicleFaults,
  // Participants go out as ids alone. Number turns an empty text into 0, so the mileage has to be
  // a required field for a missing one not to pass as zero.
  send: (draft) => ({
    submit: (request) => ApprovalApi.SubmitVehicleApplication(request, { showLoading: false }),
    fields: {
      startTime: asTime(draft.startTime),
      endTime: asTime(draft.endTime),
      departure: draft.from.trim(),
      destination: draft.to.trim(),
      vehicleType: draft.vehicleType,
      participantIds: draft.participants.map(({ id }) => id),
      estimatedMileage: Number(draft.mileage),
      vehiclePreference: draft.preference,
    },
  }),
};

export const SEAL: RequestKind = {
  businessType: 'SEAL',
  name: '用章申请',
  icon: Stamp,
  intro: '填写用章信息',
  description: '请准确填写文件与印章要求',
  presets: { sealType: 'sealType', archivePolicy: 'archivePolicy' },
  // The first ten characters are the day, which is all this field asks for.
  likely: () => ({ useTime: comingHour().slice(0, 10) }),
  // The choice about the seal across page edges has its options written here, not taken from the
  // offers, and no preset: it has to be made deliberately.
  groups: (offers) => [
    {
      title: '文件信息',
      note: '确认用章时间与文件内容',
      fields: [
        moment('useTime', '计划用章时间', 'day'),
        text('project', '关联合同/项目'),
        text('fileName', '文件名称'),
      ],
    },
    {
      title: '印章要求',
      note: '选择印章类型、份数及归档方式',
      fields: [
        choice(offers, 'sealType', 'sealType', '印章类型'),
        needed({ name: 'count', label: '用章份数', kind: 'count', unit: '份' }),
        {
          name: 'crossSeal',
          label: '骑缝章',
          kind: 'choice',
          required: '请选择骑缝章需求',
          options: [
            { value: 'yes', label: '需要骑缝章' },
            { value: 'no', label: '不需要' },
          ],
        },
        choice(offers, 'archivePolicy', 'archivePolicy', '文件归档'),
      ],
    },
  ],
  check: sealFaults,
  // The day is sent as its midnight. Anything but "yes" becomes false for crossPageSeal, so an
  // unanswered question would read as a no; the field is required for that reason.
  send: (draft) => ({
    submit: (request) => ApprovalApi.SubmitSealApplication(request, { showLoading: false }),
    fields: {
      useTime: `${draft.useTime}T00:00:00`,
      documentName: draft.fileName.trim(),
      sealType: draft.sealType,
      copyCount: Number(draft.count),
      crossPageSeal: draft.crossSeal === 'yes',
      archivePolicy: draft.archivePolicy,
    },
  }),
};

export const OFFICE_SUPPLY: RequestKind = {
  businessType: 'OFFICE_SUPPLY',
  name: '办公用品/礼品领用申请',
  icon: PackageOpen,
  intro: '填写领用信息',
  description: '按需选择物品，提交后进入审批',
  presets: { requestKind: 'requestKind' },
  likely: () => ({ requestedTime: comingHour() }),
  // The lines are edited as rows and added through the dialog, which gets the current ones so that
  // they are ticked when it opens.
  groups: (offers) => [
    {
      title: '领用信息',
      note: '确认领用类型、时间与关联事项',
      fields: [
        choice(offers, 'requestKind', 'requestKind', '申请类型'),
        moment('requestedTime', '计划领用时间'),
        text('project', '关联客户/项目'),
      ],
    },
    {
      title: '领用明细',
      fields: [
        {
          name: 'lines',
          label: '领用明细',
          kind: 'rows',
          required: true,
          // Price and stock stand here only to be read while choosing a quantity; neither is sent.
          line: ({ item }: SupplyRow) => ({
            title: item.itemName,
            note: join(item.specification, priceOf(item), stockOf(item)),
          }),
          columns: [{ name: 'quantity', label: '数量', unit: '件', kind: 'count' }],
          add: { by: 'dialog', choose: (lines: SupplyRow[]) => chooseSupplies(offers, lines) },
        },
      ],
    },
  ],
  check: supplyFaults,
  // Of a line only the catalogue id and the quantity as a number go out; name, specification and
  // price stay behind.
  send: (draft) => ({
    submit: (request) => ApprovalApi.SubmitOfficeSupplyApplication(request, { showLoading: false }),
    fields: {
      requestKind: draft.requestKind,
      requestedTime: asTime(draft.requestedTime),
      items: draft.lines.map(({ item, quantity }) => ({ catalogItemId: item.id, quantity: Number(quantity) })),
    },
  }),
};
