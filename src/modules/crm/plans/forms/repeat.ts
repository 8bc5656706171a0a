import { DateUtils } from '@/utils/DateUtils';
import type { RepeatRule } from '../records';

/** How a plan comes again, as its forms offer it and as records say it. */

export const units = ['天', '周', '月', '年'];
/** Sunday first; the values count from Monday. */
export const weekdays = [6, 0, 1, 2, 3, 4, 5].map((value) => ({ value, label: `星期${'一二三四五六日'[value]}` }));
export const dayKinds = [
  ...weekdays,
  { value: 7, label: '自然日' },
  { value: 8, label: '工作日' },
  { value: 9, label: '周末' },
];
export const ordinals = ['第一个', '第二个', '第三个', '第四个', '第五个', '最后一个'].map((label, value) => ({
  value,
  label,
}));

const preset = (name: string, repeatType: number, interval = 1): RepeatRule => ({
  name,
  repeatType,
  interval,
  isActive: true,
  isCustom: false,
});
export const presets = [
  preset('每天', 0),
  preset('每周', 1),
  preset('每两周', 1, 2),
  preset('每月', 2),
  preset('每年', 3),
];

export const NEVER = '永不';
export const CUSTOM = '自定义';
/** A stored rule that none of the choices stands for. It stays as it is until another one is chosen. */
export const KEPT = '保持原规则';

export interface RepeatDraft {
  repeat?: string;
  /** The rule itself where no preset stands for it. */
  rule?: RepeatRule;
  /** The last day. */
  exprireTime?: string;
}

export function repeatDraft(rule?: RepeatRule | null): RepeatDraft {
  if (!rule || rule.isActive === false) return { repeat: NEVER };
  const exprireTime = rule.exprireTime && DateUtils.format(rule.exprireTime);
  if (rule.isCustom) return { repeat: CUSTOM, rule: { ...rule, name: CUSTOM }, exprireTime };
  const known =
    rule.isCustom === false &&
    presets.find(({ repeatType, interval }) => repeatType === rule.repeatType && interval === rule.interval);
  return known ? { repeat: known.name, exprireTime } : { repeat: KEPT, rule, exprireTime };
}

export function ruleOf({ repeat = NEVER, rule, exprireTime }: RepeatDraft): RepeatRule | undefined {
  if (repeat === NEVER) return undefined;
  const chosen =
    presets.find(({ name }) => name === repeat) ?? (repeat === CUSTOM ? { ...rule, name: CUSTOM } : { ...rule });
  return { ...chosen, exprireTime: exprireTime || undefined };
}

const labelOf = (list: readonly { value: number; label: string }[], value = -1) =>
  list.find((each) => each.value === value)?.label ?? '';
const inOrder = (values: readonly number[], unit: string) =>
  [...values]
    .sort((a, b) => a - b)
    .map((value) => `${value}${unit}`)
    .join(',');

/** A rule of one's own in words: "每2周星期日,星期一重复"; nothing for a preset, whose name says it. */
export function getCustomRepeatTimeString(rule?: RepeatRule | null): string {
  if (!rule || rule.name !== CUSTOM) return '';
  const { repeatType, interval, weeks = [], days = [], months = [], theWeekOfMonth } = rule;
  const every = `每${interval || ''}`;
  const nth = weeks.length ? `的${labelOf(ordinals, theWeekOfMonth)}${labelOf(dayKinds, weeks[0])}` : '';
  if (repeatType === 0) return `${every}天重复`;
  if (repeatType === 1) {
    const chosen = weekdays.filter(({ value }) => weeks.includes(value)).map(({ label }) => label);
    return `${every}周${chosen.join(',')}重复`;
  }
  if (repeatType === 2) return `${every}月${days.length ? inOrder(days, '日') : nth}重复`;
  return repeatType === 3 ? `日程将${every}年${inOrder(months, '月')}${nth}重复` : '';
}

/** How a plan comes again, and until when; nothing once it doesn't any more. */
export function repeatWords(rule?: RepeatRule | null): string | undefined {
  if (!rule || rule.isActive === false) return undefined;
  const words = rule.isCustom ? getCustomRepeatTimeString({ ...rule, name: CUSTOM }) : rule.name;
  return [words, rule.exprireTime && `到${DateUtils.dayWords(rule.exprireTime)}为止`].filter(Boolean).join('，');
}
