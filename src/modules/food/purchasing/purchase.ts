import type { LineFault } from '@/components/form/faults';
import { translate } from '@/translations';
import { figureIn } from '@/utils/figure';
import { grouped } from '@/utils/money';
import type { ChosenIngredient } from '../kitchen/selection';

/**
 * What a line has cost, in cents; nothing before both its price and its weight are there. A unit may cost parts of a cent.
 */
export const lineTotal = ({ unitPrice, count }: ChosenIngredient) =>
  unitPrice && count
    ? Math.round(Number(((figureIn(unitPrice) ?? 0) * (figureIn(count) ?? 0) * 100).toPrecision(12)))
    : undefined;

/** "¥0.125": all of a unit's price. */
export const unitPriceWords = (price?: number | string) =>
  `¥${grouped(price, { most: 4, least: 2 }).replace(/\.00$/, '')}`;

export const purchaseTotal = (lines: ChosenIngredient[]) =>
  lines.reduce((sum, line) => sum + (lineTotal(line) ?? 0), 0);

/** Nothing costs nothing. What is no figure, the form refuses by itself. */
const isMissing = (figure: ChosenIngredient['unitPrice' | 'count']) => !figure || figureIn(figure) === 0;

/** The first thing that is missing, line by line, the price before the weight. */
export function missingIn(lines: ChosenIngredient[]): LineFault | undefined {
  for (const [line, { name, unitPrice, count }] of lines.entries()) {
    if (isMissing(unitPrice)) return { line, cell: 'unitPrice', text: name + translate('food.not_input_price_tips') };
    if (isMissing(count)) return { line, cell: 'count', text: name + translate('food.not_input_weight_tips') };
  }
}
