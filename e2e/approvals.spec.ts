/*
 * Takes one request for a car through a rejection, a new request made from the old one, and two
 * approvals in turn. Three phones stay open all the while, so a decision on one is looked for on
 * another. The route from 二厂东门 to 太仓港 identifies the request in every list, which is why both
 * fields keep their values the second time.
 */
import type { Page } from '@playwright/test';
import { attach, expect, gone, open, press, said, test } from './fixtures';

/**
 * Gives back the locator and does not press, so that callers can click it, wait for it to go or
 * narrow it down.
 */
const card = (page: Page, words: RegExp) => page.getByRole('button', { name: words });

/**
 * Sets the hour only and leaves the rest as the picker offers it. The label is matched as a
 * beginning, so the button is found whatever follows the label in its name.
 */
async function pickMoment(page: Page, label: string, hour: string) {
  await press(page, new RegExp(`^${label}`));
  await press(page, /^时间/);
  await page.getByRole('option', { name: `${hour}时` }).click();
  await press(page, '选定');
}

test('a car: asked for, rejected, asked for again with all that stood there, and agreed to', async ({ phone }) => {
  const [applicant, leader, office] = await Promise.all([phone('employee'), phone('leader'), phone('administrator')]);

  await open(applicant, 'AdministrativeVehicleRequest');
  await pickMoment(applicant, '用车时间', '09');
  await pickMoment(applicant, '预计结束', '11');
  await applicant.getByLabel('出发地点').fill('二厂东门');
  await applicant.getByLabel('目的地点').fill('太仓港');
  await applicant.getByLabel('关联项目').fill('F-210');
  await applicant.getByLabel('预计里程').fill('64');
  await press(applicant, /^行程参与人/);
  await applicant.getByRole('checkbox', { name: '马秀兰' }).click();
  await press(applicant, /^选定/);
  for (const file of ['leave-rules.pdf', 'business-license.svg']) {
    await attach(applicant, /^附件/, file, '选择文件');
    // Each file has to be listed before the next one is chosen.
    await expect(applicant.getByText(file)).toBeVisible();
  }
  await applicant.getByRole('textbox', { name: '申请事由' }).fill('送加急样件');
  await press(applicant, '提交申请');
  await said(applicant, '用车申请提交成功');

  await open(leader, 'ApprovalApplicationNodePending');
  await card(leader, /二厂东门 到 太仓港/).click();
  await press(leader, '预览附件 leave-rules.pdf');
  // The preview of the PDF counts as shown once a canvas is visible.
  await expect(leader.locator('canvas').first()).toBeVisible();
  await press(leader, '返回');
  await press(leader, '驳回');
  await leader.getByRole('textbox', { name: '驳回这份申请' }).fill('上午没有车，请改到下午');
  await press(leader, '驳回');
  await gone(card(leader, /二厂东门 到 太仓港/), 'ApprovalApplicationNodePending');

  await open(applicant, 'ApplyList');
  await applicant.getByRole('tab', { name: '用车' }).click();
  // The beginning matters: the button for editing names the same route, but starts with 编辑.
  await card(applicant, /^查看二厂东门 到 太仓港/)
    .first()
    .click();
  await expect(applicant.getByRole('main').getByText('上午没有车，请改到下午')).toBeVisible();
  await press(applicant, '返回');
  await press(applicant, '编辑二厂东门 到 太仓港并生成新单据');
  // A field, a chosen person and a file stand for what the new request takes over. Then only the
  // end moves, from 11 to 17.
  await expect(applicant.getByLabel('目的地点')).toHaveValue('太仓港');
  await expect(applicant.getByRole('button', { name: /^行程参与人/ })).toContainText('马秀兰');
  await expect(applicant.getByText('leave-rules.pdf')).toBeVisible();
  await pickMoment(applicant, '预计结束', '17');
  await press(applicant, '提交申请');
  await said(applicant, '用车申请提交成功');

  await card(leader, /二厂东门 到 太仓港/).click();
  await expect(leader.getByRole('button', { name: '预览附件 leave-rules.pdf' })).toBeVisible();
  await press(leader, '同意');
  await gone(card(leader, /二厂东门 到 太仓港/), 'ApprovalApplicationNodePending');
  // The next one comes from another system.
  await card(leader, /注塑机年度保养/).click();
  await expect(leader.getByText('流程已暂停，请联系管理员')).toBeVisible();
  // The office decides after the leader, and the applicant's card is checked for approval only
  // after both.
  await open(office, 'ApprovalApplicationNodePending');
  await card(office, /二厂东门 到 太仓港/).click();
  await press(office, '同意');
  // The rejected request had the same route, so the state picks out the approved one.
  await expect(card(applicant, /^查看二厂东门 到 太仓港/).filter({ hasText: '已通过' })).toBeVisible();
});
