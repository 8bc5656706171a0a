/*
 * Draws an order as a card, with its status and dishes above and the total and buttons below. The
 * numbers of the states are kept here, and the lists go by them when they decide what can be done
 * with an order. The detail screen shares `OrderStatus`.
 */
import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { Status, type Tone } from '@/components/Status';
import { Yuan } from '@/components/Yuan';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import type { OrderRecord } from '../api';
import { OrderedDishes } from '../DishLine';

export const TO_RECEIVE = 0;
export const COMPLETED = 2;
export const OVERDUE = 3;

/**
 * The text is a key for `translate`, not yet words. 1 stands for cancelled and is the only one
 * without a constant.
 */
const states: Record<number, [text: string, tone: Tone]> = {
  [TO_RECEIVE]: ['food.food_receive_tab', 'waiting'],
  1: ['food.food_cancel_tab', 'withdrawn'],
  [COMPLETED]: ['food.food_complete_tab', 'done'],
  [OVERDUE]: ['food.food_overdue_tab', 'refused'],
};

export const OrderStatus = ({ status }: { status: number }) => {
  // A number that isn't in the table, such as 4, gives `undefined`, and no status is drawn.
  const state = states[status];
  return state && <Status tone={state[1]}>{translate(state[0])}</Status>;
};

interface OrderCardProps {
  order: OrderRecord;
  onPress?: () => void;
  /** What can be done with it, as buttons. */
  children?: ReactNode;
}

/** A meal as it was ordered. */
export const OrderCard = ({ order, onPress, children }: OrderCardProps) => {
  const { mealName, mealDate, canteenName, status, totalPrice, details } = order;
  const content = (
    <>
      <span className="mb-1 flex flex-wrap items-center gap-2">
        <span className="type-17 font-semibold">
          {[mealDate && DateUtils.dayWords(mealDate), mealName].filter(Boolean).join(' ')}
        </span>
        <span className="type-13 min-w-0 flex-auto text-soft">{canteenName}</span>
        <OrderStatus status={status} />
      </span>
      <OrderedDishes details={details} />
    </>
  );
  // The buttons in `children` stay outside the part that opens the order: HTML allows no button
  // within a button, and pressing one would open the order as well.
  return (
    <Card>
      {onPress ? (
        <button type="button" onClick={onPress} className="block w-full text-left active:opacity-60">
          {content}
        </button>
      ) : (
        content
      )}
      <div className="mt-1 flex flex-wrap items-center justify-end gap-2">
        <span className="type-13 mr-auto text-soft">
          {translate('food.total_price')} <Yuan value={totalPrice} className="text-ink" />
        </span>
        {children}
      </div>
    </Card>
  );
};
