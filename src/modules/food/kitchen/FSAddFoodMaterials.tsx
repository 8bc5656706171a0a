/*
 * Lets the user choose several ingredients, category by category, and answers the caller with
 * them. Those chosen before come in as a map and are handed to the picker as a list; what is
 * picked goes through selection on its way back. A button in the head opens the screen for editing
 * the ingredients.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ByCategory, ingredientCatalogue } from './catalogue';
import { type ChosenIngredient, selection } from './selection';

/** Chooses ingredients. What the caller had entered for those that stay chosen stays with them. */
export default function FSAddFoodMaterials() {
  // May be missing: chosen is then undefined as well. Only the values of the map are used.
  const { selectMap } = useScreen<'FSAddFoodMaterials'>().params;
  const answer = useAnswer<'FSAddFoodMaterials'>();
  // Serves as the label of the head button and as the title of the screen it opens.
  const title = translate('food.ingredient_list');
  const { Picture } = ingredientCatalogue;
  return (
    <ByCategory catalogue={ingredientCatalogue}>
      {(rows) => (
        <PickScreen<ChosenIngredient>
          {...rows}
          many
          head={{ buttons: [{ label: title, onPress: () => push('FSEditFoodMaterials', { title }) }] }}
          text={({ name }) => name}
          note={({ specs }) => specs}
          sign={({ imgUrl }) => <Picture url={imgUrl} className="box-36 rounded-m" />}
          chosen={selectMap && [...selectMap.values()]}
          onPick={(chosen) => answer(selection(chosen))}
        />
      )}
    </ByCategory>
  );
}
