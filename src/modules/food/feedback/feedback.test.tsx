/*
 * Tests the rating of meals, from the arithmetic of the stars to the screens, and what may be read
 * of a shared meal. The star cases call `starScore` directly; the others work through the test
 * sandbox.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { openScreen, signIn } from '@/test/sandbox';
import { object2FormData } from '@/utils/ComUtils';
import { SchoolApi } from '../school/api';
import { FeedbackApi } from './api';
import { starScore } from './starScore';

/**
 * A star and its gap take 44 pixels here, and 60 in `whole`.
 */
const wide = { total: 5, iconSize: 40, iconSpace: 4, enableHalf: true };
const whole = { ...wide, iconSpace: 20, enableHalf: false };

// At 100, two steps use up 88 and the 12 left lie in the third star's first half: 2.5. At 130 the
// 42 left are beyond its middle: 3. An offset right on a border, such as 176 or 120, adds nothing
// to the stars passed.
it.each([
  [100, wide, 2.5],
  [130, wide, 3],
  [176, wide, 4],
  [300, wide, 5],
  [-3, wide, 0],
  [10, whole, 1],
  [59, whole, 1],
  [61, whole, 2],
  [120, whole, 2],
])('a finger at %i means so many stars', (offset, row, score) => {
  expect(starScore(offset, row)).toBe(score);
});

it('a meal is rated once, with its tags in the order of choosing, and the rating can be read', async () => {
  const send = vi.spyOn(FeedbackApi, 'EvaluateOrder');
  await openScreen('FSSchoolMyOrderList', undefined, 'administrator');
  const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);
  await userEvent.click(await screen.findByRole('tab', { name: /已完成/ }));
  // Counted beforehand, because a rated order must lose its button and the others must keep
  // theirs.
  const left = (await screen.findAllByRole('button', { name: '评价' })).length;
  await press('评价');
  // 热乎 is pressed on, off and on again, which puts it behind 味道好. The ids sent below follow that
  // order: 1, then 3.
  for (const tag of ['热乎', '味道好', '热乎', '热乎']) await press(tag);
  await press('提交');
  await waitFor(() => expect(screen.getAllByRole('button', { name: '评价' })).toHaveLength(left - 1));
  expect(send.mock.calls[0]![0]).toMatchObject({ tags: ['1', '3'], score: 5, suggestion: null });
  await press('我的评价');
  await screen.findByText('味道好、热乎');
});

it('a stored score between two half stars shows as the nearer one', async () => {
  // 3.7 lies 0.2 above 3.5 and 0.3 below 4. `Rate` would throw if it got the score unrounded.
  vi.spyOn(FeedbackApi, 'GetEvaluation').mockResolvedValue({ score: 3.7, tagNames: null, suggestion: null });
  await openScreen('FSSchoolDinnerGetEvaluation', { item: { id: '1', mealName: '午餐' } });
  await screen.findByRole('img', { name: '午餐 用餐打分 3.5 星' });
});

it('parents read the account of a shared meal, never the suggestions', async () => {
  await signIn('administrator');
  const diary = { content: '一起吃了午餐', suggestion: '少放油', Files: [new File(['x'], 'lunch.png')] };
  await SchoolApi.AddPeiCanDiary(object2FormData(diary));
  const { rows } = await SchoolApi.MealMoments(undefined, 1, 1);
  expect(rows[0]).toMatchObject({
    content: '一起吃了午餐',
    realName: '沈静',
    imgs: [expect.stringContaining('lunch.png')],
  });
  // The whole answer is searched as text, so the suggestion would be found under whatever field it
  // came.
  expect(JSON.stringify(rows)).not.toContain('少放油');
});
