/*
 * Works out what to buy for a meal. The published menus load first, the picker then yields one
 * meal, and a second load inside it fetches that meal's ingredients by category. That inner load
 * depends on both the meal and the department, so a change of either repeats it, while the menus
 * stay as they are.
 */
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Rail } from '@/components/Rail';
import { translate } from '@/translations';
import { many } from '@/utils/many';
import { AmountRow } from '../AmountRow';
import { DCApiService } from '../api';
import { IngredientPicture } from '../DishLine';
import { MealPicker } from '../MealPicker';
import { useDepartment } from '../useDepartment';
import { PurchasingApi } from './api';

/** Amounts come in grams, and are bought by the pound. */
const POUND = 500;

/** What the orders of a meal take of each ingredient. */
export default function FSProcurementPlanList() {
  const department = useDepartment();
  // Without a meal id this resolves to an empty list and sends no request. The empty view then
  // checks the same id to tell "no menu yet" from "nothing needed yet". A missing department goes
  // out as null.
  const needs = async (mealId: string | null = null) =>
    mealId ? PurchasingApi.MealMeterialExpend({ mealId, DepartmentId: department?.id ?? null }) : [];
  // Amounts are divided by `POUND` on their way into a row: 1250 grams show as 2.5. An undefined
  // count stays undefined, as dividing it would give NaN.
  return (
    <Loaded load={() => DCApiService.Get7DaysPublishMealsInfo({})} empty={<EmptyView title="还没有菜单" />}>
      {(days) => (
        <MealPicker days={days}>
          {(meal) => (
            <Loaded
              load={() => needs(meal?.mealId)}
              deps={[meal?.mealId, department?.id]}
              empty={
                <EmptyView
                  title={meal?.mealId ? '还不需要食材' : '还没有菜单'}
                  text={meal?.mealId ? '有人订餐后，这里按菜品的用量算出食材' : undefined}
                />
              }
            >
              {(categories) => (
                <Rail
                  label="食材分类"
                  sections={categories.map(({ catagoryName, meterialInfo }, index) => ({
                    key: String(index),
                    title: catagoryName,
                    note: '金牌厨房',
                    content: many(meterialInfo).map(({ meterialName, meterialImg, count }, place) => (
                      <AmountRow
                        key={place}
                        picture={<IngredientPicture url={meterialImg} />}
                        name={meterialName}
                        amount={count === undefined ? undefined : count / POUND}
                        unit={translate('food.lb_title')}
                      />
                    )),
                  }))}
                />
              )}
            </Loaded>
          )}
        </MealPicker>
      )}
    </Loaded>
  );
}
