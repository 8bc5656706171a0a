import { beforeEach, expect, it, vi } from 'vitest';
import { DateUtils } from './DateUtils';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-01-02T10:00:00+08:00'), toFake: ['Date'] }));

it('names the year of a day only where it is half a year away, and of a range at both its ends or nowhere', () => {
  expect(['2026-12-30', '2027-03-09 08:00', '2026-06-01'].map(DateUtils.dayWords)).toEqual([
    '12月30日',
    '3月9日',
    '2026年6月1日',
  ]);
  expect(DateUtils.daysWords('2026-12-30', '2027-01-04')).toBe('12月30日 – 1月4日');
  expect(DateUtils.daysWords('2024-02-01', '2027-01-31')).toBe('2024年2月1日 – 2027年1月31日');
  expect(DateUtils.daysWords('2027-01-04', '2027-01-04')).toBe('1月4日');
  expect(DateUtils.span('2026-12-31 22:00', '2027-01-01 06:00')).toBe('12月31日 22:00 – 1月1日 06:00');
  expect(DateUtils.span('2027-01-04 08:00', '2027-01-04 17:30')).toBe('1月4日 08:00 – 17:30');
});

it('says no time of day where none was told', () => {
  const { span, timeWords } = DateUtils;
  expect([span('2027-01-04', '2027-01-04'), span('2027-01-04', '2027-01-06')]).toEqual(['1月4日', '1月4日 – 1月6日']);
  expect(span('2027-01-04 08:00', '2027-01-06')).toBe('1月4日 08:00 – 1月6日');
  expect(timeWords('2027-01-04')).toBe('1月4日');
});

it('says times of whichever form as the company’s clocks show them', () => {
  const [from, to] = ['1798993800000', '2027-01-03T17:30:00Z'];
  const { format, dayWords, timeWords, daysWords, span, weekday } = DateUtils;
  expect([format(from), dayWords(from), timeWords(from), daysWords(from, to), span(from, to), weekday(from)]).toEqual([
    '2027-01-04',
    '1月4日',
    '1月4日 00:30',
    '1月4日',
    '1月4日 00:30 – 01:30',
    '周一',
  ]);
});

it('says what a date field holds, and leaves words as they are', () => {
  expect(['2027', '2027-03', '2027-03-09 08:00', '08:00:00', '未计划'].map(DateUtils.valueWords)).toEqual([
    '2027年',
    '2027年3月',
    '3月9日 08:00',
    '08:00',
    '未计划',
  ]);
});
