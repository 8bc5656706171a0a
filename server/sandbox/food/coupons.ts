/*
 * Hands out the sample coupons: the first thirteen people of a company, or fewer if it has fewer,
 * get a copy of each sample. The copies differ in owner and id; the dates are worked out when the
 * collection is filled, from the start of the current month to the end of the next one.
 */
import dayjs from 'dayjs';
import type { Coupon } from '../../../src/modules/food/api';
import { collection } from '../base/collection';

/** A coupon in somebody's hands. */
interface OwnedCoupon extends Coupon {
  userGuid: string;
  /** The order that it was used for. */
  usedFor?: string;
}

/**
 * The place in this list becomes the end of the coupon's id, so the third sample of a person is
 * "number-3". New samples belong at the end, or the later ids shift.
 */
const samples: (Partial<Coupon> & Pick<OwnedCoupon, 'typeTemplate' | 'description' | 'mealSettingName'>)[] = [
  { typeTemplate: 1, discounts: 2, description: '新年加餐' },
  { typeTemplate: 2, discounts: 5, limitTotalAmount: 20, description: '满减' },
  { typeTemplate: 3, discountsPercentage: 85, description: '生日月优惠' },
  { typeTemplate: 4, discountsPercentage: 80, discountsInAmount: 20, description: '员工日' },
  { typeTemplate: 5, discounts: 3, foodId: '1', foodName: '番茄牛腩', description: '招牌菜尝鲜' },
  {
    typeTemplate: 6,
    discounts: 1.5,
    dinnerCatagoryId: '2',
    dinnerCatagoryName: '素菜',
    mealSettingId: '3',
    mealSettingName: '晚餐',
    description: '晚餐轻食',
  },
];

/** Those who have an account of their own in the stories got some. */
export const coupons = collection<OwnedCoupon>('coupon', (company) =>
  company.people.slice(0, 13).flatMap(({ userGuid, number }) =>
    samples.map((sample, index) => ({
      ...sample,
      id: `${number}-${index + 1}`,
      userGuid,
      receiveTime: dayjs().startOf('month').format('YYYY-MM-DD HH:mm:ss'),
      expiryDate: dayjs().add(1, 'month').endOf('month').format('YYYY-MM-DD HH:mm:ss'),
    })),
  ),
);
