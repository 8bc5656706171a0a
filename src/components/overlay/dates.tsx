import { useState } from 'react';
import { translate } from '@/translations';
import { comingHour } from '@/utils/comingHour';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { MonthCalendar } from '../MonthCalendar';
import { NorBtn } from '../NorBtn';
import { YearMonths } from '../YearMonths';
import { type Bounds, outside, within } from './bounds';
import { type OverlayProps, show } from './overlay';
import { Sheet } from './Sheet';
import { Wheels } from './Wheels';

interface DateOptions extends Bounds {
  title?: string;
  value?: string;
}
interface DayOptions extends DateOptions {
  /** Something is done with the day at once: a key says so with this word, and a press on a day only chooses it. */
  yes?: string;
}
interface SpanOptions {
  title?: string;
  value?: readonly string[];
}

export type DatePrecision = 'year' | 'month' | 'day' | 'minute';

const { weekday, dayWords } = DateUtils;

/** Shows a month to choose a day from, near or far; resolves with a text such as "2027-03-09". */
export const pickDay = (options: DayOptions = {}) => show<string>((props) => <DaySheet {...options} {...props} />);

/** Shows a month to choose a first and a last day from; resolves with both. */
export const pickDays = (options: SpanOptions = {}) =>
  show<[from: string, to: string]>((props) => <SpanSheet {...options} {...props} />);

/** Lets the user turn a time of day, from the earliest or the present one on; resolves with a text such as "18:00". */
export const pickTime = (options: DateOptions = {}) => show<string>((props) => <TimeSheet {...options} {...props} />);

/**
 * Lets the user choose a day, a day with its time, or only a month or a year; resolves with a text as precise as asked,
 * such as "2027-03-09 18:00".
 */
export const pickDate = ({ precision = 'day', ...options }: DateOptions & { precision?: DatePrecision } = {}) => {
  if (precision === 'day') return pickDay(options);
  if (precision === 'minute') return show<string>((props) => <MomentSheet {...options} {...props} />);
  return show<string>((props) => <MonthSheet {...options} {...props} only={precision} />);
};

type SheetProps = DateOptions & OverlayProps<string>;

/** The month where one begins to choose: that of the value, or the nearest one that is allowed. */
const monthOf = (value: string | undefined, bounds: Bounds) =>
  dayjs(within(value || companyNow(), bounds)).format('YYYY-MM');

interface DaysProps extends Bounds {
  value?: string | readonly string[];
  onSelect: (day: string) => void;
}

const Days = ({ value, onSelect, min, max }: DaysProps) => {
  const [month, setMonth] = useState(monthOf([value].flat()[0], { min, max }));
  return (
    <div className="px-3 pb-5">
      <MonthCalendar
        month={month}
        onMonth={setMonth}
        selected={value}
        onSelect={onSelect}
        min={min?.slice(0, 10)}
        max={max?.slice(0, 10)}
        steady
      />
    </div>
  );
};

/** While something isn't allowed, the key says so: nothing moves under the finger that turns. */
const Take = ({ onPress, wrong }: { onPress?: () => void; wrong?: string }) => (
  <NorBtn
    text={wrong ?? translate('platform.take')}
    onPress={wrong ? undefined : onPress}
    className="min-h-12 flex-1"
  />
);

interface PartsProps {
  parts: readonly (readonly [label: string, value?: string])[];
  /** Whether the second one is open. */
  second: boolean;
  onOpen: (second: boolean) => void;
}

/** The two things that a sheet asks for; the open one is ringed. */
const Parts = ({ parts, second, onOpen }: PartsProps) => (
  <div className="mb-2 flex flex-none flex-wrap gap-2 px-4">
    {parts.map(([label, value], place) => {
      const isOpen = second === place > 0;
      return (
        <button
          key={place}
          type="button"
          aria-pressed={isOpen}
          onClick={() => onOpen(place > 0)}
          className={`min-h-15 flex-1 basis-[8em] rounded-m px-3 py-2 text-left ${isOpen ? 'bg-card ring-2 ring-select ring-inset' : 'bg-page'}`}
        >
          <span className="type-13 block text-soft">{label}</span>
          {value ? (
            <span className="type-22 font-semibold">{value}</span>
          ) : (
            <span className="type-17 text-mute">选一天</span>
          )}
        </button>
      );
    })}
  </div>
);

const DaySheet = ({ answer, value, yes, min, max, title = '选择日期', ...sheet }: SheetProps & { yes?: string }) => {
  const [day, setDay] = useState(value?.slice(0, 10));
  const accept = yes && <NorBtn text={yes} onPress={day ? () => answer(day) : undefined} className="min-h-12 flex-1" />;
  return (
    <Sheet {...sheet} title={title} footer={accept}>
      <Days value={day} min={min} max={max} onSelect={yes ? setDay : answer} />
    </Sheet>
  );
};

const SpanSheet = ({
  answer,
  value = [],
  title = '选择日期',
  ...sheet
}: SpanOptions & OverlayProps<[from: string, to: string]>) => {
  const [[from, to], setSpan] = useState(value);
  const [end, setEnd] = useState(false);
  const select = (day: string) => {
    const isEnd = end && !!from && day >= from;
    setSpan(isEnd ? [from, day] : to && day <= to && !end ? [day, to] : [day]);
    setEnd(true);
  };
  const words = (day?: string) => day && dayWords(day);
  return (
    <Sheet {...sheet} title={title} footer={<Take onPress={from ? () => answer([from, to ?? from]) : undefined} />}>
      <Parts
        parts={[
          ['开始日期', words(from)],
          ['结束日期', words(to)],
        ]}
        second={end}
        onOpen={setEnd}
      />
      <Days value={from ? [from, ...(to ? [to] : [])] : undefined} onSelect={select} />
    </Sheet>
  );
};

const TimeSheet = ({ answer, value, min, max, title = '选择时间', ...sheet }: SheetProps) => {
  const bounds = { min, max };
  const [time, setTime] = useState((value || min || within(companyNow().slice(11, 16), bounds)).slice(0, 5));
  return (
    <Sheet {...sheet} title={title} footer={<Take onPress={() => answer(time)} wrong={outside(time, bounds)} />}>
      <Wheels value={time} onChange={setTime} />
    </Sheet>
  );
};

/** A day, then its time. */
const MomentSheet = ({ answer, value, min, max, title = '选择时间', ...sheet }: SheetProps) => {
  const bounds = { min, max };
  // What may only come later isn't meant for this very minute, which is over before the form goes out.
  const [start] = useState(() => dayjs(value || within(min ? comingHour() : companyNow(), bounds)));
  const [day, setDay] = useState(start.format('YYYY-MM-DD'));
  const [time, setTime] = useState(start.format('HH:mm'));
  const [turning, setTurning] = useState(false);
  const moment = `${day} ${time}`;
  const select = (next: string) => {
    setDay(next);
    // The wheels open where the day allows it.
    setTime(within(`${next} ${time}`, bounds).slice(11, 16) || time);
    setTurning(true);
  };
  return (
    <Sheet {...sheet} title={title} footer={<Take onPress={() => answer(moment)} wrong={outside(moment, bounds)} />}>
      <Parts
        parts={[
          [weekday(day), dayWords(day)],
          ['时间', time],
        ]}
        second={turning}
        onOpen={setTurning}
      />
      {/* The days keep their room: in a sheet that shrinks, the next press would fall beside it and lose the day. */}
      <div className="grid *:[grid-area:1/1]">
        <div inert={turning} className={turning ? 'invisible' : undefined}>
          <Days value={day} min={min} max={max} onSelect={select} />
        </div>
        {turning && (
          <div className="self-center">
            <Wheels value={time} onChange={setTime} />
          </div>
        )}
      </div>
    </Sheet>
  );
};

const MonthSheet = ({
  answer,
  value,
  only,
  min,
  max,
  title = only === 'year' ? '选择年份' : '选择月份',
  ...sheet
}: SheetProps & { only: 'year' | 'month' }) => {
  const [month, setMonth] = useState(monthOf(value, { min, max }));
  const ofYear = only === 'year';
  return (
    <Sheet {...sheet} title={title}>
      <div className="pb-5">
        <YearMonths
          min={min}
          max={max}
          month={month}
          onYear={ofYear ? (chosen) => answer(chosen.slice(0, 4)) : setMonth}
          onMonth={ofYear ? undefined : answer}
        />
      </div>
    </Sheet>
  );
};
