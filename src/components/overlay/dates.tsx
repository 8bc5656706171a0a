import { DatePicker, Picker, PickerView } from 'antd-mobile';
import dayjs from 'dayjs';
import { useState } from 'react';
import { MonthCalendar } from '../MonthCalendar';
import { show } from './overlay';
import { Sheet } from './Sheet';

interface DayOptions {
  title?: string;
  min?: string;
  max?: string;
}

export type DatePrecision = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second';

const formats = { year: 'YYYY', month: 'YYYY-MM', day: 'YYYY-MM-DD' };
const units = { year: '年', month: '月', day: '日' } as Record<string, string>;

const wheel = (count: number, unit: string) =>
  Array.from({ length: count }, (_, number) => {
    const value = String(number).padStart(2, '0');
    return { value, label: value + unit };
  });
const clockWheels = [wheel(24, '时'), wheel(60, '分'), wheel(60, '秒')];

/** Shows a month to choose a day from; resolves with a text such as "2027-03-09". */
export const pickDay = ({ value, ...options }: DayOptions & { value?: string } = {}) =>
  show<string>(({ visible, answer }) => (
    <DaySheet
      {...options}
      visible={visible}
      value={value ? [value] : []}
      onClose={() => answer()}
      onDone={([day]) => answer(day)}
    />
  ));

/** Shows a month to choose a first and a last day from; resolves with both. */
export const pickDays = ({ value = [], ...options }: DayOptions & { value?: readonly string[] } = {}) =>
  show<[from: string, to: string]>(({ visible, answer }) => (
    <DaySheet
      {...options}
      span
      visible={visible}
      value={value}
      onClose={() => answer()}
      onDone={([from = '', to = from]) => answer([from, to])}
    />
  ));

/** Lets the user turn a time of day; resolves with a text such as "18:00". */
export const pickTime = async ({ value = '00:00', title }: { value?: string; title?: string } = {}) => {
  const picked = await show<unknown[]>(({ visible, answer }) => (
    <Picker
      visible={visible}
      title={title}
      columns={clockWheels.slice(0, 2)}
      defaultValue={value.split(':')}
      onConfirm={answer}
      onClose={() => answer()}
    />
  ));
  return picked?.join(':');
};

/**
 * Lets the user choose a day with its time, or turn a month, a year or a far day such as a birthday; resolves with a
 * text as precise as asked, such as "2027-03-09 18:00".
 */
export const pickDate = async ({
  value,
  precision = 'day',
  ...options
}: DayOptions & { value?: string; precision?: DatePrecision } = {}) => {
  const start = dayjs(value);
  const { title, min, max } = options;
  if (precision === 'hour' || precision === 'minute' || precision === 'second')
    return show<string>(({ visible, answer }) => (
      <DaySheet
        {...options}
        visible={visible}
        value={[start.format('YYYY-MM-DD')]}
        clock={start.format({ hour: 'HH', minute: 'HH:mm', second: 'HH:mm:ss' }[precision]).split(':')}
        onClose={() => answer()}
        onDone={([time]) => answer(precision === 'hour' ? `${time}:00` : time)}
      />
    ));
  const picked = await show<Date>(({ visible, answer }) => (
    <DatePicker
      visible={visible}
      title={title}
      precision={precision}
      defaultValue={start.toDate()}
      min={min ? dayjs(min).toDate() : dayjs().subtract(10, 'year').toDate()}
      max={max ? dayjs(max).toDate() : dayjs().add(10, 'year').toDate()}
      renderLabel={(type, data) => `${data}${units[type] ?? ''}`}
      onConfirm={answer}
      onClose={() => answer()}
    />
  ));
  return picked && dayjs(picked).format(formats[precision]);
};

interface DaySheetProps extends DayOptions {
  visible: boolean;
  value: readonly string[];
  /** Two taps choose the ends of a span. */
  span?: boolean;
  /** Hour, minute and second as far as they are asked for too. */
  clock?: string[];
  onClose: () => void;
  onDone: (days: readonly string[]) => void;
}

/** A month in a sheet. A single day answers at once; a span or a time has to be confirmed. */
const DaySheet = ({ visible, value, span, clock, title = '选择日期', min, max, onClose, onDone }: DaySheetProps) => {
  const [days, setDays] = useState(value);
  const [time, setTime] = useState(clock);
  const [month, setMonth] = useState(dayjs(value[0]).format('YYYY-MM'));
  const select = (day: string) => {
    if (!span && !time) return onDone([day]);
    const [from = ''] = days;
    setDays(span && days.length === 1 && day >= from ? [from, day] : [day]);
  };
  const confirm = () => {
    if (!time) return onDone(days);
    const moment = `${days[0]} ${time.join(':')}`;
    onDone([min && moment < min ? min : max && moment > max ? max : moment]);
  };
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={onClose}
      onConfirm={(span || time) && days.length ? confirm : undefined}
    >
      <div className="px-3 pb-4">
        {span && (
          <p aria-live="polite" className="type-15 pt-3 text-center text-soft">
            {days[0] ?? '开始日期'} 至 {days[1] ?? '结束日期'}
          </p>
        )}
        <MonthCalendar
          month={month}
          onMonth={setMonth}
          selected={days}
          onSelect={select}
          min={min?.slice(0, 10)}
          max={max?.slice(0, 10)}
        />
        {time && (
          <PickerView
            columns={clockWheels.slice(0, time.length)}
            value={time}
            onChange={(next) => setTime(next.map(String))}
            style={{ '--height': '150px' }}
          />
        )}
      </div>
    </Sheet>
  );
};
