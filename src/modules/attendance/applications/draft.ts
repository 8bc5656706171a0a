import { ApiException } from '@/api/ApiException';
import type { ApplicationRecord, ApplicationRule, AttachedSign, LeaveType } from '@/api/kqRecords';
import { object2FormData } from '@/utils/ComUtils';
import { companyNow } from '@/utils/companyTime';
import dayjs, { type Dayjs } from '@/utils/dayjs';
import { many } from '@/utils/many';
import type { PickedPerson } from '@/utils/people';
import { asPeople, idOf, type Kind, kinds } from './application';

/** What stands in an application form. Leave and trips hold whole moments; the others hold a day and two times of it. */
export interface ApplicationDraft {
  operatorGuid: string;
  /** The leave type, or the kind of overtime. */
  type?: string;
  /** The types of leave to choose from. */
  types: LeaveType[];
  /** Whether leave of this type is taken out of the overtime balance. */
  typeIsSubTime: boolean;
  /** What an edited application took out of the overtime balance. */
  subTime: number;
  place: string;
  date?: string;
  startTime?: string;
  endTime?: string;
  timeLength: number;
  reason: string;
  goodFriends: PickedPerson[];
  togetherFriends: PickedPerson[];
  /** The participants of overtime. */
  overWorkDetails: PickedPerson[];
  signs: AttachedSign[];
  pictures: File[];
  rule: ApplicationRule;
  approvers: PickedPerson[];
  copied: PickedPerson[];
}

export const emptyDraft: ApplicationDraft = {
  operatorGuid: '',
  types: [],
  typeIsSubTime: false,
  subTime: 0,
  place: '',
  timeLength: 0,
  reason: '',
  goodFriends: [],
  togetherFriends: [],
  overWorkDetails: [],
  signs: [],
  pictures: [],
  rule: {},
  approvers: [],
  copied: [],
};

/** Start and end as the server takes them; nothing while one of them is missing. */
export function periodOf({ date, startTime, endTime }: Pick<ApplicationDraft, 'date' | 'startTime' | 'endTime'>) {
  if (!startTime || !endTime) return undefined;
  if (startTime.length > 5) return { startTime, endTime };
  return date ? { startTime: `${date} ${startTime}`, endTime: `${date} ${endTime}` } : undefined;
}

/** The times that stand for the halves of a day, for a start and for an end. */
export const leaveHalves = { start: ['08:00', '13:00'], end: ['12:00', '18:00'] } as const;
export const tripHalves = { start: ['08:00', '12:00'], end: ['12:00', '17:00'] } as const;

/** A start on a later day takes the end with it; the end's own half stays. */
export const followStart = (startTime: string, { endTime }: Pick<ApplicationDraft, 'endTime'>) =>
  endTime && endTime.slice(0, 10) < startTime.slice(0, 10)
    ? { endTime: startTime.slice(0, 10) + endTime.slice(10) }
    : {};

/** The length of a trip in days, by its half days: negative when the end lies before the start. */
export function tripLength(startTime: string, endTime: string): number {
  const fromMorning = startTime.endsWith(tripHalves.start[0]);
  const toMorning = endTime.endsWith(tripHalves.end[0]);
  const days = dayjs(endTime).startOf('day').diff(dayjs(startTime).startOf('day'), 'day');
  if (fromMorning === toMorning) return days + 0.5;
  return fromMorning ? days + 1 : days;
}

const isWeekend = (day: Dayjs) => day.day() === 0 || day.day() === 6;
export const overtimeKindOf = (date: string) => (isWeekend(dayjs(date)) ? 'Weekend' : 'Workingday');

/** The working day that follows. */
export function nextWorkday(today = dayjs(companyNow())): string {
  let day = today.add(1, 'day');
  while (isWeekend(day)) day = day.add(1, 'day');
  return day.format('YYYY-MM-DD');
}

/** Most people go out soon: from the next working hour for two hours, or tomorrow when the day is nearly over. */
export function nextOuting(now = dayjs(companyNow())) {
  const hour = now.hour() + 1;
  const isToday = !isWeekend(now) && hour <= 15;
  const start = isToday ? (hour === 12 ? 13 : Math.max(hour, 8)) : 9;
  const clock = (value: number) => `${String(value).padStart(2, '0')}:00`;
  const date = isToday ? now.format('YYYY-MM-DD') : nextWorkday(now);
  return { date, startTime: clock(start), endTime: clock(start + 2) };
}

const moment = (time?: string | null, form = 'YYYY-MM-DD HH:mm') => (time ? dayjs(time).format(form) : undefined);

/** An earlier application as the form's beginning. Its pictures stay where they are. */
export function draftOf(kind: Kind, record: ApplicationRecord): Partial<ApplicationDraft> {
  const { prefix } = kinds[kind];
  const hasDay = kind === 'OverWork' || kind === 'Out';
  const form = hasDay ? 'HH:mm' : undefined;
  const day = (time?: string | null) => moment(time, 'YYYY-MM-DD');
  const half = (time: string | null | undefined, [morning, afternoon]: readonly [string, string]) =>
    time ? `${day(time)} ${dayjs(time).hour() === Number(morning.slice(0, 2)) ? morning : afternoon}` : undefined;
  return {
    type: kind === 'Proposal' || kind === 'OverWork' ? record.type : undefined,
    typeIsSubTime: !!record.typeIsSubTime,
    subTime: record.subTime ?? 0,
    place: record.place ?? '',
    date: hasDay ? day(record.startTime) : undefined,
    startTime: kind === 'Trip' ? half(record.startTime, tripHalves.start) : moment(record.startTime, form),
    endTime: kind === 'Trip' ? half(record.endTime, tripHalves.end) : moment(record.endTime, form),
    timeLength: record.timeLength ?? 0,
    reason: record.reason ?? '',
    goodFriends: asPeople(many(record[`${prefix}GuarantDetailList`])),
    togetherFriends: asPeople(many(record[`${prefix}TogetherDetailList`])),
    overWorkDetails: asPeople(many(record.overWorkDetails)),
    signs: many(record.signList).map((sign) => ({ ...sign, guid: sign.id })),
  };
}

/** Without a rule the form opens too, and names nobody: for servers that refuse it. One that can't be reached is asked again. */
export const ruleOf = (asked: Promise<ApplicationRule | null>): Promise<ApplicationRule> =>
  asked.then(
    (rule) => rule ?? {},
    (error) => {
      if (!(error instanceof ApiException) || !error.isRefusal || error.isOthers) throw error;
      return {};
    },
  );

/** The rule's people as the form shows them. */
export const ruleDraft = (rule: ApplicationRule): Partial<ApplicationDraft> => ({
  rule,
  approvers: many(rule.ruleAuditDetailList).map(({ id, image, operatorName, name }, place) => ({
    id: id ?? String(place),
    realName: operatorName,
    image,
    position: name,
  })),
  copied: many(rule.ruleCopyPersonList).map(({ id, image, operatorName }, place) => ({
    id: id ?? String(place),
    realName: operatorName,
    image,
  })),
});

export const friends = (people: PickedPerson[]) =>
  people.map((person) => ({ OperatorId: idOf(person) ?? '', Name: person.realName }));

/** The fields as a multipart form, the pictures behind them. */
export function formOf(fields: object, pictures: File[]): FormData {
  const form = object2FormData(fields);
  for (const picture of pictures) form.append('file', picture, picture.name);
  return form;
}
