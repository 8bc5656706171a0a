import { ChevronRight } from 'lucide-react';
import { Card } from '@/components/Card';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { byTime, planTime } from '../planState';
import type { DayGroup } from '../records';

/** The plans of a day as a card; a press opens one. */
export const DayPlans = ({ group: { date, planList = [] } }: { group: DayGroup }) => (
  <Card
    title={`${DateUtils.dayWords(date)} ${DateUtils.weekday(date)}`}
    note={`${planList.length} 项日程`}
    className="px-4 pt-4 pb-1"
  >
    <ul className="divide-y divide-line">
      {[...planList].sort(byTime).map((plan, index) => (
        <li key={plan.dispatchId ?? index}>
          <button
            type="button"
            onClick={() =>
              void push('CrmCalendarWorkPlanDetail', { item: plan, date: dayjs(date).format('YYYY-MM-DD') })
            }
            className="flex min-h-12 w-full items-center gap-3 py-3 text-left active:opacity-60"
          >
            <span aria-hidden className={`w-1 self-stretch rounded-full ${plan.isFullDay ? 'bg-good' : 'bg-select'}`} />
            <span className="min-w-0 flex-1">
              <span className="type-15 line-clamp-2 font-semibold">{plan.content || '未命名日程'}</span>
              <span className="type-13 text-soft">
                {[planTime(plan), plan.customerName].filter(Boolean).join(' · ')}
              </span>
            </span>
            <ChevronRight aria-hidden className="box-20 text-mute" />
          </button>
        </li>
      ))}
    </ul>
  </Card>
);
