/*
 * Tests the scanner by its answers, which are collected in the page's title where they can be
 * counted. One test reads the filmed code twice in a row. Two others take the camera's permission
 * away and give the code by typing or from a photo.
 */
import type { Page } from '@playwright/test';
import { filmedBy, filmPath, filmQrCode } from './camera';
import { expect, open, signIn, test } from './fixtures';

const film = filmPath('scanner');
// Written while the module loads, so the film exists before a test's browser needs it.
filmQrCode('设备 A-17', film);

test.use(filmedBy(film));

/** Opens the scanner; its answers become the page's title. */
const scan = (page: Page) =>
  page.evaluate(() =>
    window.velkor.ask('BarcodeScanner', (code: string) => {
      // Removes the app's own title and appends the code, so answers add up: "[A]" becomes
      // "[A][B]". An answer too many would show.
      document.title = `${document.title.replace('Velkor072', '')}[${code}]`;
    }),
  );

test.beforeEach(({ page }) => signIn(page));

test('the scanner answers once with the code that the camera sees, and closes', async ({ page }) => {
  const heading = page.getByRole('heading', { name: '扫码' });
  // The code is before the camera all the time: a second answer of the first scanner would come by the end of the other.
  for (const _ of [1, 2]) {
    await scan(page);
    await heading.waitFor();
    await heading.waitFor({ state: 'hidden' });
  }
  expect(await page.title()).toBe('[设备 A-17][设备 A-17]');
});

test.describe('without a camera', () => {
  // This list replaces the permissions set elsewhere, and the camera isn't in it.
  test.use({ permissions: ['geolocation'] });

  test('the code can be typed', async ({ page }) => {
    await scan(page);
    await expect(page.getByText('相机未授权')).toBeVisible();
    await page.getByRole('button', { name: '手动输入' }).click();
    await page.getByRole('textbox', { name: '请输入编码' }).fill('A-18');
    await page.getByRole('button', { name: '查找' }).click();
    await expect(page).toHaveTitle('[A-18]');
  });

  test('the code is read from a photo', async ({ page }) => {
    await open(page, 'MyPassQrCodeLarge', { item: { codeResult: { code: 'A-19' } } });
    await page.getByRole('img', { name: '通行证二维码' }).waitFor();
    // A screenshot of the pass on screen serves as the photo with the code.
    const photo = { name: 'code.png', mimeType: 'image/png', buffer: await page.screenshot() };
    await scan(page);
    const album = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: '照片' }).click();
    await (await album).setFiles(photo);
    await expect(page).toHaveTitle('[A-19]');
  });
});
