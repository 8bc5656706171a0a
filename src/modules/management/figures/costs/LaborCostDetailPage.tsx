/*
 * Shows what labour cost in a year: the total with its average and share, a chart of the months
 * and a table of the same months. The figures come from the model that YearPage builds. The chart
 * and the table both read a month through laborAmount, so they agree on which item counts as
 * labour.
 */
import { Card } from '@/components/Card';
import { Bars } from './Bars';
import { inTenThousands, monthWords, percent, SummaryCard, YearPage, yuan } from './YearPage';
import { laborAmount, shareOf } from './yearCosts';

/** What the company's people cost in a year, and how much of all costs that is. */
export default function LaborCostDetailPage() {
  // The summary need not equal the sum of the table, because the model prefers the year's own
  // labour figure to that of the months. A share in the table is measured against its own month:
  // 150 of 500 reads 30%. A month without a labour item keeps its row, with "-" as its share, and
  // gets no bar. Bars is given no onChoose here, so its spoken label lists the months with their
  // values.
  return (
    <YearPage>
      {({ year, laborTotal, averageLabor, laborRatio, months }) => (
        <>
          <SummaryCard
            title={`${year}年度人力成本汇总`}
            totalLabel="年度人力总成本"
            total={laborTotal}
            items={[
              ['月均人力成本', yuan(averageLabor)],
              ['占年度总成本', percent(laborRatio)],
            ]}
          />
          <Card title="月度人力成本趋势" note="万元">
            {months.length ? (
              <Bars
                label="月度人力成本趋势，万元"
                labels={months.map(({ month }) => monthWords(month))}
                values={months.map((month) => inTenThousands(laborAmount(month)))}
              />
            ) : (
              <p className="type-15 text-soft">暂无月度成本数据</p>
            )}
          </Card>
          <Card title="部门人力成本分布">
            <p className="type-15 text-soft">暂无部门人力成本数据</p>
          </Card>
          <Card title="各月明细">
            <table className="type-15 w-full text-right">
              <thead>
                <tr className="type-13 border-b border-line text-soft">
                  <th className="py-1.5 text-left font-normal">月份</th>
                  <th className="font-normal">金额</th>
                  <th className="font-normal">占月成本</th>
                </tr>
              </thead>
              <tbody className="divide-y divide-line">
                {months.map((month, place) => (
                  <tr key={place}>
                    <td className="py-2 text-left">{monthWords(month.month)}</td>
                    <td className="font-semibold">{yuan(laborAmount(month))}</td>
                    <td>{percent(shareOf(laborAmount(month), month.total))}</td>
                  </tr>
                ))}
              </tbody>
            </table>
            {!months.length && <p className="type-15 py-2 text-soft">暂无月度明细</p>}
          </Card>
        </>
      )}
    </YearPage>
  );
}
