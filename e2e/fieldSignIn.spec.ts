/*
 * Signs in a visit away from the office and looks for it wherever it should show: on the pass, in
 * the calendar, among the sign-ins and in the day's trip. The position is set before the
 * application starts. The photo is made in the page as plain white, so that whatever is dark on
 * the stored picture must have been stamped there.
 */
import type { Page } from '@playwright/test';
import { expect, open, said, signIn, test, withinOneDay } from './fixtures';

// The visit is looked up under today on several screens, so midnight must not fall in between.
test.beforeEach(withinOneDay);

/** Where the colours of a picture are light, from top to bottom along its left edge. */
const lightness = (page: Page, picture: Buffer) =>
  page.evaluate(async (bytes) => {
    // The picture comes in as Base64 text, which can be handed to the page; each sign of the
    // decoded text is one byte.
    const bitmap = await createImageBitmap(new Blob([Uint8Array.from(atob(bytes), (sign) => sign.charCodeAt(0))]));
    const pen = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!;
    pen.drawImage(bitmap, 0, 0);
    // Looks at the red part of three dots near the left edge. On a picture 1200 high they lie at
    // 120, 600 and 1188, and above 200 counts as light.
    return [0.1, 0.5, 0.99].map((part) => pen.getImageData(2, bitmap.height * part, 1, 1).data[0]! > 200);
  }, picture.toString('base64'));

test('a visit with its plan, a car and a stamped photo shows on the pass, in the calendar and among the sign-ins', async ({
  page,
  context,
}) => {
  await context.setGeolocation({ latitude: 31.3107, longitude: 120.5878 });
  await signIn(page, 'seller');
  await open(page, 'MyPassQrCode');
  await expect(page.getByText('没有打卡记录')).toBeVisible();
  await page.getByRole('button', { name: '外勤打卡' }).click();

  // The address has to be found first, as the visit is signed in with it.
  await page.getByRole('status').filter({ hasText: '江苏省苏州市望星区' }).waitFor();
  await page.getByRole('button', { name: /^计划/ }).click();
  await page.getByRole('radio', { name: /^恒越机电 供货条款确认/ }).click();
  await page.getByRole('button', { name: /^出行方式/ }).click();
  await page.getByRole('radio', { name: '公司车辆【苏E·Q5073】' }).click();
  await page.getByRole('checkbox', { name: '高铁' }).click();
  await page.getByRole('button', { name: '确认选择' }).click();
  const camera = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '拍摄水印照片' }).click();
  // A white PNG of 1600 by 1200, handed back as plain numbers, which pass from the page to the
  // test.
  const white = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(1600, 1200);
    const pen = canvas.getContext('2d')!;
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, 1600, 1200);
    return [...new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer())];
  });
  await (await camera).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: Buffer.from(white) });
  await expect(page.getByRole('figure')).toContainText('陈志远');

  await page.getByRole('button', { name: '打卡', exact: true }).click();
  await said(page, '外勤打卡成功');

  // Found anew on whichever screen is open, so it serves for the pass and then for the calendar.
  const sign = page.getByRole('listitem').filter({ hasText: 'APP外勤' });
  await expect(sign).toContainText('望星区');
  await open(page, 'StatisticalCheckCalendarPro');
  await expect(sign.last()).toContainText('望星区');
  await open(page, 'AttendanceSignList');
  await expect(page.getByText(/望星区/).last()).toBeVisible();

  const track = page.waitForResponse(/GeneratingTripPathInfo/);
  await open(page, 'TripPathInfoList');
  const { data } = await (await track).json();
  const { cusName, imgList } = data.tripPathInfoList.at(-1);
  expect(cusName).toBe('恒越机电 供货条款确认');
  const picture = await page.request.get(`/pictures/${imgList[0].filePath}`);
  // White at the top and in the middle, dark at the foot: the stamp covers the lower edge and
  // leaves the rest of the photo alone.
  expect(await lightness(page, await picture.body())).toEqual([true, true, false]);
});
