/*
 * Lists those of a department who have ordered a certain meal and cancels the orders of the chosen
 * ones. The day comes from `DayPicker`, the meal from the tabs in `Meals`, and `Booked` finds the
 * people, marks those who have already fetched their food and does the cancelling. Before the
 * request goes out, the chosen are narrowed down to those still waiting and then checked once
 * more.
 */
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { useStillOpen } from '@/components/useStillOpen';
import { whileHere } from '@/components/whileHere';
import { emit } from '@/events/bus';
import type { DepartmentNode } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { DCApiService, type MealStatistics } from '../api';
import { DayPicker } from '../DayPicker';
import { ORDERS_SENT } from '../events';
import { departmentWords, useDepartment } from '../useDepartment';
import { ForOthersApi } from './api';
import { checkAgain, withChecks } from './checks';
import { type CheckedClient, PeopleChoice } from './PeopleChoice';
import { useEaten } from './useEaten';

/** Takes back what a department has ordered for one meal. */
export default function FSDeptAllHelpOrderCancelList() {
  const department = useDepartment();
  // The key joins day and department, so a change of either one starts `Meals` afresh, on its
  // first tab and with its own request.
  return <DayPicker>{(day) => <Meals key={`${day}/${department?.id}`} day={day} department={department} />}</DayPicker>;
}

interface MealsProps {
  day: string;
  department?: DepartmentNode;
}

/** The meals of a day; each has people of its own, so another one begins without any chosen. */
function Meals({ day, department }: MealsProps) {
  // The key of the tab, which is the meal's position as text; it is turned into a number for the
  // lookup.
  const [place, setPlace] = useState('0');
  return (
    <Loaded
      load={() => DCApiService.OrderStatistics({ day, departmentId: department?.id ?? null })}
      empty={<EmptyView title="这一天没有餐次" />}
    >
      {(meals) => {
        const meal = meals[Number(place)];
        return (
          <>
            <div className="wide sides-0 mb-2 flex-none rounded-t-l bg-card">
              <Tabs
                tabs={meals.map(({ mealName, mealId }, index) => ({
                  key: String(index),
                  label: mealName,
                  quiet: !mealId,
                }))}
                current={place}
                onSelect={setPlace}
              />
            </div>
            <Booked key={place} meal={meal} day={day} department={department} />
          </>
        );
      }}
    </Loaded>
  );
}

/** Those who have ordered the meal. */
function Booked({ meal, day, department }: MealsProps & { meal?: MealStatistics }) {
  // A meal may have no id. Then nobody is listed, and `cancel` refuses as well.
  const mealId = meal?.mealId;
  const { eaten, see, waiting } = useEaten(meal, day);
  const isOpen = useStillOpen();
  // Found through the same check as when ordering: whoever may not order this meal has an order
  // for it. The comparison with `false` leaves out people whose check gave no answer.
  const load = async () => {
    if (!mealId) return [];
    const people = () => ForOthersApi.GetMyDepartmentClient({ DepartmentId: department?.id ?? null });
    return (await withChecks(people, { mealId })).filter(({ isAllowOrder }) => isAllowOrder === false);
  };
  const cancel = async (chosen: CheckedClient[]) => {
    // Whoever leaves or turns to another meal before the checks are done has cancelled nothing.
    const isLeft = () => !isOpen();
    const people = await whileHere(() => waiting(chosen), isLeft);
    // No list at all means that the user has left, so it ends without a word; an empty list,
    // below, is told in a toast.
    if (!people) return false;
    if (!people.length || !mealId) {
      ToastUtils.show('没有符合的委托人');
      return false;
    }
    await whileHere(() => checkAgain(people, { mealId }), isLeft);
    // Not tied to the page any more: once sent, the cancelling runs to its end. The event goes out
    // from `finally`, after a failure too, because a request can take effect although its answer
    // gets lost.
    await ForOthersApi.CancelMealBatch({ clients: people.map(({ id }) => id), mealId }).finally(() => {
      emit(ORDERS_SENT);
      // The user may be one of them.
    });
    // Of 5 chosen, 2 may turn out to have fetched their food: 3 are cancelled, `kept` is 2, and
    // the toast names both numbers.
    const kept = chosen.length - people.length;
    ToastUtils.success(kept ? `已取消 ${people.length} 人，${kept} 人已取餐` : '批量取消成功', kept ? 3 : 1);
    return true;
  };
  // Fetched food blocks a person, while a low balance is merely noted, as it is no obstacle to
  // cancelling.
  return (
    <PeopleChoice
      top={<h2 className="type-13 px-1 text-soft">{departmentWords(department)}</h2>}
      load={load}
      searchable
      onSee={see}
      note={({ id, isEnoughMoney }) => (eaten.has(id) ? '已取餐' : isEnoughMoney === false ? '余额不足' : undefined)}
      blocked={({ id }) => eaten.has(id)}
      text="取消订单"
      danger
      onConfirm={cancel}
    />
  );
}
