import { ApiException, refusal } from '@/api/ApiException';
import { BaseApiService } from '@/api/BaseApiService';
import { DeepSeekService } from '@/api/DeepSeekService';
import { firstRows } from '@/api/findRow';
import { quiet } from '@/api/Request';
import { EMPLOYED } from '@/api/StaffApi';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import type { PickedPerson } from '@/utils/people';
import { bodyOf, draftOf, endDayOfWhole, type ScheduleDraft, timeFields, type UnclearName } from './draft';
import { eventTypes, reminders } from './schedule';

/** What stands in the form, as the language model is to answer it. */
function standing(draft: ScheduleDraft) {
  const { title, eventType, startTime = '', endTime = '', wholeDay, addressName, richTextContent } = bodyOf(draft);
  const [start, end] = [startTime, endTime].map((time) => time.slice(0, 16).replace('T', ' '));
  const named = (people: PickedPerson[], unclear: UnclearName[] = []) => [
    ...people.map(({ realName }) => realName),
    ...unclear.map(({ name }) => name),
  ];
  return {
    ...{ title, eventType, startTime: start, endTime: end, wholeDay, addressName, richTextContent },
    reminderMinutes: draft.reminder || null,
    participants: named(draft.members, draft.unclearMembers),
    visibleMembers: named(draft.visible, draft.unclearVisible),
  };
}

/** Tells the language model what the form can take, and what a correction finds there. */
const buildVoiceScheduleSchema = (
  draft: ScheduleDraft,
) => `请输出可以直接填入日程表单的 JSON。当前本地时间是 ${companyNow().slice(0, 16)}。

字段：
- title：文本，标题；用户没有说明时，根据语义概括一个简短的标题
- eventType：数字，${eventTypes.map(({ label, value }) => `${label}=${value}`).join('、')}
- startTime：开始时间，格式 "YYYY-MM-DD HH:mm"；相对日期按当前时间推算
- endTime：结束时间，格式同上；没有说明时为开始后一小时
- wholeDay：布尔值，是否全天
- addressName：地点
- richTextContent：日程说明
- reminderMinutes：提前提醒的分钟数，只能是 null、5、10、15、30、60、120 或 1440
- participants：参与人姓名的数组
- visibleMembers：可见人姓名的数组

表单现在的内容：${JSON.stringify(standing(draft))}

规则：
- 只输出用户提到的、或能从语义可靠推出的字段，不要编造姓名、地点和提醒时间
- 表单已有标题时，用户多半是在更正这个日程：只输出有变化的字段，没有提到的日期、钟点、时长和标题都保持不变
- 时间有变化时，startTime 和 endTime 一起输出
- participants 或 visibleMembers 有变化时，输出变化后的完整名单
- 没说上午还是下午的一点到六点指下午；说了凌晨、早上或上午的除外
- 新日程只说了日期没说几点时，从 09:00 开始
- 说了几点的日程把 wholeDay 设为 false，全天的设为 true`;

/** A name without what speech and typing put between its letters. */
const BETWEEN = /[\s·•・.]/g;
const normalizePersonName = (name: string) => name.replace(BETWEEN, '').toLowerCase();
/** The directory finds a name only as it stands there, and it may stand there with a dot or a blank: then by its beginning. */
const searchesFor = (name: string) => [...new Set([name.replace(BETWEEN, ''), name.slice(0, 2)])];

const normalizeVoiceNames = (names: unknown) => [
  ...new Set([names].flat().flatMap((name) => (typeof name === 'string' && name.trim() ? [name.trim()] : []))),
];

/**
 * Who is meant by the names: first whoever stands in the form already, then the only one in the directory. Nobody is
 * invited because somebody else bears the same name.
 */
async function resolveVoiceMembers(names: string[], chosen: PickedPerson[]) {
  const found = await Promise.all(
    names.map(async (name) => {
      const wanted = normalizePersonName(name);
      const bearersIn = (people: { id?: string; realName?: string }[]) =>
        people.flatMap(({ id, realName }) =>
          id && realName && normalizePersonName(realName) === wanted ? [{ id, realName }] : [],
        );
      const here = bearersIn(chosen);
      if (here.length) return { name, meant: here, bearers: 1 };
      let bearers: typeof here = [];
      for (const Filter of searchesFor(name)) {
        const people = await firstRows(
          (page, size) => BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter }, page, size, quiet),
          50,
          50,
        );
        bearers = bearersIn(people);
        if (bearers.length) break;
      }
      return { name, meant: bearers.length === 1 ? bearers : [], bearers: bearers.length };
    }),
  );
  const people = new Map(found.flatMap(({ meant }) => meant.map((person) => [person.id, person])));
  return {
    people: [...people.values()],
    unclear: found.flatMap(({ name, meant, bearers }): UnclearName[] => (meant.length ? [] : [{ name, bearers }])),
  };
}

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : undefined);

const HOUR = 3_600_000;
/** How long an appointment lasts that is moved to another time. */
const lengthOf = ({ day, start, endDay, end, wholeDay }: ScheduleDraft) =>
  wholeDay ? HOUR : dayjs(`${endDay} ${end}`).diff(`${day} ${start}`);

const NOT_UNDERSTOOD = '未解析到有效的日程内容';

/** What the answer of the language model changes in the form; what it doesn't mention stays. */
export async function applyVoiceSchedule(answer: unknown, before = draftOf()): Promise<Partial<ScheduleDraft>> {
  if (typeof answer !== 'object' || answer === null || Array.isArray(answer)) throw refusal(NOT_UNDERSTOOD);
  const said = answer as Record<string, unknown>;
  const change: Partial<ScheduleDraft> = {};

  const title = textOf(said.title);
  if (title) change.title = title;
  const type = eventTypes.find(({ value, label }) => [value, String(value), label].includes(said.eventType as string));
  if (type) change.eventType = type.value;

  const [start, end] = [said.startTime, said.endTime].map((time) => dayjs(textOf(time) ?? ''));
  if (start!.isValid()) Object.assign(change, timeFields(start!, end!.isValid() ? end! : start!.add(lengthOf(before))));
  if (typeof said.wholeDay === 'boolean')
    Object.assign(change, { wholeDay: said.wholeDay }, endDayOfWhole(said.wholeDay, { ...before, ...change }));

  const [place, notes] = [textOf(said.addressName), textOf(said.richTextContent)];
  if (place !== undefined) change.addressName = place;
  if (notes !== undefined) change.notes = notes;

  if ('reminderMinutes' in said) {
    const minutes = said.reminderMinutes === null ? 0 : Number(said.reminderMinutes);
    if (reminders.some(({ value }) => value === minutes)) change.reminder = minutes;
  }

  for (const [key, field, unclearField] of [
    ['participants', 'members', 'unclearMembers'],
    ['visibleMembers', 'visible', 'unclearVisible'],
  ] as const) {
    if (!(key in said)) continue;
    const { people, unclear } = await resolveVoiceMembers(normalizeVoiceNames(said[key]), before[field]);
    change[field] = people;
    change[unclearField] = unclear;
  }
  return change;
}

/** What a sentence changes in the form. */
export async function readSentence(text: string, draft: ScheduleDraft) {
  const answer = await DeepSeekService.parseToJson(text, buildVoiceScheduleSchema(draft)).catch((error) => {
    // The model has answered something that is no JSON, or nothing.
    throw error instanceof ApiException ? error : refusal(NOT_UNDERSTOOD);
  });
  return applyVoiceSchedule(answer, draft);
}
