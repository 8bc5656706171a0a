import { me } from '@/api/me';
import type { Section } from '@/modules/food/public';
import { someId } from '@/utils/someId';
import { BXApiService, type Room, type RoomMenu } from '../api';

const ALL = 999;

/** A room's whole menu, with what the user has on order from it. */
export const loadRoomMenu = async ({ id }: Room) =>
  BXApiService.AppGetCafeteriaMenuListByPaged({ CafeteriaGuid: id, OperatorGuid: (await me()).userGuid, Rows: ALL });

/** A room's menu as the canteen's menus are: the categories with their dishes, and how many are on the order. */
export const sectionsOf = (menu: RoomMenu | null): Section[] =>
  (menu?.rows ?? []).map(({ categoryName, foodInfoDtos }, place) => {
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
export const orderIdOf = ({ rows }: RoomMenu) => someId(rows?.at(-1)?.cateferiaOrderGuid) ?? null;
