import { useRef, useState } from 'react';
import { useKept } from '@/components/form/useKept';
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { useEvent } from '@/events/bus';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { Meal } from '../api';
import { FoodEventNames } from '../events';
import { type Menu, OrderingApi } from './api';
import { type Cart, type CartDish, capFault, cartOf, orderFault, renewed, sectionsOf, withCount } from './cart';
import { DishMenu, NoDishes } from './DishMenu';
import { DishRow } from './DishRow';
import type { OrderScreenProps } from './OrderScreen';

/** What the next screen gets of a cart. */
export interface FilledCart {
  selectMap: Cart;
  orderInfoItem: Meal;
  serviceFee: number;
}

type MealMenuProps = Pick<OrderScreenProps, 'client' | 'rules' | 'forMany' | 'about' | 'onOrder'> & { meal?: Meal };

/** The menu of one meal. */
export function MealMenu({ meal, ...props }: MealMenuProps) {
  const { mealId } = meal ?? {};
  const loaded = useLoad(
    async () =>
      mealId ? OrderingApi.GetDinnerMenuMealsFoodInfo({ mealId, ClientId: props.client?.id ?? null }) : null,
    { events: [FoodEventNames.CONFIRM_ORDER_REFRESH, FoodEventNames.ORDER_REFUSED] },
  );
  const keeps = useRef(false);
  useEvent(FoodEventNames.CONFIRM_ORDER_REFRESH, () => {
    keeps.current = false;
  });
  useEvent(FoodEventNames.ORDER_REFUSED, () => {
    keeps.current = true;
  });
  const { data, failed } = loaded;
  // After an order the old menu would offer what is gone.
  return meal && data?.data?.length && (!failed || keeps.current) ? (
    <Choice {...props} meal={meal} menu={data} keeps={keeps.current} />
  ) : (
    <Missing of={loaded} empty={<NoDishes />} />
  );
}

/** Why nobody can order from a menu. */
const closedWords = ({ enableOrder, message }: Menu, forMany?: boolean) => {
  if (forMany ? message === null : enableOrder !== false) return undefined;
  return message || translate('food.oder_food_out_of_time');
};

interface ChoiceProps extends Omit<MealMenuProps, 'meal'> {
  meal: Meal;
  menu: Menu;
  /** The menu was only loaded again to show what is left. */
  keeps: boolean;
}

function Choice({ meal, menu, keeps, rules, forMany, about, onOrder }: ChoiceProps) {
  const [sections, setSections] = useState({ of: menu, list: sectionsOf(menu, forMany) });
  const [cart, setCart] = useKept(`cart/${meal.date}/${meal.mealId}`, () => cartOf(sections.list));
  // A menu that was loaded again after an order starts from what is on order now.
  if (sections.of !== menu) {
    const list = sectionsOf(menu, forMany);
    setSections({ of: menu, list });
    setCart(keeps ? renewed(cart, list) : cartOf(list));
  }
  const closed = closedWords(menu, forMany);
  const ordered = cartOf(sections.list).size > 0;

  const change = (dish: CartDish, count: number) => {
    const fault = rules.cap && count > (cart.get(dish.id)?.count ?? 0) && capFault(cart, dish);
    if (fault) return void ToastUtils.show(fault, 1);
    setCart(withCount(cart, dish, count));
  };
  const goOn = () => {
    const fault = orderFault(cart, sections.list, rules);
    if (fault) return void ToastUtils.show(translate(fault));
    return onOrder({ selectMap: cart, orderInfoItem: meal, serviceFee: menu.serviceFee ?? 0 });
  };
  const draw = (dish: CartDish) => (
    <DishRow
      key={dish.id}
      dish={dish}
      count={cart.get(dish.id)?.count ?? 0}
      about={about?.(dish)}
      onChange={closed ? undefined : (count) => change(dish, count)}
    />
  );
  const ruleOf = ({ isExclusive, limit, lowerLimit }: (typeof sections.list)[number]) =>
    [
      isExclusive && '单独下单',
      rules.cap && limit ? `最多 ${limit} 份` : '',
      rules.minimum && lowerLimit ? `至少 ${lowerLimit} 份` : '',
    ]
      .filter(Boolean)
      .join('，');
  return (
    <>
      {closed && <p className="type-15 flex-none bg-[#fff0dc] px-4 py-2 text-warm">{closed}</p>}
      {ordered && !closed && (
        <p className="type-15 flex-none bg-[#e3f5eb] px-4 py-2 text-good">这一餐已订好，改动后请重新下单</p>
      )}
      <DishMenu
        sections={sections.list}
        cart={cart}
        draw={draw}
        rule={ruleOf}
        text={closed ? translate('food.oder_food_out_of_time') : '去下单'}
        onPress={closed ? undefined : goOn}
      />
    </>
  );
}
