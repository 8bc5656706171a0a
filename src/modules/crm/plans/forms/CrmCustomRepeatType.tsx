/*
 * Edits a custom repeat rule in a form and hands the result back to the screen that asked for it.
 * ruleDraft turns the rule into form fields and customRule turns them back, so a change to one
 * needs its counterpart in the other. The unit chosen in repeatType decides which groups are shown
 * and which fields end up in the rule.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { RepeatRule } from '../records';
import { dayKinds, ordinals, units, weekdays } from './repeat';

/**
 * repeatType is an index into units. The interval is text here because it is typed, and a number
 * in the rule.
 */
interface RuleDraft {
  repeatType: number;
  interval: string;
  weeks?: number[];
  days?: number[];
  months?: number[];
  /** 1 by an nth day such as "the last working day". */
  isNth?: 0 | 1;
  nth?: number;
  kind?: number;
}

/**
 * Choices counted from 1: numbers(12, '月') runs from 1月 to 12月.
 */
const numbers = (count: number, unit = '') =>
  Array.from({ length: count }, (_, index) => ({ value: index + 1, label: `${index + 1}${unit}` }));

export function ruleDraft(rule: RepeatRule = {}): RuleDraft {
  const { repeatType = 1, interval = 1, weeks = [], days = [], months = [], theWeekOfMonth } = rule;
  // A monthly or yearly rule with weeks but no days means an nth day. For instance, repeatType 2
  // with theWeekOfMonth 5 and weeks [8] opens as nth 5 and kind 8, while the draft's own weeks
  // stay empty. If a rule has days as well, the days win.
  const isNth = repeatType > 1 && !days.length && weeks.length > 0;
  return {
    repeatType,
    interval: String(interval),
    weeks: isNth ? [] : weeks,
    days,
    months,
    isNth: isNth ? 1 : 0,
    ...(isNth && { nth: theWeekOfMonth, kind: weeks[0] }),
  };
}

/**
 * Copies just what belongs to the chosen unit, so that weekdays ticked before a switch to months
 * don't slip into the rule. An interval that is empty or 0 becomes 1.
 */
export function customRule({ repeatType, interval, isNth, nth = 0, kind, ...chosen }: RuleDraft): RepeatRule {
  const { weeks = [], days = [], months = [] } = chosen;
  // The kind is compared with undefined because 0 is a valid one; a test for truth would lose it.
  const nthDay = isNth ? { theWeekOfMonth: nth, weeks: kind === undefined ? undefined : [kind] } : undefined;
  return {
    repeatType,
    interval: Number(interval) || 1,
    ...(repeatType === 1 && { weeks }),
    ...(repeatType === 2 && (nthDay ?? { days })),
    ...(repeatType === 3 && { months, ...nthDay }),
    isActive: true,
    isCustom: true,
  };
}

/**
 * The second condition alone isn't enough: the draft keeps isNth when the unit goes back to days
 * or weeks, where it has no meaning.
 */
const isNth = (draft: RuleDraft) => draft.repeatType > 1 && !!draft.isNth;

/** A rule of one's own: every so many days, weeks, months or years, and on which of their days. */
export default function CrmCustomRepeatType() {
  const { rule } = useScreen<'CrmCustomRepeatType'>().params;
  const answer = useAnswer<'CrmCustomRepeatType'>();
  return (
    <RecordForm<RuleDraft>
      initial={ruleDraft(rule)}
      groups={[
        {
          fields: [
            {
              name: 'repeatType',
              label: '重复单位',
              required: true,
              kind: 'choice',
              look: 'boxes',
              options: units.map((label, value) => ({ value, label })),
            },
            { name: 'interval', label: '间隔', kind: 'count', max: 3, placeholder: '1' },
          ],
        },
        {
          title: '在这些天',
          when: ({ repeatType }) => repeatType === 1,
          fields: [{ name: 'weeks', label: '在这些天', kind: 'choice', look: 'boxes', many: true, options: weekdays }],
        },
        {
          title: '月份',
          when: ({ repeatType }) => repeatType === 3,
          fields: [
            { name: 'months', label: '月份', kind: 'choice', look: 'boxes', many: true, options: numbers(12, '月') },
          ],
        },
        {
          when: ({ repeatType }) => repeatType > 1,
          fields: [
            {
              name: 'isNth',
              label: '在哪一天',
              required: true,
              kind: 'choice',
              look: 'boxes',
              options: [
                { value: 0, label: '按日期' },
                { value: 1, label: '按星期', note: '如最后一个工作日' },
              ],
            },
            {
              name: 'days',
              label: '日期',
              kind: 'choice',
              look: 'sheet',
              many: true,
              options: numbers(31, '日'),
              // Days of the month are asked for by months alone; a yearly rule by date carries its
              // months and no days.
              when: (draft) => draft.repeatType === 2 && !draft.isNth,
            },
            {
              name: 'nth',
              label: '第几个',
              kind: 'choice',
              look: 'sheet',
              options: ordinals,
              when: isNth,
              required: true,
            },
            {
              name: 'kind',
              label: '星期',
              kind: 'choice',
              look: 'sheet',
              options: dayKinds,
              when: isNth,
              required: true,
            },
          ],
        },
      ]}
      submitText="保存"
      send={async (draft) => answer(customRule(draft))}
      done={{ list: 'nowhere' }}
    />
  );
}
