/*
 * Checks which meals remain for a canteen and for a person's group, both read from the part of the
 * name behind the "-".
 */
import { expect, it } from 'vitest';
import type { Meal } from '../api';
import { mealsOfCanteen, mealsOfGroup } from './meals';

const meal = (mealName: string, hasOrder = false): Meal => ({ mealId: mealName, mealName, settingId: '1', hasOrder });
const names = (meals: Meal[]) => meals.map(({ mealName }) => mealName).join();

/**
 * 东 is found in both 东区 and 东北区, but 东区 isn't part of 东北区.
 */
const served = [meal('早餐'), meal('午餐-东区'), meal('午餐-东北区'), meal('晚餐-西区', true)];
it.each([
  ['东区', true, '早餐,午餐-东区,晚餐-西区'],
  ['东区', false, '早餐,午餐-东区'],
  ['东', false, '早餐,午餐-东区,午餐-东北区'],
  [undefined, false, '早餐,午餐-东区,午餐-东北区,晚餐-西区'],
])('the canteen %s serves (ordered ones too: %s) %s', (canteen, keepOrdered, found) =>
  expect(names(mealsOfCanteen(served, canteen, keepOrdered))).toBe(found),
);

/**
 * Just the piece between the first two dashes counts, so B7 misses 加餐-A-B; the empty group of 夜宵-
 * matches nobody.
 */
const grouped = [
  meal('早餐'),
  meal('午餐-AB'),
  meal('午餐-C'),
  meal('加餐-A-B'),
  meal('晚餐-#'),
  meal('夜宵-'),
  meal('水果-2'),
];
it.each([
  ['A1024', '早餐,午餐,加餐'],
  ['B7', '早餐,午餐'],
  [20418, '早餐,水果'],
  ['', '早餐,晚餐'],
  [null, '早餐,晚餐'],
])('the number %s is offered %s', (userNo, found) => expect(names(mealsOfGroup(grouped, userNo))).toBe(found));
