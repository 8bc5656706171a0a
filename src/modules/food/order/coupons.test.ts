/*
 * Checks what a coupon takes off an order, how it describes itself and in which order fitting
 * coupons are offered. Most cases run one coupon against the same meal and dish with a varying
 * total. Totals and savings are in cents, while a coupon's own amounts and the discount in the
 * offered list are in yuan.
 */
import { expect, it } from 'vitest';
import { DateUtils } from '@/utils/DateUtils';
import type { Coupon } from '../api';
import { couponWords, filterMyCouponeList, saving } from './coupons';

/**
 * One stamp has a T and the other a blank before the time; the span must still equal that of the
 * bare days.
 */
const coupon = (typeTemplate: number, more: Partial<Coupon> = {}): Coupon => ({
  id: String(typeTemplate),
  typeTemplate,
  receiveTime: '2027-03-01T08:00:00',
  expiryDate: '2027-03-31 23:59:59',
  ...more,
});
const order = (total: number) => ({ total, meal: { settingId: '2' }, dishes: [{ id: 'beef', categoryId: 'meat' }] });

// Each row gives the total, the saving and the words; undefined means that the coupon doesn't fit,
// yet its words stay the same. A percentage is what remains to be paid: 85 of 1000 saves 150. Type
// 4 discounts no more than its part: of 3000 just 2000 count, and 20% of that is 400.
it.each([
  ['any order', coupon(1, { discounts: 20 }), 1000, 2000, '无门槛消费券'],
  ['a total that is reached', coupon(2, { discounts: 5, limitTotalAmount: 20 }), 2000, 500, '订单满20元可使用'],
  ['a total that is missed', coupon(2, { discounts: 5, limitTotalAmount: 20 }), 1999, undefined, '订单满20元可使用'],
  ['a rate', coupon(3, { discountsPercentage: 85 }), 1000, 150, '订单总额打8.5折'],
  ['an odd rate', coupon(3, { discountsPercentage: 87 }), 1000, 130, '订单总额打8.7折'],
  [
    'a rate on a part',
    coupon(4, { discountsPercentage: 80, discountsInAmount: 20 }),
    1500,
    300,
    '20元内打8折，最高优惠4.00元',
  ],
  [
    'a rate on a part, above it',
    coupon(4, { discountsPercentage: 80, discountsInAmount: 20 }),
    3000,
    400,
    '20元内打8折，最高优惠4.00元',
  ],
  ['a dish in it', coupon(5, { discounts: 3, foodId: 'beef', foodName: '牛腩' }), 1000, 300, '限定「牛腩」优惠3元'],
  [
    'another dish',
    coupon(5, { discounts: 3, foodId: 'fish', foodName: '鲈鱼' }),
    1000,
    undefined,
    '限定「鲈鱼」优惠3元',
  ],
  [
    'another category',
    coupon(6, { discounts: 3, dinnerCatagoryId: 'soup', dinnerCatagoryName: '汤' }),
    1000,
    undefined,
    '限定「汤」优惠3元',
  ],
  ['the same meal', coupon(1, { discounts: 1, mealSettingId: '2' }), 1000, 100, '无门槛消费券'],
  ['another meal', coupon(1, { discounts: 1, mealSettingId: 'c0ffee' }), 1000, undefined, '无门槛消费券'],
  ['every meal', coupon(1, { discounts: 1, mealSettingId: '0' }), 1000, 100, '无门槛消费券'],
  ['nobody knows what', coupon(7, { discounts: 1 }), 1000, undefined, ''],
])('a coupon for %s', (_, each, total, saved, words) => {
  expect(saving(each, order(total))).toBe(saved);
  expect(couponWords(each)).toMatchObject({ words, span: DateUtils.daysWords('2027-03-01', '2027-03-31') });
});

// Half of 1000 cents is 5 yuan, which beats 2. The equal ones rely on the sort being stable.
it('offers the coupon that saves most first, and equal ones as they came', () => {
  const equal = [coupon(1, { id: 'a', discounts: 2 }), coupon(1, { id: 'b', discounts: 2 })];
  const found = filterMyCouponeList([...equal, coupon(3, { id: 'c', discountsPercentage: 50 })], order(1000));
  expect(found.map(({ id, myDiscountAmount }) => [id, myDiscountAmount])).toEqual([
    ['c', 5],
    ['a', 2],
    ['b', 2],
  ]);
});

// A meal without a kind fails the comparison with "2", but an order without any meal skips it.
it('a coupon for one kind of meal isn’t spent on a meal whose kind nobody knows', () => {
  const bound = coupon(1, { discounts: 1, mealSettingId: '2' });
  expect(saving(bound, { total: 1000, dishes: [], meal: {} })).toBeUndefined();
  expect(saving(bound, { total: 1000, dishes: [] })).toBe(100);
});
