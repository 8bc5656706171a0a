import { useState } from 'react';
import { failureWords } from '@/api/failures';
import type { DepartmentNode } from '@/api/people';
import { Card } from '@/components/Card';
import { Fields } from '@/components/form/Fields';
import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';
import { DCApiService, type PickupRecord } from '../api';
import { publishedMeals } from '../publishedMeals';
import { FOREIGN, isWithin } from './verdict';

interface Check {
  mealId?: string;
  /** Only its people may have the meal. */
  department?: DepartmentNode;
}

const time = (moment?: string) => DateUtils.format(moment, 'HH:mm');
/** The menus of today, wherever the phone is. */
const loadMeals = async () =>
  publishedMeals(await DCApiService.AppGetDinnerMenuDaysMenu({ day: new Date().toISOString() })).map(
    ({ mealId, mealName, bookStartTime, bookExpireTime }) => ({
      value: mealId,
      label: mealName,
      note: `${time(bookStartTime)}-${time(bookExpireTime)}`,
    }),
  );

/** Notes that the meal was handed out. Answers why that failed. */
const finish = ({ details }: PickupRecord) =>
  DCApiService.FinishMeal({ id: details[0]?.orderId }, { showLoading: false, showError: false }).then(
    () => undefined,
    failureWords,
  );

/** Hands out meals before their time: reads one pass after another, and shows what became of each. */
export default function FSScanBreakRulesTakeFood() {
  const [check, setCheck] = useState<Check>({});
  const { mealId, department } = check;

  const take = async (code: string) => {
    if (!mealId) return void ToastUtils.show('请先选择取餐餐次', 1);
    const record = await DCApiService.GetMealVip({ code, mealId }, { showLoading: true });
    if (!record) return;
    if (department && !isWithin(department, record.departmentId))
      return void push('FSBreakRulesTakeFoodListDetail', { item: { ...record, status: FOREIGN } });
    void push('FSBreakRulesTakeFoodListDetail', { item: record, fault: await finish(record) });
  };
  return (
    <Page>
      {/* For another meal the same person counts anew. */}
      <CodeReader key={mealId} onCode={take} hint="请扫描提前用餐人员的员工码" className="min-h-72" />
      <Card className="py-1">
        <Fields<Check>
          fields={[
            { name: 'mealId', label: '取餐的餐次', kind: 'choice', load: loadMeals },
            { name: 'department', label: '部门校验', kind: 'department', placeholder: 'attendance.please_select' },
          ]}
          draft={check}
          onChange={(name, value) => setCheck((before) => ({ ...before, [name]: value }))}
          hold={() => {}}
        />
      </Card>
    </Page>
  );
}
