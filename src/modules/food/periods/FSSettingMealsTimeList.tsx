/*
 * Lists the meals with their general fetching times, as the way to the departments' own times.
 * `loadMeals` fetches and sifts them, and a tap hands the whole meal to the next screen, which
 * needs its id for the request.
 */
import { Clock } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { EntryList } from '@/components/EntryList';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { told } from '@/utils/told';
import { PeriodApi } from './api';
import { windowWords } from './period';

/**
 * Strictly `false`: a meal whose `isWaste` is missing or null is left out as well.
 */
const loadMeals = async () => (await PeriodApi.GetMealSettings()).filter(({ isWaste }) => isWaste === false);

/** The meals; each department has a time of its own for them. */
export default function FSSettingMealsTimeList() {
  return (
    <Page>
      <Loaded load={loadMeals} empty={<EmptyView title="还没有餐次" />}>
        {(meals) => (
          <EntryList
            entries={meals.map((mealInfo) => ({
              icon: Clock,
              hue: 'food',
              title: mealInfo.name,
              detail: windowWords(mealInfo),
              onPress: () => push('FSSettingDepartmentPeriodList', { mealInfo, title: told`【${mealInfo.name}】` }),
            }))}
          />
        )}
      </Loaded>
    </Page>
  );
}
