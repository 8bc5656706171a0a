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
import { show } from './overlay';
import { Sheet } from './Sheet';
import { Wheels } from './Wheels';

interface DayOptions extends Bounds {
  title?: string;
}

export type DatePrecision = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second';

const clocks = { hour: 'HH', minute: 'HH:mm', second: 'HH:mm:ss' };
const { weekday, dayWords } = DateUtils;

/**
 * Shows a month to choose a day from, near or far; resolves with a text such as "2027-03-09". A press on a day answers
 * it, unless something is done with it at once: then a key says so with the word `yes`.
 */
export const pickDay = (options: DayOptions & { value?: string; yes?: string } = {}) =>
  show<string>((props) => <DaySheet {...props} {...options} />);

/** Shows a month to choose a first and a last day from; resolves with both. */
export const pickDays = (options: DayOptions & { value?: readonly string[] } = {}) =>
  show<[from: string, to: string]>((props) => <SpanSheet {...props} {...options} />);

/** Lets the user turn a time of day, from the earliest or the present one on; resolves with a text such as "18:00". */
export const pickTime = ({ value, title = '选择时间', ...bounds }: DayOptions & { value?: string } = {}) =>
  show<string>((props) => (
    <TimeSheet
      {...props}
      {...bounds}
      value={value || bounds.min || within(companyNow().slice(11, 16), bounds)}
      title={title}
    />
  ));

/**
 * Lets the user choose a day with its time, or only a month or a year; resolves with a text as precise as asked, such
 * as "2027-03-09 18:00".
 */
export const pickDate = ({
  value,
  precision = 'day',
  ...options
}: DayOptions & { value?: string; precision?: DatePrecision } = {}) => {
  if (precision === 'day') return pickDay({ value, ...options });
  if (precision === 'year' || precision === 'month')
    return show<string>((props) => <MonthSheet {...props} {...options} value={value} only={precision} />);
  // What may only come later isn't meant for this very minute, which is over before the form goes out.
  const start = dayjs(value || within(options.min ? comingHour() : companyNow(), options));
  return show<string>((props) => (
    <MomentSheet
      {...props}
      {...options}
      day={start.format('YYYY-MM-DD')}
      clock={start.format(clocks[precision]).split(':')}
    />
  ));
};

interface SheetProps<Answer> extends DayOptions {
  visible: boolean;
  answer: (value?: Answer) => void;
}

/** The month where one begins to choose: that of the value, or the nearest one that is allowed. */
const monthOf = (value: string | undefined, bounds: Bounds) =>
  dayjs(within(value || companyNow(), bounds)).format('YYYY-MM');

const Days = ({
  value,
  onSelect,
  min,
  max,
}: DayOptions & { value?: string | readonly string[]; onSelect: (day: string) => void }) => {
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

interface PartProps {
  label: string;
  value?: string;
  here: boolean;
  onPress: () => void;
}

/** One of two things that the sheet asks for; the open one is ringed. */
const Part = ({ label, value, here, onPress }: PartProps) => (
  <button
    type="button"
    aria-pressed={here}
    onClick={onPress}
    className={`min-h-15 flex-1 basis-[8em] rounded-m px-3 py-2 text-left ${here ? 'bg-card ring-2 ring-select ring-inset' : 'bg-page'}`}
  >
    <span className="type-13 block text-soft">{label}</span>
    {value ? <span className="type-22 font-semibold">{value}</span> : <span className="type-17 text-mute">选一天</span>}
  </button>
);

const Parts = ({ list }: { list: PartProps[] }) => (
  <div className="mb-2 flex flex-none flex-wrap gap-2 px-4">
    {list.map((part, index) => (
      <Part key={index} {...part} />
    ))}
  </div>
);

const DaySheet = ({
  visible,
  answer,
  title = '选择日期',
  value,
  yes,
  ...bounds
}: SheetProps<string> & { value?: string; yes?: string }) => {
  const [day, setDay] = useState(value);
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={() => answer()}
      footer={yes && <NorBtn text={yes} onPress={day ? () => answer(day) : undefined} className="min-h-12 flex-1" />}
    >
      <Days value={day} {...bounds} onSelect={yes ? setDay : answer} />
    </Sheet>
  );
};

const SpanSheet = ({
  visible,
  answer,
  title = '选择日期',
  value = [],
  ...bounds
}: SheetProps<[string, string]> & { value?: readonly string[] }) => {
  const [[from, to], setSpan] = useState(value);
  const [end, setEnd] = useState(false);
  const select = (day: string) => {
    const isEnd = end && !!from && day >= from;
    setSpan(isEnd ? [from, day] : to && day <= to && !end ? [day, to] : [day]);
    setEnd(true);
  };
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={() => answer()}
      footer={<Take onPress={from ? () => answer([from, to ?? from]) : undefined} />}
    >
      <Parts
        list={[
          { label: '开始日期', value: from && dayWords(from), here: !end, onPress: () => setEnd(false) },
          { label: '结束日期', value: to && dayWords(to), here: end, onPress: () => setEnd(true) },
        ]}
      />
      <Days {...bounds} value={from ? [from, ...(to ? [to] : [])] : undefined} onSelect={select} />
    </Sheet>
  );
};

const TimeSheet = ({ visible, answer, title, value, ...bounds }: SheetProps<string> & { value: string }) => {
  const [time, setTime] = useState(value.split(':').slice(0, 2));
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={() => answer()}
      footer={<Take onPress={() => answer(time.join(':'))} wrong={outside(time.join(':'), bounds)} />}
    >
      <Wheels value={time} onChange={setTime} />
    </Sheet>
  );
};

/** A day, then its time. */
const MomentSheet = ({
  visible,
  answer,
  title = '选择时间',
  min,
  max,
  ...start
}: SheetProps<string> & { day: string; clock: string[] }) => {
  const [day, setDay] = useState(start.day);
  const [clock, setClock] = useState(start.clock);
  const [turning, setTurning] = useState(false);
  const bounds = { min, max };
  const moment = `${day} ${clock.join(':')}${clock.length === 1 ? ':00' : ''}`;
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={() => answer()}
      footer={<Take onPress={() => answer(moment)} wrong={outside(moment, bounds)} />}
    >
      <Parts
        list={[
          { label: weekday(day), value: dayWords(day), here: !turning, onPress: () => setTurning(false) },
          { label: '时间', value: clock.join(':'), here: turning, onPress: () => setTurning(true) },
        ]}
      />
      {/* The days keep their room: in a sheet that shrinks, the next press would fall beside it and lose the day. */}
      <div className="grid *:[grid-area:1/1]">
        <div inert={turning} className={turning ? 'invisible' : undefined}>
          <Days
            value={day}
            {...bounds}
            onSelect={(next) => {
              setDay(next);
              // The wheels open where the day allows it.
              const allowed = within(`${next} ${clock.join(':')}`, bounds)
                .slice(11)
                .split(':');
              setClock(clock.map((part, place) => allowed[place] || part));
              setTurning(true);
            }}
          />
        </div>
        {turning && (
          <div className="self-center">
            <Wheels value={clock} onChange={setClock} />
          </div>
        )}
      </div>
    </Sheet>
  );
};

const MonthSheet = ({
  visible,
  answer,
  title,
  value,
  only,
  ...bounds
}: SheetProps<string> & { value?: string; only: 'year' | 'month' }) => {
  const [month, setMonth] = useState(monthOf(value, bounds));
  const ofYear = only === 'year';
  return (
    <Sheet visible={visible} title={title ?? (ofYear ? '选择年份' : '选择月份')} onClose={() => answer()}>
      <div className="pb-5">
        <YearMonths
          {...bounds}
          month={month}
          onYear={ofYear ? (chosen) => answer(chosen.slice(0, 4)) : setMonth}
          onMonth={ofYear ? undefined : answer}
        />
      </div>
    </Sheet>
  );
};
