/*
 * Takes a private room from application to cancelled order on two phones: the leader's account
 * applies and books, the administrator's decides. The application is refused once, corrected and
 * then passed, because only then can a room be booked on it. Small helpers press keys, choose
 * times and give a verdict; the approver's helper finds the application by its applicant and its
 * nine guests. Every stage builds on the server's state after the one before.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { addPhotos, chooseDay, expect, gone, open, said, test } from './fixtures';

/**
 * Stands in for the helper of that name in the fixtures. A string matches any part of a key's
 * name, regardless of case, and of several matches the last in the document is pressed.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

/**
 * The time is split at its colon: '17:30' picks the options 17时 and 30分. Both halves need two
 * digits, as the options are named that way here.
 */
async function chooseTime(page: Page, box: RegExp, time: string) {
  await press(page, box);
  const [hour, minute] = time.split(':');
  for (const name of [`${hour}时`, `${minute}分`]) await page.getByRole('option', { name }).click();
  await press(page, '选定');
}
/**
 * With an opinion the verdict is pressed twice, once to bring up the field and once to send. The
 * row must have left the list before going back, so the host doesn't look before the decision has
 * been made.
 */
async function decide(page: Page, verdict: string, opinion?: string) {
  await open(page, 'BXReceptionMealAuditList');
  await page.getByRole('button', { name: /^周建国的申请.*：9/ }).click();
  await press(page, verdict);
  if (opinion) {
    await page.getByPlaceholder('写给申请人的话').fill(opinion);
    await press(page, verdict);
  }
  await gone(page.getByRole('button', { name: /^周建国的申请.*：9/ }), 'BXReceptionMealAuditList');
  await press(page, '返回');
}

test('a room is applied for, refused, passed, booked beside somebody else, and its dishes are ordered', async ({
  phone,
}) => {
  const [host, approver] = await Promise.all([phone('leader'), phone('administrator')]);
  // What is booked already lies some days after today; midnight may pass later.
  await open(host, 'BXReceptionRoomBookList');
  await host.getByRole('button', { name: '预约牡丹厅' }).waitFor();
  await press(host, '返回');
  const today = dayjs();

  await open(host, 'BXReceptionMealApplyCreate');
  await press(host, '部门接待');
  await press(host, /^用餐日期/);
  await chooseDay(host, today.add(3, 'day'));
  await chooseTime(host, /^开始时间/, '12:00');
  await chooseTime(host, /^结束时间/, '13:00');
  await host.getByLabel(/^用餐人数/).fill('9');
  await host.getByPlaceholder('请输入招待事由').fill('客户验收');
  await press(host, '添加陪同人员');
  await host.getByRole('radio', { name: /销售一部/ }).click();
  for (const name of ['陈志远', '黄嘉怡']) await host.getByRole('checkbox', { name }).click();
  await press(host, /^选定/);
  await addPhotos(host, '照片', 'id-card-front.svg');
  // Added in a second go, to show that the new picture joins the first instead of replacing it.
  // Both are looked for again after the correction.
  await addPhotos(host, '照片', 'id-card-front.svg');
  await press(host, '提交');
  await said(host, '申请包厢成功');

  await decide(approver, '驳回', '那天已有安排，请换一天');
  await open(host, 'BXReceptionMealApplyList', { index: 1 });
  await press(host, /^周建国的申请.*：9/);
  await expect(host.getByText('那天已有安排，请换一天')).toBeVisible();
  await press(host, '修改申请');
  await press(host, /^用餐日期/);
  // Only the day changes, from three days ahead to two. The companions and the two pictures must
  // come through the refusal and the correction untouched.
  await chooseDay(host, today.add(2, 'day'));
  await press(host, '提交');
  await host.getByRole('tab', { name: '申请中' }).click();
  await press(host, /^周建国的申请.*：9/);
  await expect(host.getByText('黄嘉怡')).toBeVisible();
  await expect(host.getByRole('button', { name: /照片/ })).toHaveCount(2);
  await decide(approver, '通过');

  await open(host, 'BXReceptionRoomBookList');
  await press(host, '预约牡丹厅');
  await press(host, /^选择申请单/);
  await host.getByRole('radio', { name: /12:00 ~ 13:00/ }).click();
  // The application's own time, 12:00 to 13:00, collides with a booking that is already there, so
  // the room is taken from 17:30 to 19:00 instead.
  await expect(host.getByText('时间有重复！')).toBeVisible();
  await chooseTime(host, /^开始时间/, '17:30');
  await chooseTime(host, /^结束时间/, '19:00');
  await press(host, '选定');
  await press(host, '提交预约');
  await expect(host.getByText(/^您已预约.*17:30 ~ 19:00/).first()).toBeVisible();

  await open(approver, 'BXReceptionRoomBookList');
  await press(approver, '牡丹厅的预约人');
  await expect(approver.getByRole('button', { name: '电话联系周建国' })).toBeVisible();

  await press(host, '牡丹厅的菜单');
  await press(host, '增加红烧肉');
  await press(host, '去下单');
  await press(host, '去支付');
  await expect(host.getByRole('heading', { name: '确认订单' })).toHaveCount(0);
  await press(host, '返回');
  await press(host, '牡丹厅的菜单');
  // The menu is opened afresh and still has to know the dish that was ordered.
  await expect(host.getByText('已选 1 份')).toBeVisible();

  await open(host, 'BXServeMealOrderRecordList');
  // Two entries are waiting; each cancellation takes one away, from 2 to 1 and then to an empty
  // list.
  await expect(host.getByRole('tab', { name: '待用餐' })).toContainText('2');
  // Nobody has dined before the day.
  await expect(host.getByRole('button', { name: '完成订单' })).toHaveCount(0);
  await press(host, '取消订单');
  await press(host, '临时有事');
  await press(host, '确认取消');
  await expect(host.getByRole('tab', { name: '待用餐' })).toContainText('1');
  // The reason is there again.
  await press(host, '取消订单');
  // No reason is picked this time: the one given for the first order has to be enough to confirm.
  await press(host, '确认取消');
  await expect(host.getByText('没有订单')).toBeVisible();
});
