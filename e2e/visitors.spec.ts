/*
 * Follows visitors from the invitation to the visitor book, and others from a poster to their
 * registration. Host, approver and guard each have a phone, while the plain `page` belongs to the
 * visitors, who aren't signed in. What passes between them is real output of the application: a
 * link from the clipboard, a screenshot of the code, a downloaded poster. Each step needs the one
 * before it, so the order can't be changed.
 */
import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import { attach, chooseDay, expect, gone, inFront, open, said, test } from './fixtures';

const press = (place: Page | Locator, name: string | RegExp) => place.getByRole('button', { name }).first().click();
/**
 * Takes the last field of that label, as one on a screen opened earlier may still be in the
 * document.
 */
const fill = (page: Page, label: string, text: string) => page.getByLabel(label).last().fill(text);

/** Has the sample identity card photographed, and its name and number read. */
async function photographCard(page: Page) {
  await attach(page, '拍摄身份证人像面', 'id-card-front.svg');
  // Waits until the number has been read, so that a caller can save straight away.
  await expect(page.getByLabel('证件号码')).toHaveValue(/^\d{18}$/);
}

/**
 * The choice is matched exactly, so that a longer name containing it isn't picked.
 */
async function choose(page: Page, row: RegExp, choice: string) {
  await press(page, row);
  await page.getByRole('radio', { name: choice, exact: true }).click();
}

/** Holds a picture of the code before the guard's phone. */
async function readAtGate(guard: Page, code: Buffer) {
  // The wait for the file chooser has to begin before the press that opens it.
  const album = guard.waitForEvent('filechooser');
  await press(guard, '照片');
  await (await album).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: code });
}

test('visitors are invited, approved, let in at the gate, received, and stand in the book', async ({ phone, page }) => {
  const [host, approver, guard] = await Promise.all([phone('employee'), phone('leader'), phone('administrator')]);
  // Needed for reading the copied link further down.
  await host.context().grantPermissions(['clipboard-read', 'clipboard-write']);

  await open(host, 'FKAddInvitationRecordWX', { type: 1, title: '新建邀请' });
  await press(host, '添加来访人员');
  await photographCard(host);
  await fill(host, '手机', '13900000001');
  await press(host, '保存');
  await expect(host.getByText('实名来访')).toBeVisible();
  await press(host, '添加来访人员');
  // The second visitor is entered without an identity card, which is what the guard has to make up
  // for at the gate.
  await fill(host, '姓名', '方浩');
  await fill(host, '手机', '13900000002');
  await press(host, '保存');
  await press(host, '添加来访车辆');
  // The plate is entered on the screen's own keys, one press for each of its seven characters.
  for (const key of '苏E7K2M9') await host.getByRole('button', { name: key, exact: true }).click();
  await press(host, '保存');
  // They come today, and may still do so when midnight has passed.
  const today = dayjs();
  await press(host, /^开始/);
  await chooseDay(host, today);
  await press(host, '选定');
  await press(host, /^结束/);
  await chooseDay(host, today.add(1, 'day'));
  await press(host, /^时间/);
  // With the day after today and 23:59 as its end, the invitation stays valid if the test runs
  // past midnight.
  for (const name of ['23时', '59分']) await host.getByRole('option', { name }).click();
  await press(host, '选定');
  await choose(host, /^访客类别/, '客户');
  await choose(host, /^接待等级/, '公司接待');
  await press(host, /^被访人/);
  await host.getByRole('radio', { name: '沈静' }).click();
  await press(host, '保存');
  await said(host, '新建邀请成功');

  await open(approver, 'FKVisitorAuditList');
  await press(approver, /^林晓梅/);
  await press(approver, '通过');
  await gone(approver.getByRole('button', { name: /^林晓梅/ }), 'FKVisitorAuditList');

  await open(host, 'FKWXVisitorApplyList', { tabIndex: 1 });
  await press(host, '转发至微信');
  await said(host, '未能拉起微信，链接已复制');
  // The message has words before its link. Everything from "http" on is taken as the address, so
  // the link has to stand last.
  const message = await host.evaluate(() => navigator.clipboard.readText());
  // The visitors' own browser, in which nobody has signed in.
  await page.goto(message.slice(message.indexOf('http')));
  const code = await page.getByRole('img', { name: '访客码' }).screenshot();

  await open(guard, 'FKSecurityGuardValidationScan');
  // The first reading doesn't let the visitors in: it leads to the one whose card is missing. Only
  // after that card is photographed does the same code pass.
  await readAtGate(guard, code);
  await press(guard, '拍摄身份证');
  await press(inFront(guard, 'FKVisitorRecordList'), '拍摄身份证');
  await press(guard, /^方浩/);
  await photographCard(guard);
  await press(guard, '保存');
  // The saved card has to be through before the code is read again.
  await inFront(guard, 'FKVisitorSupplementIdCardList').waitFor();
  await open(guard, 'FKSecurityGuardValidationScan');
  await readAtGate(guard, code);
  await expect(guard.getByText('验证通过，请放行！')).toBeVisible();

  await open(guard, 'FKVisitorReceptionRoom');
  await guard.getByRole('tab', { name: '公司接待' }).click();
  await press(guard, '开始接待');
  await press(guard, /^林晓梅.*接待中/);
  await press(guard, '完成接待');
  await fill(guard, '接待回执', '参观了二厂');
  await press(guard, '提交');
  await expect(guard.getByRole('button', { name: /^林晓梅 等2人 已接待/ })).toBeVisible();

  await open(guard, 'FKVisitorBusinessReceiptList');
  await press(guard, '填写回执');
  await fill(guard, '事项处理进展', '下周签协议');
  await fill(guard, '费用报销', '128.5');
  await press(guard, '提交');
  await inFront(guard, 'FKVisitorBusinessReceiptList').waitFor();
  await open(guard, 'FKVisitorBookList');
  await press(guard, /^林晓梅/);
  // The plate came from the host, the other two texts from the reception and from the receipt: the
  // book has to bring them together.
  for (const words of ['苏E7K2M9', '参观了二厂', '下周签协议']) await expect(guard.getByText(words)).toBeVisible();
});

test('whoever scans the saved poster registers, until its code is replaced', async ({ phone, page: visitor }) => {
  const host = await phone('administrator');
  await open(host, 'FKDisplayInviteQRCode');
  const saved = host.waitForEvent('download');
  await press(host, '保存图片');
  const poster = await (await saved).path();
  // Not awaited here: the promise is fulfilled only when the scanner has read a code, and the
  // picture is handed to it below.
  const scanned = host.evaluate(() => new Promise<string>((heard) => window.velkor.ask('BarcodeScanner', heard)));
  const album = host.waitForEvent('filechooser');
  await press(host, '照片');
  await (await album).setFiles(poster);
  const link = await scanned;

  await visitor.goto(link);
  await fill(visitor, '姓名', '韩梅');
  await fill(visitor, '手机', '13900000003');
  // Far enough ahead that the date doesn't fall into the past.
  await fill(visitor, '来访日期', '2099-05-06');
  await fill(visitor, '来访事由', '看样品');
  await press(visitor, '提交登记');
  await expect(visitor.getByText('登记成功')).toBeVisible();
  await open(host, 'PosterInvitedKanban');
  await press(host, /^待完善/);
  await expect(host.getByRole('button', { name: /^韩梅/ })).toBeVisible();

  await open(host, 'FKResetQRCode');
  await press(host, '重置海报邀请码');
  await host.getByRole('button', { name: '重置', exact: true }).click();
  await said(host, '重置二维码功能');
  // The very link that worked before the reset has to be refused now.
  await visitor.goto(link);
  await expect(visitor.getByText('二维码已失效')).toBeVisible();
});
