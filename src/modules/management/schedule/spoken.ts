import { ApiException, refusal } from '@/api/ApiException';
import { BaseApiService } from '@/api/BaseApiService';
import { DeepSeekService } from '@/api/DeepSeekService';
import { EMPLOYED } from '@/api/FKApiService';
import { quiet } from '@/api/Request';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { type ScheduleDraft, timeFields } from './draft';
import { eventTypes, reminders } from './schedule';

/** Tells the language model what the form can take. */
const buildVoiceScheduleSchema = () => `请输出可以直接填入日程表单的 JSON。当前本地时间是 ${companyNow().slice(0, 16)}。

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

规则：
- 只输出用户提到的、或能从语义可靠推出的字段，不要编造姓名、地点和提醒时间
- 只说了日期没说几点时，从 09:00 开始
- 全天的日程把 wholeDay 设为 true`;

/** A name without what speech and typing put between its letters. */
const normalizePersonName = (name: string) => name.replace(/[\s·]/g, '').toLowerCase();

const normalizeVoiceNames = (names: unknown) => [
  ...new Set([names].flat().flatMap((name) => (typeof name === 'string' && name.trim() ? [name.trim()] : []))),
];

/** Who bears the names, by the directory, and which names nobody bears. */
async function resolveVoiceMembers(names: string[]) {
  const found = await Promise.all(
    names.map(async (name) => {
      const wanted = normalizePersonName(name);
      const { rows } = await BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter: wanted }, 1, 50, quiet);
      return rows.find(({ id, realName }) => id && realName && normalizePersonName(realName) === wanted);
    }),
  );
  const people = new Map(found.flatMap((person) => (person ? [[person.id, person.realName] as const] : [])));
  return {
    people: [...people].map(([id, realName]) => ({ id, realName })),
    unknown: names.filter((_, place) => !found[place]),
  };
}

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : undefined);

const NOT_UNDERSTOOD = '未解析到有效的日程内容';

/** What the answer of the language model changes in the form; what it doesn't mention stays. */
export async function applyVoiceSchedule(answer: unknown): Promise<Partial<ScheduleDraft>> {
  if (typeof answer !== 'object' || answer === null || Array.isArray(answer)) throw refusal(NOT_UNDERSTOOD);
  const said = answer as Record<string, unknown>;
  const change: Partial<ScheduleDraft> = {};

  const title = textOf(said.title);
  if (title) change.title = title;
  const type = eventTypes.find(({ value, label }) => [value, String(value), label].includes(said.eventType as string));
  if (type) change.eventType = type.value;

  const [start, end] = [said.startTime, said.endTime].map((time) => dayjs(textOf(time) ?? ''));
  if (start!.isValid()) Object.assign(change, timeFields(start!, end!.isValid() ? end! : start!.add(1, 'hour')));
  if (typeof said.wholeDay === 'boolean') change.wholeDay = said.wholeDay;

  const [place, notes] = [textOf(said.addressName), textOf(said.richTextContent)];
  if (place !== undefined) change.addressName = place;
  if (notes !== undefined) change.notes = notes;

  if ('reminderMinutes' in said) {
    const minutes = said.reminderMinutes === null ? 0 : Number(said.reminderMinutes);
    if (reminders.some(({ value }) => value === minutes)) change.reminder = minutes;
  }

  for (const [key, field, unknownField] of [
    ['participants', 'members', 'unknownMembers'],
    ['visibleMembers', 'visible', 'unknownVisible'],
  ] as const) {
    if (!(key in said)) continue;
    const { people, unknown } = await resolveVoiceMembers(normalizeVoiceNames(said[key]));
    change[field] = people;
    change[unknownField] = unknown;
  }
  return change;
}

/** What a sentence changes in the form. */
export async function readSentence(text: string) {
  const answer = await DeepSeekService.parseToJson(text, buildVoiceScheduleSchema()).catch((error) => {
    // The model has answered something that is no JSON, or nothing.
    throw error instanceof ApiException ? error : refusal(NOT_UNDERSTOOD);
  });
  return applyVoiceSchedule(answer);
}
