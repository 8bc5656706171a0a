/*
 * Plays a machine's fault through on two phones at once, one for the reporter and one for the
 * repairman. What one does has to show up on the other: the report enters the repairman's list,
 * leaves it when he takes the job, and returns when the reporter asks for more work. The
 * repairman's list is therefore opened before anything is reported.
 */
import type { Page } from '@playwright/test';
import { expect, open, said, test } from './fixtures';

/**
 * A string has to match the whole name, while a regular expression ignores `exact`. Of several
 * matches the first in the document is pressed.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();

/** Types the code of a machine in place of scanning it. */
async function enterCode(page: Page, code: string) {
  await press(page, '手动输入');
  await page.getByRole('textbox', { name: '请输入编码' }).fill(code);
  await press(page, '查找');
}

test('a fault is reported, repaired, complained about, and waits for a repairman again', async ({ phone }) => {
  const [reporter, repairman] = await Promise.all([phone('employee'), phone('leader')]);

  await open(repairman, 'NewMaintenanceList');
  await expect(repairman.getByRole('button', { name: '我来处理' })).toBeVisible();

  await open(reporter, 'ScanEquipmentCode');
  await enterCode(reporter, 'ZS-0217');
  await reporter.getByRole('textbox', { name: '说说哪里不对' }).fill('料筒温度一直往上跑');
  await press(reporter, '发送');
  await said(reporter, '已报修');
  await expect(reporter.getByText('料筒温度一直往上跑')).toBeVisible();
  await press(reporter, '选故障');
  await reporter.getByRole('radio', { name: /^料筒温度异常/ }).click();
  await press(reporter, '完成');
  await expect(reporter.getByText('【故障】：料筒温度异常')).toBeVisible();

  // It has come by itself into the list that its repairman looks at.
  const sheet = (page: Page) => page.getByRole('listitem').filter({ hasText: 'ZS-0217' });
  await sheet(repairman).getByRole('button', { name: '我来处理' }).click();
  await expect(sheet(repairman)).toBeHidden();
  await open(repairman, 'ScanEquipmentCode', { isRepairMan: false });
  await enterCode(repairman, 'ZS-0217');
  // The last digit may not be 0, so the check waits until the clock has moved: 00:00:00 fails,
  // 00:00:03 passes.
  await expect(repairman.getByRole('timer')).toHaveText(/^00:0\d:\d[1-9]$/);
  await press(repairman, '维修完成后，点这里');
  await repairman.getByRole('textbox', { name: '维修心得' }).fill('换了热电偶');
  await press(repairman, '保存');
  await expect(repairman.getByRole('heading', { name: '录入设备' })).toBeVisible();

  await open(reporter, 'RepairManReleaseList');
  await sheet(reporter).getByRole('button', { name: '评价' }).click();
  await press(reporter, '需要进一步维修');
  await expect(sheet(reporter).getByText('未受理')).toBeVisible();
  await press(repairman, '返回');
  await expect(sheet(repairman)).toBeVisible();
});
