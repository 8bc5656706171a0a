import { expect, open, test } from './fixtures';
import { moods, systems, wrapInShell } from './shell';

/** At the works' east gate. */
test.use({ geolocation: { latitude: 31.2989, longitude: 120.5853 } });

for (const system of systems)
  for (const mood of moods)
    test(`${system}, ${mood}: signs in, finds its place, keeps a finger and a picture, and hears a notification`, async ({
      page,
    }) => {
      // The sign-in waits some seconds for a module that never answers.
      test.slow(mood === 'silent');
      await wrapInShell(page, { system, mood });
      // Android's notifications wait until they are switched on.
      await page.addInitScript(() => localStorage.setItem('notificationAuth', 'true'));
      await page.goto('/');
      await page.getByRole('button', { name: '同意并继续' }).click();
      await page.getByLabel('账号', { exact: true }).fill('20418');
      await page.getByLabel('密码', { exact: true }).fill('Office#2027');
      await page.getByRole('checkbox').click();
      await page.getByRole('button', { name: '登录', exact: true }).click();
      await page.getByRole('navigation').waitFor();

      // A refused position says so, and where the question itself fails, the search goes on.
      await open(page, 'AttendanceClock');
      const clock = page.locator('[data-screen=AttendanceClock]');
      await expect(clock.getByText(mood === 'refusing' ? '没有定位权限' : /班打卡/).first()).toBeVisible();

      await open(page, 'WorkOutsideSignRedesign', {});
      const place = page.locator('[data-screen=WorkOutsideSignRedesign]').getByRole('status');
      // On an iPhone the WebView asks by itself.
      if (system === 'android' && mood !== 'silent')
        await expect(place).toContainText(mood === 'refusing' ? '定位' : '望星区');

      await open(page, 'FaceIDLoginSetting');
      await page.getByRole('button', { name: '立即开通' }).click();
      const opened = { sound: '生物识别登录已开通', refusing: '当前设备不支持生物识别' }[mood as 'sound' | 'refusing'];
      if (opened) await expect(page.getByText(opened)).toBeVisible();

      await open(page, 'ImageViewerScreen', { images: [{ url: '/icon-180.png' }] });
      await page.getByRole('button', { name: '保存图片' }).click();
      if (mood === 'silent') return;
      await expect(page.getByText(mood === 'sound' ? '图片已保存至相册' : '保存失败')).toBeVisible();

      if (mood !== 'sound') return;
      await page.evaluate(() =>
        window.notify({ notificationEventType: 'notificationArrived', messageID: '1', extras: { type: 'crmnotice' } }),
      );
      await expect(page.locator('[data-screen=CrmMessageCenter], [data-screen=CrmLogin]').first()).toBeVisible();

      // The phone asks for the finger by itself, and signs in whom it remembers.
      await page.evaluate(() => window.velkor.home());
      await open(page, 'AccountSettings');
      await page.getByRole('button', { name: '退出登录', exact: true }).click();
      await page.getByRole('button', { name: '退出登录', exact: true }).click();
      await expect(page.getByText('认证成功')).toBeVisible();
      await page.getByRole('navigation').waitFor();
    });
