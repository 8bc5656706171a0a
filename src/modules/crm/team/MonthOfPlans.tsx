/*
 * Shows the plans of a month under their days, for a salesperson or for a customer. The screen
 * above owns the month and gets changes through onMonth, while the state tab and the tick for
 * empty days live here. Month and tab go into the request; the tick merely filters the days
 * already loaded. A press on a plan hands the ids of all loaded plans to the plan sheet, without
 * repeats, so that one can step through the month in the order of its days.
 */
import { type ReactNode, useState } from 'react';
import { Card } from '@/components/Card';
import { MonthKey } from '@/components/ChosenKey';
import { EmptyView } from '@/components/EmptyView';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { CheckBox } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { TeamApi } from './api';
import { openPlan } from './PlanDetailModal';
import type { DayRecord } from './records';

/** The states of a plan by which a month can be read; the first tab shows all. */
const states: [label: string, followPlanState?: number][] = [
  ['全部'],
  ['已计划', 2],
  ['已审批', 3],
  ['进行中', 4],
  ['已完成', 5],
  ['已取消', 6],
];
/**
 * The key is the index in states written as a string, so that the tab can find its state again
 * below.
 */
const tabs = states.map(([label], index) => ({ key: String(index), label }));

/** A plan that takes several days stands on each of them. */
const plansIn = (days: DayRecord[]) => [
  ...new Set(days.flatMap(({ planList }) => planList ?? []).map(({ planId }) => planId)),
];

interface MonthOfPlansProps {
  /** "2027-03". */
  month: string;
  /**
   * The parent must pass the new month back as `month`, otherwise neither the request nor the key
   * changes.
   */
  onMonth: (month: string) => void;
  /** Whose plans, or those about which customer. */
  of: { operId: string } | { customerId: string };
  /** Stands over the days: whom they belong to. */
  children: ReactNode;
}

/** A month of plans, day by day; a press opens one, and from there the others. */
export const MonthOfPlans = ({ month, onMonth, of, children }: MonthOfPlansProps) => {
  const [tab, setTab] = useState('0');
  const [withEmpty, setWithEmpty] = useState(false);
  // Tab "2" gives states[2] and so state 3, "0" gives undefined, which asks for plans in any
  // state.
  const followPlanState = states[Number(tab)]?.[1];
  // `of` isn't among the deps: the screens write it as a new object in each render, and its id
  // stays the same while they are open.
  const loaded = useLoad(() => TeamApi.androidGetWorkDayDetail({ ...of, month, followPlanState }), {
    deps: [month, tab],
  });
  const { data } = loaded;
  // Stays undefined as long as there is no data. Undefined and an empty list both lead to Missing
  // below, which gets the whole load to tell them apart.
  const days = data?.filter(({ planList }) => withEmpty || planList?.length);
  return (
    <Page top={<Tabs tabs={tabs} current={tab} onSelect={setTab} />}>
      {children}
      <div className="flex flex-wrap items-center justify-between gap-x-3 px-1">
        <MonthKey month={month} onMonth={onMonth} title="日期选择" min="2024-01" max="2050-12" />
        <CheckBox checked={withEmpty} onChange={setWithEmpty}>
          没有计划的日子
        </CheckBox>
      </div>
      {!days?.length ? (
        <Missing of={loaded} place="page" empty={<EmptyView title="这个月没有计划" text="换个月份或状态再看看" />} />
      ) : (
        <Card className="divide-y divide-line px-4">
          {days.map(({ dateName, planList }) => (
            <div key={dateName} className="flex flex-wrap gap-x-3 py-1">
              <span className="type-13 w-[6em] flex-none py-3 text-soft">{dateName}</span>
              <span className="min-w-0 flex-1 basis-[9em]">
                {planList?.map(({ planId, title }, index) => (
                  <button
                    key={index}
                    type="button"
                    onClick={() => void openPlan(plansIn(data ?? []), planId)}
                    className="type-15 block min-h-11 w-full truncate text-left font-semibold active:opacity-50"
                  >
                    {title}
                  </button>
                ))}
              </span>
            </div>
          ))}
        </Card>
      )}
    </Page>
  );
};
