import { type ReactNode, useState } from 'react';
import { DayStrip } from '@/components/DayStrip';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { Tabs } from '@/components/list/Tabs';
import { useLoad } from '@/components/useLoad';
import { type HeaderButton, useHeader } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { type Client, DCApiService, type Meal, type MenuDay } from '../api';
import { FoodEventNames } from '../events';
import type { CartDish, CartRules } from './cart';
import { type FilledCart, MealMenu } from './MealMenu';

export interface OrderScreenProps {
  /** Somebody else who eats it. */
  client?: Client | null;
  /** Which meals of a day are offered; all by default. */
  offer?: (meals: Meal[]) => Meal[];
  /** The canteen where it is eaten. In another one everything is chosen anew. */
  canteenId?: string;
  rules: CartRules;
  /** For several people at once: the menu starts without what the user has ordered. */
  forMany?: boolean;
  /** What else is said of a dish. */
  about?: (dish: CartDish) => ReactNode;
  head?: { title?: string; button?: HeaderButton };
  onOrder: (cart: FilledCart) => unknown;
}

const DAYS = 16;
const dateOf = ({ date }: MenuDay) => DateUtils.format(date);

/** The days with their meals, the menu of the chosen one, and the cart. */
export function OrderScreen(props: OrderScreenProps) {
  const { client, canteenId, offer = (meals) => meals, forMany, head } = props;
  const { data, failed, reload } = useLoad(
    () => DCApiService.Get7DaysPublishMealsInfo({ ClientId: client?.id ?? null, days: DAYS }),
    { deps: [client?.id, canteenId], events: [FoodEventNames.CONFIRM_ORDER_REFRESH] },
  );
  const [date, setDate] = useState<string>();
  // A meal is chosen for one day in one canteen.
  const [chosen, setChosen] = useState<{ in: string; settingId: string }>();
  useHeader({ title: head?.title ?? (client ? `替${client.name}订餐` : undefined), right: head?.button });

  if (!data) return failed ? <FailedView error={failed} onRetry={reload} /> : <Bones className="p-3" />;
  const day = data.find((each) => dateOf(each) === date) ?? data[0];
  if (!day) return <EmptyView title="还没有菜单" text="食堂发布菜单后就可以订餐" />;
  const meals = offer(day.mealFoodsInfo ?? []);
  const place = `${dateOf(day)}/${canteenId}`;
  const meal = meals.find(({ settingId }) => chosen?.in === place && settingId === chosen.settingId) ?? meals[0];
  const find = (wanted: string) => data.find((each) => dateOf(each) === wanted);
  const mark = ({ hasOrder, isNoMenu }: MenuDay) => {
    if (isNoMenu !== false) return '无菜单';
    return hasOrder && !forMany && <span className="font-semibold text-good">已订</span>;
  };
  return (
    <>
      <DayStrip
        days={data.map(dateOf)}
        value={dateOf(day)}
        onChange={(wanted) => find(wanted)?.mealFoodsInfo?.length && setDate(wanted)}
        mark={(each) => mark(find(each)!)}
        quiet={(each) => find(each)?.isNoMenu !== false}
      />
      <div className="flex min-h-0 flex-1 flex-col rounded-t-l bg-card">
        {meal && (
          <div className="flex flex-none flex-wrap items-center border-b border-line">
            <div className="min-w-0 flex-1 basis-[12em]">
              <Tabs
                tabs={meals.map(({ settingId, mealName, mealId, hasOrder }) => ({
                  key: settingId,
                  label: mealName,
                  done: hasOrder && !forMany,
                  quiet: !mealId,
                }))}
                current={meal.settingId}
                onSelect={(settingId) => setChosen({ in: place, settingId })}
              />
            </div>
            <span className="type-13 px-4 py-1 text-soft">{meal.timeSpans}</span>
          </div>
        )}
        {/* Each meal has a cart of its own, so that no dish is ordered from another one's menu. */}
        <MealMenu {...props} key={`${place}/${meal?.mealId}`} meal={meal && { ...meal, date: day.date }} />
      </div>
    </>
  );
}
