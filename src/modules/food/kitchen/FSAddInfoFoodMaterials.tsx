/*
 * Edits one ingredient in a form, or creates one. The item from the params is turned into a draft,
 * the form changes that draft, and on sending it becomes form data for a single call that both
 * creates and updates. After saving, the user is told the name and led to the list of ingredients.
 */
import { onePicture } from '@/components/form/onePicture';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { object2FormData } from '@/utils/ComUtils';
import type { Ingredient } from '../api';
import { KitchenApi } from './api';
import { asItStands, categoryOptions, draftOf, type ItemDraft, ingredientCatalogue, sentOf } from './catalogue';

/**
 * Adds what only ingredients have to the draft that catalogue items share.
 */
interface IngredientDraft extends ItemDraft {
  unit?: string;
  specs?: string;
}

/** The list of units among the server's lists of values. */
const UNITS = '00065';
/**
 * Choice fields want a label where the server says text; the value stays untouched, as it is what
 * gets saved.
 */
const unitOptions = async () =>
  (await KitchenApi.GetAttrValueCombo({ code: UNITS })).map(({ value, text }) => ({ value, label: text }));

/**
 * An existing item first goes through asItStands, and the draft is built from that result, not
 * from the item in the params. Without an item nothing is requested for it: draftOf gets
 * undefined, unit stays undefined and so has to be chosen, and specs starts as an empty string.
 */
async function loadIngredient(item?: Ingredient): Promise<IngredientDraft> {
  const ingredient = item && (await asItStands(ingredientCatalogue, item));
  return { ...draftOf(ingredient), unit: ingredient?.unit, specs: ingredient?.specs ?? '' };
}

/** An ingredient: new, or the one that it is given. */
export default function FSAddInfoFoodMaterials() {
  const { title, item } = useScreen<'FSAddInfoFoodMaterials'>().params;
  // An empty title falls back to the one for a new ingredient too.
  useHeader({ title: title || '新增食材' });
  return (
    <RecordForm<IngredientDraft>
      initial={() => loadIngredient(item)}
      changes
      groups={[
        {
          fields: [
            { name: 'name', label: '食材名称', kind: 'text', required: 'food.enter_name_ingredients_tips' },
            { name: 'unit', label: '单位', kind: 'choice', required: 'food.select_unit_tips', load: unitOptions },
            {
              name: 'catagoryId',
              label: '类型',
              kind: 'choice',
              required: 'food.select_ingredient_type_tips',
              load: () => categoryOptions(2),
            },
          ],
        },
        onePicture(),
        {
          fields: [
            { name: 'specs', label: '规格', kind: 'text', placeholder: 'food.optional_title' },
            { name: 'sn', label: '编号', kind: 'text', placeholder: 'food.optional_title' },
            { name: 'memo', label: '备注', kind: 'text', placeholder: 'food.optional_title' },
          ],
        },
      ]}
      submitText="food.complete_button"
      send={({ unit, specs, ...draft }) => {
        // The unit and specs were taken out of the draft above, since sentOf is given only the
        // shared part; they rejoin it in the next step.
        const { sn, memo, name, catagoryId, id, imgFile } = sentOf(draft);
        // Specs left empty become undefined instead of an empty string, while '500g' is passed on
        // unchanged.
        const fields = { sn, memo, specs: specs || undefined, name, unit, catagoryId, id, imgFile };
        return KitchenApi.MeterialCreateOrUpdate(object2FormData(fields));
      }}
      done={{
        toast: ({ name }) => `「${name}」已保存`,
        list: () => void push('FSEditFoodMaterials'),
      }}
    />
  );
}
