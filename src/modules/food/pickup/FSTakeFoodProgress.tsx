/*
 * Shows for each dish of a meal how many of the ordered portions have been fetched, as figures and
 * as a bar. The canteens are loaded first, since their presence decides whether the header offers
 * a choice of canteen or `DayMeals` gets `steps`. `DayMeals` then supplies the meal's id to the
 * request, and the chosen canteen narrows it.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { Bones } from '@/components/EmptyView';
import { useLoad } from '@/components/useLoad';
import { useAsk } from '@/navigation/answers';
import { useHeader } from '@/navigation/useScreen';
import { canteensInUse } from '../canteens/canteensInUse';
import { DayMeals } from '../DayMeals';
import { DishPicture } from '../DishLine';
import type { Canteen } from '../public';
import { PickupApi } from './api';

/** How many portions of each dish have been fetched: today in one of the canteens, or where there are none on any day. */
export default function FSTakeFoodProgress() {
  // Undefined until one is chosen; the request then carries no canteen id and the header its
  // general title.
  const [selectedCanteenItem, setCanteen] = useState<Canteen>();
  const canteens = useLoad(canteensInUse);
  const askCanteen = useAsk('FSCanteenList', setCanteen);
  // Also false while the canteens load and when that failed, so a failure is treated like having
  // none.
  const hasCanteens = !!canteens.data?.length;
  useHeader({
    title: selectedCanteenItem?.name || '取餐进度',
    right: hasCanteens && { label: '就餐地点', onPress: () => askCanteen({ selectedCanteenItem }) },
  });
  // Waits only for the first answer, so that `DayMeals` doesn't start with `steps` and lose it a
  // moment later. A reload keeps the old data on show, and a failure goes on without canteens. It
  // has to stay below the hooks, which must run on every render.
  if (canteens.loading && !canteens.data && !canteens.failed) return <Bones className="p-3" />;
  return (
    <DayMeals
      steps={!hasCanteens}
      load={(MealId) => PickupApi.MealFoodStatus({ MealId, CanteenId: selectedCanteenItem?.id })}
      about={selectedCanteenItem?.id}
      empty="这一餐没有菜品"
    >
      {(dishes) => (
        <Card className="divide-y divide-line px-3">
          {dishes.map(({ foodName, imgUrl, finishCount = 0, orderCount = 0 }, place) => (
            <div key={place} className="flex items-center gap-3 py-2">
              <DishPicture url={imgUrl} />
              <div className="min-w-0 flex-1">
                <p className="flex flex-wrap items-baseline gap-x-3">
                  <span className="type-15 min-w-0 flex-1 basis-[5em] wrap-anywhere">{foodName}</span>
                  <b className="type-17 font-semibold">
                    {finishCount}/{orderCount}
                  </b>
                </p>
                <ShareBar
                  shares={[{ label: '已取', value: finishCount, colour: 'text-action' }]}
                  // Where nothing was ordered, nothing is filled.
                  whole={orderCount || Number.POSITIVE_INFINITY}
                  className="mt-1 h-1.5"
                />
              </div>
            </div>
          ))}
        </Card>
      )}
    </DayMeals>
  );
}
