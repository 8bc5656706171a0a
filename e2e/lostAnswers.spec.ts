/*
 * Plays through the moment when the server has done what was asked but the phone never hears of
 * it. Route handlers pass the request on and then cut the connection, so the screen has to cope
 * with a deed that may have succeeded. One test follows an approval, first offline and then with
 * its answer lost; the other, run for a payment and for a calendar entry, counts how many requests
 * repeated taps let through.
 */
import type { Page } from '@playwright/test';
import { expect, inFront, inNoTime, open, press, said, signIn, test } from './fixtures';

/** The server does what it is asked once, and its answer is lost on the way. */
const loseAnswer = (page: Page, address: RegExp) =>
  page.route(
    address,
    async (route) => {
      // The order matters: fetching first lets the server act, and aborting afterwards looks to
      // the page like a broken connection. Later requests to the address go through as usual,
      // since the handler serves one only.
      await route.fetch();
      await route.abort('connectionreset');
    },
    { times: 1 },
  );

test('a decision whose answer is lost isn’t offered again, and no note covers the written opinion', async ({
  phone,
}) => {
  const approver = await phone('leader');
  await approver.clock.install();
  await open(approver, 'ApprovalWorkbenchHomeRoute');
  await approver.getByRole('button', { name: /去供应商处验收工装/ }).click();
  const opinion = approver.getByRole('textbox', { name: '审批意见' });
  await opinion.fill('回来请把验收单交给行政，照片也一起上传。'.repeat(4));

  await approver.context().setOffline(true);
  await inNoTime(approver, async () => {
    await press(approver, '同意');
    const note = approver.locator('[data-toasts] p').filter({ hasText: '网络连接失败，请检查网络' });
    const [over, written] = [await note.boundingBox(), await opinion.boundingBox()];
    // The note's lower edge may touch the field's upper edge but not pass it.
    expect(over!.y + over!.height).toBeLessThanOrEqual(written!.y);
  });
  await approver.context().setOffline(false);

  await loseAnswer(approver, /\/decision/);
  await press(approver, '同意');
  await said(approver, '没有收到回音，可能已经成功，请先看一看');
  await expect(approver.getByText('部门审核 · 已通过')).toBeVisible();
  await expect(approver.getByRole('button', { name: '同意', exact: true })).toHaveCount(0);
});

/** What pays, and what files a record: the field to fill in, the key, and where it sends to. */
const presses = [
  ['FSVelkorScanToPay', '支付金额', '确认支付', /ShoppingPay/],
  ['AddSchedulePage', /^标题/, '保存日程', /CreateBossCalendar/],
] as const;

for (const [screen, label, name, address] of presses)
  test(`an impatient thumb sends once, and again only after a rest: ${screen}`, async ({ page }) => {
    await signIn(page, 'administrator');
    await page.clock.install();
    await open(page, screen);
    const form = inFront(page, screen);
    await form.getByLabel(label).fill('12.50');
    let sent = 0;
    await page.route(address, async (route) => {
      sent++;
      await route.fetch();
      await route.abort('connectionreset');
    });
    // Measured once, before the first tap, so that all taps hit the same spot even after the key
    // has changed its name to one beginning with 再次.
    const { x, y, width, height } = (await form.getByRole('button', { name }).boundingBox())!;
    const tap = () => page.touchscreen.tap(x + width * 0.8, y + height / 2);
    const again = form.getByRole('button', { name: /^再次/ });
    await inNoTime(page, async () => {
      await tap();
      await again.waitFor();
      // The pauses are 100, 1200, 100, 1200, 100 and 1200 ms, 3900 in all, and the key is still
      // busy after them. Another 1500 ms without a tap set it free, so the rest has to count from
      // the latest tap and not from the first.
      for (let tapped = 0; tapped < 6; tapped++) {
        await tap();
        await page.clock.runFor(tapped % 2 ? 1200 : 100);
      }
      expect(sent).toBe(1);
      await expect(again).toHaveAttribute('aria-busy', 'true');
      await page.clock.runFor(1500);
      await expect(again).toHaveAttribute('aria-busy', 'false');
      await tap();
      await expect.poll(() => sent).toBe(2);
    });
  });
