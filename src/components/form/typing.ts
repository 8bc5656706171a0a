import { mobile } from '@/utils/mobile';
import type { Field } from './fields';

export type TypedKind = 'text' | 'phone' | 'number' | 'amount' | 'count';

interface Typing {
  keyboard?: 'tel' | 'decimal' | 'numeric';
  fits?: RegExp;
  /** What is said of a text that doesn't fit. */
  wrong?: string;
}

/** The keyboard of each kind, and what may stand there. */
export const typing: Record<TypedKind, Typing> = {
  text: {},
  // Several numbers, an area code in brackets and an extension belong to it.
  phone: { keyboard: 'tel', fits: /^(?:[\d+ ()（）/,，、;；*#-]|转|分机)*$/, wrong: '请输入电话号码' },
  number: { keyboard: 'decimal', fits: /^(\d+\.?\d*|\.\d+)?$/, wrong: '请输入数字' },
  amount: { keyboard: 'decimal', fits: /^(\d+\.?\d{0,2}|\.\d{1,2})?$/, wrong: '请输入有效金额，最多两位小数' },
  count: { keyboard: 'numeric', fits: /^\d*$/, wrong: '请输入整数' },
};

const isTyped = (kind: Field['kind']): kind is TypedKind => kind in typing;

/** What is wrong with a typed text. It stays as it is until the person mends it: nothing is cut off or left out silently. */
export function misfit(kind: Field['kind'], value: unknown): string | undefined {
  const { fits, wrong }: Typing = isTyped(kind) ? typing[kind] : {};
  return !fits || fits.test(String(value ?? '')) ? undefined : wrong;
}

/** A text as it is kept: blanks around a pasted figure don't belong to it. */
export const asKept = (kind: TypedKind, typed: string) => (kind === 'text' || kind === 'phone' ? typed : typed.trim());

/** A value as it goes out: ".5" is 0.5. */
export function asSent(kind: Field['kind'], value: unknown) {
  if (typeof value !== 'string' || !isTyped(kind) || kind === 'text') return value;
  return kind === 'phone' ? mobile(value.trim()) : value.replace(/^\./, '0.').replace(/\.$/, '');
}
