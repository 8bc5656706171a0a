/*
 * Loads the menu of one meal and lets its dishes be counted into a cart. The cart is derived on
 * each render: without a choice it is what the menu has as booked, otherwise the choice's cart
 * renewed against the current sections. Changes go up through `choose` and return as `choice`.
 * goOn checks the whole cart before it hands it to onOrder with the meal and the fee.
 */
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { Meal } from '../api';
import { type Menu, OrderingApi } from './api';
import {
  type CartDish,
  capFault,
  cartOf,
  isSame,
  orderedWords,
  orderFault,
  renewed,
  type Section,
  sectionsOf,
  withCount,
} from './cart';
import { DishMenu, NoDishes } from './DishMenu';
import { DishRow } from './DishRow';
import type { OrderScreenProps } from './OrderScreen';
import type { Choice } from './useChoice';

type MealMenuProps = Pick<OrderScreenProps, 'client' | 'rules' | 'forMany' | 'about' | 'onOrder'> & {
  meal?: Meal;
  choice?: Choice;
  choose: (choice?: Choice) => void;
  onMenu: () => void;
};

/** The menu of one meal. */
export function MealMenu({ meal, onMenu, ...props }: MealMenuProps) {
  const { client, choice } = props;
  const { mealId } = meal ?? {};
  // onMenu is called only once a menu has arrived, so neither a missing mealId nor a failed
  // request sets it off.
  const loaded = useLoad(async () => {
    if (!mealId) return null;
    const menu = await OrderingApi.GetDinnerMenuMealsFoodInfo({ mealId, ClientId: client?.id ?? null });
    onMenu();
    return menu;
  });
  const { data, failed } = loaded;
  // After an order the old menu would offer what is gone. Whoever is still choosing keeps it.
  const isUsable = !failed || (choice && !choice.isSent);
  return meal && data?.data?.length && isUsable ? (
    <Dishes {...props} meal={meal} menu={data} />
  ) : (
    <Missing of={loaded} empty={<NoDishes />} />
  );
}

/** Why nobody can order from a menu. */
const closedWords = ({ enableOrder, message }: Menu, forMany?: boolean) => {
  // For many, only a message of null means open; even an empty one closes the menu. Otherwise it
  // takes an explicit false, and a missing enableOrder counts as open.
  if (forMany ? message === null : enableOrder !== false) return undefined;
  return message || translate('food.oder_food_out_of_time');
};

interface DishesProps extends Omit<MealMenuProps, 'meal' | 'onMenu'> {
  meal: Meal;
  menu: Menu;
}

function Dishes({ meal, menu, choice, choose, rules, forMany, about, onOrder }: DishesProps) {
  const sections = sectionsOf(menu, forMany);
  const booked = cartOf(sections);
  const cart = choice ? renewed(choice.cart, sections) : booked;
  const closed = closedWords(menu, forMany);

  const change = (dish: CartDish, count: number) => {
    // Only a rise is held against the cap. Going from 3 to 2 passes even if the category is still
    // over its limit, so one can get back down step by step.
    const fault = rules.cap && count > (cart.get(dish.id)?.count ?? 0) && capFault(cart, dish);
    if (fault) return void ToastUtils.show(fault, 1);
    const next = withCount(cart, dish, count);
    // A cart that equals the booked one again, as after going from 1 to 2 and back, drops the
    // choice instead of keeping an empty change.
    choose(isSame(next, booked) ? undefined : { of: meal.mealId!, cart: next });
  };
  const goOn = () => {
    const fault = orderFault(cart, sections, rules);
    // orderFault answers with a translation key, whereas capFault gives words that are shown as
    // they are.
    if (fault) return void ToastUtils.show(translate(fault));
    return onOrder({
      selectMap: cart,
      orderInfoItem: meal,
      serviceFee: menu.serviceFee ?? 0,
      ordered: orderedWords(sections),
    });
  };
  // Draws a dish both in its category and among the chosen ones, so the two places show the same
  // count. On a closed menu it gets no onChange and is only to look at.
  const draw = (dish: CartDish) => (
    <DishRow
      key={dish.id}
      dish={dish}
      count={cart.get(dish.id)?.count ?? 0}
      about={about?.(dish)}
      onChange={closed ? undefined : (count) => change(dish, count)}
    />
  );
  // A limit of 0 or none adds no words. With both rules on, a limit of 5 and a lower limit of 2
  // read "最多 5 份，至少 2 份".
  const ruleOf = ({ isExclusive, limit, lowerLimit }: Section) =>
    [
      isExclusive && '单独下单',
      rules.cap && limit ? `最多 ${limit} 份` : '',
      rules.minimum && lowerLimit ? `至少 ${lowerLimit} 份` : '',
    ]
      .filter(Boolean)
      .join('，');
  return (
    <>
      {closed && <p className="type-15 wide sides-4 flex-none bg-warm-pale py-2 text-warm">{closed}</p>}
      {booked.size > 0 && !closed && (
        <p className="type-15 flex-none bg-good-pale px-4 py-2 text-good">这一餐已订好，改动后请重新下单</p>
      )}
      <DishMenu
        sections={sections}
        cart={cart}
        draw={draw}
        rule={ruleOf}
        text={closed ? translate('food.oder_food_out_of_time') : '去下单'}
        onPress={closed ? undefined : goOn}
      />
    </>
  );
}
