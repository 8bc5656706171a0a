import type { Locator, Page } from '@playwright/test';
import { expect, open, press, signIn, test } from './fixtures';

/** Taps with a finger, one tap right after the other, wherever the keys lie by then. */
async function tap(page: Page, ...keys: Locator[]) {
  const places = [];
  for (const key of keys) {
    const { x, y, width, height } = (await key.boundingBox())!;
    places.push([x + width / 2, y + height / 2] as const);
  }
  await Promise.all(places.map(([x, y]) => page.touchscreen.tap(x, y)));
}

test('the second tap of a double tap does nothing to what the first one has uncovered', async ({ page }) => {
  await signIn(page);
  await open(page, 'AdministrativeVehicleRequest');
  const form = page.getByRole('button', { name: '提交申请' });

  await press(page, '添加行程参与人');
  await expect(form).toBeHidden();
  const back = page.getByRole('button', { name: '返回' });
  await page.waitForTimeout(1000);
  await tap(page, back, back);
  await expect(form).toBeVisible();
  await page.waitForTimeout(500);
  await expect(form).toBeVisible();

  const [start, end] = [
    page.getByRole('button', { name: /^用车时间/ }),
    page.getByRole('button', { name: /^预计结束/ }),
  ];
  const place = await end.boundingBox();
  await start.click();
  const choose = page.getByRole('button', { name: '选定' });
  await page.waitForTimeout(1000);
  await tap(page, choose, choose);
  await expect(choose).toBeHidden();
  await expect(page.getByRole('alert')).toHaveCount(0);

  // Whoever goes on to another key isn't held up.
  await start.click();
  await page.waitForTimeout(1000);
  await tap(page, choose);
  await page.touchscreen.tap(place!.x + 40, place!.y + place!.height / 2);
  await expect(page.getByRole('dialog', { name: '预计结束' })).toBeVisible();
});
