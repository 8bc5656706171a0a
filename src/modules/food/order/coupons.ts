import { DateUtils } from '@/utils/DateUtils';
import { cents, inYuan } from '@/utils/money';
import { someId } from '@/utils/someId';
import type { Coupon, Meal } from '../api';

/** What a coupon looks at to say what it takes off. */
export interface CouponOrder {
  /** Dishes and service fee, in cents. */
  total: number;
  meal?: Partial<Meal>;
  dishes: { id: string; categoryId: string }[];
}

/** A coupon that fits an order, with what it is expected to save, in yuan. */
export interface UsableCoupon extends Coupon {
  myDiscountAmount: number;
}

const rate = ({ discountsPercentage = 100 }: Coupon) => String(discountsPercentage / 10);
const off = ({ discountsPercentage = 100 }: Coupon, amount: number) =>
  Math.round((amount * (100 - discountsPercentage)) / 100);
const amount = ({ discounts }: Coupon) => cents(discounts);

interface Kind {
  /** Whether the order has what the coupon is for; always without it. */
  fits?: (coupon: Coupon, order: CouponOrder) => boolean;
  /** In cents. */
  saves: (coupon: Coupon, order: CouponOrder) => number;
  /** A rate is shown in place of an amount. */
  isRate?: true;
  words: (coupon: Coupon) => string;
}

const kinds: Record<number, Kind> = {
  1: { saves: amount, words: () => '无门槛消费券' },
  2: {
    fits: ({ limitTotalAmount }, { total }) => cents(limitTotalAmount) <= total,
    saves: amount,
    words: ({ limitTotalAmount }) => `订单满${limitTotalAmount ?? '--'}元可使用`,
  },
  3: {
    saves: (coupon, { total }) => off(coupon, total),
    isRate: true,
    words: (coupon) => `订单总额打${rate(coupon)}折`,
  },
  4: {
    saves: (coupon, { total }) => off(coupon, Math.min(total, cents(coupon.discountsInAmount))),
    isRate: true,
    words: (coupon) =>
      `${coupon.discountsInAmount ?? '--'}元内打${rate(coupon)}折，最高优惠${inYuan(off(coupon, cents(coupon.discountsInAmount)))}元`,
  },
  5: {
    fits: ({ foodId }, { dishes }) => dishes.some(({ id }) => id === foodId),
    saves: amount,
    words: ({ foodName, discounts }) => `限定「${foodName ?? '--'}」优惠${discounts ?? '--'}元`,
  },
  6: {
    fits: ({ dinnerCatagoryId }, { dishes }) => dishes.some(({ categoryId }) => categoryId === dinnerCatagoryId),
    saves: amount,
    words: ({ dinnerCatagoryName, discounts }) => `限定「${dinnerCatagoryName ?? '--'}」优惠${discounts ?? '--'}元`,
  },
};

/** What a coupon takes off an order, in cents; nothing where it doesn't fit. */
export function saving(coupon: Coupon, order: CouponOrder): number | undefined {
  const kind = kinds[coupon.typeTemplate];
  if (!kind || (kind.fits && !kind.fits(coupon, order))) return undefined;
  const only = someId(coupon.mealSettingId);
  if (only && order.meal && only !== order.meal.settingId) return undefined;
  return kind.saves(coupon, order);
}

/** The coupons that fit an order, the one that saves most first. */
export const filterMyCouponeList = (coupons: Coupon[], order: CouponOrder): UsableCoupon[] =>
  coupons
    .flatMap((coupon) => {
      const saved = saving(coupon, order);
      return saved === undefined ? [] : [{ ...coupon, myDiscountAmount: saved / 100 }];
    })
    .sort((one, other) => other.myDiscountAmount - one.myDiscountAmount);

/** How a coupon introduces itself. */
export function couponWords(coupon: Coupon) {
  const kind = kinds[coupon.typeTemplate];
  return {
    value: !kind ? '' : kind.isRate ? rate(coupon) : String(coupon.discounts ?? ''),
    isRate: kind?.isRate ?? false,
    words: kind?.words(coupon) ?? '',
    span: DateUtils.daysWords(coupon.receiveTime, coupon.expiryDate),
  };
}
