/*
 * Reports a purchase: ingredients with a price and a weight each, one photo and an optional memo,
 * sent together as form data. The figures stay as they were typed until the helpers in `purchase`
 * read them, for the note on each line, the running sum and the check for gaps. Once sent, the way
 * leads to the list of purchases.
 */
import type { Photo } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { Yuan, yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { object2FormData } from '@/utils/ComUtils';
import { IngredientPicture } from '../DishLine';
import { type ChosenIngredient, selection } from '../kitchen/selection';
import { PurchasingApi } from './api';
import { lineTotal, missingIn, purchaseTotal } from './purchase';

interface Purchase {
  /**
   * The ingredient picker supplies the ingredients; the two columns of the row fill in `unitPrice`
   * and `count`.
   */
  lines: ChosenIngredient[];
  /**
   * A list because the photo field works with one, though `max` holds it to a single photo and
   * `send` takes the first.
   */
  picture: Photo[];
  memo?: string;
}

/**
 * Either part of the note may be missing, so the empty ones are filtered out before joining and
 * leave no stray space.
 */
const lineOf = (line: ChosenIngredient) => {
  // In cents, hence the division by 100: 8 units at 0.125 give 100, shown as 1 yuan. Comparing
  // with undefined keeps a total of 0 visible.
  const total = lineTotal(line);
  return {
    title: line.name,
    note: [line.unitName && `按${line.unitName}计`, total !== undefined && yuan(total / 100)].filter(Boolean).join(' '),
    sign: <IngredientPicture url={line.imgUrl} className="box-36 rounded-m" />,
  };
};

/** What was bought, with its prices and a photo of it. */
export default function FSPurchasingReport() {
  // The picker opens with the rows so far as its selection. `send` renames `unitPrice` to `price`
  // and `id` to `meterialId` for the server, and sends no total.
  return (
    <RecordForm<Purchase>
      initial={{ lines: [], picture: [] }}
      groups={[
        {
          title: '食材',
          fields: [
            {
              name: 'lines',
              label: '食材',
              kind: 'rows',
              required: '请添加采购的食材',
              line: lineOf,
              columns: [
                { name: 'unitPrice', label: 'food.unit_price', kind: 'number' },
                { name: 'count', label: 'food.weight', kind: 'number' },
              ],
              add: {
                by: 'listScreen',
                on: pickedOn('FSAddFoodMaterials', { params: ({ rows }) => ({ selectMap: selection(rows) }) }),
              },
            },
          ],
        },
        {
          title: 'food.purchase_images',
          fields: [
            {
              name: 'picture',
              label: 'food.purchase_images',
              kind: 'photos',
              max: 1,
              required: 'food.select_purchase_image',
            },
          ],
        },
        { fields: [{ name: 'memo', label: '备注', kind: 'memo', placeholder: 'food.optional_title' }] },
      ]}
      check={({ lines }) => ({ lines: missingIn(lines) })}
      sum={({ lines }) => ({
        value: <Yuan value={purchaseTotal(lines) / 100} className="type-22" />,
        note: translate('food.total_price'),
      })}
      submitText="上报"
      send={({ lines, picture, memo }) =>
        PurchasingApi.CreateReceivingSheetReceiving(
          object2FormData({
            args: lines.map(({ id, count, unitPrice, unitName }) => ({
              count,
              price: unitPrice,
              unit: unitName ?? undefined,
              meterialId: id,
            })),
            imgFile: picture[0],
            Memo: memo || undefined,
          }),
        )
      }
      done={{ toast: '上报成功', list: () => void push('FSFoodMaterialsBuyRecordsList') }}
    />
  );
}
