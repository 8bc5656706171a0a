/*
 * Switches between a work calendar and the list of followed customers, and can spread the card
 * over the whole window. Enlarging only changes the styling of the same section, so the content
 * stays mounted and keeps its state. The surrounding element holds the card's former height
 * meanwhile. Going back, adding something or leaving the screen returns the card to its normal
 * size.
 */
import { Maximize2, Minimize2, Plus } from 'lucide-react';
import { useRef, useState } from 'react';
import { Segments } from '@/components/Segments';
import { useBackCloses } from '@/navigation/history';
import { useInFront } from '@/navigation/presses';
import { useOnFocus } from '@/navigation/useScreen';
import type { WorkCalendarState } from '../plans/calendar/useWorkCalendar';
import { WorkCalendar } from '../plans/calendar/WorkCalendar';
import { FollowCustomerList } from './FollowCustomerList';
import type { FollowCustomers } from './sources';

/**
 * The keys are also the type of `tab`, so a further tab needs an entry here as well as a segment
 * and its own content below.
 */
const names = { calendar: '工作日历', customers: '跟进客户' };

interface PersonalWorkCardProps {
  calendar: WorkCalendarState;
  follow: FollowCustomers;
  onMatchCustomers: () => void;
}

/** What is on today, and whom one follows up. It can take the whole window, where it stays as it is. */
export const PersonalWorkCard = ({ calendar, follow, onMatchCustomers }: PersonalWorkCardProps) => {
  const [tab, setTab] = useState<keyof typeof names>('calendar');
  const [expanded, setExpanded] = useState(false);
  // Kept here and not in the calendar, because changing tabs unmounts `WorkCalendar` and would
  // lose it.
  const [monthExpanded, setMonthExpanded] = useState(false);
  const place = useRef<HTMLDivElement>(null);
  // A ref suffices: the height is written just before `setExpanded`, whose render then reads it.
  const height = useRef(0);
  useBackCloses(expanded, () => setExpanded(false));
  useInFront(expanded);
  // Whatever was opened from the large card comes back to the page.
  useOnFocus(() => () => setExpanded(false));
  const expand = () => {
    // Has to be measured before the card grows. Once fixed, the section no longer takes up room,
    // and the surrounding element would collapse. A card 640 pixels high leaves a minimum height
    // of 640; on shrinking, the minimum is removed again.
    height.current = place.current?.offsetHeight ?? 0;
    setExpanded(!expanded);
  };
  const add = () => {
    // The card shrinks first, so that whatever the next call opens isn't opened over a card still
    // filling the window.
    setExpanded(false);
    if (tab === 'customers') onMatchCustomers();
    else calendar.addPlan();
  };
  // Shows what the next press does, matching the button's label.
  const Size = expanded ? Minimize2 : Maximize2;
  return (
    // The empty place keeps the page below from moving.
    <div ref={place} className="flex flex-1 flex-col" style={expanded ? { minHeight: height.current } : undefined}>
      <section
        aria-label={expanded ? '个人工作情况大屏' : '个人工作情况'}
        className={`flex flex-1 flex-col bg-card ${expanded ? 'sides-0 fixed inset-0 z-20 overflow-y-auto pt-[env(safe-area-inset-top)]' : 'overflow-hidden rounded-l shadow-card'}`}
      >
        <div className="flex flex-wrap items-center gap-x-1 pt-2 pr-1 pl-4">
          <h2 className="type-17 flex-1 basis-[6em] font-semibold">个人工作情况</h2>
          <button type="button" onClick={add} className="type-15 flex min-h-11 items-center gap-1 px-1 text-link">
            <Plus aria-hidden className="box-20" />
            {tab === 'calendar' ? '添加计划' : '匹配客户'}
          </button>
          <button
            type="button"
            aria-label={expanded ? '缩小个人工作情况' : `放大${names[tab]}`}
            aria-expanded={expanded}
            onClick={expand}
            className="grid min-h-11 min-w-11 place-items-center"
          >
            <Size className="box-20" />
          </button>
        </div>
        <div className="px-4 pb-3">
          <Segments
            choices={[
              ['calendar', names.calendar],
              ['customers', names.customers],
            ]}
            value={tab}
            onChange={setTab}
          />
        </div>
        {tab === 'calendar' ? (
          <WorkCalendar calendar={calendar} monthExpanded={monthExpanded} onMonthExpandedChange={setMonthExpanded} />
        ) : (
          <FollowCustomerList follow={follow} />
        )}
      </section>
    </div>
  );
};
