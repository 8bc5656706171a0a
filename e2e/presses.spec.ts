import type { Locator, Page } from '@playwright/test';
import { expect, inFront, inNoTime, open, press, signIn, test } from './fixtures';

const clicks = (page: Page) => page.evaluate(() => Number(document.documentElement.dataset.clicks ?? 0));

/** Taps with a finger, again and again where the key was, and waits until each tap has done its work, or none. */
async function tap(key: Locator, times: number) {
  const page = key.page();
  // Once it stands still and takes presses.
  await key.click({ trial: true });
  const { x, y, width, height } = (await key.boundingBox())!;
  const before = await clicks(page);
  for (let tapped = 0; tapped < times; tapped++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect.poll(() => clicks(page)).toBe(before + times);
}

test('the second tap of a double tap does nothing to what the first one has uncovered', async ({ page }) => {
  await page.addInitScript(() => {
    const count = () => {
      const { dataset } = document.documentElement;
      dataset.clicks = String(Number(dataset.clicks ?? 0) + 1);
    };
    addEventListener('click', count, { capture: true });
  });
  await signIn(page);
  await page.clock.install();
  await open(page, 'AdministrativeVehicleRequest');
  const form = inFront(page, 'AdministrativeVehicleRequest');
  const [start, end] = [/^用车时间/, /^预计结束/].map((name) => form.getByRole('button', { name })) as [
    Locator,
    Locator,
  ];
  const choose = page.getByRole('button', { name: '选定' });

  await press(page, '添加行程参与人');
  await page.getByRole('button', { name: '制造部' }).waitFor();
  await inNoTime(page, async () => {
    await tap(page.getByRole('button', { name: '返回' }), 2);
    await expect(form).toBeVisible();
  });

  const { x, y } = (await end.boundingBox())!;
  await start.click();
  await choose.waitFor();
  await inNoTime(page, async () => {
    await tap(choose, 2);
    await expect(choose).toBeHidden();
    await expect(page.getByRole('alert')).toHaveCount(0);
  });

  // Whoever goes on to another key isn't held up.
  await start.click();
  await choose.waitFor();
  await inNoTime(page, async () => {
    await tap(choose, 1);
    await page.touchscreen.tap(x + 40, y + 20);
    await expect(page.getByRole('dialog', { name: '预计结束' })).toBeVisible();
  });
});
