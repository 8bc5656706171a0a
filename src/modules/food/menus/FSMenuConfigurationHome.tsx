/*
 * Loads the plan for the next 16 days and shows a card for each day, with a button for each meal.
 * A press passes the whole list of days and an index on to the menu screen, which can then switch
 * between days by itself.
 */
import { Card } from '@/components/Card';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import type { PlannedDay, PlannedMeal } from '../api';
import { MenuApi } from './api';

const DAYS = 16;

/** The coming days with what each of their meals offers. */
export default function FSMenuConfigurationHome() {
  const load = async () => {
    const plan = await MenuApi.GetDinnerMenuAfter7DaysMealForPublish({ days: DAYS });
    // Days without a usable date are dropped before any index is taken, so that place, dayIndex
    // and the dayMealInfo handed on all count the same list. If the first of three days has no
    // date, the second gets index 0.
    return many(plan?.dayMealInfo).filter(({ date }) => DateUtils.format(date));
  };
  const loaded = useLoad(load, { eachVisit: true, lasts: true });
  const { data } = loaded;
  // Covers a load that is under way or has failed as well as an empty plan; Missing gets the
  // load's state to tell them apart.
  if (!data?.length) return <Missing of={loaded} empty="还没有可以配置的日期" />;
  const open = (dayIndex: number, { settingId }: PlannedMeal) => {
    // The index comes from data.map below, so the entry exists.
    const { dateStr, dayOfWeekStr } = data[dayIndex]!;
    void push('FSReleaseReservationDishes', {
      title: dateStr + dayOfWeekStr,
      settingId,
      dayIndex,
      dayMealInfo: data,
    });
  };
  return (
    <Page>
      {data.map((day, place) => (
        <DayCard key={day.date} day={day} onOpen={(meal) => open(place, meal)} />
      ))}
    </Page>
  );
}

const DayCard = ({ day, onOpen }: { day: PlannedDay; onOpen: (meal: PlannedMeal) => void }) => (
  <Card title={day.dateStr} note={day.dayOfWeekStr}>
    <div className="flex flex-col gap-2">
      {(day.mealFoodsInfo ?? []).map((meal, place) => (
        <button
          key={place}
          type="button"
          disabled={meal.isStopOrder}
          onClick={() => onOpen(meal)}
          className="flex flex-wrap items-start gap-x-3 gap-y-1 rounded-m bg-page p-3 text-left enabled:active:opacity-60"
        >
          <span className="type-15 w-[5em] flex-none font-semibold">{meal.mealName}</span>
          <span className="type-15 line-clamp-2 min-w-0 flex-1 basis-[8em] text-soft">
            {(meal.mealFoods ?? []).map(({ name }) => name).join('、') || '还没有菜品'}
          </span>
          <MealState {...meal} />
        </button>
      ))}
    </div>
  </Card>
);

/**
 * The end of ordering outranks publication: a published meal with isStopOrder shows as closed, and
 * its button in DayCard is disabled.
 */
const MealState = ({ isStopOrder, isPublished }: PlannedMeal) => {
  if (isStopOrder) return <Status tone="withdrawn">{translate('food.oder_food_out_of_time')}</Status>;
  return isPublished ? <Status tone="done">已发布</Status> : <Status tone="waiting">未发布</Status>;
};
