/*
 * Collects what a batch of meal tickets needs, creates it and shows the result. The fields hang
 * together: the department is picked on the screen that `departments` names, and the meals come
 * from mealsOn for the chosen date, so a new date drops the meal. After the request the user lands
 * on the new batch if its id is known, or on the list of that day if not.
 */
import type { Option } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import type { DepartmentNode } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { TicketApi } from './api';

/**
 * The draft, where everything is optional until filled in. It keeps mealName beside mealId because
 * the request sends both.
 */
interface NewTickets {
  department?: DepartmentNode;
  dateTime?: string;
  mealId?: string;
  mealName?: string;
  /**
   * Kept as typed. "0" is not empty, but Number makes it 0 and `check` refuses it; an empty count
   * is left to `required`.
   */
  count?: string;
  memo?: string;
}

const text = (department: DepartmentNode) => department.text;

/**
 * Without meals it answers one disabled option, so that the field gives a reason instead of
 * standing empty.
 */
async function mealsOn(dateTime: string): Promise<Option[]> {
  const meals = await TicketApi.GetTodayMeal({ dateTime });
  if (!meals?.length) return [{ value: '', label: '这一天没有菜单', disabled: true }];
  return meals.map(({ mealId, mealName }) => ({ value: mealId, label: mealName }));
}

/** Issues meal tickets for one meal of one day, paid by a department that `departments` offers. */
export function TicketForm({ departments }: { departments: 'FSCouponAuthDepTree' | 'FSDepartmentTree' }) {
  // isInFront is asked after the request, when the user may have left the form; then a toast
  // replaces the navigation, which would otherwise pull them away from where they are.
  const { isInFront, push } = useScreen();
  return (
    <RecordForm<NewTickets>
      initial={{}}
      groups={[
        {
          fields: [
            { name: 'department', label: '归属部门', required: '请选择归属部门', ...pickedOn(departments, { text }) },
            {
              name: 'dateTime',
              label: '用餐日期',
              kind: 'date',
              required: '请选择用餐日期',
              // Today itself can be picked, earlier days cannot.
              min: () => companyToday(),
              // Another day has meals of its own.
              also: () => ({ mealId: undefined, mealName: undefined }),
            },
            {
              name: 'mealId',
              label: '用餐餐次',
              kind: 'choice',
              required: '请选择用餐餐次',
              look: 'boxes',
              // No meals are offered before there is a date to load them for.
              when: ({ dateTime }) => dateTime,
              about: ({ dateTime }) => dateTime,
              load: ({ dateTime = '' }) => mealsOn(dateTime),
              also: (_, __, option) => ({ mealName: option?.label }),
            },
            {
              name: 'count',
              label: '创建数量',
              kind: 'count',
              required: '请输入餐券数量',
              placeholder: '请输入创建餐券的数量',
            },
            {
              name: 'memo',
              label: '用餐券内容',
              kind: 'text',
              required: '请输入用餐内容',
              placeholder: '请输入餐券内容',
            },
          ],
        },
      ]}
      check={({ count }) => (count && !Number(count) ? { count: '请输入餐券数量' } : undefined)}
      submitText="platform.save_btn"
      send={async ({ department, dateTime = '', mealId = '', mealName = '', count = '', memo = '' }) => {
        const answer = await TicketApi.CreateCoupon({
          departmentId: department?.id ?? '',
          assignDay: dateTime,
          count,
          mealList: [{ mealId, mealName }],
          memo,
        });
        // 42 and { couponMainId: '42' } lead to the same batch. typeof null is 'object' too, so a
        // null answer passes through the optional chaining, becomes undefined and leads to the
        // day's list.
        const couponMainId = typeof answer === 'object' ? answer?.couponMainId : answer;
        // Whoever sees nothing of the new tickets issues them once more.
        if (!isInFront()) ToastUtils.success('餐券已创建');
        else if (couponMainId) void push('FSVelkorMealTicketDetail', { couponMainId: String(couponMainId) });
        else void push('FSVelkorMealTicketRecordList', { day: dateTime });
      }}
      done={{ close: 0, list: ({ dateTime }) => void push('FSVelkorMealTicketRecordList', { day: dateTime }) }}
    />
  );
}
