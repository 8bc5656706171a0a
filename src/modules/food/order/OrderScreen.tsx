import { type ReactNode, useEffect } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { type HeaderButton, useHeader } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import { type Client, DCApiService, type Meal, type MenuDay } from '../api';
import { ORDERS_SENT } from '../events';
import { MealPicker } from '../MealPicker';
import type { CartDish, CartRules } from './cart';
import { MealMenu } from './MealMenu';
import { mayDropDishes } from './mayDropDishes';
import { useChoice } from './useChoice';
import type { MealCart } from './useTerms';

export interface OrderScreenProps {
  /** Somebody else who eats it. */
  client?: Client | null;
  /** Which meals of a day are offered; all by default. */
  offer?: (meals: Meal[]) => Meal[];
  /** Changes with every choice of a canteen: the day stays, meal and dishes are chosen anew. */
  visit?: number;
  rules: CartRules;
  /** For several people at once: the menu starts without what the user has ordered. */
  forMany?: boolean;
  /** What else is said of a dish. */
  about?: (dish: CartDish) => ReactNode;
  head?: { title?: string; button?: HeaderButton };
  onOrder: (cart: MealCart) => unknown;
}

const DAYS = 16;

/** The days with their meals, the menu of the chosen one, and the cart. */
export function OrderScreen(props: OrderScreenProps) {
  const { client, visit = 0, offer, forMany, head } = props;
  const loaded = useLoad(() => DCApiService.Get7DaysPublishMealsInfo({ ClientId: client?.id ?? null, days: DAYS }), {
    lasts: true,
  });
  const { data, reload } = loaded;
  useEffect(() => void (visit && reload()), [visit]);

  // Each meal is ordered by itself: no dish is ordered from another one's menu.
  const { choice, isOpen, choose, seeMenu } = useChoice(ORDERS_SENT);
  const unordered = isOpen && mealsOf(data, offer).find(({ mealId }) => mealId === choice?.of);
  const mayDrop = async () =>
    !unordered || mayDropDishes(`${DateUtils.dayWords(unordered.date)}${unordered.mealName}`, '每一餐要单独下单。');
  useUnsavedChanges(!!unordered, mayDrop);
  const mayChange = async () => {
    if (!(await mayDrop())) return false;
    choose(undefined);
    return true;
  };
  const { button } = head ?? {};
  useHeader({
    title: head?.title ?? (client ? told`替${client.name}订餐` : undefined),
    right: button && { ...button, onPress: async () => (await mayChange()) && button.onPress() },
  });

  if (!data?.length)
    return <Missing of={loaded} empty={<EmptyView title="还没有菜单" text="食堂发布菜单后就可以订餐" />} />;
  return (
    <MealPicker days={data} offer={offer} marks={!forMany} visit={visit} mayChange={mayChange}>
      {(meal, { date }, place) => (
        <MealMenu
          {...props}
          key={`${place}/${meal?.mealId}`}
          meal={meal && { ...meal, date }}
          choice={choice?.of === meal?.mealId ? choice : undefined}
          choose={choose}
          onMenu={seeMenu}
        />
      )}
    </MealPicker>
  );
}

/** The meals of all days, called as they are offered. */
const mealsOf = (days: MenuDay[] | null | undefined, offer: OrderScreenProps['offer'] = (meals) => meals) =>
  (days ?? []).flatMap(({ date, mealFoodsInfo }) => offer(mealFoodsInfo ?? []).map((meal) => ({ ...meal, date })));
