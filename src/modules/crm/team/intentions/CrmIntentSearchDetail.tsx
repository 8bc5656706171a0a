/*
 * Heads a month of plans about one customer with their opportunities and plan figures. The month
 * starts as the one the list was filtered by; changing it asks for the customer's figures again,
 * while MonthOfPlans loads the days by the customer's id.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { TeamApi } from '../api';
import { MonthOfPlans } from '../MonthOfPlans';
import { Intentions, MonthFigures } from './IntentionCard';

/** What was planned for one customer in a month. */
export default function CrmIntentSearchDetail() {
  const { item, time } = useScreen<'CrmIntentSearchDetail'>().params;
  const [month, setMonth] = useState(time);
  const { id, name } = item;
  const { data } = useLoad(
    async () => {
      // Owner and presales person aren't sent, so the filters of the list don't carry over to
      // other months.
      const query = { month, customerName: name, customerId: id };
      const [row] = await TeamApi.androidIntentionCustomerPage(query);
      // A first row with another id is discarded, so a different customer's figures can't appear
      // under this name; the fallback below applies instead.
      return row?.id === id ? row : undefined;
    },
    { deps: [month] },
  );
  // The figures that came along are those of the month from which one came.
  const customer = data ?? (month === time ? item : { ...item, plansTotal: undefined, fieldPlanTotal: undefined });
  return (
    <MonthOfPlans month={month} onMonth={setMonth} of={{ customerId: id }}>
      <Card title={customer.name} note={customer.chargeName && `归属 ${customer.chargeName}`}>
        <Intentions list={customer.intentionOpportunitys} />
        <div className="mt-3">
          <MonthFigures customer={customer} />
        </div>
      </Card>
    </MonthOfPlans>
  );
}
