import { expect, it } from 'vitest';
import { isEditable, portionsOf, typedLimit } from './menuDraft';

it.each([
  ['12a', '12', 12],
  ['1.5', '1.5', 1],
  ['.5', '.5', 0],
  ['', '', 0],
  ['-3', '3', 3],
  ['.', 'as before', 0],
  ['1.5.', 'as before', 0],
])('a limit typed as "%s" reads "%s" and offers %i portions', (typed, read, portions) => {
  const limit = typedLimit(typed, 'as before');
  expect([limit, portionsOf({ id: '1', name: '', limit })]).toEqual([read, portions]);
});

it('a menu in use takes added dishes only; one without dishes is never in use', () => {
  const meal = { mealId: '1', mealName: '午餐', settingId: '2', isPublished: true, enableEdit: false };
  const mealFoods = [{ foodId: '1', name: '红烧肉', limit: 0 }];
  expect([isEditable({ ...meal, mealFoods }), isEditable({ ...meal, mealFoods: [] })]).toEqual([false, true]);
});
