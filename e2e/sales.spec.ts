/*
 * Follows a sale through one long test in which each stage needs the record made before it:
 * customer, lead, deal, letter of intent, approval, and finally the allotment to a supporter. The
 * seller does the first part, then a manager and an administrator go on from their own phones. The
 * sales service asks each of them for a sign-in of its own. The deal's name and the id of the
 * letter carry the thread from one person to the next.
 */
import type { Page } from '@playwright/test';
import { addPhotos, expect, open, said, signIn, signInThere, test } from './fixtures';

/**
 * A string matches part of a name too, so a short text finds a longer label. Of several matches
 * the last in the document is pressed.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const fill = (page: Page, name: RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);
const pick = async (page: Page, row: string | RegExp, choice: string | RegExp) => {
  await press(page, row);
  await page.getByRole('radio', { name: choice }).first().click();
};

test('a company becomes a customer, and a hint about it a deal that somebody supports', async ({ page, phone }) => {
  await signIn(page, 'seller');
  await open(page, 'Customer');
  await signInThere(page, 'seller');
  await press(page, '添加客户');
  await fill(page, /^客户名称/, '新渡汽');
  await press(page, '新渡汽修中心');
  await fill(page, /^客户简称/, '新渡汽修');
  await pick(page, /^客户类别/, '普通客户');
  await pick(page, /^客户行业/, '模具');
  await fill(page, /^详细地址/, '新渡汽修中心');
  await expect(page.getByText('江苏省 苏州市 望星区')).toBeVisible();
  await addPhotos(page, '客户照片', 'business-license.svg');
  await pick(page, /^客户状态/, '潜在客户');
  // The photo must be up before the token is spoilt below, or the upload would meet the expired
  // token instead of the save.
  await expect(page.getByRole('button', { name: '上传中' })).toHaveCount(0);
  // The token runs out while somebody types: one more sign-in, and still one customer.
  await page.evaluate(() => {
    const kept = JSON.parse(localStorage.getItem('session.ERP_TOKEN')!);
    localStorage.setItem('session.ERP_TOKEN', JSON.stringify({ ...kept, token: 'expired' }));
  });
  await press(page, '保存');
  await signInThere(page, 'seller');
  await said(page, '添加成功');
  await expect(page.getByRole('button', { name: /新渡汽修中心/ })).toHaveCount(1);

  await open(page, 'TrackList');
  await page.getByRole('tab', { name: /潜在信息/ }).click();
  await page.getByRole('button', { name: '转为线索' }).first().click();
  await pick(page, /^线索状态/, '联系中');
  await press(page, /^客户 /);
  await press(page, /新渡汽修中心/);
  await press(page, '保存');
  await page.getByRole('tab', { name: /我的线索/ }).click();
  await press(page, /新渡汽修中心/);
  await press(page, '转为商机');
  await fill(page, /^商机名称/, '新渡举升机');
  await pick(page, /^商机阶段/, '需求确认');
  await press(page, '保存');
  await expect(page.getByRole('heading', { name: '线索详情' })).toBeVisible();

  await open(page, 'CrmIntentConfirmationFormAdd');
  await pick(page, /^商机名称/, /新渡举升机/);
  await fill(page, /^预成交额/, '12.5');
  // Waiting starts before the press, so a quick answer isn't missed. The body of that answer is
  // used whole as the id.
  const filed = page.waitForResponse(/letterOfIntentCreate/);
  await press(page, '提交');
  const id = await (await filed).json();

  const manager = await phone('salesManager');
  await open(manager, 'CrmIntentConfirmationFormDetailForApprove', { item: { id }, isCanBeApproved: true });
  await signInThere(manager, 'salesManager');
  await press(manager, '通过');
  await said(manager, '审批成功');

  const office = await phone('administrator');
  await open(office, 'CrmIntentAllot');
  await signInThere(office, 'administrator');
  await office.getByRole('radio', { name: '启衡精密' }).click();
  await press(office, '批量');
  for (const name of [/新渡举升机/, /天衡电子/]) await office.getByRole('checkbox', { name }).click();
  // The label counts the ticks, so this row is found only if both deals above were chosen.
  await pick(office, '分配 2 项', /赵海涛/);
  await office.getByRole('tab', { name: /已分配/ }).click();
  await expect(office.getByRole('button', { name: /新渡举升机.*售前 赵海涛/ })).toBeVisible();
});
