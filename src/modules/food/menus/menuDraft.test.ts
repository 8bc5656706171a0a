/*
 * Pins down the rules of a menu draft with plain data: how typed limits become portions, when a
 * menu can be changed as a whole, and which changes remain once they are compared with the
 * server's meal.
 */
import { expect, it } from 'vitest';
import { changesOf, isEditable, portionsOf } from './menuDraft';

const beef = { foodId: '1', name: '番茄牛腩', limit: 0 };
const rice = { foodId: '10', name: '米饭', limit: 0 };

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

it.each([
  ['a menu that nobody has ordered from', {}, ['selectMap', 'from']],
  ['a menu in use', { enableEdit: false }, ['selectedItem']],
  ['a menu in use that has the new dish', { enableEdit: false, mealFoods: [beef, rice] }, []],
  ['a menu that is published like that', { mealFoods: [rice] }, []],
  ['a menu that is published with another limit', { mealFoods: [{ ...rice, limit: 9 }] }, ['selectMap', 'from']],
  ['a menu whose time is over', { isStopOrder: true }, []],
])('of the changes of %s', (_, state, left) => {
  // Has no limit, which counts as 0 portions and so equals `rice`; against a published limit of 9
  // it is a change.
  const dish = { id: '10', name: '米饭' };
  const meal = {
    mealId: '1',
    mealName: '午餐',
    settingId: '2',
    isPublished: true,
    enableEdit: true,
    mealFoods: [beef],
  };
  // Both kinds of change are given at once, so each case shows which one the meal's state lets
  // through. Without `from` the published dishes serve as the base.
  const changes = { selectMap: new Map([[dish.id, dish]]), selectedItem: dish };
  expect(Object.keys(changesOf({ ...meal, ...state }, changes))).toEqual(left);
});
