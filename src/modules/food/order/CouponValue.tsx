import { Yuan } from '@/components/Yuan';
import type { Coupon } from '../api';
import { couponWords } from './coupons';

/** What a coupon is worth: an amount or a rate. */
export const CouponValue = ({ coupon }: { coupon: Coupon }) => {
  const { value, isRate } = couponWords(coupon);
  if (!isRate) return value && <Yuan value={value} className="type-22" />;
  return (
    <span>
      {value}
      <span className="type-13 ml-px">折</span>
    </span>
  );
};
