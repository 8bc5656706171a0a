/*
 * Renders `MealPicker` with one day whose two meals share a `settingId`, and checks that tapping
 * the second tab opens that meal.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { MealPicker } from './MealPicker';

it('of two meals of one kind the second opens too', async () => {
  // Ids equal the names, so the text drawn by `children` tells which meal is open.
  const mealFoodsInfo = ['午餐一', '午餐二'].map((mealName) => ({ mealId: mealName, mealName, settingId: '2' }));
  const days = [{ date: '2027-03-09', isNoMenu: false, mealFoodsInfo }];
  renderScreen(() => <MealPicker days={days}>{(meal) => <p>吃{meal?.mealId}</p>}</MealPicker>);
  await userEvent.click(await screen.findByRole('tab', { name: '午餐二' }));
  expect(screen.getByText('吃午餐二')).toBeTruthy();
});
