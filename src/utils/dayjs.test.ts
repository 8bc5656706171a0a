import { expect, it } from 'vitest';
import { DateUtils } from './DateUtils';
import dayjs from './dayjs';

it('takes a missing time for none, not for now', () => {
  const record: { time?: string } = {};
  expect(dayjs(record.time).isValid()).toBe(false);
  expect([DateUtils.dayWords(record.time), DateUtils.weekday(record.time)]).toEqual(['--', '']);
  expect(dayjs().isSame(Date.now(), 'hour')).toBe(true);
  expect(dayjs('2027-03-09').add(1, 'day').format('M月D日')).toBe('3月10日');
});

it('writes a missing time as nothing: what is sent never says "--"', () => {
  for (const time of [undefined, null, '', '长期']) {
    expect(dayjs(time).format('YYYY-MM-DD')).toBe('');
    expect(DateUtils.formatM(time)).toBeUndefined();
  }
});
