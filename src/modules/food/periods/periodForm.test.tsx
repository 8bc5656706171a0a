/*
 * Opens both forms with a window from 12:00 to 12:00, presses save and waits for the message that
 * the end can't equal the start. The same steps serve both, with the parameters that differ taken
 * from the table.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { mealSettings } from '../../../../server/sandbox/food/canteen';
import { periods } from '../../../../server/sandbox/food/periods';

it.each([
  ['a window', 'FSAddSeniorMealPeriodTimeInfo', {}],
  ['one of those that take turns', 'FSAddSeniorMealPeriodTimeInfoDetail', { rollingSetting: [], index: 0 }],
])('%s isn’t taken when it ends as it begins', async (_, form, params) => {
  // Changed in the sandbox before the form opens, because `PeriodForm` reads a setting anew by its
  // id.
  const window = periods(company()).change('1', { fetchBeginTime: '12:00', fetchEndTime: '12:00' });
  const mealInfo = mealSettings(company()).get('2');
  await openScreen(form, { mealInfo, item: window, ...params }, 'administrator');
  await userEvent.click(await screen.findByRole('button', { name: '保存' }));
  await screen.findByText('结束时间不能与开始时间相同');
});
