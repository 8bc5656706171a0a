/*
 * Reads a Chinese sentence about an appointment with regular expressions and turns it into form
 * fields. `readAppointment` finds day, times, subject, people and place separately and leaves out
 * what it can't find; `readScheduleForm` renames its result and adds reminder, visibility and
 * kind. Relative days are counted from the `now` that the caller passes in, and no state is kept
 * between calls.
 */
import type { Dayjs } from 'dayjs';
import type { SpokenSchedule } from '../../src/api/DeepSeekService';

/**
 * The position is the weekday, Monday being 1; 日 stands at 7 and 天 at 8, which `dayOf` brings down
 * to 7.
 */
const digits = '零一二三四五六日天';
/** "三", "十二" or "12"; "两" counts as two. */
function numberOf(text: string): number {
  if (/^\d+$/.test(text)) return Number(text);
  // An empty side of 十 has its own meaning: "十二" splits into "" and "二" and gives 12, "三十" gives
  // 30. Without 十 the tens are zero.
  const [tens, ones] = text.includes('十') ? text.split('十') : ['零', text];
  const one = (digit = '') => '零一二三四五六七八九'.indexOf(digit.replace('两', '二'));
  return (tens === '' ? 1 : one(tens)) * 10 + (ones === '' ? 0 : one(ones));
}

/**
 * Brings its own capturing group, which shifts the numbers of the groups after it wherever it is
 * used.
 */
const NUMBER = '(\\d+|[零一二两三四五六七八九十]+)';
/**
 * The order counts: 大后天 contains 后天 and would be read as two days if it came later.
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
    // A date already past means next year: on 20 December, "1月5日" is the coming January. Today's
    // date stays today.
    const day = now.month(numberOf(date[1]!) - 1).date(numberOf(date[2]!));
    return day.isBefore(now, 'day') ? day.add(1, 'year') : day;
  }
  const relative = days.find(([word]) => word.test(text));
  if (relative) return now.add(relative[1], 'day');
  const week = /(下)?(?:周|星期|礼拜)([一二三四五六日天])/.exec(text);
  if (!week) return undefined;
  const weekday = Math.min(digits.indexOf(week[2]!), 7);
  // Sunday is day 0 in dayjs, so (day + 6) % 7 counts the days since Monday: 2 on a Wednesday, 6
  // on a Sunday.
  const monday = now.subtract((now.day() + 6) % 7, 'day').add(week[1] ? 7 : 0, 'day');
  const day = monday.add(weekday - 1, 'day');
  // A weekday already past moves on a week, so on a Wednesday both "周一" and "下周一" mean next
  // Monday.
  return day.isBefore(now, 'day') ? day.add(7, 'day') : day;
}

/**
 * 一刻 has to stand before the number, or its 一 would be read as one minute. `matchAll` needs the g
 * flag.
 */
const clock = new RegExp(`(早上|上午|中午|下午|傍晚|晚上|今晚|明晚)?${NUMBER}(?:点|时|:)(半|一刻|${NUMBER}分?)?`, 'g');

/** The times of day that the text names, in minutes; a bare hour after an afternoon's belongs to the afternoon. */
function timesOf(text: string): number[] {
  let late = false;
  return [...text.matchAll(clock)].map(([, part, hours, rest, minutes]) => {
    // `late` carries over to the next time until another part of the day is named: "下午三点到五点" gives
    // 900 and 1020 minutes.
    if (part) late = /下午|傍晚|晚/.test(part);
    const hour = numberOf(hours!);
    const past = rest === '半' ? 30 : rest === '一刻' ? 15 : minutes ? numberOf(minutes) : 0;
    return (late && hour < 12 ? hour + 12 : hour) * 60 + past;
  });
}

const repeats: [RegExp, NonNullable<SpokenSchedule['repeat']>][] = [
  [/每天|每日/, 'daily'],
  [/每周|每个?星期/, 'weekly'],
  [/每个?月/, 'monthly'],
  [/每年/, 'yearly'],
];

/**
 * These words begin the subject, and they also end the names and the place before it.
 */
const DOING = '开[^，。、]{0,6}会|讨论|谈|见面|吃饭|培训|面试|拜访|检查|参加';
const subjectOf = new RegExp(`(?:${DOING})[^，。]*`);
const peopleOf = new RegExp(`(?:和|跟|与|约)([\\u4e00-\\u9fa5、和]{2,}?)(?=一起|在|去|到|${DOING}|，|。|$)`);
const placeOf = new RegExp(`(?:在|去|到)+([^，。\\d]{2,}?)(?=和|跟|与|${DOING}|，|。|$)`);

/** What a sentence says about an appointment. */
export function readAppointment(text: string, now: Dayjs): Partial<SpokenSchedule> {
  const read: Partial<SpokenSchedule> = {};
  const day = dayOf(text, now);
  const [start, end] = timesOf(text);
  // "开预算会" becomes "预算会", while "开会" keeps its verb because nothing stands between 开 and 会.
  const subject = subjectOf.exec(text)?.[0].replace(/^开(?=.+会)/, '');
  if (subject || day || start !== undefined) read.title = subject ?? text.replace(/[，。].*/, '').slice(0, 20);
  if (day || start !== undefined) {
    const at = (minutes: number) => (day ?? now).startOf('day').add(minutes, 'minute').format('YYYY-MM-DD HH:mm');
    // A day without a time starts at 09:00, and a time without a day means today. An end that is
    // missing or not after the start is replaced by one hour later.
    const from = start ?? 9 * 60;
    read.startTime = at(from);
    read.endTime = at(end !== undefined && end > from ? end : from + 60);
  }
  const people = peopleOf.exec(text)?.[1];
  if (people) read.participants = people.split(/[、和]/).filter(Boolean);
  // Times are taken out first, because the 到 in "三点到五点" would otherwise introduce a place. What is
  // left, such as "到在二楼", is covered by the repeated group in `placeOf`.
  const location = placeOf.exec(text.replace(clock, ''))?.[1];
  if (location) read.location = location;
  const notes = /备注[:：是]?\s*([^。]+)/.exec(text)?.[1];
  if (notes) read.notes = notes;
  if (/全天|整天/.test(text)) read.allDay = true;
  const repeat = repeats.find(([word]) => word.test(text));
  if (repeat) read.repeat = repeat[1];
  return read;
}

const steps: Record<string, number> = { 分钟: 1, 刻钟: 15, 小时: 60, 天: 1440 };
/**
 * The unit is group 3, as group 2 is the number inside group 1. "提前半小时" gives 0.5 * 60 = 30
 * minutes.
 */
const aheadOf = new RegExp(`提前(半|${NUMBER})个?(分钟|刻钟|小时|天)`);
const visibleTo = /(?:给|让|对)([\u4e00-\u9fa5、和]{2,}?)(?:看|可见)/;
/**
 * The position of a pattern is the `eventType` sent, so reordering changes the meaning. If several
 * match, the last wins: a sentence with both 会 and 面试 gives 3.
 */
const kinds = [/会/, /接待/, /出差|机场|高铁/, /面试/];

/** The same in the fields of the executives' form, with what only that one asks. */
export function readScheduleForm(text: string, now: Dayjs) {
  const { location, notes, allDay, ...read } = readAppointment(text, now);
  const ahead = aheadOf.exec(text);
  const visible = visibleTo.exec(text)?.[1];
  const kind = kinds.findLastIndex((words) => words.test(text));
  return {
    ...read,
    ...(location && { addressName: location }),
    ...(notes && { richTextContent: notes }),
    ...(allDay && { wholeDay: true }),
    ...(ahead && { reminderMinutes: (ahead[1] === '半' ? 0.5 : numberOf(ahead[1]!)) * steps[ahead[3]!]! }),
    ...(visible && { visibleMembers: visible.split(/[、和]/).filter(Boolean) }),
    ...(kind >= 0 && { eventType: kind }),
  };
}
