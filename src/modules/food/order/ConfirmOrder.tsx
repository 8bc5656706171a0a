/*
 * Shows what an order costs and sends it. The dishes and the fee come from useMealTerms, their
 * total goes to useCoupons, and the chosen coupon's discount is taken off for the footer. Sums are
 * kept in cents and divided by 100 only for display. Paying first waits for asRead of both the
 * terms and the coupons, then sends through useSendOrder, whose `unsure` puts a warning above the
 * key.
 */
import { MapPin } from 'lucide-react';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Yuan, yuan } from '@/components/Yuan';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { cents } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import type { Client } from '../api';
import type { Canteen } from '../public';
import { OrderingApi } from './api';
import { CartCard } from './CartCard';
import { CouponCard } from './CouponCard';
import { mealPrice, orderedFoods } from './cart';
import { useCoupons } from './useCoupons';
import { useSendOrder } from './useSendOrder';
import { type MealCart, useMealTerms } from './useTerms';

/**
 * Partial, so the meal may be missing; that is why it is read with `?.` throughout.
 */
export interface ConfirmOrderParams extends Partial<MealCart> {
  client?: Client | null;
}

interface ConfirmOrderProps {
  order: ConfirmOrderParams;
  /** Where it is eaten, if the order has to say so; `onPick` leads to another canteen. */
  place?: { canteen?: Canteen | null; loading?: boolean; onPick?: () => unknown };
}

/** The last look at an order: what it costs, with which coupon, and where it is eaten. */
export function ConfirmOrder({ order, place }: ConfirmOrderProps) {
  const { orderInfoItem: meal, client } = order;
  const terms = useMealTerms(order);
  // Price, list and request all use this selectMap and not the one in `order`, so they can't
  // differ from each other.
  const { selectMap, serviceFee, ordered } = terms;
  const dishes = [...selectMap.values()];
  const mealTotalPrice = mealPrice(selectMap);
  // Both parts are cents: dishes for 25.50 and a fee of 2 give 2550 + 200 = 2750, shown as 27.50.
  const total = mealTotalPrice + cents(serviceFee);
  const coupons = useCoupons(client?.id ?? null, { total, dishes, meal });
  // A coupon can't take off more than the order costs. With a total of 1200 and a discount of
  // 2000, 1200 is saved and 0 is left to pay, never a negative sum.
  const saved = Math.min(total, cents(coupons.chosen?.myDiscountAmount));

  const { unsure, sendOrder } = useSendOrder();
  const pay = async () => {
    if (!selectMap.size) return void ToastUtils.show(translate('food.make_a_reservation'));
    // Applies only where the screen passes `place`; other orders go out without a canteenId.
    if (place && !place.canteen) return void ToastUtils.show('请选择就餐地点', 1);
    // If either of them rejects, pay ends here and no order is sent.
    await Promise.all([terms.asRead(), coupons.asRead()]);
    // The request is wrapped in a function, so it starts when sendOrder calls it and not before.
    // An absent client or canteen is left out of the body, while an absent coupon is sent as null.
    await sendOrder(() =>
      OrderingApi.OrderDinnerAppMeal({
        CouponeId: coupons.chosen?.id ?? null,
        ...(client && { clientId: client.id }),
        ...(place?.canteen && { canteenId: place.canteen.id }),
        mealId: meal?.mealId,
        foods: orderedFoods(selectMap),
      }),
    );
  };

  // The fee row is worked out as total minus mealTotalPrice, so it disappears when the fee is 0,
  // as the coupon row does when nothing is saved. The rows thus add up to the sum in the footer.
  return (
    <Page
      onRefresh={coupons.chooseAnew}
      footer={
        <>
          {unsure && (
            <p role="alert" className="type-13 basis-full pl-1 text-warm">
              没有收到回音，可能已经下单成功。再次支付会替换那份订单，不会重复扣款。
            </p>
          )}
          <span className="flex-1 basis-[7em] pl-1 leading-tight">
            <Yuan value={(total - saved) / 100} className="type-22" />
            <span className="type-13 block text-soft">
              {saved ? `预计支付，已减 ${yuan(saved / 100)}` : '预计支付'}
            </span>
          </span>
          <NorBtn
            text={translate('food.to_pay_button')}
            // Without its coupons the order would cost more than it has to.
            btnDisabled={!coupons.isKnown || place?.loading}
            onPress={pay}
            className="min-h-12 flex-[1.4] basis-[7em]"
          />
        </>
      }
    >
      <Card className="px-4 pt-4 pb-1">
        <p className="type-13 text-soft">
          {[`${client ? `${client.name}的` : ''}${meal?.mealName ?? ''}`, meal?.timeSpans].filter(Boolean).join(' · ')}
        </p>
        <p className="type-28 pb-2 font-semibold">{meal?.date && DateUtils.dayWords(meal.date)}</p>
        {place && (
          <div className="border-t border-line">
            <FormRow label="就餐地点" required onPress={place.onPick}>
              <MapPin aria-hidden className="box-20 text-soft" />
              <span className={place.canteen ? 'font-semibold' : 'text-mute'}>{place.canteen?.name ?? '请选择'}</span>
            </FormRow>
          </div>
        )}
      </Card>
      <CartCard title="菜品" selectMap={selectMap} ordered={ordered} />
      <CouponCard coupons={coupons} />
      <Card>
        <dl className="type-15 flex flex-col gap-2">
          <Amount label="餐费">{yuan(mealTotalPrice / 100)}</Amount>
          {total > mealTotalPrice && <Amount label="服务费">{yuan((total - mealTotalPrice) / 100)}</Amount>}
          {saved > 0 && (
            <Amount label="消费券" off>
              {yuan(-saved / 100)}
            </Amount>
          )}
        </dl>
      </Card>
    </Page>
  );
}

/**
 * Takes text that is already formatted; `off` only changes its colour, and the minus sign comes
 * from the caller.
 */
const Amount = ({ label, off, children }: { label: string; off?: boolean; children: string }) => (
  <div className="flex flex-wrap justify-between gap-x-3">
    <dt className="text-soft">{label}</dt>
    <dd className={off ? 'text-warm' : ''}>{children}</dd>
  </div>
);
