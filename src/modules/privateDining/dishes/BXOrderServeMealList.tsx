/*
 * Shows a room's menu and keeps the user's unsent choice of dishes apart from what is already on
 * the order. The outer component loads the menu and holds the choice, while `Dishes` works out the
 * cart from both and passes it on to the confirming screen. That screen emits `DISHES_SENT`, the
 * event given to `useChoice` here.
 */
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import {
  type CartDish,
  cartOf,
  DishMenu,
  DishRow,
  isSame,
  mayDropDishes,
  NoDishes,
  orderedWords,
  renewed,
  useChoice,
  withCount,
} from '@/modules/food/public';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import type { Room, RoomMenu } from '../api';
import { DISHES_SENT } from '../events';
import { limitsOf, loadRoomMenu, orderIdOf, sectionsOf } from './roomMenu';

/**
 * The count a dish may reach when the menu gives it no limit, or a limit of 0.
 */
const ALL = 999;

/** The menu of a private dining room, to choose the dishes for one's booking. */
export default function BXOrderServeMealList() {
  const { item } = useScreen<'BXOrderServeMealList'>().params;
  useHeader({ title: told`${item.name}的菜单` });
  const choosing = useChoice(DISHES_SENT);
  useUnsavedChanges(choosing.isOpen, () => mayDropDishes(told`${item.name}的菜`));
  const load = async () => {
    const menu = await loadRoomMenu(item);
    // A menu without rows is turned into null so that the `NoDishes` view appears; `seeMenu` is
    // called only for one that has rows.
    if (!menu?.rows?.length) return null;
    choosing.seeMenu();
    return menu;
  };
  const loaded = useLoad(load, { lasts: true });
  const { data } = loaded;
  return data ? <Dishes {...choosing} room={item} menu={data} /> : <Missing of={loaded} empty={<NoDishes />} />;
}

interface DishesProps extends Pick<ReturnType<typeof useChoice>, 'choice' | 'choose'> {
  room: Room;
  menu: RoomMenu;
}

function Dishes({ room, menu, choice, choose }: DishesProps) {
  const sections = sectionsOf(menu);
  const booked = cartOf(sections);
  // Until something is changed, the cart is what the order already holds. A kept choice goes
  // through `renewed` with the current sections, since the menu may have been loaded again after
  // it was made.
  const cart = choice ? renewed(choice.cart, sections) : booked;
  const limits = limitsOf(menu);
  const closed = menu.enableOrder === false;
  const orderId = orderIdOf(menu);
  // A closed menu outranks a missing booking. Without a booking dishes can still be chosen and
  // carried on, but the confirming screen refuses to send them.
  const hint = closed ? '这个包厢的菜单只供查看' : !orderId && '预约这个包厢后才能下单';

  const change = (dish: CartDish, count: number) => {
    const next = withCount(cart, dish, count);
    // A cart equal to the order is no choice: going from 2 to 3 portions and back to 2 stores
    // undefined, so nothing counts as unsent.
    choose(isSame(next, booked) ? undefined : { of: room.id, cart: next });
  };
  const draw = (dish: CartDish) => {
    // Limits come from the menu by dish id, because `sectionsOf` sets the `limit` of its dishes to
    // 0.
    const limit = limits.get(dish.id);
    return (
      <DishRow
        key={dish.id}
        dish={dish}
        count={cart.get(dish.id)?.count ?? 0}
        max={limit || ALL}
        about={!!limit && <p className="type-13 text-soft">每单限 x {limit}</p>}
        onChange={closed ? undefined : (count) => change(dish, count)}
      />
    );
  };
  const btnClick = () => {
    if (!cart.size) return void ToastUtils.show(translate('food.make_a_reservation'));
    push('BXServeMealOrderConfirm', {
      selectMap: cart,
      cateferiaOrderGuid: orderId,
      cafeteriaItem: room,
      ordered: orderedWords(sections),
    });
  };
  return (
    <>
      {hint && <p className="type-15 wide sides-4 flex-none bg-warm-pale py-2 text-warm">{hint}</p>}
      <DishMenu
        sections={sections}
        cart={cart}
        draw={draw}
        text={closed ? '不可点餐' : '去下单'}
        onPress={closed ? undefined : btnClick}
      />
    </>
  );
}
