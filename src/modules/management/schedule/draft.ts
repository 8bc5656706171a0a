import { companyNow } from '@/utils/companyTime';
import dayjs, { type Dayjs } from '@/utils/dayjs';
import type { PickedPerson } from '@/utils/people';
import type { ScheduleBody } from './api';
import { type Member, notesOf, placeOf, type Schedule, typeOf } from './schedule';

/** What stands in the form. Days are written "2027-03-09", times "18:00". */
export interface ScheduleDraft {
  title: string;
  day: string;
  start: string;
  end: string;
  /** The day on which it ends. */
  endDay: string;
  wholeDay: boolean;
  addressName: string;
  eventType: number;
  /** Minutes before the start; 0 for none. */
  reminder: number;
  notes: string;
  members: PickedPerson[];
  visible: PickedPerson[];
  /** Names that somebody said and that don't say who is meant. */
  unclearMembers?: UnclearName[];
  unclearVisible?: UnclearName[];
  /** The appointment that is changed, as it stands. */
  stored?: Schedule;
}

export interface UnclearName {
  name: string;
  /** How many people bear it: none, or several. */
  bearers: number;
}

const QUARTER = 15;
const nextQuarter = (now: Dayjs) => {
  const time = now.startOf('minute');
  return time.add((QUARTER - (time.minute() % QUARTER)) % QUARTER, 'minute');
};

/** A start and an end in the form's fields. */
export const timeFields = (start: Dayjs, end: Dayjs) => ({
  day: start.format('YYYY-MM-DD'),
  start: start.format('HH:mm'),
  end: end.format('HH:mm'),
  endDay: end.format('YYYY-MM-DD'),
});

const asPeople = (members: Member[] = []): PickedPerson[] =>
  members.flatMap(({ userId, userName, realName, name }) =>
    userId ? [{ id: userId, realName: userName || realName || name || '' }] : [],
  );

/** The form of an appointment, or of a new one in the next quarter of an hour. */
export function draftOf(schedule: Schedule = {}, now = dayjs(companyNow())): ScheduleDraft {
  const given = [schedule.startTime, schedule.endTime].map((time) => dayjs(time ?? ''));
  const start = given[0]!.isValid() ? given[0]! : nextQuarter(now);
  const end = given[1]!.isValid() ? given[1]! : start.add(1, 'hour');
  const isNew = !Object.keys(schedule).length;
  return {
    ...timeFields(start, end),
    stored: isNew ? undefined : schedule,
    title: schedule.title ?? '',
    wholeDay: !!schedule.wholeDay,
    addressName: placeOf(schedule),
    eventType: isNew ? 0 : typeOf(schedule).value,
    reminder: Number(schedule.reminders?.[0]?.minutesBefore) || 0,
    notes: notesOf(schedule),
    members: asPeople(schedule.memberInfos),
    visible: asPeople(schedule.visibleMemberInfos),
  };
}

const asMembers = (people: PickedPerson[]) => people.map(({ id, realName }) => ({ userId: id, userName: realName }));
const moment = (day: string, time: string) => `${day}T${time}:00`;

/** Whether it ends before it has begun. */
export const endsTooEarly = ({ day, start, endDay, end, wholeDay }: ScheduleDraft) =>
  wholeDay ? endDay < day : moment(endDay, end) <= moment(day, start);

/**
 * The day of the end after another time was chosen. What runs into the night ends on its first day again as soon as its
 * hours fit into that; what lasts longer than a day goes on doing so.
 */
export function endDayAfter(change: Partial<ScheduleDraft>, before: ScheduleDraft) {
  const { day, start, end } = { ...before, ...change };
  return { endDay: isNight(before) && end > start ? day : before.endDay };
}
/** It begins on one day and ends on the next, within 24 hours. */
const isNight = ({ day, start, end, endDay }: ScheduleDraft) => end <= start && dayjs(endDay).diff(day, 'day') === 1;

/** The same after it was made a whole day: what runs into the night takes the day on which it begins. */
export function endDayOfWhole(wholeDay: boolean, draft: ScheduleDraft) {
  const { day, start, end, endDay } = draft;
  if (wholeDay) return { endDay: isNight(draft) ? day : endDay };
  return { endDay: endDay === day && end <= start ? dayjs(day).add(1, 'day').format('YYYY-MM-DD') : endDay };
}

/** What is sent. What the form can't show, such as the markup of the notes, goes back as it came while it is untouched. */
export function bodyOf(draft: ScheduleDraft): Omit<ScheduleBody, 'operatorId'> {
  const { day, start, end, endDay, wholeDay, reminder, notes, stored: before = {} } = draft;
  const shown = draftOf(before);
  const sortOrder = Number(before.sortOrder);
  return {
    title: draft.title.trim(),
    eventType: draft.eventType,
    startTime: moment(day, wholeDay ? '00:00' : start),
    endTime: moment(endDay, wholeDay ? '23:59' : end),
    wholeDay,
    addressName: draft.addressName.trim(),
    richTextContent: notes === shown.notes ? before.richTextContent || before.description || '' : notes.trim(),
    sortOrder: Number.isFinite(sortOrder) ? sortOrder : 0,
    reminders: reminder === shown.reminder ? (before.reminders ?? []) : reminder ? [{ minutesBefore: reminder }] : [],
    memberInfos: asMembers(draft.members),
    visibleMemberInfos: asMembers(draft.visible),
  };
}

/** The same choices, and the one that came and that the table lacks. */
export const withOwn = <Option extends { value: number }>(options: Option[], own: Option) =>
  options.some(({ value }) => value === own.value) ? options : [...options, own];
