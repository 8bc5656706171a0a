import { DateUtils } from '@/utils/DateUtils';

/** A record of a back end whose fields are called this or that, depending on where it comes from. */
// biome-ignore lint/suspicious/noExplicitAny: whoever reads a field says what it holds
export type Raw = Record<string, any>;

export const hasValue = (value: unknown) => value !== undefined && value !== null && value !== '';

/** The first of the named fields that holds something, as it came; 0 and false do. */
export const firstOf = (record: Raw | null | undefined, keys: string): unknown =>
  keys
    .split(' ')
    .map((name) => record?.[name])
    .find(hasValue);
/** The same as a text: some back ends write numbers where others have words. */
export const pick = (record: Raw | null | undefined, keys: string, fallback = ''): string =>
  String(firstOf(record, keys) ?? fallback);

export type Fact = readonly [label: string, value: unknown];

const days = ['用章时间', '计划用章时间'];
/** A day, a day with its time, or an instant in whatever zone. */
const DATE =
  /(?<![\w-])\d{4}-\d\d-\d\d( \d\d:\d\d(:\d\d(\.\d+)?)?|T\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?(?![\w-])/g;

/** A value as it stands behind its label: a yes or no and dates in words, and of seals only the day. */
export function formatApprovalFieldValue(label: string, value: unknown) {
  if (typeof value === 'boolean') return value ? '是' : '否';
  if (typeof value !== 'string') return value;
  return value.replace(DATE, (date, clock) =>
    clock && !days.includes(label) ? (DateUtils.timeWords(date) ?? date) : DateUtils.dayWords(date),
  );
}

/** A number behind these is one of yuan; behind 报价单号, 合计数量, or the sum of what is counted or measured, it isn't. */
export const isAmount = (label: string) =>
  /(金额|价格|单价|报价|总价|总额|成本|费用|(?<![数量时长程])(合计|基线)|[（(]元[）)])$/.test(label);

const titles: Record<string, string> = { SEAL: '用章审批', OFFICE_SUPPLY: '物品领用审批', VEHICLE: '用车审批' };

/** A title with the codes in it put into words. */
export const normalizeApprovalTitle = (text: unknown) =>
  String(text ?? '').replace(
    /(?<!\w)(SEAL|OFFICE_SUPPLY|VEHICLE)(?!\w)(\s*审批)?/gi,
    (_, code: string) => titles[code.toUpperCase()] ?? code,
  );
