/*
 * Shows one order from the record it is given, without loading anything. What the dishes cost is
 * added up here, while the total is the order's own figure, so the two can differ.
 */
import type { ReactNode } from 'react';
import type { MealOrder } from '@/api/MealApi';
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';
import { Yuan } from '@/components/Yuan';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { cents } from '@/utils/money';
import type { OrderRecord } from '../api';
import { OrderedDishes } from '../DishLine';
import { OrderStatus } from './OrderCard';

interface OrderDetailProps {
  /**
   * The total is optional, so that a bare `MealOrder` will do as well; its line is then left out.
   */
  order: MealOrder & Partial<Pick<OrderRecord, 'totalPrice'>>;
  footer?: ReactNode;
}

/** Some back ends tell only the last day, which isn't over at its first minute. */
const untilWords = (end: string) => (/ (?!00:00)/.test(end) ? DateUtils.timeWords(end) : DateUtils.dayWords(end));

/** One order: until when it can be fetched, and what is in it. */
export const OrderDetail = ({ order, footer }: OrderDetailProps) => {
  const { mealName, status, fetchEnd, totalPrice } = order;
  // Both sums below run over this list, and an empty one gives 0. Prices are added in cents and
  // divided at the end: 0.1 and 0.2 yuan make 30 cents, so 0.3, where adding yuan would give
  // 0.30000000000000004. A dish without a `count` adds no portion.
  const dishes = many(order.details);
  return (
    <Page footer={footer}>
      <Card>
        <div className="flex flex-wrap items-center gap-2">
          <h2 className="type-28 flex-1 font-semibold">{mealName}</h2>
          <OrderStatus status={status} />
        </div>
        {fetchEnd && <p className="type-15 text-soft">取餐截止 {untilWords(fetchEnd)}</p>}
      </Card>
      <Card title="菜品" note={`${dishes.reduce((sum, { count }) => sum + (count ?? 0), 0)} 份`}>
        <OrderedDishes details={dishes} />
        <p className="type-15 mt-2 flex justify-between border-t border-line pt-3">
          餐费
          <Yuan value={dishes.reduce((sum, { totalPrice }) => sum + cents(totalPrice), 0) / 100} />
        </p>
        {/* With the service fee and the coupon. */}
        {totalPrice !== undefined && (
          <p className="type-15 mt-2 flex justify-between font-semibold">
            {translate('food.total_price')}
            <Yuan value={totalPrice} />
          </p>
        )}
      </Card>
    </Page>
  );
};
