import type { LineFault } from '@/components/form/faults';
import { translate } from '@/translations';
import { cents } from '@/utils/money';
import type { ChosenIngredient } from '../kitchen/selection';

/** What a line has cost, in cents; nothing before both its price and its weight are there. */
export const lineTotal = ({ unitPrice, count }: ChosenIngredient) =>
  unitPrice && count ? Math.round(cents(unitPrice) * Number(count)) || 0 : undefined;

export const purchaseTotal = (lines: ChosenIngredient[]) =>
  lines.reduce((sum, line) => sum + (lineTotal(line) ?? 0), 0);

/** The first thing that is missing, line by line, the price before the weight. Nothing costs nothing. */
export function missingIn(lines: ChosenIngredient[]): LineFault | undefined {
  for (const [line, { name, unitPrice, count }] of lines.entries()) {
    if (!(Number(unitPrice) > 0))
      return { line, cell: 'unitPrice', text: name + translate('food.not_input_price_tips') };
    if (!(Number(count) > 0)) return { line, cell: 'count', text: name + translate('food.not_input_weight_tips') };
  }
}
