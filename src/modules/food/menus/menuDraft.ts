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
  /** The one that is added to a menu in use. */
  selectedItem?: ChosenDish;
}
export const unchanged: MenuChanges = { selectMap: undefined, selectedItem: undefined };

/** The dishes of a published menu, in their order. */
export const dishesOf = ({ mealFoods }: PlannedMeal): Selection<ChosenDish> =>
  selection((mealFoods ?? []).map(({ foodId, name, imgUrl, limit }) => ({ id: foodId, name, imgUrl, limit })));

/** A menu without dishes is always open to change; another one until somebody has ordered from it. */
export const isEditable = ({ mealFoods, enableEdit }: PlannedMeal) => !mealFoods?.length || !!enableEdit;

/** Whole portions; 0 means any number. */
export const portionsOf = ({ limit }: ChosenDish) => Number.parseInt(String(limit ?? ''), 10) || 0;
