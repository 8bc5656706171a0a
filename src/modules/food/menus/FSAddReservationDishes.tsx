/*
 * Lets the user pick from the dish catalogue by category, and answers with a map of dishes by id.
 * Depending on enableEdit, that map is the whole new choice or one additional dish.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ByCategory, dishCatalogue } from '../kitchen/catalogue';
import { selection } from '../kitchen/selection';
import type { ChosenDish } from './menuDraft';

/** Chooses the dishes of a menu. One that is in use takes a single new dish: a press answers it. */
export default function FSAddReservationDishes() {
  // The empty default lets both modes read selectMap without a check.
  const {
    title,
    selectMap = selection<ChosenDish>([]),
    selectedItem,
    enableEdit,
  } = useScreen<'FSAddReservationDishes'>().params;
  const answer = useAnswer<'FSAddReservationDishes'>();
  const library = translate('food.dishes_list');
  const { Picture } = dishCatalogue;
  return (
    <ByCategory catalogue={dishCatalogue}>
      {(rows) => {
        // What both modes share, including the button that leads to the dish list for editing.
        const list = {
          ...rows,
          head: {
            title,
            buttons: [{ label: library, onPress: () => push('FSEditReservationDishes', { title: library }) }],
          },
          text: ({ name }: ChosenDish) => name,
          sign: ({ imgUrl }: ChosenDish) => <Picture url={imgUrl} className="box-36 rounded-m" />,
        };
        // With many, the present dishes start as chosen, so one that is deselected is missing from
        // the answer. Otherwise dishes in selectMap are blocked, and the answer holds the new dish
        // alone.
        return enableEdit ? (
          <PickScreen<ChosenDish>
            {...list}
            many
            chosen={[...selectMap.values()]}
            onPick={(dishes) => answer(selection(dishes))}
          />
        ) : (
          <PickScreen<ChosenDish>
            {...list}
            chosen={selectedItem}
            blocked={({ id }) => selectMap.has(id) && '已经在菜单上'}
            onPick={(dish) => answer(selection([dish]))}
          />
        );
      }}
    </ByCategory>
  );
}
