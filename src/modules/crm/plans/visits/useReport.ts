import { useRef, useState } from 'react';
import { loadDay } from '../load';
import { occurrenceDate, titleOf } from '../planState';
import type { CalendarPlan } from '../records';

/** What a report is about. It is part of the draft, so that nobody finishes another plan than they have read. */
export interface AboutPlan {
  subject: (string | undefined)[];
}

/** The plan that somebody reports about, and what its form begins with; `propose` is asked once, the plan each time. */
export function useReport<Proposal extends object>(
  item: CalendarPlan,
  date: string | undefined,
  propose: (plan: CalendarPlan) => Promise<Proposal>,
) {
  const [plan, setPlan] = useState<CalendarPlan>({ ...item, viewDate: occurrenceDate(item, date) });
  const proposed = useRef<Promise<Proposal>>(undefined);
  const initial = async (): Promise<Proposal & AboutPlan> => {
    proposed.current ??= propose(plan);
    const [proposal, now] = await Promise.all([proposed.current, loadDay(plan, plan.viewDate)]);
    setPlan(now);
    return { ...proposal, subject: [titleOf(now), now.customerName, occurrenceDate(now)] };
  };
  return { plan, initial };
}
