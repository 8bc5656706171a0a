import { expect, it } from 'vitest';
import type { RepeatRule } from '../records';
import { getCustomRepeatTimeString, repeatDraft, repeatWords, ruleOf } from './repeat';

it.each<[RepeatRule, string]>([
  [{ repeatType: 0, interval: 3 }, '每3天重复'],
  [{ repeatType: 1, interval: 2, weeks: [0, 6] }, '每2周星期日,星期一重复'],
  [{ repeatType: 2, interval: 1, days: [15, 1] }, '每1月1日,15日重复'],
  [{ repeatType: 2, interval: 1, theWeekOfMonth: 5, weeks: [8] }, '每1月的最后一个工作日重复'],
  [{ repeatType: 3, interval: 1, months: [3, 1] }, '日程将每1年1月,3月重复'],
  [{ name: '每周', repeatType: 1, interval: 1 }, ''],
])('%j reads %s', (rule, words) => {
  expect(getCustomRepeatTimeString({ name: '自定义', ...rule })).toBe(words);
});

it.each<[string, RepeatRule | null, RepeatRule | undefined]>([
  ['none', null, undefined],
  ['one that has ended', { repeatType: 1, interval: 1, isActive: false }, undefined],
  ['a preset', { repeatType: 1, interval: 2, isCustom: false }, { name: '每两周', repeatType: 1, interval: 2 }],
  [
    'one’s own with its last day',
    { repeatType: 2, interval: 1, days: [15], isCustom: true, exprireTime: '2027-06-30' },
    { name: '自定义', repeatType: 2, days: [15], exprireTime: '2027-06-30' },
  ],
  [
    'one that no preset stands for',
    { repeatType: 1, interval: 5, weeks: [2], isCustom: false },
    { repeatType: 1, interval: 5, weeks: [2] },
  ],
])('an untouched rule goes back as it came: %s', (_, stored, sent) => {
  const rule = ruleOf(repeatDraft(stored));
  if (sent) expect(rule).toMatchObject(sent);
  else expect(rule).toBeUndefined();
});

it.each<[string, RepeatRule, string | undefined]>([
  ['a preset', { name: '每周', repeatType: 1, isCustom: false }, '每周'],
  [
    'one with its last day',
    { repeatType: 0, interval: 2, isCustom: true, exprireTime: '2020-06-30' },
    '每2天重复，到2020年6月30日为止',
  ],
  ['one that has ended', { repeatType: 1, interval: 2, isCustom: true, isActive: false }, undefined],
])('a plan says how it comes again: %s', (_, rule, words) => expect(repeatWords(rule)).toBe(words));
