import { figureIn } from '@/utils/figure';
import { grouped } from '@/utils/money';

/** A figure as the form holds it, however it is stored: "1,200", "60%". One of 0 is as good as none. */
export const figure = (value?: string | number | null) => String((figureIn(value) ?? value) || '');

/** The same in words, "1,200万元"; nothing without one. What isn't a figure says its unit itself. */
export function figureWords(value: string | number | null | undefined, unit: string) {
  const text = figure(value);
  return figureIn(text) === undefined ? text || undefined : `${grouped(text)}${unit}`;
}
