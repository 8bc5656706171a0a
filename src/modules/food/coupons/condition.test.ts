/*
 * Checks the wording of `condition` for each coupon kind, and that an unknown kind without names
 * gives an empty string.
 */
import { expect, it } from 'vitest';
import type { Coupon } from '../api';
import { condition } from './condition';

const dish = { foodName: '番茄牛腩' };
// The percentage is what is still paid: 82 reads 8.2折, and 80 on at most 30 yuan saves up to 30 ×
// 20 % = 6.00.
it.each<[Partial<Coupon>, string]>([
  [{ typeTemplate: 1 }, '无门槛消费券'],
  [{ typeTemplate: 2, limitTotalAmount: 20, mealSettingName: '晚餐' }, '订单满20元可用 「晚餐」时段'],
  [{ typeTemplate: 3, discountsPercentage: 82 }, '订单总额打8.2折'],
  [{ typeTemplate: 4, discountsPercentage: 80, discountsInAmount: 30 }, '30元内打8折，最高优惠6.00元'],
  [{ typeTemplate: 5, ...dish }, '「番茄牛腩」'],
  [{ typeTemplate: 6, dinnerCatagoryName: '素菜', mealSettingName: '晚餐' }, '「素菜」分类 「晚餐」时段'],
  [{ typeTemplate: 9 }, ''],
])('%j reads %s', (coupon, words) => {
  expect(condition({ id: '1', receiveTime: '', expiryDate: '', ...coupon } as Coupon)).toBe(words);
});
