import type { LineFault } from '@/components/form/faults';
import { misfit } from '@/components/form/typing';
import { translate } from '@/translations';
import { grouped } from '@/utils/money';
import type { ChosenIngredient } from '../kitchen/selection';

/**
 * What a line has cost, in cents; nothing before both its price and its weight are there. A unit may cost parts of a cent.
 */
export const lineTotal = ({ unitPrice, count }: ChosenIngredient) =>
  unitPrice && count ? Math.round(Number((Number(unitPrice) * Number(count) * 100).toPrecision(12))) || 0 : undefined;

/** "¥0.125": all of a unit's price. */
export const unitPriceWords = (price?: number | string) =>
  `¥${grouped(price, { most: 4, least: 2 }).replace(/\.00$/, '')}`;

export const purchaseTotal = (lines: ChosenIngredient[]) =>
  lines.reduce((sum, line) => sum + (lineTotal(line) ?? 0), 0);

/** What is wrong with a figure of a line: no number, or nothing, since nothing costs nothing. */
const wrong = (figure: ChosenIngredient['unitPrice' | 'count'], missing: string) =>
  misfit('number', figure) ?? (Number(figure) > 0 ? undefined : missing);

/** The first thing that is wrong or missing, line by line, the price before the weight. */
export function missingIn(lines: ChosenIngredient[]): LineFault | undefined {
  for (const [line, { name, unitPrice, count }] of lines.entries()) {
    const price = wrong(unitPrice, name + translate('food.not_input_price_tips'));
    if (price) return { line, cell: 'unitPrice', text: price };
    const weight = wrong(count, name + translate('food.not_input_weight_tips'));
    if (weight) return { line, cell: 'count', text: weight };
  }
}
