import { merged } from '@/utils/content';
import type { PlannedMeal } from '../api';
import { type Selection, selection } from '../kitchen/selection';

/** A dish that is on a menu, or on its way there. */
export interface ChosenDish {
  id: string;
  name: string;
  imgUrl?: string | null;
  /** Portions on offer in all, as the server has them or as they were typed; nothing for any number. */
  limit?: number | string;
}

/** What was changed of a menu and isn't published yet. */
export interface MenuChanges {
  /** All of its dishes; until one of them changes they are those that the server has. */
  selectMap?: Selection<ChosenDish>;
  /** Those that the server had when they were changed. */
  from?: Selection<ChosenDish>;
  /** The one that is added to a menu in use. */
  selectedItem?: ChosenDish;
  /** No answer came when they were published. */
  isUnsure?: boolean;
}
export const unchanged: MenuChanges = {
  selectMap: undefined,
  from: undefined,
  selectedItem: undefined,
  isUnsure: undefined,
};

/** The dishes of a published menu, in their order. */
export const dishesOf = ({ mealFoods }: PlannedMeal): Selection<ChosenDish> =>
  selection((mealFoods ?? []).map(({ foodId, name, imgUrl, limit }) => ({ id: foodId, name, imgUrl, limit })));

/** A menu without dishes is always open to change; another one until somebody has ordered from it. */
export const isEditable = ({ mealFoods, enableEdit }: PlannedMeal) => !mealFoods?.length || !!enableEdit;

/** Whole portions; 0 means any number. */
export const portionsOf = ({ limit }: ChosenDish) => Number.parseInt(String(limit ?? ''), 10) || 0;

const contentOf = (dishes: Selection<ChosenDish>) =>
  JSON.stringify([...dishes].map(([id, dish]) => [id, portionsOf(dish)]));

/** What somebody has changed, laid onto the menu as others have published it meanwhile. */
const onto = (published: Selection<ChosenDish>, selectMap: Selection<ChosenDish>, from = published) =>
  selection(merged([...from.values()], [...selectMap.values()], [...published.values()]));

/**
 * What there is to publish. Nobody can change a menu whose time is over, one in use takes a new dish only, and what is on
 * the menu already isn't a change.
 */
export function changesOf(meal: PlannedMeal, { selectMap, from, selectedItem }: MenuChanges): MenuChanges {
  const published = dishesOf(meal);
  if (meal.isStopOrder) return {};
  if (isEditable(meal)) {
    const dishes = selectMap && onto(published, selectMap, from);
    return dishes && contentOf(dishes) !== contentOf(published) ? { selectMap: dishes, from: published } : {};
  }
  return selectedItem && !published.has(selectedItem.id) ? { selectedItem } : {};
}
