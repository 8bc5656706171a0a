/*
 * Binds the shared catalogue list to the dishes, with the price as the note. onEdit serves new and
 * existing dishes alike; the form screen gets the item as the list had it, and looks up the
 * current record itself before it fills in.
 */
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { KitchenApi } from './api';
import { CatalogueList } from './CatalogueList';
import { dishCatalogue } from './catalogue';

/** The dishes that can be put on a menu. */
export default function FSEditReservationDishes() {
  const { title } = useScreen<'FSEditReservationDishes'>().params;
  return (
    <CatalogueList
      catalogue={dishCatalogue}
      title={title || '编辑菜品'}
      addText="food.add_menu_btn"
      onEdit={(item) =>
        push('FSAddInfoReservationDished', {
          title: translate(item ? 'food.edit_dishes' : 'food.add_dishes'),
          item,
        })
      }
      remove={KitchenApi.FoodDelete}
      note={({ price }) => yuan(price)}
    />
  );
}
