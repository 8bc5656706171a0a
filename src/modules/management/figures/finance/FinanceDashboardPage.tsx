/*
 * Brings together what customers owe and the share of labour in the costs, from a single request
 * for the chosen currency. Receivables draws the debts by group and the overdue customers, Labor
 * the months; both get their amounts covered by the same useAmounts. The rows at the bottom lead
 * to further pages and don't depend on the request, so they stay usable while it runs or after it
 * failed.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Fold } from '@/components/Fold';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { grouped, totalOf } from '@/utils/money';
import { useAmounts } from '../../parts/amounts';
import { Donut } from '../../parts/Donut';
import { MoreRow } from '../../parts/MoreRow';
import { type CurrencyId, FinanceApi, type FinanceDashboard, type LaborMonth } from './api';
import { CurrencyChoice } from './CurrencyChoice';
import { CustomerCard } from './CustomerCard';
import { LaborRatioChart } from './LaborRatioChart';

/** What customers owe the company, and what its people cost it. */
export default function FinanceDashboardPage() {
  const [currencyId, setCurrencyId] = useState<CurrencyId>(1);
  // Another currency asks for the whole dashboard again, the labour months included.
  const loaded = useLoad(() => FinanceApi.GetFinanceDashboard({ currencyId }, quiet), {
    deps: [currencyId],
  });
  // Called once for the page and handed down: the eye sits in the receivables card, but its cover
  // is also used for the labour chart.
  const amounts = useAmounts();
  return (
    <Page>
      <div className="flex flex-none">
        <CurrencyChoice value={currencyId} onChange={setCurrencyId} />
      </div>
      {loaded.data ? (
        <>
          <Receivables {...loaded.data} currencyId={currencyId} amounts={amounts} />
          <Labor months={loaded.data.laborMonths ?? []} cover={amounts.cover} />
        </>
      ) : (
        <Missing of={loaded} place="page" />
      )}
      <Card className="px-4 py-1">
        <MoreRow onPress={() => push('CustomerRankingPage')}>客户排行</MoreRow>
        <MoreRow onPress={() => push('UnreimbursedPage')}>已发生未报销</MoreRow>
        <MoreRow onPress={() => push('InventoryGoodsPage')}>库存商品</MoreRow>
      </Card>
    </Page>
  );
}

/**
 * For the figure inside the donut, whose unit is written below it: 1,234,000 becomes 123.4, with
 * one decimal at most.
 */
const inTenThousands = (amount: number) => grouped(amount / 10_000, { most: 1 });
/** The later, the louder. */
const colours = ['text-sales', 'text-accent/45', 'text-accent', 'text-alert'];

type Amounts = ReturnType<typeof useAmounts>;

/**
 * Takes the dashboard's fields as props along with the currency and the amounts. The colours go by
 * position, so the receivables have to arrive in their order from least to most late; sorting them
 * otherwise would give a group the wrong colour.
 */
const Receivables = (finance: FinanceDashboard & { currencyId: CurrencyId; amounts: Amounts }) => {
  const { receivables = [], overdueCustomers = [], overdueCustomerCount = 0, currencyId, amounts } = finance;
  const { cover, eye } = amounts;
  // The total is summed from the same groups that the donut draws, so the figure in the middle
  // fits the slices.
  const total = totalOf(receivables.map(({ amount }) => amount));
  return (
    <Card title="应收款" extra={eye} className="px-4 pt-4 pb-1">
      <Donut
        data={receivables.map(({ label, amount }, place) => ({
          label,
          colour: colours[place],
          value: amount,
        }))}
        words={(_, percent) => `${grouped(percent, { most: 1 })}%`}
        figure={cover(inTenThousands(total))}
      >
        {currencyId === 1 ? '万元' : '万美元'}
      </Donut>
      {overdueCustomers.length > 0 && <h3 className="type-13 text-soft">逾期未收金额合计，最多的在前</h3>}
      {overdueCustomers.map((customer, place) => (
        <CustomerCard key={place} inCard customer={customer} cover={cover} />
      ))}
      <MoreRow onPress={() => push('FinanceDesignDetailPage', { currencyId })}>应收明细</MoreRow>
      {/* That page knows no currency but yuan. */}
      {currencyId === 1 && overdueCustomerCount > 0 && (
        <MoreRow onPress={() => push('OverdueCustomerDetailPage')}>逾期客户</MoreRow>
      )}
    </Card>
  );
};

/**
 * Without any months only the chart is left out; the rows to the two cost pages remain.
 */
const Labor = ({ months, cover }: { months: LaborMonth[]; cover: Amounts['cover'] }) => (
  <Fold title="人力成本占比" note="占全部成本" open>
    {months.length > 0 && <LaborRatioChart months={months} cover={cover} />}
    <MoreRow onPress={() => push('LaborCostDetailPage')}>人力成本明细</MoreRow>
    <MoreRow onPress={() => push('CostDetailPage')}>全部成本明细</MoreRow>
  </Fold>
);
