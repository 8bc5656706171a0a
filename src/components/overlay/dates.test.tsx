/*
 * Opens the date and time sheets through their promise functions, presses their keys by accessible
 * name as a user would, and checks the text that comes back. The overlay host has to be rendered
 * before a sheet is opened, and each press is flushed before the next name is looked up.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { comingHour } from '@/utils/comingHour';
import { companyNow } from '@/utils/companyTime';
import { monthDays } from '../MonthCalendar';
import { pickDate, pickDay, pickDays, pickTime } from './dialogs';
import { Overlays } from './overlay';

/** Opens a sheet, presses what is named in turn, and gives its answer. */
async function answerOf<Answer>(open: () => Promise<Answer>, ...names: string[]) {
  render(<Overlays />);
  let answer!: Promise<Answer>;
  await act(async () => {
    answer = open();
  });
  for (const name of names) await act(async () => void fireEvent.click(screen.getByRole('button', { name })));
  return answer;
}

it('answers with the tapped day at once, also in another month', async () => {
  const open = () => pickDay({ value: '2027-01-31', max: '2027-02-10' });
  // The 11th lies past the maximum, so its press must not answer; the 9th does.
  expect(await answerOf(open, '下个月', '2月11日星期四', '2月9日星期二')).toBe('2027-02-09');
});

it('reaches a birthday long ago in four presses', async () => {
  const open = () => pickDay({ value: '2027-03-09', min: '1930-01-01', max: '2027-03-09' });
  expect(await answerOf(open, '2027年3月', '1985年', '6月', '6月18日星期二')).toBe('1985-06-18');
});

it('takes two taps as a span, and begins anew with an earlier day', async () => {
  const open = () => pickDays({ value: ['2027-03-09', '2027-03-12'] });
  // The 20th starts a new span, the 15th is earlier and replaces it, and the 17th then closes it.
  expect(await answerOf(open, '3月20日星期六', '3月15日星期一', '3月17日星期三', '选定')).toEqual([
    '2027-03-15',
    '2027-03-17',
  ]);
});

it('keeps a time inside its bounds', async () => {
  const open = () => pickDate({ value: '2027-03-12 08:30', precision: 'minute', min: '2027-03-09 10:00' });
  // The 9th at 08:30 would be before the minimum, so choosing that day moves the time to 10:00.
  expect(await answerOf(open, '3月9日星期二', '选定')).toBe('2027-03-09 10:00');
});

it('proposes a time that is still to come when the form goes out', async () => {
  const now = companyNow().slice(0, 16);
  expect(await answerOf(() => pickDate({ precision: 'minute', min: now }), '选定')).toBe(comingHour());
});

it('says at its key why a time is not allowed, and takes another one', async () => {
  const take = vi.fn();
  // The pick's promise is not returned: waiting for it here would never end, as the answer comes
  // only from the presses below.
  await answerOf(async () => void pickTime({ value: '08:30', min: '08:00', max: '17:30' }).then(take));
  const press = (role: 'option' | 'button', name: string) =>
    act(async () => void fireEvent.click(screen.getByRole(role, { name })));
  await press('option', '18时');
  // 18:30 is too late, so the key bears the reason as its name and pressing it gives no answer.
  await press('button', '不能晚于 17:30');
  expect(take).not.toHaveBeenCalled();
  await press('option', '16时');
  await press('button', '选定');
  expect(take).toHaveBeenCalledExactlyOnceWith('16:30');
});

it('begins every week on Monday', () => {
  // The 1st of March 2027 is a Monday, the 1st of August a Sunday.
  expect(monthDays('2027-03').indexOf('2027-03-01')).toBe(0);
  // Six days of July fill the week before it.
  expect(monthDays('2027-08').indexOf('2027-08-01')).toBe(6);
});

it('the days keep their room while the time is turned, so that the next press still meets the sheet', async () => {
  await answerOf(async () => void pickDate({ value: '2027-03-12 08:30', precision: 'minute' }), '3月9日星期二');
  // The calendar is still in the document, but inert, while the wheels lie over it.
  expect(screen.getByText('2027年3月').closest('[inert]')).toBeTruthy();
  expect(screen.getByRole('listbox', { name: '时' })).toBeTruthy();
});
