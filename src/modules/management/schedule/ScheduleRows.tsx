/*
 * Draws one section of appointments as a list that can be sorted by dragging, with further actions
 * behind a swipe. Reorder surrounds the rows and hands the new order to onReorder, while each row
 * takes its handle from useReorder under its own id. The actions pass through unchanged from the
 * page, and a lock takes away dragging, editing and deleting.
 */
import { Lock, type LucideIcon, Pin } from 'lucide-react';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { Reorder, useReorder } from '@/components/Reorder';
import { SwipeableRow } from '@/components/SwipeableRow';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { idOf, isLocked, isTop, placeOf, type Schedule, typeOf } from './schedule';

/** What can be done with an appointment in the list. */
export interface ScheduleActions {
  /**
   * Serves both 锁定 and 解锁: it gets the appointment as shown and has to work out the new state from
   * that.
   */
  lock: (schedule: Schedule) => Promise<unknown>;
  /**
   * Serves both 置顶 and 取消 in the same way.
   */
  top: (schedule: Schedule) => Promise<unknown>;
  /**
   * Offered only while the appointment is not locked.
   */
  remove: (schedule: Schedule) => Promise<unknown>;
}

/**
 * The actions come from the interface above, so ScheduleRows can hand them on together as the rest
 * of its props.
 */
interface ScheduleRowsProps extends ScheduleActions {
  schedules: Schedule[];
  /** Gets them in the order that the person has given them. */
  onReorder: (schedules: Schedule[]) => void;
  /** An order is being saved: nothing is moved meanwhile. */
  saving: boolean;
}

/** The appointments of a day, one under the other. A long press moves one, a pull to the left shows what can be done. */
export const ScheduleRows = ({ schedules, onReorder, saving, ...actions }: ScheduleRowsProps) => (
  <Reorder rows={schedules} rowKey={idOf} onReorder={onReorder}>
    <ShiftGuard as="ul">
      {schedules.map((schedule) => (
        <ScheduleRow key={idOf(schedule)} schedule={schedule} fixed={saving || isLocked(schedule)} {...actions} />
      ))}
    </ShiftGuard>
  </Reorder>
);

/**
 * `fixed` withholds only the grip: such a row can't be dragged, but a tap still opens it and the
 * swipe still shows its actions. It is wider than the lock, as it also holds for unlocked rows
 * while an order is being saved.
 */
const ScheduleRow = ({
  schedule,
  fixed,
  lock,
  top,
  remove,
}: ScheduleActions & { schedule: Schedule; fixed: boolean }) => {
  const { title, startTime, endTime, wholeDay } = schedule;
  // The id has to be the one that Reorder gets from its rowKey, idOf in both places, or the row
  // and its place in the order would not match.
  const { element, grip, isDragging } = useReorder(idOf(schedule));
  const { icon: Sign, label } = typeOf(schedule);
  const [locked, pinned] = [isLocked(schedule), isTop(schedule)];
  // A missing end becomes an invalid date, which is before nothing, so the row is not dimmed. An
  // end of 10:00 counts as past from 10:01 on, by the company's clock.
  const isPast = dayjs(endTime ?? '').isBefore(dayjs(companyNow()));
  return (
    <li
      {...element}
      className={`relative border-line bg-card not-last:border-b ${isDragging ? 'z-10 rounded-m shadow-card' : ''}`}
    >
      <SwipeableRow
        actions={[
          { text: locked ? '解锁' : '锁定', onPress: () => lock(schedule) },
          { text: pinned ? '取消' : '置顶', onPress: () => top(schedule) },
          ...(locked
            ? []
            : [
                { text: '编辑', onPress: () => push('AddSchedulePage', { schedule }) },
                { text: '删除', danger: true, onPress: () => remove(schedule) },
              ]),
        ]}
      >
        <button
          type="button"
          {...(!fixed && grip)}
          onClick={() => push('ScheduleDetailPage', { schedule })}
          className="flex w-full flex-wrap items-center gap-x-3 px-4 py-3 text-left active:opacity-60"
        >
          <span className={`w-[3.2em] leading-tight ${isPast ? 'text-mute' : ''}`}>
            <span className="type-17 block font-semibold">{wholeDay ? '全天' : DateUtils.clockWords(startTime)}</span>
            {!wholeDay && endTime && <span className="type-13 block text-mute">{DateUtils.clockWords(endTime)}</span>}
          </span>
          <span className="min-w-0 flex-1 basis-[8em] wrap-anywhere">
            <span className={`type-15 block font-semibold ${isPast ? 'text-soft' : ''}`}>{title || '未命名日程'}</span>
            <span className="type-13 flex flex-wrap items-center gap-x-2 text-soft">
              <Mark icon={Sign}>{[label, placeOf(schedule)].filter(Boolean).join(' · ')}</Mark>
              {pinned && <Mark icon={Pin}>置顶</Mark>}
              {locked && <Mark icon={Lock}>锁定</Mark>}
            </span>
          </span>
        </button>
      </SwipeableRow>
    </li>
  );
};

/**
 * The icon is hidden from screen readers, so the words beside it have to carry the meaning alone.
 */
const Mark = ({ icon: Icon, children }: { icon: LucideIcon; children: string }) => (
  <span className="flex items-center gap-1">
    <Icon aria-hidden className="box-16 flex-none" />
    {children}
  </span>
);
