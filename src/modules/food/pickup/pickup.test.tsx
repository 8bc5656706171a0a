/*
 * Runs the two pickup screens against the sandbox, with a fake camera whose `sees` holds the codes
 * before it. The scanning cases follow one path: open the screen, choose the meal, show a code and
 * wait for the words. Spies on `PickupApi` count the requests, delay an answer's effect or replace
 * the answer.
 */
import { act, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { fakeCamera } from '@/test/camera';
import { fakePhone } from '@/test/phone';
import { company, openScreen } from '@/test/sandbox';
import { issuePass } from '../../../../server/sandbox/base/passes';
import { menus, today } from '../../../../server/sandbox/food/canteen';
import { placeOrder } from '../../../../server/sandbox/food/orders';
import { PickupApi } from './api';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

it('whoever stands at the counter hears the verdict, whatever the phone shows by then', async () => {
  fakePhone();
  const camera = fakeCamera();
  // Kept before the spy takes its place, so that the mock can still make the real request without
  // calling itself.
  const finish = PickupApi.FinishMeal;
  vi.spyOn(PickupApi, 'FinishMeal').mockImplementation(async (...asked) => {
    const answer = await finish(...asked);
    // Moves to another screen once the pickup is noted but before the scanner learns of it. By
    // then the scanner isn't in front, so it has to use a toast instead of opening the page with
    // the verdict.
    await act(async () => void NavigationService.push('ApplyList'));
    return answer;
  });
  await openScreen('FSScanBreakRulesTakeFood', undefined, 'administrator');
  const diner = company().person(company().guidOf('20418'))!;
  // Without an order there would be no meal to hand out.
  placeOrder(company(), diner, { menu: menus(company()).get(`${today()}-2`), foods: [{ foodId: '2', count: 1 }] });
  await press(/^午餐/);
  camera.sees = [issuePass(company(), diner).code];
  await screen.findByText('取餐成功！');
  // The verdict must not have pulled the phone away from where it went.
  expect(NavigationService.currentRoute()).toBe('ApplyList');
});

it('a pass that is held on and changes its code hands out one meal, and nobody is turned away', async () => {
  // Whoever takes seconds over it has put the pass down, and a busy machine does.
  vi.useFakeTimers({ toFake: ['Date'] });
  fakePhone();
  const camera = fakeCamera();
  const handOut = vi.spyOn(PickupApi, 'FinishMeal');
  await openScreen('FSScanBreakRulesTakeFood', undefined, 'administrator');
  const diner = company().person(company().guidOf('20418'))!;
  // Issues a pass anew at each call, so the second scan brings a new code for the same order.
  const shown = () => [issuePass(company(), diner).code];
  placeOrder(company(), diner, { menu: menus(company()).get(`${today()}-2`), foods: [{ foodId: '2', count: 1 }] });
  await press(/^午餐/);
  camera.sees = shown();
  await screen.findByText('取餐成功！');

  // Set while the verdict still covers the scanner, so that the pass is already there when the
  // button leads back. The code is new, but the order id equals the one checked last, and the scan
  // ends before `FinishMeal`.
  camera.sees = shown();
  await press('下一位');
  await screen.findByText('刚查过这份订餐，请下一位');
  expect(handOut).toHaveBeenCalledOnce();
  // This would be the answer to a second pickup of the same order, and would wrongly turn away
  // somebody who has just been served.
  expect(screen.queryByText('本餐已经取用，请勿重复取餐！')).toBeNull();
});

it('an answer of empty fields is nobody: no meal is handed out for it', async () => {
  fakePhone();
  const camera = fakeCamera();
  const handOut = vi.spyOn(PickupApi, 'FinishMeal');
  // The status 0 equals `DONE`, so the record would pass for a success if only its status counted.
  // What tells that nobody is there is that the other fields are empty.
  vi.spyOn(PickupApi, 'GetMealVip').mockResolvedValue({ departmentId: '', status: 0, details: [] });
  await openScreen('FSScanBreakRulesTakeFood', undefined, 'administrator');
  await press(/^午餐/);
  camera.sees = ['PASS-1'];
  await screen.findByText('没有找到这个人的订餐');
  expect(handOut).not.toHaveBeenCalled();
});

it('where nothing was ordered no bar is filled, and the same canteen chosen again is asked again', async () => {
  const dish = { foodName: '红烧肉', finishCount: 2, orderCount: 0 };
  const ask = vi.spyOn(PickupApi, 'MealFoodStatus').mockResolvedValue([dish]);
  await openScreen('FSTakeFoodProgress', undefined, 'administrator');
  const bar = await screen.findByRole('img', { name: /^已取/ });
  // The bar's whole is infinite where nothing was ordered, so 2 of it come to no width at all. A
  // bar without an inner element or without a width counts as empty too.
  expect((bar.firstElementChild as HTMLElement | null)?.style.width || '0%').toBe('0%');
  const choose = async () => {
    await press('就餐地点');
    await userEvent.click((await screen.findAllByRole('radio'))[0]!);
    await press('保存');
  };
  await choose();
  await screen.findByText('2/0');
  // Counted after the first choice has shown its dishes, so that only a request made later can
  // raise the number.
  const before = ask.mock.calls.length;
  await choose();
  await vi.waitFor(() => expect(ask.mock.calls.length).toBeGreaterThan(before));
  // Makes sure that a canteen was really chosen, and that the repeated request is for it and not
  // for all.
  expect(ask.mock.lastCall![0].CanteenId).toBeTruthy();
});
