/*
 * Drives the menu, dish and pickup screens as a user would, against the sandbox server. The tests
 * also reach into the sandbox's data directly, to play a colleague or a diner who acts meanwhile,
 * and compare what the screen says with what is stored. Where an answer has to be lost, delayed or
 * altered, they replace fetch or a single API function.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { openByName } from '@/navigation/NavigationService';
import { clearUnfinishedWork } from '@/platform/store';
import { company, loseAnswer, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { issuePass } from '../../../../server/sandbox/base/passes';
import { dayFromNow, dishes, menus, today } from '../../../../server/sandbox/food/canteen';
import { placeOrder } from '../../../../server/sandbox/food/orders';
import { MenuApi } from '../menus/api';
import { PickupApi } from '../pickup/api';

/**
 * Waits for a match, passes over elements that are marked busy, and takes the last one when
 * several share the name.
 */
const press = async (name: string | RegExp, role = 'button') =>
  userEvent.click((await screen.findAllByRole(role, { name, busy: false })).at(-1)!);
/**
 * Clears the field first, because userEvent.type adds to what is already there.
 */
const type = async (name: string | RegExp, text: string) => {
  const field = (await screen.findAllByRole('textbox', { name })).at(-1)!;
  await userEvent.clear(field);
  await userEvent.type(field, text);
};
const person = (number: string) => company().person(company().guidOf(number))!;
/**
 * A menu's key is its day and the settingId of the meal; 2 is the lunch that openMenu shows.
 */
const menu = (day: string) => menus(company()).get(`${day}-2`);
/**
 * Goes straight to the sandbox, so an order can arrive while a screen is open.
 */
const order = (number: string, day: string, foodId: string) =>
  placeOrder(company(), person(number), { menu: menu(day), foods: [{ foodId, count: 1 }] });

const openMenu = async () => {
  await signIn('administrator');
  // Two days are enough: dayIndex 1 is tomorrow, the day that the tests look up with
  // dayFromNow(1).
  const plan = await MenuApi.GetDinnerMenuAfter7DaysMealForPublish({ days: 2 });
  const params = { title: '', settingId: '2', dayIndex: 1, dayMealInfo: plan!.dayMealInfo! };
  await openScreen('FSReleaseReservationDishes', params, 'administrator');
  return params;
};

it('a menu that somebody has ordered from meanwhile is refused, and shows what is published', async () => {
  await openMenu();
  await press('移除番茄牛腩');
  // It has just moved up, and takes no press at first.
  await waitFor(() => type('红烧肉限量', '5'));
  // Set up before the press, so that the order falls between the editing and the publication.
  rightBefore('PublishDinnerMenuMenu', () => order('20420', dayFromNow(1), '1'));
  await press('发布菜单');
  await screen.findByText('已经有人订了这份菜单，现在只能临时加菜');
  await screen.findByText('番茄牛腩');
  expect(screen.queryByRole('textbox', { name: '红烧肉限量' })).toBeNull();
  // The refused draft changed nothing: dish 1 is still first, with its limit of 40, though it had
  // been removed on the screen.
  expect(menu(dayFromNow(1)).foods[0]).toEqual({ foodId: '1', limit: 40 });
});

it('a dish that a colleague has taken off the menu meanwhile stays away', async () => {
  await openMenu();
  // Kept from before the colleague's change, so that the length can be compared at the end.
  const { foods } = menu(dayFromNow(1));
  await type('红烧肉限量', '5');
  menu(dayFromNow(1)).foods = foods.filter(({ foodId }) => foodId !== '1');
  await press('发布菜单');
  // With dish 1 gone, dish 2 moves to the front and carries the new limit. Publishing must not
  // bring back dish 1 from the menu that the screen had loaded.
  await waitFor(() => expect(menu(dayFromNow(1)).foods[0]).toEqual({ foodId: '2', limit: 5 }));
  expect(menu(dayFromNow(1)).foods).toHaveLength(foods.length - 1);
});

it('what was changed of a menu is given up for another one only on purpose', async () => {
  await openMenu();
  await press('移除番茄牛腩');
  await press('晚餐 已完成', 'tab');
  await press('继续编辑');
  // Going on with the editing keeps the removal.
  expect(screen.queryByText('番茄牛腩')).toBeNull();
  await press('晚餐 已完成', 'tab');
  await press('放弃改动');
  await press('午餐 已完成', 'tab');
  // This button exists again only because the first removal was discarded along with the switch to
  // dinner.
  await press('移除番茄牛腩');
  await press('返回');
  await press('放弃改动');
  await waitFor(() => expect(screen.queryByRole('button', { name: '发布菜单' })).toBeNull());
});

it('a menu that was left before it went out stands there again as it was changed', async () => {
  const params = await openMenu();
  await type('红烧肉限量', '5');
  const real = fetch;
  // A request that never settles keeps the publication pending while the screen is left.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  await press('发布菜单');
  await press('返回');
  await screen.findByText('刚才的操作还没有提交');
  vi.stubGlobal('fetch', real);
  // Nothing has reached the server, so the 5 can only come from the draft that was kept on the
  // device.
  await act(async () => void openByName('FSReleaseReservationDishes', params));
  await waitFor(() => expect(screen.getByRole('textbox', { name: '红烧肉限量' })).toHaveProperty('value', '5'));
  // Removes the kept draft, so that it doesn't carry over into later tests.
  await clearUnfinishedWork();
});

it('after a lost answer nobody is told that a published menu is not public', async () => {
  await openMenu();
  const real = fetch;
  // Only the publication fails; all other requests still go to the real fetch.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('PublishDinnerMenuMenu') ? Promise.reject(new TypeError('network')) : real(url, init),
  );
  await press('移除番茄牛腩');
  await press('发布菜单');
  await press('返回');
  await screen.findByText('午餐菜单可能已经发布');
  await press('继续编辑');
  vi.stubGlobal('fetch', real);
  // This time the server does publish and just its answer gets lost, which the stored menu proves
  // below.
  loseAnswer('PublishDinnerMenuMenu');
  await press('发布菜单');
  await waitFor(() => expect(menu(dayFromNow(1)).foods[0]?.foodId).toBe('2'));
  await press('返回');
  // The screen closes without a question, as the draft no longer differs from what is published.
  await waitFor(() => expect(screen.queryByRole('button', { name: '发布菜单' })).toBeNull());
});

it('a menu in use takes one more dish, and keeps the others', async () => {
  // The order comes before the screen is opened, so that the menu is already in use when it loads.
  order('20420', dayFromNow(1), '1');
  await openMenu();
  const before = menu(dayFromNow(1)).foods.length;
  await press('临时加菜');
  await press('主食', 'tab');
  // Rice is on the menu already and can't be picked a second time.
  expect(await screen.findByRole('radio', { name: /米饭/ })).toHaveProperty('disabled', true);
  await press('南瓜小米粥', 'radio');
  await type('南瓜小米粥限量', '2.5');
  await press('发布菜单');
  await press('加上');
  // Everything behind the old length is new: exactly one dish, its typed 2.5 stored as 2 whole
  // portions.
  await waitFor(() => expect(menu(dayFromNow(1)).foods.slice(before)).toEqual([{ foodId: '12', limit: 2 }]));
});

it('a dish keeps the weights of the ingredients that stay, its picture, and its newest price', async () => {
  const { meterials, ...item } = dishes(company()).get('1');
  await openScreen('FSAddInfoReservationDished', { item }, 'administrator');
  await type('番茄 重量', '90');
  await press('移除洋葱');
  await press('移除');
  await press('添加食材');
  await press('排骨', 'checkbox');
  await press(/^选定/);
  await type(/菜名/, '番茄排骨');
  // Price and category change on the server while the form is open. The user touched neither, so
  // saving must keep 21 and '4' instead of sending back what was loaded.
  dishes(company()).change('1', { price: 21, catagoryId: '4' });
  await press('完成');
  await waitFor(() => expect(dishes(company()).get('1').name).toBe('番茄排骨'));
  // 1100 keeps its 150, 1200 has the typed 90, and the newly picked 1106 has no weight yet.
  expect(dishes(company()).get('1')).toMatchObject({
    imgUrl: item.imgUrl,
    price: 21,
    catagoryId: '4',
    meterials: [
      { meterialId: '1100', count: 150 },
      { meterialId: '1200', count: 90 },
      { meterialId: '1106', count: undefined },
    ],
  });
});

/** Opens the scanner for today's lunch, which somebody has ordered; answers what reads their pass. */
const openPickup = async () => {
  await openScreen('FSScanBreakRulesTakeFood', undefined, 'administrator');
  order('20418', today(), '2');
  await press(/^午餐/);
  return async () => {
    await press('手动输入');
    await type('请输入编码', issuePass(company(), person('20418')).code);
    await press('查找');
  };
};

it('an order whose dishes aren’t told is not said to be handed out', async () => {
  // Taken before the spy is set, or the mock would call itself.
  const ask = PickupApi.GetMealVip;
  vi.spyOn(PickupApi, 'GetMealVip').mockImplementation(async (pass) => ({ ...(await ask(pass))!, details: undefined }));
  const read = await openPickup();
  await read();
  await screen.findByText(/^没有登记取餐/);
  await screen.findByText('没有订餐菜品');
});

it('nobody hears that a meal was handed out when that was not noted', async () => {
  vi.spyOn(PickupApi, 'FinishMeal').mockRejectedValue(new ApiException(ApiException.ERROR_NETWORK, '网络不可用'));
  const read = await openPickup();
  await read();
  const verdict = await screen.findByText('没有登记取餐：网络不可用');
  // The dishes are still shown beside the verdict, though the handing out wasn't noted.
  expect(within(verdict.closest('main')!).getByText('红烧肉')).toBeTruthy();
  expect(screen.queryByText('取餐成功！')).toBeNull();
});

it('after a lost answer the next scan hands the meal out, and only the one after that finds it taken', async () => {
  const read = await openPickup();
  loseAnswer('FinishMeal');
  // Three scans of the same order: the first loses its answer, the second succeeds, the third is
  // turned away.
  for (const verdict of ['没有收到回音，请再扫一次', '取餐成功！', '本餐已经取用，请勿重复取餐！']) {
    await read();
    await screen.findByText(verdict);
    await press('下一位');
  }
});

it('a day without a date is none, and the others’ menus open', async () => {
  const ask = MenuApi.GetDinnerMenuAfter7DaysMealForPublish;
  vi.spyOn(MenuApi, 'GetDinnerMenuAfter7DaysMealForPublish').mockImplementation(async (asked) => {
    // Only the first day loses its date; the later ones must still open under the right index.
    const [day, ...days] = (await ask(asked))!.dayMealInfo!;
    return { dayMealInfo: [{ ...day!, date: undefined as never }, ...days] };
  });
  await openScreen('FSMenuConfigurationHome', undefined, 'administrator');
  await userEvent.click((await screen.findAllByRole('button', { name: /午餐/ })).at(-1)!);
  await screen.findByRole('tab', { name: '午餐', selected: true });
  vi.restoreAllMocks();
});
