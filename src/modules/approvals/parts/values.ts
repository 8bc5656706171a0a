import { DateUtils } from '@/utils/DateUtils';

/** A record of a back end whose fields are called this or that, depending on where it comes from. */
// biome-ignore lint/suspicious/noExplicitAny: whoever reads a field says what it holds
export type Raw = Record<string, any>;

export const hasValue = (value: unknown) => value !== undefined && value !== null && value !== '';

/** The first of the named fields that holds something; 0 and false do. */
export function pick<Value = string>(record: Raw | null | undefined, keys: string, fallback = '' as Value): Value {
  const key = keys.split(' ').find((name) => hasValue(record?.[name]));
  return key ? (record?.[key] as Value) : fallback;
}

export type Fact = readonly [label: string, value: unknown];

const days = ['用章时间', '计划用章时间'];
const DATE = /(?<![\w-])\d{4}-\d\d-\d\d([ T]\d\d:\d\d)?(:\d\d(\.\d+)?)?(?![\w-])/g;

/** A value as it stands behind its label: a yes or no and dates in words, and of seals only the day. */
export function formatApprovalFieldValue(label: string, value: unknown) {
  if (typeof value === 'boolean') return value ? '是' : '否';
  if (typeof value !== 'string') return value;
  return value.replace(DATE, (date, clock) =>
    clock && !days.includes(label) ? (DateUtils.timeWords(date) ?? date) : DateUtils.dayWords(date),
  );
}

const titles: Record<string, string> = { SEAL: '用章审批', OFFICE_SUPPLY: '物品领用审批', VEHICLE: '用车审批' };

/** A title with the codes in it put into words. */
export const normalizeApprovalTitle = (text: unknown) =>
  String(text ?? '').replace(
    /(?<!\w)(SEAL|OFFICE_SUPPLY|VEHICLE)(?!\w)(\s*审批)?/gi,
    (_, code: string) => titles[code.toUpperCase()] ?? code,
  );
