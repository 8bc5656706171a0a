import type { Option } from '@/components/form/fields';
import { wallClock } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import type { RequestOffers } from '../api';
import { hasValue, type Raw } from '../parts/values';
import type { ApprovalAttachment } from '../parts/view';
import type { Person } from '../settings/rules';
import { optionsOf } from './kinds';
import type { CarriedFile, RequestDraft, SupplyRow } from './request';

/** What the labelled values of an application are called. */
const labels: Record<string, readonly string[]> = {
  startTime: ['用车时间', '开始时间'],
  endTime: ['预计结束时间', '结束时间'],
  departure: ['出发地点'],
  destination: ['目的地点'],
  relatedName: ['关联项目', '关联合同/项目', '关联客户/项目'],
  participants: ['行程参与人'],
  estimatedMileage: ['预计里程'],
  vehicleType: ['用车类型'],
  vehiclePreference: ['车辆安排偏好', '车辆偏好'],
  useTime: ['计划用章时间', '用章时间'],
  documentName: ['文件名称'],
  sealType: ['印章类型'],
  copyCount: ['用章份数'],
  crossPageSeal: ['骑缝章', '骑缝章需求', '是否骑缝', '是否骑缝章', '是否需要骑缝章'],
  archivePolicy: ['文件归档'],
  requestKind: ['申请类型', '领用类型'],
  requestedTime: ['计划领用时间', '领用时间'],
};

/** A value of an application: by its key in any of the places that keep it, else by its label. */
function readValue(record: Raw, name: string, ...otherNames: string[]): unknown {
  const places = [record.businessData, record.formData, record].filter((place) => place && typeof place === 'object');
  for (const place of places)
    for (const key of [name, ...otherNames]) if (place[key] !== null && place[key] !== undefined) return place[key];
  return readField(record, name);
}

function readField(record: Raw, name: string): unknown {
  return many<Raw>(record.fields).find(({ label }) => labels[name]?.includes(String(label ?? '').trim()))?.value;
}

const asText = (value: unknown) => String(value ?? '').trim();
/** The first figure in a text, as a whole one. */
function asCount(value: unknown) {
  const [figure] = /\d[\d,]*(\.\d+)?/.exec(asText(value)) ?? [];
  return figure ? String(Math.round(Number(figure.replaceAll(',', '')))) : '';
}
const asMoment = (value: unknown, form = 'YYYY-MM-DD HH:mm') => {
  const moment = hasValue(value) ? dayjs(wallClock(value as string)) : undefined;
  return moment?.isValid() ? moment.format(form) : '';
};

/** The code of an option that is named by its code or by its words. One that isn't offered any more stays in sight. */
function asOption(value: unknown, options: readonly Option[]): string {
  const text = asText(value);
  const option = options.find((each) => [String(each.value), each.label].some((name) => name.trim() === text));
  return String(option?.value ?? text);
}

/** Both times of a journey; they may stand in one text. */
function vehicleTimes(record: Raw) {
  const start = readValue(record, 'startTime');
  const [from, to] = typeof start === 'string' ? start.split(/\s+[至到]\s+/) : [start];
  return { startTime: asMoment(from), endTime: asMoment(readValue(record, 'endTime') ?? to) };
}

const entriesOf = (value: unknown): (Raw | string)[] =>
  typeof value === 'string' ? value.split(/[、，,；;]/) : many(value as Raw[]);

/** Those whom an application names as going along: by id, by name, or both. */
const participantsOf = (value: unknown) =>
  entriesOf(value)
    .map((entry) => {
      const isRecord = typeof entry === 'object' && entry !== null;
      const id = asText(isRecord ? (entry.personId ?? entry.id) : entry);
      return { id, name: isRecord ? asText(entry.personName ?? entry.name) : id };
    })
    .filter(({ id, name }) => id || name);

/** Where only ids were kept, the labelled value still says the names, in the same order. */
function readParticipants(record: Raw) {
  const people = participantsOf(readValue(record, 'participants', 'participantIds'));
  const labelled = participantsOf(readField(record, 'participants'));
  if (labelled.length !== people.length) return people;
  return people.map(({ id, name }, place) => ({ id, name: name === id ? labelled[place]!.name : name }));
}

export const namesPeople = (record: Raw) => readParticipants(record).length > 0;

/** By id; by name only whom nobody else is called like. */
function resolveParticipants(record: Raw, people: readonly Person[]) {
  const known = new Map(people.map((person) => [String(person.id), person]));
  const found = readParticipants(record).map(({ id, name }) => {
    const [called, ...others] = [...known.values()].filter((person) => person.name.trim() === name);
    return known.get(id) ?? (others.length ? undefined : called);
  });
  return [...new Set(found.filter((person) => !!person))];
}

/** Whether a seal goes across the pages, said in whatever words; empty where they leave it open. */
export function asCrossPageSeal(value: unknown): 'yes' | 'no' | '' {
  const text = asText(value).toLowerCase();
  if (/^(false|0|no|n|否)$|^无[需须]|^不(需要|需骑缝|骑缝|盖骑缝)/.test(text)) return 'no';
  return /^(true|1|yes|y|是)$|^(需要|需骑缝|骑缝章)/.test(text) ? 'yes' : '';
}

function supplyLines(record: Raw, { supplyItems }: RequestOffers) {
  const items = many<Raw>(record.supplyItems);
  const lines = items.flatMap(({ catalogItemId, id, quantity }): SupplyRow[] => {
    const item = supplyItems?.find((offer) => String(offer.id) === String(catalogItemId ?? id));
    return item ? [{ item, quantity: asText(quantity) }] : [];
  });
  return { lines, isShort: lines.length < items.length };
}

/** What a refused application leaves for a new one. Only what was found is there. */
export function buildApprovalApplicationPrefill(
  record: Raw,
  offers: RequestOffers = {},
  people: readonly Person[] = [],
): { draft: Partial<RequestDraft>; isShort: boolean } {
  const option = (name: string) => asOption(readValue(record, name), optionsOf(offers, name));
  const { lines, isShort } = supplyLines(record, offers);
  const attachments = many<ApprovalAttachment>(record.attachments);
  const all: Partial<RequestDraft> = {
    ...vehicleTimes(record),
    from: asText(readValue(record, 'departure')),
    to: asText(readValue(record, 'destination')),
    project: asText(readValue(record, 'relatedName')),
    participants: resolveParticipants(record, people),
    mileage: asCount(readValue(record, 'estimatedMileage')),
    vehicleType: option('vehicleType'),
    preference: option('vehiclePreference'),
    useTime: asMoment(readValue(record, 'useTime'), 'YYYY-MM-DD'),
    fileName: asText(readValue(record, 'documentName')),
    sealType: option('sealType'),
    count: asCount(readValue(record, 'copyCount')),
    crossSeal: asCrossPageSeal(readValue(record, 'crossPageSeal', 'crossSeal')),
    archivePolicy: option('archivePolicy'),
    requestKind: option('requestKind'),
    requestedTime: asMoment(readValue(record, 'requestedTime')),
    reason: asText(record.reason),
    lines,
    files: attachments
      .filter(({ attachmentId }) => hasValue(attachmentId))
      .map((file): CarriedFile => ({ sourceAttachment: file, name: file.fileName, size: file.fileSize })),
  };
  return { draft: Object.fromEntries(Object.entries(all).filter(([, value]) => value.length)), isShort };
}
