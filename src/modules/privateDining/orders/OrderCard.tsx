/*
 * Draws one booking as a card with its day, room, dishes and price. The status steers the rest:
 * the badge, the greyed day mark, the reason for a cancellation, and the buttons, which appear
 * only while the booking is to come. The card changes nothing itself but calls the handlers it was
 * given.
 */
import { Card } from '@/components/Card';
import { FactLines } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Status, type Tone } from '@/components/Status';
import { Yuan } from '@/components/Yuan';
import { OrderedDishes } from '@/modules/food/public';
import { translate } from '@/translations';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import type { RoomOrder } from '../api';

/**
 * Shared with the list of bookings, which uses it to load the first tab and to show a total on it.
 */
export const TO_COME = 0;
const CANCELLED = 1;
/**
 * The second entry is a translation key, not the text itself. `TO_COME` has none, so a booking
 * still to come carries no badge, and neither does a status that isn't listed.
 */
const states: Partial<Record<number, readonly [tone: Tone, word: string]>> = {
  [CANCELLED]: ['withdrawn', 'food.food_cancel_tab'],
  2: ['done', 'food.food_complete_tab'],
  3: ['refused', 'food.food_order_not_receive'],
};

/** The day of a meal as on a calendar; today's is blue. */
const DayMark = ({ day, gone }: { day: string; gone: boolean }) => {
  // The day is formatted first so that both sides are plain dates and can be compared as strings.
  const isToday = DateUtils.format(day) === companyToday();
  // A cancelled booking is grey even if it is for today, though the mark still says that it is
  // today.
  const look = gone ? 'bg-fill text-soft' : isToday ? 'bg-picked text-link' : 'bg-warm-pale text-warm';
  return (
    <span className={`box-44 flex flex-none flex-col items-center justify-center rounded-full leading-none ${look}`}>
      <span className="type-13">{isToday ? translate('food.today') : DateUtils.weekday(day)}</span>
      <span className="type-15 font-semibold">{DateUtils.format(day, 'DD') ?? '--'}</span>
    </span>
  );
};

interface OrderCardProps {
  order: RoomOrder;
  onCancel: () => unknown;
  onFinish: () => unknown;
}

/** A booking with its dishes, and what can be done with it while it is to come. */
export const OrderCard = ({ order, onCancel, onFinish }: OrderCardProps) => {
  const { status, mealDay, cafeteriaName, createTime, totalPrice, cancelReason } = order;
  // Missing details count as no dishes, and the whole block with its dividing line is then left
  // out.
  const dishes = order.cafeteriaOrderDetailListDtos ?? [];
  const state = states[status];
  // The finish button is hidden by a negated "later than today" and not shown by "today or
  // earlier": on 2027-03-09 a meal on 2027-03-10 hides it and one on 2027-03-09 shows it. Should
  // the day not format, comparing undefined gives false, so the button stays.
  return (
    <Card>
      <div className="flex flex-wrap items-center gap-3">
        <DayMark day={mealDay} gone={status === CANCELLED} />
        <span className="min-w-0 flex-1 basis-[6em]">
          <span className="type-17 block font-semibold">{cafeteriaName}</span>
          <span className="type-13 block text-soft">{DateUtils.dayWords(mealDay)}</span>
        </span>
        {state && <Status tone={state[0]}>{translate(state[1])}</Status>}
      </div>
      {dishes.length > 0 && (
        <div className="mt-2 border-t border-line pt-1">
          <OrderedDishes details={dishes} />
        </div>
      )}
      <div className="mt-2 flex flex-wrap items-baseline gap-x-3 border-t border-line pt-2">
        <span className="type-13 flex-1 basis-[12em] text-soft">
          <FactLines rows={[[translate('food.food_order_create_time'), momentWords(createTime)]]} />
        </span>
        <Yuan value={totalPrice} />
      </div>
      {status === CANCELLED && (
        <p className="type-13 mt-1 text-soft wrap-anywhere">
          <FactLines rows={[[translate('food.cancel_reason'), cancelReason]]} />
        </p>
      )}
      {status === TO_COME && (
        <div className="mt-3 flex flex-wrap justify-end gap-2">
          <NorBtn text={translate('food.cancel_order')} look="plain" onPress={onCancel} />
          {/* Nobody has dined before the day: finished by mistake, the money for the dishes would be lost. */}
          {!(DateUtils.format(mealDay) > companyToday()) && <NorBtn text="完成订单" look="plain" onPress={onFinish} />}
        </div>
      )}
    </Card>
  );
};
