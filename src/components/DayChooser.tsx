/*
 * Lets the user pick one day, either from a strip showing its week or from a calendar of its
 * month. The chosen day belongs to the parent: the arrows, the strip and the calendar all report a
 * new day through `onChange`, and what is drawn follows from the `value` that comes back. Turning
 * to another month therefore also chooses a day, the first of that month.
 */
import { ChevronDown, ChevronLeft, ChevronRight, ChevronUp } from 'lucide-react';
import { useState } from 'react';
import dayjs from '@/utils/dayjs';
import { DayStrip, weekOf } from './DayStrip';
import { IconKey } from './IconKey';
import { MonthCalendar } from './MonthCalendar';

interface DayChooserProps {
  /** "2027-03-09". */
  value: string;
  onChange: (day: string) => void;
  /** How many things a day holds. */
  count?: (day: string) => number;
  /** The whole month in place of the week; without it a press on the month's name decides. */
  expanded?: boolean;
  onExpandedChange?: (expanded: boolean) => void;
}

/** A day, chosen from its week or from its month. */
export const DayChooser = ({ value, onChange, count, ...props }: DayChooserProps) => {
  const [opened, setOpened] = useState(false);
  // Each prop falls back on its own to the local state. A parent that passes `expanded` has to
  // pass `onExpandedChange` too, since a press would otherwise change only `opened`, which
  // `expanded` overrides.
  const { expanded = opened, onExpandedChange = setOpened } = props;
  const Chevron = expanded ? ChevronUp : ChevronDown;
  // Moves the choice itself and keeps its weekday: from "2027-03-09", `turn(-1)` reports
  // "2027-03-02".
  const turn = (weeks: number) => onChange(dayjs(value).add(weeks, 'week').format('YYYY-MM-DD'));
  return (
    <div className="bg-page px-1">
      <div className="flex flex-wrap items-center justify-between px-2">
        <button
          type="button"
          aria-expanded={expanded}
          onClick={() => onExpandedChange(!expanded)}
          className="type-15 flex min-h-11 items-center gap-1 px-1 font-semibold"
        >
          {expanded ? '收起月历' : dayjs(value).format('YYYY年M月')}
          <Chevron aria-hidden className="box-16" />
        </button>
        {!expanded && (
          <span className="flex">
            <IconKey small icon={ChevronLeft} label="上一周" onPress={() => turn(-1)} />
            <IconKey small icon={ChevronRight} label="下一周" onPress={() => turn(1)} />
          </span>
        )}
      </div>
      {expanded ? (
        <div className="px-2 pb-3">
          <MonthCalendar
            month={value.slice(0, 7)}
            onMonth={(month) => onChange(`${month}-01`)}
            selected={value}
            onSelect={onChange}
            mark={(day) => !!count?.(day) && 'running'}
          />
        </div>
      ) : (
        <DayStrip days={weekOf(value)} value={value} onChange={onChange} mark={count} />
      )}
    </div>
  );
};
