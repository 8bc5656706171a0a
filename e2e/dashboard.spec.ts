/*
 * Tests what executives do from their dashboard and calendar: urging people, having money
 * collected, and planning a day by voice and by hand. The first two stories need a second phone,
 * on which the reminder has to arrive. The calendar's story needs the helpers above it: `hears`
 * replaces the browser's speech recognition, while `pullLeft` and `dragDown` send raw touches
 * through Chromium's debugging protocol. Its steps build on each other, as the order left by one
 * drag is where the next one begins.
 */
import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import { expect, open, press, said, signInBeside, test } from './fixtures';

test('one press urges everybody, and the executive sees who has read it', async ({ phone }) => {
  const [executive, leader] = await Promise.all([phone('administrator'), phone('leader')]);
  await open(executive, 'CEODashboard');
  await press(executive, '一键催办');
  await expect(executive.getByText('催办已发送')).toBeVisible();

  await open(leader, 'Message');
  await press(leader, '催办');
  const reminders = leader.getByRole('button', { name: /^查看平台消息/ });
  // The executive may look only after the server knows that the reminder was read, so the answer
  // to that message is awaited.
  const read = leader.waitForResponse(/ReadReminder/);
  await reminders.first().click();
  await read;
  // Which of the three parts the first reminder is about isn't fixed. It is read here, and names
  // the row that the executive opens.
  const part = await leader.getByText(/^(人员|财务|项目)管理$/).textContent();

  await executive.getByRole('button', { name: /条已读，看催办进度$/ }).click();
  await expect(executive.getByText('催办已读情况')).toBeVisible();
  await executive.getByRole('button', { name: `查看${part}催办明细` }).click();
  await expect(executive.getByText(/周建国 · 已发送 · 已读/)).toBeVisible();
});

test('the executive has overdue money collected, and reads what was talked about with a customer', async ({
  phone,
}) => {
  const [executive, seller] = await Promise.all([phone('administrator'), phone('seller')]);
  await open(executive, 'CEODashboard');
  await press(executive, '看财务');
  await press(executive, '应收明细');
  await press(executive, '一键催收');
  await expect(executive.getByText('催收已发起')).toBeVisible();
  await open(seller, 'PlatformReminderMessageListPage');
  await expect(seller.getByRole('button', { name: /^查看平台消息.*合同/ }).first()).toBeVisible();

  // Twice back, from the receivables and from the finances, to the dashboard.
  await executive.goBack();
  await executive.goBack();
  await signInBeside(executive, 'administrator');
  await press(executive, '看客户跟进');
  await press(executive, '全部跟进中的客户');
  await press(executive, '恒越机电年度供货，查看跟进记录');
  await expect(executive.getByText('合同草稿已发给采购总监。')).toBeVisible();
});

/** A phone that hears this sentence while the key is held. */
const hears = (page: Page, sentence: string) =>
  page.addInitScript((transcript) => {
    // Stands in for the browser's recognition. The handlers do nothing until the page sets its
    // own, so a missing one doesn't throw.
    class Recognition {
      onstart = () => {};
      onresult = (_: object) => {};
      onend = () => {};
      start() {
        this.onstart();
        // One result with one reading, in the shape the browser gives: `results[0][0].transcript`.
        // It comes at once on `start`, so the page has to set its handlers before that; the end
        // comes with `stop`, when the key is let go.
        this.onresult({ results: [[{ transcript }]] });
      }
      stop() {
        this.onend();
      }
      abort() {}
    }
    Object.assign(globalThis, { webkitSpeechRecognition: Recognition });
  }, sentence);

/** A finger pulls the row aside. */
async function pullLeft(row: Locator) {
  // Which stands still by then.
  await row.hover();
  const { x, y, width, height } = (await row.boundingBox())!;
  // The test library's own touchscreen can tap but not drag.
  const touch = await row.page().context().newCDPSession(row.page());
  const at = (left: number) => [{ x: left, y: y + height / 2 }];
  // Begins 60 dots inside the right edge: on a row from 0 to 360 the finger goes from 300 to 140,
  // in four moves, so that it passes for a pull and not for a jump.
  const from = x + width - 60;
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(from) });
  for (const way of [20, 60, 110, 160])
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(from - way) });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** A finger holds the first row and drags it under the second one. Tells how far the page came down meanwhile. */
async function dragDown(row: Locator) {
  const page = row.page();
  await row.hover();
  const { x, y, height } = (await row.boundingBox())!;
  const list = page.getByRole('list').filter({ has: row });
  const top = async () => (await list.boundingBox())!.y;
  const before = await top();
  const touch = await page.context().newCDPSession(page);
  const at = (way: number) => [{ x: x + 80, y: y + height / 2 + way }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  // The spoken position is the sign that the row has been picked up; the finger doesn't move
  // before that.
  await page.getByText('第 1 个').waitFor({ state: 'attached' });
  let pulled = 0;
  // Goes down by tenths of the row's height to 1.4 of it: a row 50 high is dragged by 0, 5, 10 and
  // so on to 70, past the middle of the next one.
  for (let way = 0; way <= 1.4 * height; way += height / 10) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(way) });
    // The greatest distance counts, since the list could have sprung back by the end. A list that
    // stays put gives 0.
    pulled = Math.max(pulled, (await top()) - before);
  }
  await page.getByText('第 2 个').waitFor({ state: 'attached' });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  return pulled;
}

test('a spoken sentence becomes an appointment, which is moved and settled', async ({ phone }) => {
  const page = await phone('administrator');
  await page.context().grantPermissions(['microphone']);
  // One other appointment stands on that day, also when midnight passes meanwhile.
  const day = dayjs().add(3, 'day');
  await hears(page, `${day.format('M月D日')}下午三点到四点半，在二号会议室和陈志远、老赵开产能会，提前一刻钟提醒我`);
  // The replaced recognition is there only in pages loaded after `hears`, and `phone` has loaded
  // this one already.
  await page.reload();
  await page.getByRole('navigation').waitFor();
  await open(page, 'ScheduleListPage', { day: day.format('YYYY-MM-DD') });
  await press(page, '新日程');
  const key = page.getByRole('button', { name: '按住说日程' });
  await key.hover();
  await page.mouse.down();
  await expect(page.getByText('正在听，松手结束')).toBeVisible();
  await page.mouse.up();
  // Of the two people spoken of, one is found and becomes a participant; the other has to be named
  // as unknown and not dropped silently.
  await expect(page.getByText('通讯录里没有“老赵”，请自己选')).toBeVisible();
  await expect(page.getByRole('textbox', { name: '标题' })).toHaveValue('产能会');
  await expect(page.getByRole('textbox', { name: '地点' })).toHaveValue('二号会议室');
  await expect(page.getByRole('button', { name: '移除陈志远' })).toBeVisible();
  await press(page, '保存日程');
  await said(page, '日程创建成功');

  const rows = page.getByRole('listitem').getByRole('button', { name: /^\d\d:\d\d/ });
  // A list of patterns checks the number of rows and their order too.
  await expect(rows).toHaveText([/15:00.*产能会/, /去深圳拜访新港仪表/]);
  // These are places and not rows: after the drag, `above` would find the other appointment.
  const [above, moved] = [rows.first(), rows.last()];
  await moved.hover();
  await page.mouse.down();
  const target = (await above.boundingBox())!;
  // Aims at 30 dots below the top of the first row and then at 10, in small steps, so that the
  // page sees a movement and the row ends up in the upper place.
  await page.mouse.move(target.x + 80, target.y + 30, { steps: 8 });
  await page.mouse.move(target.x + 80, target.y + 10, { steps: 4 });
  await expect(page.getByText('第 1 个')).toBeAttached();
  await page.mouse.up();
  await said(page, '日程排序已保存');
  await expect(rows).toHaveText([/去深圳拜访新港仪表/, /产能会/]);
  // The same by finger, which brings the old order back. The page must not be pulled down along
  // with the row.
  expect(await dragDown(rows.first())).toBe(0);
  await said(page, '日程排序已保存');
  await expect(rows).toHaveText([/产能会/, /去深圳拜访新港仪表/]);

  await pullLeft(rows.first());
  await page.getByRole('listitem').first().getByRole('button', { name: '锁定' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '锁定', exact: true }).click();
  await said(page, '日程锁定成功');
  await rows.first().click();
  await expect(page.getByText('已锁定·日程已确定，解锁后才能编辑或删除')).toBeVisible();
  await expect(page.getByRole('button', { name: '编辑日程' })).toHaveCount(0);
});
