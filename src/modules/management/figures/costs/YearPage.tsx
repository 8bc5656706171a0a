import type { ReactNode } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { grouped } from '@/utils/money';
import { money } from '../../parts/amounts';
import { SUM } from '../../parts/FigureCard';
import { CostFigureApi } from './api';
import { buildYearCostModel, type CostItem, type YearCosts } from './yearCosts';

/** Whole yuan: nobody reads the cents of a year's costs. */
export const yuan = (amount?: number) => money(amount === undefined ? undefined : Math.round(amount));
export const percent = (share?: number) => (share === undefined ? '-' : `${grouped(share, { most: 1 })}%`);
/** "2027-03" reads "3月". */
export const monthWords = (month: string) => `${Number(month.slice(5))}月`;

/** As a chart has room for it: a small company's months differ behind the point. */
export const inTenThousands = (amount?: number) => {
  if (amount === undefined) return undefined;
  const value = amount / 10_000;
  return Number(value.toFixed(Math.abs(value) < 10 ? 2 : Math.abs(value) < 100 ? 1 : 0));
};

/** A page about a year's costs: it loads them, or says why there are none. */
export const YearPage = ({ children }: { children: (year: YearCosts) => ReactNode }) => (
  <Loaded load={() => CostFigureApi.GetYearCostDetail({}, quiet)} empty="暂无成本数据">
    {(report) => <Page>{children(buildYearCostModel(report))}</Page>}
  </Loaded>
);

interface SummaryCardProps {
  title: string;
  totalLabel: string;
  total?: number;
  items: readonly (readonly [label: string, value: string])[];
}

/** The year's one figure, and what it is made of. */
export const SummaryCard = ({ title, totalLabel, total, items }: SummaryCardProps) => (
  <Card title={title}>
    <p className="type-13 text-soft">{totalLabel}</p>
    <p className={`font-semibold ${SUM}`}>{yuan(total)}</p>
    <dl className="mt-3 grid grid-cols-[repeat(auto-fit,minmax(calc(130px*var(--font-scale)),1fr))] gap-x-4 gap-y-2 border-t border-line pt-3">
      {items.map(([label, value], place) => (
        <div key={place}>
          <dt className="type-13 text-soft">{label}</dt>
          <dd className="type-17 font-semibold wrap-anywhere">{value}</dd>
        </div>
      ))}
    </dl>
  </Card>
);

export const summaryOf = ({ name, amount }: CostItem) => [name, yuan(amount)] as const;
