/*
 * Pages through the user's usable coupons and draws each as a card to look at: neither `chosen`
 * nor `onPress` is passed, so it has no tick and isn't a button.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { Status } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { type Coupon, DCApiService } from '../api';
import { CouponValue } from '../order/CouponValue';
import { Coupon as CouponCard } from './Coupon';
import { badgeOf, condition } from './condition';

const USABLE = 1;

/** The coupons that can still be spent on a meal. */
export default function FSCouponsList() {
  // Badge and condition both follow from `typeTemplate`: kind 2 with a limit of 20 gets the badge
  // 满减券 and the line 订单满20元可用. A kind outside 1 to 6 has no badge, and the tag is left out.
  return (
    <ListScreen<Coupon>
      load={(_, page, size) => DCApiService.MyCouponeList({ coupStatus: USABLE, userId: '' }, page, size)}
      empty="没有可用的优惠券"
      rowKey={({ id }) => id}
      joined
      row={(coupon) => (
        <div className="p-2">
          <CouponCard
            value={<CouponValue coupon={coupon} />}
            title={
              <span className="flex flex-wrap items-start justify-between gap-2">
                {coupon.description}
                {badgeOf(coupon) && <Status tone="waiting">{badgeOf(coupon) ?? ''}</Status>}
              </span>
            }
            note={
              <>
                <span className="type-15 block">{condition(coupon)}</span>
                有效期至 {DateUtils.timeWords(coupon.expiryDate)}
              </>
            }
          />
        </div>
      )}
    />
  );
}
