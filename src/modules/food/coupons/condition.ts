import type { Coupon } from '../api';
import { couponWords } from '../order/coupons';

const badges: Record<number, string | undefined> = {
  1: '无门槛券',
  2: '满减券',
  3: '折扣券',
  4: '部分折扣券',
  5: '菜品券',
  6: '分类券',
};
export const badgeOf = ({ typeTemplate }: Coupon) => badges[typeTemplate];

/** What an order needs for a coupon: its kind's rule, then the dish, the category and the meal that it is bound to. */
export function condition(coupon: Coupon): string {
  const { typeTemplate, limitTotalAmount, foodName, dinnerCatagoryName, mealSettingName } = coupon;
  const rule =
    typeTemplate === 2 ? `订单满${limitTotalAmount ?? '--'}元可用` : typeTemplate < 5 && couponWords(coupon).words;
  return [
    rule,
    foodName && `「${foodName}」`,
    dinnerCatagoryName && `「${dinnerCatagoryName}」分类`,
    mealSettingName && `「${mealSettingName}」时段`,
  ]
    .filter(Boolean)
    .join(' ');
}
