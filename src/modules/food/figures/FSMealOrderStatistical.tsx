/*
 * Supplies the shared figures page with the orders of one department; the day and the meal are
 * chosen in `MealFigures`. The department's id goes along as `about`, so another department is
 * asked for anew while the chosen meal stays. Without a department the request carries `null` and
 * the banner names just the meal.
 */
import { translate } from '@/translations';
import { DCApiService } from '../api';
import { useDepartment } from '../useDepartment';
import { MealFigures } from './MealFigures';

/** What a department has ordered, and how many of its people haven't. */
export default function FSMealOrderStatistical() {
  const department = useDepartment();
  return (
    <MealFigures
      load={(day) => DCApiService.OrderStatistics({ day, departmentId: department?.id ?? null })}
      about={department?.id}
      banner={({ mealName, orderCount = 0, noBookingCount = 0 }) => (
        <>
          <p className="type-13 text-soft">{[department?.text, mealName].filter(Boolean).join(' · ')}</p>
          <p className="flex flex-wrap items-baseline justify-between gap-x-4">
            <b className="type-22 font-semibold">{translate('food.total_meal_times', { orderCount })}</b>
            <span className="type-15 text-soft">
              {translate('food.total_unmeal_times', { orderCount: noBookingCount })}
            </span>
          </p>
        </>
      )}
    />
  );
}
