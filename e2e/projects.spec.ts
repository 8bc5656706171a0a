/*
 * Tests two kinds of approval in project work. In the first, a worker reports a night shift, the
 * leader passes it, and a correction sends it back to waiting. In the second, a task's id is read
 * from the server's answer, turned into a QR code and shown to the scanners of two phones, of
 * which only the responsible leader's may pass it. The code reaches the cameras as a film in a
 * file.
 */
import type { Page } from '@playwright/test';
import { auditCode } from '../src/modules/projectManagement/missions/mission';
import { filmedBy, filmPath, filmQrCode } from './camera';
import { addPhotos, expect, open, press, said, signInBeside, signInThere, test } from './fixtures';

/**
 * The browser settings need the path before a test knows any task id. The film for that id is
 * written to the same path later on.
 */
const film = filmPath('special-task');
test.use(filmedBy(film));

async function pickTime(page: Page, name: RegExp, hour: string) {
  await press(page, name);
  await page.getByRole('option', { name: hour }).click();
  await page.getByRole('option', { name: '00分' }).click();
  await press(page, '选定');
}

test('a night shift is reported with photos, passed by the leader, and corrected', async ({ phone }) => {
  const [worker, leader] = await Promise.all([phone('employee'), phone('leader')]);
  await press(worker, '工作台');
  await press(worker, '项目管理V3');
  await signInThere(worker, 'employee');
  await press(worker, '为GB-210 电气接线报工');
  await worker.getByRole('textbox', { name: '所用工时' }).fill('8');
  await worker.getByRole('textbox', { name: '做到' }).fill('90');
  // An end before the start counts as the next day: 22 to 24 is 2 hours, and 0 to 6 another 6,
  // which makes the 8 hours shown below.
  await pickTime(worker, /^开始时间/, '22时');
  await pickTime(worker, /^结束时间/, '06时');
  await expect(worker.getByText('到次日，共 8 小时')).toBeVisible();
  await addPhotos(worker, '照片', 'business-license.svg', 'invoice-fuel.svg');
  await press(worker, '提交报工');
  await said(worker, '报工成功');

  await open(leader, 'PMReportWorkApprovalList');
  await signInThere(leader, 'leader');
  await press(leader, 'GB-210 电气接线');
  await press(leader, '查看报工照片 2');
  await leader.locator('img[src*="project-pictures"]').last().waitFor();
  await press(leader, '返回');
  await press(leader, '通过');
  await said(leader, '报工已通过');

  await press(worker, '报工记录');
  const newest = worker.locator('section').filter({ hasText: '22:00' });
  await expect(newest.getByText('已通过')).toBeVisible();
  await newest.getByRole('button', { name: /^修改/ }).click();
  await worker.getByRole('textbox', { name: '所用工时' }).fill('7.5');
  await press(worker, '保存修改');
  // Narrowing to the section with 7.5 makes sure that the corrected report is waiting, and not
  // that an older state is being read.
  await expect(newest.filter({ hasText: '7.5' }).getByText('待审核')).toBeVisible();
});

test('a special task is passed by reading its code, and only by its leader', async ({ phone }) => {
  const [worker, leader, other] = await Promise.all([phone('employee'), phone('leader'), phone('administrator')]);
  await signInBeside(worker, 'employee');
  // Listening starts before the screen is opened and is awaited only afterwards; begun later, it
  // could miss the answer.
  const listed = worker.waitForResponse(/GetAllPendingAuditApplication/);
  await open(worker, 'PMSpecialMissionList');
  // From the text: the id may have more digits than a number holds.
  const [, id = ''] = /"id":"?(\w+)/.exec(await (await listed).text()) ?? [];
  // The code has to be in the film before either phone starts scanning.
  filmQrCode(auditCode(id), film);
  for (const [page, account] of [
    [leader, 'leader'],
    [other, 'administrator'],
  ] as const) {
    // Granted beforehand, so no permission prompt stands between the key and the camera.
    await page.context().grantPermissions(['camera']);
    await signInBeside(page, account);
    await press(page, '扫一扫');
  }
  await expect(other.getByText('这项任务由周建国审核')).toBeVisible();
  // The leader passes the task only after the other phone has been turned away, so that refusal
  // can't come from the task being done already.
  await leader.getByRole('button', { name: '通过', exact: true }).click();
  await said(leader, '已通过林晓梅的任务');
});
