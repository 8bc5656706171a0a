import { type ReactNode, useState } from 'react';
import { CompareTable } from '@/components/CompareTable';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { Page } from '@/components/Page';
import type { MealStatistics } from '../api';
import { DayPicker } from '../DayPicker';
import { DishPicture } from '../DishLine';

interface MealFiguresProps {
  /** What is counted of a day, meal by meal. */
  load: (day: string) => Promise<MealStatistics[] | null>;
  /** Whose orders are counted, by its id; others are another question. */
  about?: string;
  /** Stands over the dishes. */
  banner: (meal: MealStatistics) => ReactNode;
}

/** How many portions of each dish were ordered, for one day and one meal. */
export const MealFigures = (props: MealFiguresProps) => (
  <DayPicker>{(day) => <DayFigures key={day} {...props} day={day} />}</DayPicker>
);

/** Each day begins with its first meal; another department keeps the chosen one. */
function DayFigures({ day, load, about, banner }: MealFiguresProps & { day: string }) {
  const [selectedMeal, setSelectedMeal] = useState(0);
  return (
    <div className="wide sides-0 flex min-h-0 flex-1 flex-col rounded-t-l bg-card">
      <Loaded load={() => load(day)} deps={[about]} empty={<EmptyView title="这一天没有餐次" />}>
        {(meals) => {
          // The answer for another department may have fewer meals.
          const place = Math.min(selectedMeal, meals.length - 1);
          const meal = meals[place]!;
          return (
            <Page
              top={
                <div className="border-b border-line">
                  <Tabs
                    tabs={meals.map(({ mealName, mealId }, index) => ({
                      key: String(index),
                      label: mealName,
                      quiet: !mealId,
                    }))}
                    current={String(place)}
                    onSelect={(key) => setSelectedMeal(Number(key))}
                  />
                </div>
              }
            >
              <div className="px-1 pt-2">{banner(meal)}</div>
              <div className="-mx-3">
                <Dishes {...meal} />
              </div>
            </Page>
          );
        }}
      </Loaded>
    </div>
  );
}

const Dishes = ({ foods }: MealStatistics) =>
  foods?.length ? (
    <CompareTable
      head={['菜品', '份数']}
      rows={foods.map(({ foodName, imgUrl, count }, index) => ({
        key: index,
        name: foodName,
        value: count,
        sign: <DishPicture url={imgUrl} className="box-36 rounded-m" />,
      }))}
    />
  ) : (
    <EmptyView title="这一餐没有菜品" />
  );
