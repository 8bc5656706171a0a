import { companyNow, wallClock } from '@/utils/companyTime';
import dayjs, { type ConfigType } from '@/utils/dayjs';

const HALF_A_YEAR = 183;

/** Not every time has come in a field that says so: a text is read here too as the company's clocks show it. */
const read = (told: ConfigType) => (typeof told === 'string' ? wallClock(told) : told);
const dateOf = (told: ConfigType) => dayjs(read(told));

const formOf = (...days: ConfigType[]) =>
  days.every((day) => Math.abs(dateOf(day).diff(companyNow(), 'day')) < HALF_A_YEAR) ? 'M月D日' : 'YYYY年M月D日';

/** Whether a time came without its hours. */
const isDay = (told: ConfigType) => /^\d{4}-\d\d-\d\d$/.test(String(read(told)));

/** What is no date, such as "长期", stays in the words of whoever told it; nothing at all is "--". */
function inWords(told: ConfigType, form: string) {
  const time = read(told);
  return (
    dayjs(time).format(isDay(time) ? form.replace(/ HH.*/, '') : form) || (typeof time === 'string' && time) || '--'
  );
}

/** A time as it travels; one that is missing stays so, and whoever needs it has to ask for it. */
const travelling =
  (usual: string) =>
  <Time extends ConfigType>(time: Time, pattern = usual) =>
    (dateOf(time).format(pattern) || undefined) as Time extends null | undefined ? undefined : string;

/** The forms in which days and times are written, in local time. Dates travel to the back ends as the first three. */
export const DateUtils = {
  format: travelling('YYYY-MM-DD'),
  formatM: travelling('YYYY-MM-DD HH:mm'),
  formatS: travelling('YYYY-MM-DD HH:mm:ss'),
  /** "周四". */
  weekday: (day: ConfigType) => {
    const date = dateOf(day);
    return date.isValid() ? `周${'日一二三四五六'[date.day()]}` : '';
  },
  /** "3月9日", with the year where the day is half a year away or more, as `momentWords` says it. */
  dayWords: (day: ConfigType) => inWords(day, formOf(day)),
  /** "3月9日 08:00", as a record says when something was; lists say it by `momentWords`. */
  timeWords: (time?: string | number | Date | null, clock = 'HH:mm') =>
    time ? inWords(time, `${formOf(time)} ${clock}`) : undefined,
  /** "3月8日 – 3月9日"; a single day stands alone. Where one of them needs its year, both have it. */
  daysWords(from?: string | null, to?: string | null) {
    const days = [from, to].filter((day) => !!day);
    return [...new Set(days.map((day) => inWords(day, formOf(...days))))].join(' – ');
  },
  /** What a date field holds, in words: "3月9日 08:00", "2027年3月", "2027年", "08:00". */
  valueWords(value: string) {
    const [day = '', clock = ''] = value.split(/[ T]/);
    if (day.includes(':')) return day.slice(0, 5);
    if (day.length > 7) return [DateUtils.dayWords(day), clock.slice(0, 5)].filter(Boolean).join(' ');
    if (day.length > 4) return dayjs(`${day}-01`).format('YYYY年M月');
    // A page may say in words that there is none.
    return /^\d+$/.test(day) ? `${day}年` : value;
  },
  /** "08:00", where the day stands already; "--" where there is no time. */
  clockWords: (moment?: ConfigType) => DateUtils.format(moment, 'HH:mm') ?? '--',
  /** From when to when, such as somebody worked; the day stands once. */
  span(begin?: string | null, end?: string | null) {
    if (!begin || !end) return undefined;
    if (isDay(begin) && isDay(end)) return DateUtils.daysWords(begin, end);
    const form = `${formOf(begin, end)} HH:mm`;
    const isShort = !isDay(end) && dateOf(begin).isSame(dateOf(end), 'day');
    return `${inWords(begin, form)} – ${inWords(end, isShort ? 'HH:mm' : form)}`;
  },
  /** Minutes as people say them: "58 分钟", "3 小时 5 分钟". */
  lasting(minutes: number) {
    const hours = Math.floor(minutes / 60);
    return [hours && `${hours} 小时`, (minutes % 60 || !hours) && `${minutes % 60} 分钟`].filter(Boolean).join(' ');
  },
};
