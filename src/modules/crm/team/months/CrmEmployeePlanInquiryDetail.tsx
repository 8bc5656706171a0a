/*
 * Puts a card with a salesperson's name, department and two plan counts above the days of a month.
 * The row pressed in the list supplies the person and the first month. From then on the month is
 * state here, shared with MonthOfPlans, and two loads follow it: the counts here, the days there.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { PersonLine } from '@/components/PersonLine';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { TeamApi } from '../api';
import { MonthOfPlans } from '../MonthOfPlans';

/** Somebody's plans in a month, day by day. */
export default function CrmEmployeePlanInquiryDetail() {
  const { item } = useScreen<'CrmEmployeePlanInquiryDetail'>().params;
  const [month, setMonth] = useState(item.month);
  // One row suffices, as OperId names the person. No name or department is sent, so the list's
  // search doesn't limit the answer.
  const { data } = useLoad(
    async () => (await TeamApi.androidGetWorkHourPage({ Month: month, OperId: item.operId }, 1, 1)).rows[0],
    { deps: [month] },
  );
  // Loaded counts come first, then those of the row if its month is still shown, and otherwise
  // "--", so that March's numbers never stand as a substitute for April's.
  const { deptTitle, operName, totalInner, totalVisit } =
    data ?? (month === item.month ? item : { ...item, totalInner: undefined, totalVisit: undefined });
  return (
    <MonthOfPlans month={month} onMonth={setMonth} of={{ operId: item.operId }}>
      <Card>
        <div className="mb-3">
          <PersonLine name={operName} note={deptTitle} />
        </div>
        <Figures>
          <Figure label="内勤计划" value={totalInner ?? '--'} />
          <Figure label="外勤计划" value={totalVisit ?? '--'} />
        </Figures>
      </Card>
    </MonthOfPlans>
  );
}
