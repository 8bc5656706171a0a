/*
 * Binds the shared catalogue list to the ingredients. Adding and editing go through the same
 * onEdit: whether an item comes along decides the title of the form screen. The note joins unit
 * and specs, and skips whichever is empty, so that no lone comma remains.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { KitchenApi } from './api';
import { CatalogueList } from './CatalogueList';
import { ingredientCatalogue } from './catalogue';

/** What the kitchen cooks with. */
export default function FSEditFoodMaterials() {
  const { title } = useScreen<'FSEditFoodMaterials'>().params;
  return (
    <CatalogueList
      catalogue={ingredientCatalogue}
      title={title || '食材列表'}
      addText="food.add_ingredients"
      onEdit={(item) =>
        push('FSAddInfoFoodMaterials', {
          title: translate(item ? 'food.edit_ingredients' : 'food.add_ingredients'),
          item,
        })
      }
      remove={KitchenApi.MeterialDelete}
      note={({ unitName, specs }) => [unitName, specs].filter(Boolean).join('，')}
    />
  );
}
