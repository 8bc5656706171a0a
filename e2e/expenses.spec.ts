/*
 * Takes one claim from the seller's first entry through a rejection to the manager's approval.
 * Both people also sign in at the customer back end, after the application itself, as that sign-in
 * runs in the loaded page. Forms lie on top of each other here, so `press` and `fill` take the
 * newest match.
 */
import type { Page } from '@playwright/test';
import { attach, expect, inFront, open, pressLast as press, said, signIn, signInBeside, test } from './fixtures';

const fill = (page: Page, name: RegExp, text: string) => page.getByRole('textbox', { name }).last().fill(text);

/** Chooses a sample invoice from the album; its form reads it. */
async function photograph(page: Page, key: string | RegExp, sample: string) {
  await attach(page, key, `invoice-${sample}.svg`);
  await expect(page.getByText('照片已识别')).toBeVisible();
}

test('a trip and a meal are claimed with their invoices, rejected, corrected and approved', async ({ page, phone }) => {
  await signIn(page, 'seller');
  await signInBeside(page, 'seller');
  await open(page, 'CrmMyExpensesList');
  await press(page, '添加费用');
  await fill(page, /标题/, '客户拜访一日');
  await press(page, '添加行程油费');
  await page.getByRole('checkbox').first().click();
  await press(page, /^选定/);
  await photograph(page, /^拍油费补贴的发票/, 'fuel');
  await press(page, '查验');
  await expect(page.getByText('已验证-正常')).toBeVisible();
  await press(page, '上传发票');
  await expect(page.getByText('发票已验证')).toBeVisible();

  await press(page, '添加差旅费用');
  await photograph(page, '添加发票', 'hotel');
  await press(page, '上传发票');
  // Looked for on the cost's form itself, as the screens below may have the same key. The hotel's
  // invoice is uploaded by now but its cost isn't saved, so leaving has to be confirmed.
  await press(inFront(page, 'CrmTravelCostsAdd'), '返回');
  await press(page.getByRole('dialog'), '放弃内容');
  // The invoice of a cost that was left doesn't count.
  await expect(page.getByText('发票 ¥300')).toBeVisible();

  await press(page, '添加差旅费用');
  await photograph(page, '添加发票', 'dinner');
  await press(page, '上传发票');
  // Nobody typed this amount; it was read from the dinner's invoice.
  await expect(page.getByRole('textbox', { name: /报销金额/ })).toHaveValue('386');
  await press(page, '餐费');
  await press(page, /^关联任务/);
  await page.getByRole('radio').first().click();
  await press(page, '确定');
  await press(page, '提交');
  await said(page, '添加成功');

  const manager = await phone('salesManager');
  await signInBeside(manager, 'salesManager');
  await open(manager, 'CrmApproveList');
  await press(manager, /客户拜访一日/);
  await expect(manager.getByText('发票已验证')).toBeVisible();
  await press(manager, '驳回');
  await manager.getByRole('dialog').getByRole('textbox').fill('请写明客户');
  // The key under the dialog has the same name, so the search stays inside.
  await manager.getByRole('dialog').getByRole('button', { name: '驳回', exact: true }).click();
  await said(manager, '已驳回');

  // A rejected claim is found among the drafts again. That tab is already the chosen one, so
  // another is pressed first and the drafts are chosen anew.
  await page.getByRole('tab', { name: '待审核' }).click();
  await page.getByRole('tab', { name: /^草稿/ }).click();
  await press(page, /客户拜访一日/);
  await expect(page.getByText('请写明客户')).toBeVisible();
  await press(page, '编辑');
  // The meal has to survive the rejection and the way back into the form.
  await expect(page.getByRole('button', { name: '移除餐费' })).toBeVisible();
  // The new title tells the corrected claim from the rejected one when the manager looks for it.
  await fill(page, /标题/, '恒越机电拜访一日');
  await press(page, '提交');
  await said(page, '编辑成功');

  // The manager's list is turned away and back in the same way before the corrected claim is
  // opened.
  await manager.getByRole('tab', { name: '已审' }).click();
  await manager.getByRole('tab', { name: /^待审/ }).click();
  await press(manager, /恒越机电拜访一日/);
  await press(manager, '通过');
  await said(manager, '审批成功');
  await open(page, 'CrmMyExpensesList');
  await page.getByRole('tab', { name: '已完成' }).click();
  await expect(page.getByRole('button', { name: /恒越机电拜访一日/ })).toBeVisible();
});
