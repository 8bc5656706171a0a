import type { ReactNode } from 'react';
import { DayStrip } from '@/components/DayStrip';
import { EmptyView } from '@/components/EmptyView';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Tabs } from '@/components/list/Tabs';
import { DateUtils } from '@/utils/DateUtils';
import type { Meal, MenuDay } from './api';

interface MealPickerProps {
  days: MenuDay[];
  /** Which meals of a day are offered; all by default. */
  offer?: (meals: Meal[]) => Meal[];
  /** False where it doesn't count what the user has ordered. */
  marks?: boolean;
  /** With another one the day stays, and its first meal is open again. */
  visit?: number;
  /** Asked before another day or meal opens. */
  mayChange?: () => Promise<boolean>;
  /** Draws the chosen meal; a day may have none. `place` names the day with that visit. */
  children: (meal: Meal | undefined, day: MenuDay, place: string) => ReactNode;
}

const dateOf = ({ date }: MenuDay) => DateUtils.format(date);

/** The days with their meals; one meal of one day is open. */
export function MealPicker(props: MealPickerProps) {
  const { offer = (meals) => meals, marks = true, visit, mayChange, children } = props;
  const days = props.days.filter(dateOf);
  const [date, setDate] = usePersistedState<string | undefined>('day', undefined);
  // A meal is chosen for one day and visit, by its place: two of a day may be of one kind.
  const [chosen, setChosen] = usePersistedState<{ in: string; index: number } | undefined>('meal', undefined);
  const day = days.find((each) => dateOf(each) === date) ?? days[0];
  if (!day) return <EmptyView title="还没有菜单" />;
  const meals = offer(day.mealFoodsInfo ?? []);
  const place = `${dateOf(day)}/${visit}`;
  const current = chosen?.in === place && meals[chosen.index] ? chosen.index : 0;
  const meal = meals[current];
  const find = (wanted: string) => days.find((each) => dateOf(each) === wanted);
  const open = async (wanted: string) => {
    if (wanted === dateOf(day) || !find(wanted)?.mealFoodsInfo?.length) return;
    if (mayChange && !(await mayChange())) return;
    setDate(wanted);
    setChosen(undefined);
  };
  const openMeal = async (index: number) => {
    if (index === current || (mayChange && !(await mayChange()))) return;
    setChosen({ in: place, index });
  };
  const mark = ({ hasOrder, isNoMenu }: MenuDay) => {
    if (isNoMenu !== false) return '无菜单';
    return hasOrder && marks && <span className="font-semibold text-good">已订</span>;
  };
  return (
    <>
      <DayStrip
        days={days.map(dateOf)}
        value={dateOf(day)}
        onChange={open}
        mark={(each) => mark(find(each)!)}
        quiet={(each) => find(each)?.isNoMenu !== false}
      />
      <div className="wide sides-0 flex min-h-0 flex-1 flex-col rounded-t-l bg-card">
        {meal && (
          <div className="flex flex-none flex-wrap items-center border-b border-line">
            <div className="min-w-0 flex-1 basis-[12em]">
              <Tabs
                tabs={meals.map(({ mealName, mealId, hasOrder }, index) => ({
                  key: String(index),
                  label: mealName,
                  done: hasOrder && marks,
                  quiet: !mealId,
                }))}
                current={String(current)}
                onSelect={(key) => openMeal(Number(key))}
              />
            </div>
            <span className="type-13 px-4 py-1 text-soft">{meal.timeSpans}</span>
          </div>
        )}
        {children(meal, day, place)}
      </div>
    </>
  );
}
