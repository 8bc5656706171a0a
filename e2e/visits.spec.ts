/*
 * Follows a sales visit through a whole day's work: planned with a colleague, accepted on the
 * colleague's phone, clocked in with a photograph, recorded, clocked out and registered. The text
 * "新样机演示" identifies the plan on both phones. Two checks break into the course on purpose: a
 * reload in the middle of a recording, and an attempt to clock in elsewhere before clocking out.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { launchOptions } from './browser';
import { chooseDay, expect, open, said, signIn, signInThere, test, withinOneDay } from './fixtures';

test.beforeEach(withinOneDay);

// Chromium's pretended microphone supplies sound without any hardware, and the permissions granted
// beforehand keep its questions from stopping the test.
test.use({
  permissions: ['geolocation', 'microphone'],
  launchOptions: launchOptions('--use-fake-device-for-media-stream'),
});

/**
 * Takes the last match, as a button of the same name may stand on a screen opened earlier.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const fill = (page: Page, name: RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);

test('a visit is planned with a colleague, clocked, recorded and registered', async ({ page, context, phone }) => {
  await context.setGeolocation({ latitude: 31.3107, longitude: 120.5878 });
  await signIn(page, 'seller');
  await open(page, 'SalesWorkbench');
  await signInThere(page, 'seller');
  await press(page, /添加计划/);
  await fill(page, /计划内容/, '新样机演示');
  await press(page, /^关联客户/);
  await press(page, /蓝湾包装厂/);
  await press(page, /^外勤/);
  await press(page, /^参与人员/);
  await page.getByRole('checkbox', { name: /许曼/ }).click();
  await press(page, /^选定/);
  // In the last hour of a day a new plan begins tomorrow.
  await page.getByRole('switch', { name: '全天' }).click();
  // Both ends are set to today, so that the plan can be clocked at once.
  for (const end of [/^开始/, /^结束/]) {
    await press(page, end);
    await chooseDay(page, dayjs());
  }
  await fill(page, /计划工时/, '2');
  await press(page, '添加计划');
  await said(page, '添加成功');

  const colleague = await phone('salesManager');
  await open(colleague, 'CrmCombineTaskList');
  await signInThere(colleague, 'salesManager');
  await colleague.getByRole('listitem').filter({ hasText: '新样机演示' }).getByRole('button', { name: '接受' }).click();
  await said(colleague, '操作成功');
  await open(colleague, 'CrmPlanCalendar');
  await expect(colleague.getByRole('button', { name: /新样机演示/ })).toBeVisible();

  // A locator looks its element up anew at each use, so this one still holds after the reload and
  // after each change of the plan's state.
  const plan = page.getByRole('listitem').filter({ hasText: '新样机演示' });
  await plan.getByRole('button', { name: '打卡签到' }).click();
  await press(page, /^出行方式/);
  await page
    .getByRole('radio', { name: /公司车辆/ })
    .first()
    .click();
  await press(page, '确认选择');
  const camera = page.waitForEvent('filechooser');
  await press(page, '拍摄水印照片');
  await (await camera).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: await page.screenshot() });
  // The place is stamped on it as soon as it is known; without one nobody signs in.
  await expect(page.getByRole('figure')).toContainText('苏州市');
  await page.getByRole('button', { name: '打卡', exact: true }).click();

  await plan.getByRole('button', { name: '开始录音' }).click();
  // The dialog repeats the name of the button in the list, so the search is confined to it.
  await page.getByRole('dialog').getByRole('button', { name: '开始录音' }).click();
  // Waits until at least two seconds are recorded, so that the reload below has something to
  // interrupt: "00:00:02" matches, "00:00:01" doesn't.
  await expect(page.getByRole('timer')).toHaveText(/^00:0\d:\d[2-9]$/);
  await press(page, '关闭');
  // The phone drops the page: nobody goes on talking to a recording that has ended with it.
  await page.reload();
  await expect(page.getByRole('alert')).toHaveText('录音被系统中断，已录内容已保存到本机');
  await press(page, '再录一段');
  // Long enough to be seen playing.
  await expect(page.getByRole('timer')).toHaveText(/^00:0\d:\d[5-9]$/);
  await press(page, '结束并保存');
  await press(page, /^上传录音/);
  // One upload makes one recording in the plan, and it is the one played at the end.
  await expect(page.getByText('计划里已有 1 段')).toBeVisible();
  await press(page, '关闭');

  // Another plan can't be clocked in while this one is open. The message names the plan that has
  // to be clocked out first.
  await page.getByRole('listitem').filter({ hasText: '供货条款' }).getByRole('button', { name: '打卡签到' }).click();
  await said(page, '请先完成“新样机演示”的打卡签退');
  await plan.getByRole('button', { name: '打卡签退' }).click();
  await plan.getByRole('button', { name: '添加记录' }).click();
  // The person visited is already filled in from the plan's customer.
  await expect(page.getByRole('button', { name: /^拜访对象/ })).toContainText('姜洋');
  await fill(page, /拜访记录/, '客户同意试用两周');
  await press(page, '登记拜访');

  await plan.getByRole('button', { name: '查看计划：新样机演示' }).click();
  await expect(page.getByText('客户同意试用两周')).toBeVisible();
  await press(page, '播放第1段录音附件');
  // The button's name changes once the uploaded recording is playing.
  await expect(page.getByRole('button', { name: '停止播放第1段录音附件' })).toBeVisible();
});
