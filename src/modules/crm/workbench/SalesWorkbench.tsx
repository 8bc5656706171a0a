import { Plus } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useWorkCalendar } from '../calendar/useWorkCalendar';
import { WorkCalendar } from '../calendar/WorkCalendar';

/** Where a salesperson's day begins: whom to visit, and what comes next. */
export default function SalesWorkbench() {
  const calendar = useWorkCalendar();
  const [monthExpanded, setMonthExpanded] = useState(false);
  return (
    <Page onRefresh={calendar.reload}>
      <Card
        title="个人工作情况"
        extra={
          <button
            type="button"
            onClick={() => void push('CrmCalendarWorkPlanAdd', { preCurrentDate: calendar.selectedDate })}
            className="type-15 -my-3 flex min-h-11 items-center gap-1 self-center text-link"
          >
            <Plus aria-hidden className="box-20" strokeWidth={1.9} />
            添加计划
          </button>
        }
        className="flex flex-1 flex-col overflow-hidden pt-4 [&>div:first-child]:px-4"
      >
        <WorkCalendar calendar={calendar} monthExpanded={monthExpanded} onMonthExpandedChange={setMonthExpanded} />
      </Card>
    </Page>
  );
}
