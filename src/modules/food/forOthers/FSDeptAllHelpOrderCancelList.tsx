import { useState } from 'react';
import type { DepartmentNode } from '@/api/people';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { DCApiService, type MealStatistics } from '../api';
import { DayPicker } from '../DayPicker';
import { FoodEventNames } from '../events';
import { useDepartment } from '../useDepartment';
import { ForOthersApi } from './api';
import { withChecks } from './checks';
import { type CheckedClient, PeopleChoice } from './PeopleChoice';
import { whoHasEaten } from './whoHasEaten';

/** Takes back what a department has ordered for one meal. */
export default function FSDeptAllHelpOrderCancelList() {
  const department = useDepartment();
  return <DayPicker>{(day) => <Meals key={`${day}/${department?.id}`} day={day} department={department} />}</DayPicker>;
}

interface MealsProps {
  day: string;
  department?: DepartmentNode;
}

/** The meals of a day; each has people of its own, so another one begins without any chosen. */
function Meals({ day, department }: MealsProps) {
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
            <div className="mb-2 flex-none rounded-t-l bg-card">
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
  const mealId = meal?.mealId;
  const [eaten, setEaten] = useState<string[]>([]);
  const load = async () => {
    if (!mealId) return [];
    const people = () => ForOthersApi.GetMyDepartmentClient({ DepartmentId: department?.id ?? null });
    const booked = (await withChecks(people, { mealId })).filter(({ isAllowOrder }) => isAllowOrder === false);
    void whoHasEaten(booked, meal, day).then(setEaten);
    return booked;
  };
  const cancel = async (people: CheckedClient[]) => {
    if (!people.length || !mealId) {
      ToastUtils.show('没有符合的委托人');
      return false;
    }
    await ForOthersApi.CancelMealBatch({ clients: people.map(({ id }) => id), mealId }).finally(() => {
      emit(FoodEventNames.CONFIRM_ORDER_REFRESH);
      // The user may be one of them.
      emit(AppEventNames.ORDER_HOME_FOOD_REFRESH);
    });
    ToastUtils.success('批量取消成功', 1);
    return true;
  };
  return (
    <PeopleChoice
      top={<h2 className="type-13 px-1 text-soft">{department?.text ?? '所在部门及下属部门人员'}</h2>}
      load={load}
      searchable
      note={({ id, isEnoughMoney }) =>
        eaten.includes(id) ? '已取餐' : isEnoughMoney === false ? '余额不足' : undefined
      }
      blocked={({ id }) => eaten.includes(id)}
      text="取消订单"
      danger
      onConfirm={cancel}
    />
  );
}
