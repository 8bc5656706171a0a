import { useEffect, useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { failureWords } from '@/api/failures';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Fields } from '@/components/form/Fields';
import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useToday } from '@/components/useToday';
import { whileHere } from '@/components/whileHere';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { isThere } from '@/utils/having';
import { many } from '@/utils/many';
import type { DepartmentNode } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { DCApiService, type PickupRecord } from '../api';
import { publishedMeals } from '../publishedMeals';
import { PickupApi } from './api';
import { DONE, FOREIGN, isWithin, TAKEN, UNSURE, verdictOf } from './verdict';

interface Check {
  mealId?: string;
  /** Only its people may have the meal. */
  department?: DepartmentNode;
}

/** Some back ends answer a record of empty fields where there is nobody. */
const isGuest = ({ status, ...record }: PickupRecord) => !!status || isThere(record);
/** Nothing for a record without dishes: the server then says what becomes of it. */
const orderOf = ({ details }: PickupRecord) => many(details)[0]?.orderId;
const loadMeals = async (day: string) =>
  publishedMeals(await DCApiService.AppGetDinnerMenuDaysMenu({ day })).map(
    ({ mealId, mealName, bookStartTime, bookExpireTime }) => ({
      value: mealId,
      label: mealName,
      note: `${DateUtils.clockWords(bookStartTime)}-${DateUtils.clockWords(bookExpireTime)}`,
    }),
  );

/** Hands out meals before their time: reads one pass after another, and shows what became of each. */
export default function FSScanBreakRulesTakeFood() {
  const { isInFront, push } = useScreen();
  const [check, setCheck] = useState<Check>({});
  const { mealId, department } = check;
  const today = useToday();
  // Yesterday's meals have other orders.
  useEffect(() => setCheck(({ department }) => ({ department })), [today]);
  /** Another one reads a pass again that is still held before the camera. */
  const [round, setRound] = useState(0);
  /** Orders whose pickup got no answer. Where their next scan finds them taken, it was by that one. */
  const unsure = useRef(new Set<string>()).current;
  /** The order that was checked last. */
  const last = useRef<string>(undefined);

  /** Notes that the meal was handed out. Answers what is to be said of that. */
  const finish = async (item: PickupRecord) => {
    const id = orderOf(item);
    const wasUnsure = !!id && unsure.delete(id);
    if (item.status === TAKEN && wasUnsure) return { item: { ...item, status: DONE } };
    try {
      await PickupApi.FinishMeal({ id }, quiet);
      return { item };
    } catch (error) {
      const isLost = item.status === DONE && error instanceof ApiException && error.mayHaveArrived;
      if (!isLost) return { item, fault: failureWords(error) };
      if (id) unsure.add(id);
      setRound((before) => before + 1);
      return { item: { ...item, status: UNSURE } };
    }
  };

  /** Whoever stands at the counter hears it, wherever the phone has gone meanwhile. */
  const say = (result: { item: PickupRecord; fault?: string }) => {
    if (isInFront()) return void push('FSBreakRulesTakeFoodListDetail', result);
    const verdict = verdictOf(result.item, result.fault);
    if (verdict) ToastUtils[verdict.look === 'good' ? 'success' : 'fail'](verdict.text, 4);
  };

  const take = async (code: string, heldOn: boolean) => {
    if (!mealId) return void ToastUtils.show('请先选择取餐餐次', 1);
    const record = await whileHere(() => PickupApi.GetMealVip({ code, mealId }, { showLoading: true }));
    if (!record || !isGuest(record)) return void ToastUtils.show('没有找到这个人的订餐');
    const id = orderOf(record);
    if (heldOn && id && id === last.current && !unsure.has(id)) return void ToastUtils.show('刚查过这份订餐，请下一位');
    last.current = id;
    const isForeign = department && !isWithin(department, record.departmentId);
    say(isForeign ? { item: { ...record, status: FOREIGN } } : await finish(record));
  };
  return (
    <Page>
      {/* For another meal the same person counts anew. */}
      <CodeReader
        key={`${mealId}/${round}`}
        onCode={take}
        once="showing"
        hint="请扫描提前用餐人员的员工码"
        className="min-h-72"
      />
      <Card className="py-1">
        <Fields<Check>
          key={today}
          fields={[
            { name: 'mealId', label: '取餐的餐次', kind: 'choice', load: () => loadMeals(today) },
            { name: 'department', label: '部门校验', kind: 'department', placeholder: 'attendance.please_select' },
          ]}
          draft={check}
          onChange={(name, value) => setCheck((before) => ({ ...before, [name]: value }))}
        />
      </Card>
    </Page>
  );
}
