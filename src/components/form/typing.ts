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
  phone: { keyboard: 'tel', fits: /^[\d+ -]*$/, wrong: '电话号码只能有数字' },
  number: { keyboard: 'decimal', fits: /^(\d+\.?\d*|\.\d+)?$/, wrong: '请输入数字' },
  amount: { keyboard: 'decimal', fits: /^(\d+\.?\d{0,2}|\.\d{1,2})?$/, wrong: '请输入金额，最多两位小数' },
  count: { keyboard: 'numeric', fits: /^\d*$/, wrong: '请输入整数' },
};

/** What is wrong with a typed text. It stays as it is until the person mends it: nothing is cut off or left out silently. */
export function misfit(kind: Field['kind'], value: unknown): string | undefined {
  const { fits, wrong } = (typing as Partial<Record<Field['kind'], Typing>>)[kind] ?? {};
  return !fits || fits.test(String(value ?? '')) ? undefined : wrong;
}

/** A text as it is kept: blanks around a pasted figure don't belong to it. */
export const asKept = (kind: TypedKind, typed: string) => (kind === 'text' || kind === 'phone' ? typed : typed.trim());
