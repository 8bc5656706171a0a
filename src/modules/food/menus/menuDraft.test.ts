import { expect, it } from 'vitest';
import { isEditable, portionsOf } from './menuDraft';

it.each([
  ['12', 12],
  ['1.5', 1],
  ['.5', 0],
  ['', 0],
  [undefined, 0],
])('a limit of "%s" offers %i portions', (limit, portions) => {
  expect(portionsOf({ id: '1', name: '', limit })).toBe(portions);
});

it('a menu in use takes added dishes only; one without dishes is never in use', () => {
  const meal = { mealId: '1', mealName: '午餐', settingId: '2', isPublished: true, enableEdit: false };
  const mealFoods = [{ foodId: '1', name: '红烧肉', limit: 0 }];
  expect([isEditable({ ...meal, mealFoods }), isEditable({ ...meal, mealFoods: [] })]).toEqual([false, true]);
});
