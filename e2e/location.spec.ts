import type { Page } from '@playwright/test';
import { expect, open, press, signIn, test } from './fixtures';

/** As the phone's satellites see the town; its maps lie some five hundred metres beside. */
const gate = { latitude: 31.29914, longitude: 120.58548 };
const outskirts = { latitude: 31.31, longitude: 120.59 };

/** The day's track belongs to the customer system: without a sign-in there, positioning works all the same. */
async function openPositioning(page: Page) {
  await open(page, 'FieldContinuousPositioningSwitch');
  await page.getByRole('heading', { name: '登录客户系统' }).waitFor();
  await press(page, '返回');
}

test('reports where the phone goes, while that is switched on', async ({ page, context }) => {
  await context.setGeolocation(gate);
  await signIn(page);
  const reports: { lat: number; lng: number }[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/ReportVkGpsLocationInfo')) reports.push(request.postDataJSON());
  });
  await page.clock.install();
  await openPositioning(page);
  await page.getByRole('button', { name: '开始定位' }).click();
  await expect(page.getByText(/^地址：江苏省苏州市/)).toBeVisible();
  await context.setGeolocation(outskirts);
  await page.clock.fastForward(60_000);
  await expect.poll(() => reports.map(({ lat }) => lat.toFixed(2))).toEqual(['31.30', '31.31']);

  await page.getByRole('button', { name: '停止定位' }).click();
  await expect(page.getByText('已停止')).toBeVisible();
  await context.setGeolocation(gate);
  await page.clock.fastForward(60_000);
  await page.getByRole('button', { name: '开始定位' }).waitFor();
  expect(reports).toHaveLength(2);
});

test('gives up when no position comes, and finds one on the next try', async ({ page, context }) => {
  await context.setGeolocation(gate);
  await signIn(page);
  await page.evaluate(() => {
    navigator.geolocation.watchPosition = () => 0;
  });
  await page.clock.install();
  await open(page, 'LocationSetting');
  await page.getByRole('button', { name: '测试定位' }).click();
  await expect(page.getByText('正在测试')).toBeVisible();
  await page.clock.fastForward(15_000);
  await page.getByRole('alert').filter({ hasText: '3: ' }).waitFor();
  await page.evaluate(() => Reflect.deleteProperty(navigator.geolocation, 'watchPosition'));
  await page.getByRole('button', { name: '测试定位' }).click();
  await expect(page.getByText('测试结束', { exact: true })).toBeVisible();
});

test('says that the permission is missing', async ({ page, context }) => {
  await context.clearPermissions();
  await signIn(page);
  await openPositioning(page);
  await page.getByRole('button', { name: '开始定位' }).click();
  await page.getByRole('alert').filter({ hasText: '位置权限被拒绝' }).waitFor();
  await expect(page.getByText('已停止')).toBeVisible();
});

test('shows a device on the map and finds its holder in the list', async ({ page }) => {
  // On their way, people meet; a name that has no room on the map isn't written.
  await page.route(/GetOnTimeDeviceLocationInfo/, async (route) => {
    const answer = await route.fetch();
    const json = await answer.json();
    const rows: { operatorName: string; latANDLng: string }[] = json.data.onTimeDeviceLocationInfoOutputDtos;
    rows.find(({ operatorName }) => operatorName === '赵海涛')!.latANDLng = '31.325,120.615';
    await route.fulfill({ response: answer, json });
  });
  await signIn(page, 'administrator');
  await open(page, 'RealtimeGPSDeviceQuery');
  const map = page.getByRole('region', { name: '地图' });
  await map.getByRole('button', { name: '赵海涛' }).click();
  await expect(page.getByRole('button', { name: /^赵海涛/, pressed: true })).toBeInViewport();
});
