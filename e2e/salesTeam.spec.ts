/*
 * Checks that a salesperson's documents reach their manager and that decisions travel back. The
 * seller registers a gift, the manager decides on single documents and then on two at once, and
 * the seller's page, left open meanwhile, must show the outcome. The number of waiting documents
 * is the thread: 8 at first, 7 after a pass, 6 after a refusal, 4 after the two gifts.
 */
import type { Page } from '@playwright/test';
import { addPhotos, expect, open, said, signIn, signInBeside, test } from './fixtures';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const fill = (page: Page, name: RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);

test('a salesperson’s documents come to their manager, are decided, and are gone', async ({ page, phone }) => {
  await signIn(page, 'seller');
  await signInBeside(page, 'seller');
  await open(page, 'CrmGiftRegistrationList');
  await press(page, '登记伴手礼');
  await press(page, /^客户/);
  await press(page, /^恒越机电有限公司/);
  await press(page, /^收方/);
  await page.getByRole('checkbox', { name: /沙丽/ }).click();
  await press(page, /^选好了|^选定|^确定/);
  await fill(page, /^数量/, '2');
  await fill(page, /^名称/, '碧根果礼盒');
  await fill(page, /^价值/, '128');
  await addPhotos(page, '照片', 'business-license.svg');
  await press(page, '提交审批');
  await said(page, '伴手礼登记新增成功');
  await expect(page.getByRole('button', { name: /待审核.*碧根果礼盒/ })).toBeVisible();

  const manager = await phone('salesManager');
  await signInBeside(manager, 'salesManager');
  // The home that an administrator composes shows the figures of sales.
  await open(manager, 'HomeModeSwitch');
  await manager.getByRole('radio', { name: '自定义工作台' }).click();
  await press(manager, /^8\s*待审单据/);
  const documents = manager.getByRole('tab', { name: /^待审/ });
  // The 8 includes the gift registered above, so the later counts hold only if that part has run.
  await expect(documents).toHaveText('待审8');
  await press(manager, /^天衡电子 回访/);
  await press(manager, '通过');
  await expect(documents).toHaveText('待审7');
  await press(manager, /^送样机到无锡展厅/);
  await press(manager, '驳回');
  await manager.getByRole('textbox', { name: /驳回/ }).fill('展厅那天不开门');
  await press(manager, '驳回');
  await expect(documents).toHaveText('待审6');

  // Both gifts for the same customer in one go; a plan doesn't go with them.
  await press(manager, '批量审批');
  const gifts = manager.getByRole('checkbox', { name: /^恒越机电有限公司.*伴手礼登记/ });
  await expect(gifts).toHaveCount(2);
  // `all()` takes what is there at that moment without waiting. The count of 2 checked before it
  // makes sure that both gifts have been drawn.
  for (const gift of await gifts.all()) await gift.click();
  // This tick has to be refused, which is why the button below still speaks of 2 items.
  await manager.getByRole('checkbox', { name: /蓝湾包装厂 封口机方案/ }).click();
  await said(manager, '只能批量操作同一类型单据');
  await press(manager, '通过 2 项');
  // `exact` keeps out longer names in the dialog that merely contain the word.
  await manager.getByRole('dialog').getByRole('button', { name: '通过', exact: true }).click();
  await expect(documents).toHaveText('待审4');
  await press(manager, '返回');
  await expect(manager.getByRole('button', { name: /^4\s*待审单据/ })).toBeVisible();

  await press(page, /碧根果礼盒/);
  await expect(page.getByText('已通过', { exact: true }).last()).toBeVisible();
  await open(page, 'CrmSpecialMissionList');
  // Either order will do, whether the status is read before the title or after it.
  await expect(page.getByRole('button', { name: /送样机到无锡展厅.*已驳回|已驳回.*送样机到无锡展厅/ })).toBeVisible();
});
