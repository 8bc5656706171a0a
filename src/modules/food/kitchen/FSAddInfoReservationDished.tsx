/*
 * Edits one dish and its ingredients in a form, and posts the result as form data. loadDish builds
 * the draft, the form's fields change it, and send turns it back into the names that the request
 * uses. The ingredient rows go to the picking screen as a map by id.
 */
import { onePicture } from '@/components/form/onePicture';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { object2FormData } from '@/utils/ComUtils';
import type { CatalogueDish } from '../api';
import { KitchenApi } from './api';
import { asItStands, categoryOptions, dishCatalogue, draftOf, type ItemDraft, sentOf } from './catalogue';
import { type ChosenIngredient, selection } from './selection';

/**
 * The price is held as text while it is edited; the ingredients are rows keyed by id, as the
 * picker wants them.
 */
interface DishDraft extends ItemDraft {
  price?: string;
  foodMeterial: ChosenIngredient[];
}

/** With its ingredients: a dish that is saved without them would lose them. */
async function loadDish(item?: CatalogueDish): Promise<DishDraft> {
  // The item from the params may be outdated, so the current record is looked up by its id. If no
  // category has it, asItStands throws and the ingredients are never asked for. Without an item,
  // dish and bound both stay undefined.
  const dish = item && (await asItStands(dishCatalogue, item));
  const bound = dish && (await KitchenApi.GetFoodMeterials({ foodId: dish.id }));
  // A price of 21 becomes '21', a missing one '', and a new dish has undefined. The server's
  // meterialId becomes id here, because selection() keys the rows by id; send reverses this.
  return {
    ...draftOf(dish),
    price: dish && String(dish.price ?? ''),
    foodMeterial: (bound ?? []).map(({ meterialId, count, name }) => ({ id: meterialId, name, count })),
  };
}

/** A dish: new, or the one that it is given. */
export default function FSAddInfoReservationDished() {
  const { title, item } = useScreen<'FSAddInfoReservationDished'>().params;
  useHeader({ title: title || '新增菜品' });
  return (
    <RecordForm<DishDraft>
      initial={() => loadDish(item)}
      changes
      groups={[
        {
          fields: [
            { name: 'name', label: '菜名', kind: 'text', required: 'food.enter_menu_name_tips' },
            { name: 'price', label: '价格', kind: 'amount', unit: '元', required: 'food.input_price_tips' },
            {
              name: 'catagoryId',
              label: '分类',
              kind: 'choice',
              required: 'food.select_menu_category',
              // 1 is the catagoryType of dishCatalogue; 2 would offer the categories of the
              // ingredients.
              load: () => categoryOptions(1),
            },
          ],
        },
        {
          title: '食材',
          fields: [
            {
              name: 'foodMeterial',
              label: '食材',
              kind: 'rows',
              line: ({ name }) => ({ title: name }),
              columns: [{ name: 'count', label: 'food.weight', unit: translate('food.weight_unit'), kind: 'count' }],
              add: {
                by: 'listScreen',
                on: pickedOn('FSAddFoodMaterials', { params: ({ rows }) => ({ selectMap: selection(rows) }) }),
              },
            },
          ],
        },
        onePicture(),
        {
          fields: [
            { name: 'sn', label: '编号', kind: 'text', placeholder: 'food.optional_title' },
            { name: 'memo', label: '备注', kind: 'text', placeholder: 'food.optional_title' },
          ],
        },
      ]}
      submitText="food.complete_button"
      send={({ price, foodMeterial, ...draft }) => {
        // price and foodMeterial are taken out first, since sentOf doesn't know them. It leaves
        // imgUrl behind and sends a picture only if a new File was chosen.
        const { id, name, ...rest } = sentOf(draft);
        // Just the weight and the id go out: { id: '1100', name, count: 150 } becomes { count:
        // 150, meterialId: '1100' }.
        const ingredients = foodMeterial.map(({ count, id }) => ({ count, meterialId: id }));
        const fields = { id, name, price, ...rest, foodMeterial: ingredients };
        return KitchenApi.FoodCreateOrUpdate(object2FormData(fields));
      }}
      done={{
        toast: ({ name }) => `「${name}」已保存`,
        list: () => void push('FSEditReservationDishes'),
      }}
    />
  );
}
