/*
 * Shows a year's costs as a summary, a bar chart of the months and the items of one month.
 * YearPage loads the report and hands over the finished model; this page adds just the choice of a
 * month. A press on a bar sets that choice, which moves the strong bar and changes the detail card
 * below.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Bars } from './Bars';
import { inTenThousands, monthWords, percent, SummaryCard, summaryOf, YearPage, yuan } from './YearPage';
import { shareOf } from './yearCosts';

/** What the company spent in a year: altogether, month by month, and on what in one of them. */
export default function CostDetailPage() {
  // Holds the month's text and not its place in the list; it stays undefined until a bar is
  // pressed.
  const [chosen, setChosen] = useState<string>();
  return (
    <YearPage>
      {({ year, total, annualItems, averageCost, months, latestMonth }) => {
        // Without a choice, or when the chosen month is not in the model, the latest month is
        // shown. With no months at all this is undefined, and the cards fall back to their empty
        // words.
        const shown = months.find(({ month }) => month === chosen) ?? latestMonth;
        // Bars works with places, so the month is turned into one and back again. With 2025-01 and
        // 2025-05 and no choice, the chosen place is 1; pressing the first bar stores "2025-01".
        // indexOf finds the month because shown is the same object as in the list.
        return (
          <>
            <SummaryCard
              title={`${year}年度成本汇总`}
              totalLabel="年度总成本"
              total={total}
              items={[...annualItems.map(summaryOf), ['月均成本', yuan(averageCost)]]}
            />
            <Card title="月度成本趋势" note="万元">
              {months.length ? (
                <Bars
                  label="月度成本趋势，万元，按月份看明细"
                  labels={months.map(({ month }) => monthWords(month))}
                  values={months.map((month) => inTenThousands(month.total))}
                  chosen={shown && months.indexOf(shown)}
                  onChoose={(place) => setChosen(months[place]?.month)}
                />
              ) : (
                <p className="type-15 text-soft">暂无月度成本数据</p>
              )}
            </Card>
            <Card
              title={shown ? `${monthWords(shown.month)}成本明细` : '本月成本明细'}
              extra={shown && <span className="type-17 font-semibold">{yuan(shown.total)}</span>}
            >
              {shown?.items.length ? (
                <ul className="divide-y divide-line">
                  {shown.items.map(({ name, amount }, place) => (
                    <li key={place} className="type-15 flex flex-wrap items-baseline gap-x-3 py-2">
                      <span className="min-w-0 flex-1 basis-[6em] wrap-anywhere">
                        {name} <span className="type-13 text-soft">占比 {percent(shareOf(amount, shown.total))}</span>
                      </span>
                      <b className="font-semibold">{yuan(amount)}</b>
                    </li>
                  ))}
                </ul>
              ) : (
                <p className="type-15 text-soft">暂无成本明细</p>
              )}
            </Card>
          </>
        );
      }}
    </YearPage>
  );
}
