import { ChevronLeft, ChevronRight } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { IconKey } from '@/components/IconKey';
import { hasContent } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { DCApiService } from './api';
import { publishedMeals } from './publishedMeals';

interface DayMealsProps<Data> {
  /** False where the day stays today. */
  steps?: boolean;
  /** What there is to tell of a meal. */
  load: (mealId: string) => Promise<Data>;
  /** What else that is about, such as a canteen. */
  about?: string;
  /** What is true when there is nothing. */
  empty?: string;
  children: (data: NonNullable<Data>) => ReactNode;
}

/** The published meals of a day, one at a time, and the days before and after. */
export function DayMeals<Data>({ steps = true, load, about, empty, children }: DayMealsProps<Data>) {
  const [day, setDay] = useUntilChosen(useToday());
  const [chosen, setChosen] = useState('');
  const plan = useLoad(async () => publishedMeals(await DCApiService.AppGetDinnerMenuDaysMenu({ day })), {
    deps: [day],
  });
  const meals = plan.data ?? [];
  const meal = meals.find(({ mealId }) => mealId === chosen) ?? meals[0];
  const told = useLoad(async () => (meal ? load(meal.mealId) : undefined), {
    deps: [meal?.mealId, about],
    eachVisit: true,
  });
  /** What the page waits for. */
  const awaited = meal ? told : plan;
  const step = (days: number) => setDay(dayjs(day).add(days, 'day').format('YYYY-MM-DD'));
  return (
    <Page
      top={
        <>
          {steps && (
            <div className="flex flex-none items-center justify-between px-2">
              <IconKey icon={ChevronLeft} label="前一天" onPress={() => step(-1)} />
              <h2 className="type-17 font-semibold">
                {DateUtils.dayWords(day)} {DateUtils.weekday(day)}
              </h2>
              <IconKey icon={ChevronRight} label="后一天" onPress={() => step(1)} />
            </div>
          )}
          {meal && (
            <Tabs
              tabs={meals.map(({ mealId, mealName }) => ({ key: mealId, label: mealName }))}
              current={meal.mealId}
              onSelect={setChosen}
            />
          )}
        </>
      }
    >
      {hasContent(told.data) ? (
        children(told.data)
      ) : (
        <Missing of={awaited} place="page" empty={meal ? empty : '这一天没有菜单'} />
      )}
    </Page>
  );
}
