/*
 * Heads a month of one person's plans with a card of their name, department and two plan counts.
 * The month lives in this screen's state: MonthOfPlans shows it and changes it, and a change makes
 * this screen ask for the counts of the new month while MonthOfPlans loads the days.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Figure, Figures } from '@/components/Figure';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { TeamApi } from './api';
import { MonthOfPlans } from './MonthOfPlans';

/** Somebody's plans in a month, day by day. */
export default function CrmEmployeePlanInquiryDetail() {
  const { item } = useScreen<'CrmEmployeePlanInquiryDetail'>().params;
  const [month, setMonth] = useState(item.month);
  // Asks for page 1 with a single row, since one person has one row in a month; without a row,
  // rows[0] is undefined and the fallback below steps in.
  const { data } = useLoad(
    async () => (await TeamApi.androidGetWorkHourPage({ Month: month, OperId: item.operId }, 1, 1)).rows[0],
    { deps: [month] },
  );
  // The counts in the item hold for item.month alone. Opened from 2027-03 and moved to 2027-04
  // without an answer, both read "--", while name and department stay.
  const { deptTitle, operName, totalInner, totalVisit } =
    data ?? (month === item.month ? item : { ...item, totalInner: undefined, totalVisit: undefined });
  return (
    <MonthOfPlans month={month} onMonth={setMonth} of={{ operId: item.operId }}>
      <Card>
        <div className="mb-3 flex items-center gap-3">
          <Face name={operName} />
          <span className="min-w-0">
            <span className="type-17 block font-semibold">{operName}</span>
            <span className="type-13 block text-soft">{deptTitle}</span>
          </span>
        </div>
        <Figures>
          <Figure label="内勤计划" value={totalInner ?? '--'} />
          <Figure label="外勤计划" value={totalVisit ?? '--'} />
        </Figures>
      </Card>
    </MonthOfPlans>
  );
}
