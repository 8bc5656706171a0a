import { DateUtils } from './DateUtils';
import { asItCame, NUMBER } from './normalized';
import { ToastUtils } from './toast';

/** 1 when version `a` is newer than `b`, -1 when it is older, 0 when they are equal: 1.10 is newer than 1.9. */
export function compareVersion(a: string, b: string): 1 | 0 | -1 {
  if (a === b) return 0;
  const [first, second] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10)));
  for (let place = 0; place < Math.max(first!.length, second!.length); place++) {
    const difference = (first![place] ?? 0) - (second![place] ?? 0);
    if (difference !== 0) return difference > 0 ? 1 : -1;
  }
  return 0;
}

type Leaf = string | number | boolean | Blob | null | undefined;

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !(value instanceof Blob) && !(value instanceof Date);

/**
 * The fields of a record, one by one, under the keys that the back ends read: `leader[id]` for a record inside it,
 * `friends[0][id]` for a list of records, `days[]` for each value of a plain list.
 */
export function flatObject(record: object, prefix = ''): { key: string; value: Leaf }[] {
  return Object.entries(asItCame(record)).flatMap(([name, value]: [string, unknown]) => {
    // What had no value when it came has none in a form that doesn't name it.
    if (value === null && !(name in record)) return [];
    const key = prefix ? `${prefix}[${name}]` : name;
    if (Array.isArray(value) && !isRecord(value.find(Boolean)) && !(value.find(Boolean) instanceof Blob))
      return value.map((each) => ({ key: `${key}[]`, value: asLeaf(each) }));
    return isRecord(value) ? flatObject(value, key) : { key, value: asLeaf(value) };
  });
}

function asLeaf(value: unknown) {
  if (value instanceof Date) return DateUtils.formatS(value);
  return (typeof value === 'string' ? value.replace(NUMBER, '') : value) as Leaf;
}

/** A record as a multipart form: null is sent as an empty text, what is absent isn't sent. */
export function object2FormData(record: object): FormData {
  const form = new FormData();
  for (const { key, value } of flatObject(record))
    if (value !== undefined) form.append(key, value instanceof Blob ? value : String(value ?? ''));
  return form;
}

const passwordRules = [
  [/[a-z]/, '密码必须包含小写字母'],
  [/[A-Z]/, '密码必须包含大写字母'],
  [/[0-9]/, '密码必须包含数字'],
  [/[ !@#$%^&*(),.?'":;{}|<>[\]\-+=~`\\/]/, '密码必须包含特殊字符'],
  [/.{8}/, '密码长度必须大于等于 8 位'],
] as const;

/** What a new password lacks; nothing where it is strong enough. */
export const passwordFault = (password: string) => passwordRules.find(([rule]) => !rule.test(password))?.[1];

/** A text of which only the first and the last letters can be read. */
export const replaceIdCardChars = (text: string, first: number, last: number) =>
  text.length > first + last
    ? text.slice(0, first) + '*'.repeat(text.length - first - last) + text.slice(text.length - last)
    : text;

/** Puts a text on the clipboard and says so. */
export async function CopyToClipboard(text: string, done = '复制成功') {
  try {
    await navigator.clipboard.writeText(text);
    ToastUtils.show(done);
  } catch {
    ToastUtils.fail('复制失败，请长按文字复制');
  }
}

/** The size of a file for people, such as "1.5 KB". */
export function FormatFileSize(size?: number | null): string {
  if (!size) return '';
  if (size < 1000) return `${size} B`;
  const units = ['KB', 'MB', 'GB', 'TB'];
  let [value, unit] = [size / 1000, 0];
  while (value >= 1000 && unit < units.length - 1) {
    value /= 1000;
    unit++;
  }
  return `${value.toFixed(1)} ${units[unit]}`;
}
