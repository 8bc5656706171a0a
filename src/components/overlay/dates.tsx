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

interface DateOptions extends DayOptions {
  value?: string;
  precision?: DatePrecision;
}

export type DatePrecision = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second';

const days = { year: 'YYYY', month: 'YYYY-MM', day: 'YYYY-MM-DD' };
const units = { year: '年', month: '月', day: '日' } as Record<string, string>;

/**
 * Lets the user turn a year, a month or a far day, or choose a day with its time; resolves with a text such as
 * "2027-03-09 18:00". For a day near today `pickDay` is quicker.
 */
export const pickDate = async ({ precision = 'day', ...options }: DateOptions = {}) => {
  if (precision === 'hour' || precision === 'minute' || precision === 'second')
    return show<string>(({ visible, answer }) => (
      <DaySheet
        {...options}
        visible={visible}
        value={[(options.value ?? dayjs().format('YYYY-MM-DD HH:mm:ss')).slice(0, 10)]}
        time={clocks[precision]}
        onClose={answer}
        onDays={([day]) => answer(day)}
      />
    ));
  const { value, title, min, max } = options;
  const picked = await show<Date>(({ visible, answer }) => (
    <DatePicker
      visible={visible}
      title={title}
      precision={precision}
      defaultValue={value ? dayjs(value).toDate() : new Date()}
      min={min ? dayjs(min).toDate() : dayjs().subtract(10, 'year').toDate()}
      max={max ? dayjs(max).toDate() : dayjs().add(10, 'year').toDate()}
      renderLabel={(type, data) => `${data}${units[type] ?? ''}`}
      onConfirm={answer}
      onClose={() => answer()}
    />
  ));
  return picked && dayjs(picked).format(days[precision]);
};
