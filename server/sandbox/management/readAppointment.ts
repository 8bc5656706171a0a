/*
 * Reads an appointment out of a Chinese sentence with regular expressions instead of a language
 * model. readAppointment gathers the fields that are said; whenOf does the time, joining the day
 * from dayOf with the minutes from timesOf and filling gaps from the form that stands.
 * readScheduleForm builds on that and renames and extends the result for the executives' form. The
 * current time is passed in, and fields that weren't said stay out of the result.
 */
import dayjs, { type Dayjs } from 'dayjs';
import type { SpokenSchedule } from '../../../src/api/DeepSeekService';

/**
 * The place in this text is the number of the weekday. 天 stands at 8, so dayOf caps it to 7, the
 * same Sunday as 日.
 */
const digits = '零一二三四五六日天';
/** "三", "十二" or "12"; "两" counts as two. */
function numberOf(text: string): number {
  if (/^\d+$/.test(text)) return Number(text);
  // An empty side of 十 has a meaning: 十二 splits into '' and 二, which is 10 + 2; 三十 into 三 and '',
  // which is 30 + 0.
  const [tens, ones] = text.includes('十') ? text.split('十') : ['零', text];
  const one = (digit = '') => '零一二三四五六七八九'.indexOf(digit.replace('两', '二'));
  return (tens === '' ? 1 : one(tens)) * 10 + (ones === '' ? 0 : one(ones));
}

/**
 * Holds one capture group. Patterns built from it count on that, so another group here would shift
 * the places read in dayOf, timesOf and readScheduleForm.
 */
const NUMBER = '(\\d+|[零一二两三四五六七八九十]+)';
/**
 * The first match wins, so 大后天 has to come before 后天, which it contains.
 */
const days: [RegExp, number][] = [
  [/大后天/, 3],
  [/后天/, 2],
  [/明天|明早|明晚/, 1],
  [/今天|今早|今晚/, 0],
];

function dayOf(text: string, now: Dayjs): Dayjs | undefined {
  const date = new RegExp(`${NUMBER}月${NUMBER}[日号]`).exec(text);
  if (date) {
    const day = now.month(numberOf(date[1]!) - 1).date(numberOf(date[2]!));
    // A date that has passed means next year; today itself still counts.
    return day.isBefore(now, 'day') ? day.add(1, 'year') : day;
  }
  const relative = days.find(([word]) => word.test(text));
  if (relative) return now.add(relative[1], 'day');
  const week = /(下)?(?:周|星期|礼拜)([一二三四五六日天])/.exec(text);
  if (!week) return undefined;
  const weekday = Math.min(digits.indexOf(week[2]!), 7);
  // Sunday is 0 in dayjs, and (day + 6) % 7 makes it the sixth day after Monday. On Thursday 11
  // March this goes back 3 days to the 8th; 下周三 is then the 15th plus 2, the 17th.
  const monday = now.subtract((now.day() + 6) % 7, 'day').add(week[1] ? 7 : 0, 'day');
  const day = monday.add(weekday - 1, 'day');
  // A weekday that is over moves on a week: 周一 said on that Thursday is the 15th.
  return day.isBefore(now, 'day') ? day.add(7, 'day') : day;
}

/**
 * The lookahead keeps 早会 and 晚会, which are meetings, from being read as parts of the day.
 */
const PART = '凌晨|清晨|早上|早晨|上午|中午|下午|傍晚|晚上|[今明]?[早晚](?!会)';
const CLOCK = `${NUMBER}(?:点|时|:)(半|一刻|${NUMBER}分?)?`;
const partOrClock = new RegExp(`(${PART})|${CLOCK}`, 'g');
const DATE = `${NUMBER}月${NUMBER}[日号]|大?后天|[今明]天|下?(?:周|星期|礼拜)[一二三四五六日天]`;
/** Days and times with the word that leads to them: "到五点" names no place. */
const whens = new RegExp(`[到至]?(?:${DATE}|(?:${PART})?${CLOCK})`, 'g');

/** People at work mean the afternoon by "三点", unless they name the morning. */
function hourOf(hour: number, part: string) {
  // Twelve at night is the end of that day, 24, not its noon.
  if (/晚/.test(part) && hour === 12) return 24;
  // Without a part of the day, 1 to 6 are taken as afternoon and 7 to 12 stay. 中午 moves only hours
  // below 4: 中午一点 is 13.
  const isLate = part ? /下午|傍晚|晚/.test(part) || (part === '中午' && hour < 4) : hour >= 1 && hour <= 6;
  return isLate && hour < 12 ? hour + 12 : hour;
}

/** The times of day that the text names, in minutes, one after the other: one after midnight has more than a day's. */
function timesOf(text: string): number[] {
  const times: number[] = [];
  let part = '';
  for (const [, said, hours, rest, minutes] of text.matchAll(partOrClock)) {
    if (said) {
      // Holds for the times that follow until another part is named: 下午三点到五点 makes both afternoon.
      part = said;
      continue;
    }
    const past = rest === '半' ? 30 : rest === '一刻' ? 15 : minutes ? numberOf(minutes) : 0;
    // A leading zero, as in 09:30, shows a 24-hour clock, so the hour is taken as written.
    const time = (/^0/.test(hours!) ? Number(hours) : hourOf(numberOf(hours!), part)) * 60 + past;
    // Times must rise. In 晚上十点到一点 the second is first read as 13:00, 780 minutes, which isn't
    // after 1320, so it becomes 1500: 01:00 on the next day.
    times.push(time <= (times.at(-1) ?? -1) ? time + 12 * 60 : time);
  }
  return times;
}

const repeats: [RegExp, NonNullable<SpokenSchedule['repeat']>][] = [
  [/每天|每日/, 'daily'],
  [/每周|每个?星期/, 'weekly'],
  [/每个?月/, 'monthly'],
  [/每年/, 'yearly'],
];

const DOING = '开[^，。、]{0,6}会|讨论|谈|见面|吃饭|培训|面试|拜访|检查|参加(?=[^，。])';
const subjectOf = new RegExp(`(?:${DOING})[^，。]*`);
const peopleOf = new RegExp(`(?:和|跟|与|约|叫上|加上)([\\u4e00-\\u9fa5、和]{2,}?)(?=一起|在|去|到|${DOING}|，|。|$)`);
const placeOf = new RegExp(`(?:在|去|到)+([^，。\\d]{2,}?)(?=和|跟|与|${DOING}|，|。|$)`);

/** What stands in the form that a sentence corrects. */
export interface Standing {
  /**
   * Empty while nothing is settled; then the form's start isn't kept as the time of day.
   */
  title: string;
  startTime: string;
  endTime: string;
  wholeDay: boolean;
  participants: string[];
  visibleMembers: string[];
}

const minutesOf = (time: Dayjs) => time.diff(time.startOf('day'), 'minute');

/** When it is. What stands already keeps what isn't said: its day, its time of day, its length. */
function whenOf(text: string, now: Dayjs, standing?: Standing) {
  const day = dayOf(text, now);
  const times = timesOf(text);
  if (!day && !times.length) return {};
  // One time alone is normally the start; with 结束 or 开到 it is the end, and the start is filled in
  // below.
  const [start, end] = times.length === 1 && /开到|结束/.test(text) ? [undefined, times[0]] : times;
  const [begins, ends] = [dayjs(standing?.startTime ?? now), dayjs(standing?.endTime)];
  const from = start ?? (standing?.title ? minutesOf(begins) : 9 * 60);
  // A whole day that is given a time loses its old length and lasts 60 minutes. Otherwise a
  // standing form keeps its length: 15:00 to 16:30 moved to 16:00 ends at 17:30.
  const isTimed = standing && !(standing.wholeDay && times.length);
  const length = isTimed ? ends.diff(begins, 'minute') : 60;
  // Minutes beyond 1440 run into the next day by themselves.
  const at = (minutes: number) => (day ?? begins).startOf('day').add(minutes, 'minute').format('YYYY-MM-DD HH:mm');
  return { startTime: at(from), endTime: at(end !== undefined && end > from ? end : from + length) };
}

/** What a sentence says about an appointment. */
export function readAppointment(text: string, now: Dayjs, standing?: Standing): Partial<SpokenSchedule> {
  const read: Partial<SpokenSchedule> = whenOf(text, now, standing);
  // 开产能会 becomes 产能会, but 开会 stays whole, since nothing would be left between the two characters.
  const subject = subjectOf.exec(text)?.[0].replace(/^开(?=.+会)/, '');
  if (subject) read.title = subject;
  else if (read.startTime && !standing?.title) read.title = text.replace(/[，。].*/, '').slice(0, 20);
  const people = peopleOf.exec(text)?.[1];
  if (people) read.participants = people.split(/[、和]/).filter(Boolean);
  // Times are cut out first, because 到五点 would otherwise look like a place.
  const location = placeOf.exec(text.replace(whens, ''))?.[1];
  if (location) read.location = location;
  const notes = /备注[:：是]?\s*([^。]+)/.exec(text)?.[1];
  if (notes) read.notes = notes;
  if (/全天|整天/.test(text)) read.allDay = true;
  const repeat = repeats.find(([word]) => word.test(text));
  if (repeat) read.repeat = repeat[1];
  return read;
}

const steps: Record<string, number> = { 分钟: 1, 刻钟: 15, 小时: 60, 天: 1440 };
const aheadOf = new RegExp(`提前(半|${NUMBER})个?(分钟|刻钟|小时|天)`);
const visibleTo = /(?:给|让|对)([\u4e00-\u9fa5、和]{2,}?)(?:看|可见)/;
/**
 * The index is the eventType, and the last match wins: 在会客室面试 fits both 会 and 面试 and gives 3.
 */
const kinds = [/会/, /接待/, /出差|机场|高铁/, /面试/];

/** The same in the fields of the executives' form, with what only that one asks: lists come back whole. */
export function readScheduleForm(text: string, now: Dayjs, standing: Standing) {
  const { location, notes, allDay, participants, ...read } = readAppointment(text, now, standing);
  const ahead = aheadOf.exec(text);
  const visible = visibleTo
    .exec(text)?.[1]
    ?.split(/[、和]/)
    .filter(Boolean);
  const kind = kinds.findLastIndex((words) => words.test(text));
  // Words such as 再 or 还有 add to the names that stand; without them the new names replace the old.
  const withThose = (names: string[]) => (/再|也|还有|加上|叫上/.test(text) ? names : []);
  // A time without 全天 sets wholeDay to false, which ends a whole day that stood; with neither
  // said, the field is left out.
  return {
    ...read,
    ...(location && { addressName: location }),
    ...(notes && { richTextContent: notes }),
    ...((allDay || timesOf(text).length > 0) && { wholeDay: !!allDay }),
    ...(ahead && { reminderMinutes: (ahead[1] === '半' ? 0.5 : numberOf(ahead[1]!)) * steps[ahead[3]!]! }),
    ...(participants && { participants: [...withThose(standing.participants), ...participants] }),
    ...(visible && { visibleMembers: [...withThose(standing.visibleMembers), ...visible] }),
    ...(kind >= 0 && { eventType: kind }),
  };
}
