/*
 * Shows labour cost and its share for two neighbouring months, with keys that move this window one
 * month at a time. The months must come oldest first, because the window is counted back from the
 * end of the array.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { grouped } from '@/utils/money';
import { money } from '../../parts/amounts';
import { ProgressList } from '../../parts/ProgressList';
import type { LaborMonth } from './api';

/** "2026年", or "2025—2026年" where the months lie in two. */
export const yearLine = (months: LaborMonth[]) =>
  `${[...new Set(months.map(({ month = '--' }) => month.slice(0, 4)))].join('—')}年`;

/** What people cost in two months side by side, and what share of all costs that was; the keys go back and forth. */
export const LaborRatioChart = ({ months, cover }: { months: LaborMonth[]; cover: (amount: string) => ReactNode }) => {
  // Months skipped at the newest end; 0 shows the latest two.
  const [back, setBack] = useState(0);
  // With 6 months and back at 1, end is 5 and the slice from 3 to 5 shows the fourth and fifth.
  const end = months.length - back;
  // slice would count a negative start from the array's end, hence the floor of 0.
  const shown = months.slice(Math.max(0, end - 2), end);
  // The two conditions keep the window inside the array: older needs more than two months up to
  // end, newer needs back above 0.
  const step = (by: number, spoken: string, possible: boolean) => {
    const Icon = by > 0 ? ChevronLeft : ChevronRight;
    return (
      <button
        type="button"
        aria-label={spoken}
        disabled={!possible}
        onClick={() => setBack(back + by)}
        className="grid min-h-11 min-w-11 place-items-center disabled:text-mute disabled:opacity-45"
      >
        <Icon aria-hidden className="box-20" />
      </button>
    );
  };
  return (
    <>
      <p className="type-15 flex items-center justify-between font-semibold">
        {step(1, '查看更早月份', end > 2)}
        {yearLine(shown)}
        {step(-1, '查看较新月份', back > 0)}
      </p>
      <ProgressList
        data={shown.map(({ month = '--', ratio, amount }, place) => ({
          label: `${Number(month.slice(5)) || '--'}月人力成本`,
          value: ratio ?? 0,
          displayValue: `${ratio === undefined ? '-' : `${grouped(ratio, { most: 1 })}%`} · ${amount === undefined ? '金额暂无' : cover(money(amount))}`,
          colour: place ? 'text-sales' : 'text-accent',
        }))}
      />
    </>
  );
};
