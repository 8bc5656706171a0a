/*
 * Loads the person's meals of today and draws one card for each, with its last day, its state and
 * a row of dishes that scrolls sideways. The state is also the button that hands the whole order
 * to the detail screen.
 */
import { ChevronRight, Soup } from 'lucide-react';
import { MealApi, type MealOrder } from '@/api/MealApi';
import { Card } from '@/components/Card';
import { RelativeImage } from '@/components/MyImage';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { useOpener } from '@/navigation/useRoutes';
import { momentWords } from '@/utils/momentWords';
import { CardBones, Cards, FailedCard } from './parts';

/**
 * The `status` of a meal that was collected; any other value, a missing one too, shows as still
 * waiting.
 */
const FETCHED = 2;

/** Today's meals, as the person ordered them. */
export default function HomeFoodWidget() {
  const { data, loading, failed, reload } = useLoad(() => MealApi.GetMyMealsToday());
  // Bones and the failed card are for the time without data. A day without meals is an empty list,
  // which is truthy: it draws no card and leaves no heights for the next bones.
  if (!data)
    return loading ? (
      <CardBones of="meals" heights={[132]} />
    ) : (
      failed && <FailedCard error={failed} title="今日用餐" onRetry={reload} />
    );
  return (
    <Cards of="meals">
      {data.map((meal) => (
        <MealCard key={meal.id} meal={meal} />
      ))}
    </Cards>
  );
}

/** One meal: its dishes to swipe through, and whether it was fetched. */
const MealCard = ({ meal }: { meal: MealOrder }) => {
  // The default covers a missing `details`, so the row of dishes is then just empty; it doesn't
  // cover null.
  const { mealName, fetchEnd, status, details = [] } = meal;
  // Without an opener the button is disabled and loses its arrow, but still tells the state.
  const open = useOpener('FSMyOrderNoPlaceDetail');
  // Cutting `fetchEnd` to ten characters leaves the day of a text that begins with YYYY-MM-DD and
  // drops the time. A dish's name or count that is missing becomes `--`, and the no-break space
  // keeps the star and the count on one line.
  return (
    <Card className="py-4">
      <div className="flex flex-wrap items-center gap-x-2 px-4">
        <h2 className="type-17 font-semibold">{mealName}</h2>
        <span className="type-13 min-w-0 flex-auto text-soft">
          有效期限: {fetchEnd ? momentWords(fetchEnd.slice(0, 10)) : '--'}
        </span>
        <button
          type="button"
          disabled={!open}
          onClick={() => open?.({ orderDetailItem: meal })}
          className="-my-2 flex min-h-11 flex-none items-center active:opacity-60"
        >
          {status === FETCHED ? <Status tone="done">已取餐</Status> : <Status tone="waiting">待取餐</Status>}
          {open && <ChevronRight className="box-16 text-mute" />}
        </button>
      </div>
      <ul
        data-turns
        className="mt-2 flex snap-x snap-mandatory scroll-px-4 gap-2 overflow-x-auto px-4 [scrollbar-width:none]"
      >
        {details.map(({ foodName, count, imgUrl }, index) => (
          <li
            key={index}
            className="flex flex-none basis-[46%] snap-start flex-wrap items-center gap-2 rounded-m bg-page p-2 only:basis-full"
          >
            <RelativeImage
              relativeUrl={imgUrl}
              className="box-40 rounded-s object-cover"
              fallback={
                <span className="tint hue-food box-40 grid place-items-center rounded-s">
                  <Soup className="size-1/2" />
                </span>
              }
            />
            <span className="type-15 min-w-0 flex-1 basis-[4em]">{`${foodName ?? '--'} *\u00a0${count ?? '--'}份`}</span>
          </li>
        ))}
      </ul>
    </Card>
  );
};
