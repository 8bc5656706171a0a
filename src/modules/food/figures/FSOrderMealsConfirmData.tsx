/*
 * Shows how many meals are ordered for a day and, beneath, the dishes and their amounts in a rail
 * of categories. `DayPicker` hands in the day and `useDepartment` the department; both stand in
 * the request and in the `deps` of `Loaded`, because a change of either one calls for other
 * figures. When no category comes back, the heading with the total stays and an empty view takes
 * the place of the rail.
 */
import { EmptyView } from '@/components/EmptyView';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { Rail } from '@/components/Rail';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { AmountRow } from '../AmountRow';
import { DayPicker } from '../DayPicker';
import { DishPicture } from '../DishLine';
import { useDepartment } from '../useDepartment';
import { FiguresApi } from './api';

/** Counting a whole day takes the server longer than most, but nobody waits for ever. */
const PATIENCE = 20_000;

/** What the kitchen has to prepare for a day, category by category. */
export default function FSOrderMealsConfirmData() {
  // May be missing: the request then carries `null`, and the heading shows the day without a
  // department's name.
  const department = useDepartment();
  // Another day shows the same place.
  const marked = usePersistedState<string | undefined>('category', undefined);
  // The mark is held out here, above what depends on the day, and the sections are keyed by
  // position. What carries over to another day is therefore the second place, say, and not the
  // category that stood there. Positions also keep two categories of the same name apart.
  return (
    <DayPicker>
      {(day) => (
        <div className="wide sides-0 flex min-h-0 flex-1 flex-col rounded-t-l bg-card">
          <Loaded
            load={() =>
              FiguresApi.OrderStatisticsIncludeCategory(
                { day, departmentId: department?.id ?? null },
                { timeout: PATIENCE },
              )
            }
            deps={[day, department?.id]}
          >
            {({ orderCount, foodsIncludeCategory }) => (
              <>
                <div className="flex-none border-b border-line px-4 py-3">
                  <p className="type-13 text-soft">
                    {[department?.text, DateUtils.dayWords(day)].filter(Boolean).join(' · ')}
                  </p>
                  <p className="type-22 font-semibold">{translate('food.total_meal_times', { orderCount })}</p>
                </div>
                {foodsIncludeCategory?.length ? (
                  <Rail
                    label="菜品分类"
                    marked={marked}
                    sections={foodsIncludeCategory.map(({ categoryName, foods }, index) => ({
                      key: String(index),
                      title: categoryName,
                      note: '金牌厨房',
                      content: many(foods).map(({ foodName, imgUrl, count }, place) => (
                        <AmountRow
                          key={place}
                          picture={<DishPicture url={imgUrl} />}
                          name={foodName}
                          amount={count}
                          unit={translate('food.part')}
                        />
                      )),
                    }))}
                  />
                ) : (
                  <Page>
                    <EmptyView title="还没有人订餐" />
                  </Page>
                )}
              </>
            )}
          </Loaded>
        </div>
      )}
    </DayPicker>
  );
}
