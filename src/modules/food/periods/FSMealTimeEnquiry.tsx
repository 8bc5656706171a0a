/*
 * Lists the user's meals, each in a row with the time at which it can be fetched. `Loaded` runs
 * the request and hands the meals to the function inside it, and `windowWords` joins the two times
 * of each. A meal that lacks one of them gets the words of `food.no_reservation_content` instead.
 */
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { translate } from '@/translations';
import { PeriodApi } from './api';
import { windowWords } from './period';

/** When the user fetches their meals. */
export default function FSMealTimeEnquiry() {
  return (
    <Page>
      <Loaded load={() => PeriodApi.GetMyMealPeriod()} empty="还没有餐次">
        {(meals) => (
          <Card className="divide-y divide-line px-4 py-1">
            {meals.map((meal, place) => (
              <FormRow key={place} label={meal.name}>
                {windowWords(meal) ?? translate('food.no_reservation_content')}
              </FormRow>
            ))}
          </Card>
        )}
      </Loaded>
    </Page>
  );
}
