import { useRef, useState } from 'react';
import { everyRow } from '@/api/findRow';
import { asRead } from '@/components/asRead';
import { useLoad } from '@/components/useLoad';
import { DCApiService } from '../api';
import { type CouponOrder, filterMyCouponeList, type UsableCoupon } from './coupons';

const USABLE = 1;
const SIZE = 999;

const loadAll = (userId: string | null, mealId?: string | null) =>
  everyRow((page) => DCApiService.MyCouponeList({ coupStatus: USABLE, userId, mealId }, page, SIZE));

/** The coupons that fit an order. The best one is chosen until the person says otherwise. */
export function useCoupons(userId: string | null, order: CouponOrder) {
  const load = () => loadAll(userId, order.meal?.mealId);
  /** A coupon's id; null for none. */
  const [choice, setChoice] = useState<string | null>();
  const isPulled = useRef(false);
  const { data, failed, reload, setData } = useLoad(async () => {
    const isAnew = isPulled.current;
    isPulled.current = false;
    const coupons = await load();
    // Without an answer, what the person has declined stays declined.
    if (isAnew) setChoice(undefined);
    return coupons;
  });
  const usable = filterMyCouponeList(data ?? [], order);
  const chosen = choice === null ? undefined : (usable.find(({ id }) => id === choice) ?? usable[0]);
  return {
    usable,
    chosen,
    /** Fails where the chosen coupon saves something else by now, or has gone; what there is then is shown. */
    async asRead() {
      if (!chosen) return;
      let now = data;
      const find = async () => {
        now = await load();
        return filterMyCouponeList(now, order).find(({ id }) => id === chosen.id);
      };
      await asRead<UsableCoupon | undefined>(chosen, find, () => now && setData(now));
    },
    choose: setChoice,
    failed,
    isKnown: data !== undefined || failed !== undefined,
    reload,
    /** Whoever pulls the page down gets the best one again. */
    chooseAnew() {
      isPulled.current = true;
    },
  };
}
