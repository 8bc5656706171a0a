/*
 * Walks through the screens from choosing a department to paying, against the sandbox company, and
 * then compares its orders and balances with what was expected.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { balanceOf } from '../../../../server/sandbox/food/accounts';
import { today } from '../../../../server/sandbox/food/canteen';
import { orders } from '../../../../server/sandbox/food/orders';

/**
 * Waits for the button to appear, so each step can follow the last without a pause of its own.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

it('a meal for another department is ordered for its people alone, and each of them pays it once', async () => {
  // The people who should end up with an order, as guids, since orders name them that way.
  const sellers = ['30211', '30212', '30213', '30101'].map(company().guidOf);
  // Emptied in place, so that what is found at the end was ordered by this test.
  orders(company()).all.length = 0;
  // Reads the balances anew at each call, in the order of the company's people, which lets before
  // and after be compared place by place. Amounts are in hundredths: 13 + 1 = 14 is 1400.
  const money = () => company().people.map(({ userGuid }) => balanceOf(company(), userGuid));
  const before = money();
  await openScreen('FSDeptAllHelpOrderMealList', { type: 1, title: '全部门点餐' }, 'administrator');
  await screen.findByText('孙雨桐');
  await press('选择部门');
  await userEvent.click(await screen.findByRole('radio', { name: '选择销售一部' }));
  await press('选定');
  await screen.findByText('黄嘉怡');
  // Checked only after somebody of the new department is shown; before that, the old list could
  // still be there.
  expect(screen.queryByText('孙雨桐')).toBeNull();
  await press('开始代理点餐');
  await userEvent.click(await screen.findByRole('tab', { name: '午餐' }));
  await press('增加红烧肉');
  await press('去下单');
  await userEvent.click(await screen.findByRole('checkbox', { name: '全选' }));
  await press('去支付');
  // The orders arrive some time after the press. Both sides are sorted because their sequence
  // doesn't matter, and a second order for anybody would make the list too long.
  await waitFor(() =>
    expect(
      orders(company())
        .all.map(({ userGuid }) => userGuid)
        .sort(),
    ).toEqual(sellers.sort()),
  );
  expect(new Set(orders(company()).all.map(({ menuId }) => menuId))).toEqual(new Set([`${today()}-2`]));
  // 13 for the dish and 1 for the fee.
  expect(money()).toEqual(
    before.map((had, place) => had - (sellers.includes(company().people[place]!.userGuid) ? 1400 : 0)),
  );
});
