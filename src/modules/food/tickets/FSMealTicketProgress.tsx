/*
 * Sets the used tickets of a meal against all that were issued, as a figure and as a bar. DayMeals
 * hands the meal's id to the loader and the answer to the function inside it.
 */
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { DayMeals } from '../DayMeals';
import { TicketApi } from './api';

/** How many of a meal's tickets have been used. */
export default function FSMealTicketProgress() {
  // Used is count less unclaimedCount: 10 tickets with 4 unclaimed read 6/10.
  return (
    <DayMeals load={(MeadId) => TicketApi.GetCouponById({ MeadId })}>
      {({ count = 0, unclaimedCount = 0 }) => (
        <Card
          title="Velkor餐券"
          extra={
            <b className="type-17">
              {count - unclaimedCount}/{count}
            </b>
          }
        >
          <ShareBar
            shares={[{ label: '已使用', value: count - unclaimedCount, colour: 'text-action' }]}
            whole={count}
            className="h-2.5"
          />
        </Card>
      )}
    </DayMeals>
  );
}
