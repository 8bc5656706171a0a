import { figureIn } from '@/utils/figure';
import { grouped } from '@/utils/money';

type Told = string | number | null | undefined;

/** An amount in words, such as "500万元" or "5000000元", says its unit itself. */
const plain = (value: Told) => (String(value).includes('元') ? undefined : figureIn(value));

/** A figure as the form holds it, however it is stored: "1,200", "60%". One of 0 is as good as none. */
export const figure = (value?: Told) => String((plain(value) ?? value) || '');

/** The same in words, "1,200万元"; nothing without one. */
export function figureWords(value: Told, unit: string) {
  const text = figure(value);
  return plain(text) === undefined ? text || undefined : `${grouped(text)}${unit}`;
}
