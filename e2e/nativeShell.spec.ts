import { expect, open, said, signIn, signOut, test } from './fixtures';
import { moods, systems, wrapInShell } from './shell';

/** At the works' east gate. */
const gate = { latitude: 31.2989, longitude: 120.5853 };
test.use({ geolocation: gate });

for (const system of systems)
  for (const mood of moods)
    test(`${system}, ${mood}: signs in, finds its place, keeps a finger and a picture, and hears a notification`, async ({
      page,
    }) => {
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

      await open(page, 'WorkOutsideSignRedesign', {});
      const place = page.locator('[data-screen=WorkOutsideSignRedesign]').getByRole('status');
      // On an iPhone the WebView asks by itself.
      if (system === 'android' && mood !== 'silent')
        await expect(place).toContainText({ sound: '望星区', refusing: '定位权限', throwing: '再试一次' }[mood]);

      await open(page, 'FaceIDLoginSetting');
      await page.getByRole('button', { name: '立即开通' }).click();
      const opened = { sound: '生物识别登录已开通', refusing: '当前设备不支持生物识别' }[mood as 'sound' | 'refusing'];
      if (opened) await expect(page.getByText(opened)).toBeVisible();

      await open(page, 'ImageViewerScreen', { images: [{ url: '/icon-180.png' }] });
      await page.getByRole('button', { name: '保存图片' }).click();
      if (mood === 'silent') return;
      await said(page, mood === 'sound' ? '图片已保存至相册' : '保存失败');

      if (mood !== 'sound') return;
      await page.evaluate(() =>
        window.notify({ notificationEventType: 'notificationArrived', messageID: '1', extras: { type: 'crmnotice' } }),
      );
      await expect(page.locator('[data-screen=CrmMessageCenter]')).toBeAttached();
      // Its messages belong to the customer system, which asks for its own sign-in.
      await expect(page.locator('[data-screen=CrmLogin]')).toBeVisible();

      // The phone asks for the finger by itself, and signs in whom it remembers.
      await page.evaluate(() => window.velkor.home());
      await signOut(page);
      await said(page, '认证成功');
      await page.getByRole('navigation').waitFor();
    });

for (const system of systems)
  for (const mood of moods)
    test(`${system}, ${mood}: clocks in, at the latest when the shell has come to its senses`, async ({
      page,
      context,
    }) => {
      await wrapInShell(page, { system, mood });
      await signIn(page);
      if (mood === 'silent') await page.clock.install();
      await open(page, 'AttendanceClock');
      const clock = page.locator('[data-screen=AttendanceClock]');
      if (mood === 'silent') {
        await expect(clock.getByText('正在定位')).toBeVisible();
        await page.clock.fastForward(system === 'android' ? 30_000 : 3000);
      }
      // An iPhone's positions come from the WebView: there only a refusal stands in the way.
      if (mood === 'refusing' || (system === 'android' && mood !== 'sound')) {
        if (mood === 'silent') await page.clock.fastForward(15_000);
        await expect(clock.getByText(mood === 'refusing' ? '没有定位权限' : '定位失败')).toBeVisible();
        await page.evaluate(() => window.recover());
        const wayOn = clock.getByRole('button', { name: mood === 'refusing' ? '去设置' : '重新定位' });
        await expect(wayOn).toBeVisible();
        if (system === 'android') await wayOn.click();
        // This browser has no way to an iPhone's settings: the person comes back from there.
        else await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
      }
      // A position is as old as this call, and an iPhone's may not be old.
      await context.setGeolocation(gate);
      // After the shift the phone asks which punch is meant.
      const whichPunch = page.getByText('今天没有上班卡');
      await page.addLocatorHandler(whichPunch, async () => {
        await page.getByRole('radio', { name: '上班打卡' }).click();
        await context.setGeolocation(gate);
      });
      await clock.getByRole('button', { name: /^(上班|迟到)打卡$/ }).click();
      await expect(page.getByText('打卡成功')).toBeVisible();
    });
