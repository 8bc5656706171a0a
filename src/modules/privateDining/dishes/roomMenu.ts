import type { Section } from '@/modules/food/public';
import type { RoomMenu } from '../api';

/** A room's menu as the canteen's menus are: the categories with their dishes, and how many are on the order. */
export const sectionsOf = ({ rows }: RoomMenu): Section[] =>
  (rows ?? []).map(({ categoryName, foodInfoDtos }, place) => {
    const categoryId = String(place);
    const foods = (foodInfoDtos ?? []).map((dish) => ({
      id: dish.id,
      name: dish.foodName,
      price: dish.foodPrice,
      imgUrl: dish.foodImg,
      count: dish.count ?? 0,
      limit: 0,
      orderQuantity: 0,
      categoryId,
      categoryName,
    }));
    return { categoryId, categoryName, foods };
  });

/** The most of each dish that one order may hold, by its id. */
export const limitsOf = ({ rows }: RoomMenu) =>
  new Map(
    (rows ?? []).flatMap(({ foodInfoDtos }) => (foodInfoDtos ?? []).map(({ id, limit }) => [id, limit] as const)),
  );

/** The user's order for the room; none without a booking. */
export const orderIdOf = ({ rows }: RoomMenu) => rows?.at(-1)?.cateferiaOrderGuid ?? null;
