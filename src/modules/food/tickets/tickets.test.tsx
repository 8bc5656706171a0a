/*
 * Checks the words and colours of a ticket, the text hidden in its link, and the whole course of
 * issuing tickets. The first three tests call pure functions; the last one works the screen as a
 * user would, and halfway through replaces TicketApi.CreateCoupon to get the id in its other form.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import type { MealTicket } from '../api';
import { TicketApi } from './api';
import { decodeShareText, encodeShareText } from './shareLink';
import { shareText, toneOf, validity } from './ticket';

/**
 * Has both a meal and an end day, so one record serves both kinds once couponType is overridden.
 */
const ticket: MealTicket = {
  couponType: 0,
  assignDay: '2020-03-09 00:00:00',
  assignEndDay: '2020-03-11 00:00:00',
  mealStr: '午餐',
  dataStatus: 1,
  dataStatusCh: '未使用',
};

// Kind 0 names the meal and ignores the end day; kind 1 names the span of days, ignores the meal
// and reads the same in both places.
it.each([
  [0, '仅限2020年3月9日午餐时段使用', '仅限2020年3月9日当天的「午餐」时段使用'],
  [1, '仅限2020年3月9日 – 2020年3月11日时段使用', '仅限2020年3月9日 – 2020年3月11日时段使用'],
])('a ticket of the kind %i says when it is good', (couponType, card, picture) => {
  expect([validity({ ...ticket, couponType }, 'card'), validity({ ...ticket, couponType }, 'picture')]).toEqual([
    card,
    picture,
  ]);
});

it('colours the states that it knows', () => {
  // 1 and 4 have no branch of their own in toneOf and fall through to 'done'.
  const tones = [0, 1, 2, 3, 4].map((dataStatus) => toneOf({ ...ticket, dataStatus }));
  expect(tones).toEqual(['refused', 'done', 'waiting', 'refused', 'done']);
});

it('hides a ticket in its link as the voucher page expects it', () => {
  // A missing couponCode still takes its place between the semicolons. The memo comes last, so its
  // own semicolon needs no escaping.
  expect(shareText('', { ...ticket, memo: 'a;b' })).toBe(';2020-03-09;午餐;;a;b');
  // "A" is 0x41, seven more is 0x48; the next letter gets one more; the low byte goes first.
  expect(encodeShareText('AB', 7)).toBe(encodeURIComponent(btoa('\x48\x00\x4a\x00')));
  // Covers a surrogate pair, the highest code unit and a long run. With this key the sums wrap at
  // 65536: the unit 65535 at place 7 becomes 65006, and taking 65007 away wraps it back to 65535.
  const text = `启衡精密;😀\uffff;${'字'.repeat(300)}`;
  expect(decodeShareText(decodeURIComponent(encodeShareText(text, 65_000)), 65_000)).toBe(text);
});

it('another day wants its meal chosen anew, and a number of tickets is above 0', async () => {
  await openScreen('FSCreateAuthDeptMealTicketInfo', undefined, 'leader');
  // Several elements may bear the name; the last in document order is pressed.
  const press = async (name: string | RegExp, role = 'button') =>
    userEvent.click((await screen.findAllByRole(role, { name })).at(-1)!);
  await press(/归属部门/);
  await press('选择装配三车间', 'radio');
  await press('选定');
  const chooseDay = async (days: number) => {
    await press(/用餐日期/);
    const day = new Date(Date.now() + days * 86_400_000);
    // Tomorrow may fall in the next month, to which the calendar must be turned first.
    if (day.getMonth() !== new Date().getMonth()) await press('下个月');
    await press(new RegExp(`${day.getMonth() + 1}月${day.getDate()}日`));
  };
  await chooseDay(0);
  await press('午餐');
  await userEvent.type(screen.getByLabelText(/创建数量/), '0');
  await userEvent.type(screen.getByLabelText(/用餐券内容/), '欢迎');
  await press('保存');
  await screen.findByText('请输入餐券数量');
  await chooseDay(1);
  await press('保存');
  await screen.findByText('请选择用餐餐次');
  await press('晚餐');
  // Typing does not clear the field, so the 3 is added to what stands there.
  await userEvent.type(screen.getByLabelText(/创建数量/), '3');
  await press('保存');
  await waitFor(async () => expect(await screen.findAllByText('欢迎')).toHaveLength(3));

  // Some servers answer the batch's id alone.
  const create = TicketApi.CreateCoupon;
  // Still calls the function kept in `create`, so the batch really comes into being and only its
  // answer is cut down to the id.
  vi.spyOn(TicketApi, 'CreateCoupon').mockImplementation(async (batch) => {
    const answer = await create(batch);
    return (answer as { couponMainId: string }).couponMainId;
  });
  await press('返回');
  // The form's own memo sits in an input, which queryByText does not match, so null means that the
  // batch's page is gone. The draft is still filled in and can be saved again at once.
  await waitFor(() => expect(screen.queryByText('欢迎')).toBeNull());
  await press('保存');
  await waitFor(async () => expect(await screen.findAllByText('欢迎')).toHaveLength(3));
});
