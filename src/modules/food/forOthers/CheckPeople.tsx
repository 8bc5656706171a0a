/*
 * Orders one cart for several people at once. The people come from `load`, get their checks of
 * money and earlier orders from `withChecks`, and are chosen in `PeopleChoice`, which blocks those
 * who fail. On confirming, the chosen ones are checked again with the same meal and price before a
 * single request goes out for all of them. The screens that use this decide who is listed and
 * whether a canteen has to be named.
 */
import { Card } from '@/components/Card';
import { Yuan, yuan } from '@/components/Yuan';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { cents, inYuan } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import type { Client, Meal } from '../api';
import { mealPrice, orderedFoods } from '../order/cart';
import { useSendOrder } from '../order/useSendOrder';
import { type MealCart, useMealTerms } from '../order/useTerms';
import type { Canteen } from '../public';
import { ForOthersApi } from './api';
import { checkAgain, withChecks } from './checks';
import { type CheckedClient, PeopleChoice } from './PeopleChoice';

/** The cart is the same for each person, and so is the fee. */
export interface CheckPeopleParams extends Partial<MealCart> {
  orderInfoItem: Meal;
  /**
   * The meal that the checks ask about. The order itself takes its id from `orderInfoItem`, so
   * both have to name the same meal.
   */
  mealId?: string | null;
  title?: string;
}

interface CheckPeopleProps {
  params: CheckPeopleParams;
  /**
   * Gives the bare people; the checks are added here.
   */
  load: () => Promise<Client[] | null>;
  searchable?: boolean;
  /** Where it is eaten, if the order has to say so. */
  place?: { canteen?: Canteen | null };
}

/** For whom a cart is ordered: those who have no order for the meal yet, and the money for it. */
export function CheckPeople({ params, load, searchable, place }: CheckPeopleProps) {
  const { orderInfoItem: meal, mealId = null, title } = params;
  const terms = useMealTerms(params, true);
  const { selectMap, serviceFee } = terms;
  const mealTotalPrice = mealPrice(selectMap);
  // Added up in cents: dishes of 1250 and a fee of 2 yuan make 1450. This is the price for one
  // person, however many are chosen.
  const total = mealTotalPrice + cents(serviceFee);
  const about = { mealId, totalPrice: inYuan(total) };

  useHeader({ title: title || '代理点餐 代点记录' });

  const { unsure, sendOrder } = useSendOrder();
  const order = async (people: CheckedClient[]) => {
    // The first fault found is the one shown, so an empty cart is named before missing people, and
    // these before a missing canteen. The canteen is asked for just when `place` is given.
    const fault =
      (!selectMap.size && 'food.make_a_reservation') ||
      (!people.length && '没有符合的委托人') ||
      (place && !place.canteen && '请选择就餐地点');
    if (fault) {
      ToastUtils.show(translate(fault));
      return false;
    }
    // Each step is awaited, so a rejection in either one ends the order before anything is sent.
    await terms.asRead();
    // The list may have been open for a while, and somebody on it may have ordered or spent money
    // since.
    await checkAgain(people, about);
    // `canteenId` is left out altogether when there is no canteen, rather than sent empty.
    return sendOrder(() =>
      ForOthersApi.OrderMealDelegate({
        clients: people.map(({ id }) => id),
        mealId: meal.mealId,
        foods: orderedFoods(selectMap),
        ...(place?.canteen && { canteenId: place.canteen.id }),
      }),
    );
  };
  // The note speaks up only for a plain `false`, but a check without an answer blocks too: such a
  // person can't be chosen, and no reason is shown. When both checks fail, the missing money is
  // the one named.
  return (
    <PeopleChoice
      load={() => withChecks(load, about)}
      about={total}
      searchable={searchable}
      note={({ isEnoughMoney, isAllowOrder }) =>
        isEnoughMoney === false ? '余额不足' : isAllowOrder === false ? '本餐次已预约' : undefined
      }
      blocked={({ isEnoughMoney, isAllowOrder }) => !isEnoughMoney || !isAllowOrder}
      top={
        <Card>
          <p className="type-17 font-semibold">
            {DateUtils.dayWords(meal.date)} {DateUtils.weekday(meal.date)} {meal.mealName}
          </p>
          <p className="type-13 text-soft">{[meal.timeSpans, place?.canteen?.name].filter(Boolean).join(' · ')}</p>
          <p className="type-15 mt-2 flex flex-wrap gap-x-4 text-soft">
            <span>用餐费 {yuan(mealTotalPrice / 100)}</span>
            {total > mealTotalPrice && <span>餐标费 {yuan(serviceFee)}</span>}
          </p>
          {unsure && (
            <p role="alert" className="type-13 mt-2 text-warm">
              没有收到回音，可能已经下单成功。已订好的人不会重复订餐。
            </p>
          )}
        </Card>
      }
      sum={(chosen) => (
        <span className="leading-tight">
          <Yuan value={total / 100} className="type-22" />
          <span className="type-13 block text-soft">{chosen ? `每人，已选 ${chosen} 人` : '请不要浪费哦～'}</span>
        </span>
      )}
      text={translate('food.to_pay_button')}
      onConfirm={order}
    />
  );
}
