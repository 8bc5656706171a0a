/*
 * Shows the coupon an order will use and lets another one be picked in a sheet. The choice itself
 * is held by useCoupons: a press hands an id to coupons.choose, and the result comes back as
 * `chosen`. Only whether the sheet is open is kept here.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { Sheet } from '@/components/overlay/Sheet';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { Coupon } from '../coupons/Coupon';
import { CouponValue } from './CouponValue';
import { couponWords, type UsableCoupon } from './coupons';
import type { useCoupons } from './useCoupons';

interface CouponTicketProps {
  coupon: UsableCoupon;
  /**
   * Left out for the ticket on the card itself; in the sheet it marks the current one.
   */
  chosen?: boolean;
  onPress: () => void;
}

const CouponTicket = ({ coupon, ...rest }: CouponTicketProps) => {
  const { words, span } = couponWords(coupon);
  return <Coupon {...rest} value={<CouponValue coupon={coupon} />} title={words} note={span} />;
};

/** The coupon of an order, and the sheet with the others that fit. */
export function CouponCard({ coupons }: { coupons: ReturnType<typeof useCoupons> }) {
  // isKnown and failed are looked at separately: the placeholder stands until the coupons are
  // known, a failure adds a row to retry, and the link to the sheet needs known coupons without a
  // failure.
  const { usable, chosen, failed, isKnown, reload } = coupons;
  const [open, setOpen] = useState(false);
  // null means going without a coupon. Either choice closes the sheet.
  const choose = (id: string | null) => {
    coupons.choose(id);
    setOpen(false);
  };
  const show = () => setOpen(true);
  return (
    <Card
      title="消费券"
      more={
        isKnown && !failed
          ? { label: usable.length ? `共 ${usable.length} 张可用` : '没有可用的', onPress: show }
          : undefined
      }
    >
      {!isKnown && <div className="bone h-16 rounded-m" />}
      {failed && <RetryRow error={failed} onRetry={reload} />}
      {chosen ? (
        <CouponTicket coupon={chosen} onPress={show} />
      ) : (
        usable.length > 0 && <p className="type-15 text-soft">暂时不使用消费券</p>
      )}
      <Sheet visible={open} title="选择消费券" onClose={() => setOpen(false)}>
        <div className="flex flex-col gap-2 px-3 pb-4">
          {usable.map((coupon) => (
            <CouponTicket
              key={coupon.id}
              coupon={coupon}
              chosen={coupon.id === chosen?.id}
              onPress={() => choose(coupon.id)}
            />
          ))}
          {usable.length ? (
            <ChoiceRow many checked={!chosen} onPress={() => choose(null)}>
              暂时不使用消费券
            </ChoiceRow>
          ) : (
            <EmptyView title="没有可用的消费券" />
          )}
        </div>
      </Sheet>
    </Card>
  );
}
