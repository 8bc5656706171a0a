/*
 * Follows one job through its life on two phones, a worker's and a leader's. The amount left on
 * the worker's card ties the steps together: 100 when handed out, 70 after a report of 30, 72 once
 * the leader corrects that to 28, and 100 again after voiding. Each step starts from what the one
 * before it left, so their order is fixed.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { addPhotos, expect, gone, inFront, open, press, said, test } from './fixtures';

/** Work for one person, with a quantity. */
async function dispatch(leader: Page) {
  await open(leader, 'PGDispatchWorkAdd');
  await press(leader, '常规任务');
  await press(leader, /^产品任务/);
  await press(leader, '装配');
  await leader.getByRole('radio', { name: '选择法兰盘' }).click();
  await leader.getByRole('radio', { name: /试漏/ }).click();
  await leader.getByRole('textbox', { name: '派工数量' }).fill('100');
  await press(leader, '添加工作人员');
  await press(leader, '制造部');
  await leader.getByRole('radio', { name: '选择装配三车间' }).click();
  await leader.getByRole('checkbox', { name: /林晓梅/ }).click();
  await press(leader, /^选定/);
  await press(leader, '提交派工');
  await said(leader, '派工成功');
}

/** Reports on it from the home's card, with a photo. */
async function report(worker: Page) {
  await worker
    .locator('section')
    .filter({ has: worker.getByRole('heading', { name: 'F-210 法兰盘试漏' }) })
    .getByRole('button', { name: '立即报工' })
    .click();
  for (const name of [/^开始时间/, /^结束时间/]) {
    await press(worker, name);
    await press(worker, '选定');
  }
  await worker.getByRole('textbox', { name: '本次报工数量' }).fill('30');
  await addPhotos(worker, '照片', 'business-license.svg');
  await press(worker, '提交报工');
  await said(worker, '报工成功');
}

test('work is handed out, reported, corrected, approved, taken back and voided', async ({ phone }) => {
  const [worker, leader] = await Promise.all([phone('employee'), phone('leader')]);
  // Looks at the worker's page also after the leader has acted, so a new amount has to arrive
  // there while the assertion keeps retrying.
  const left = (amount: number) =>
    expect(
      worker.locator('section').filter({ hasText: 'F-210 法兰盘试漏' }).getByText(`剩余 ${amount} 件`),
    ).toBeVisible();
  const card = (page: Page, state: string) => page.getByRole('button', { name: new RegExp(`${state}.*法兰盘试漏`) });
  await press(leader, '工作台');
  const tile = leader.getByRole('button', { name: /^\d+ 报工审批/ });
  // Counted before the report exists, because others may be waiting already: a tile that begins
  // with 3 gives 3, and is pressed below as `4 报工审批`.
  const waiting = Number.parseInt((await tile.textContent()) ?? '', 10);

  await dispatch(leader);
  await left(100);
  // Midnight may pass before it is found again.
  const day = dayjs().format('YYYY-MM-DD');
  await report(worker);
  await left(70);

  await press(leader, `${waiting + 1} 报工审批`);
  await card(leader, '待审批').click();
  await expect(leader.getByRole('button', { name: '查看报工照片 1' })).toBeVisible();
  await leader.getByRole('textbox', { name: '报工数量' }).fill('28');
  await press(leader, '确认审核');
  await gone(card(leader, '待审批'), 'PGReportingWorkAuditList');
  await left(72);
  await open(worker, 'PGReportingWorkMyRecordsList', { day });
  await expect(card(worker, '已审批')).toContainText('+28 件');

  await open(leader, 'PGReportingWorkApprovalRecordsList');
  await card(leader, '已审批').click();
  await press(leader, '撤回重审');
  // The dialog's button has the same name as the one that opened it, so it is looked for inside
  // the dialog.
  await leader.getByRole('dialog').getByRole('button', { name: '撤回重审', exact: true }).click();
  // The worker's list was opened before the approval was taken back and is not opened again: the
  // card has to change where it stands.
  await expect(card(worker, '待审批')).toBeVisible();
  await press(inFront(leader, 'PGReportingWorkApprovalRecordsList'), '返回');
  await card(leader, '待审批').click();
  await press(leader, '作废');
  await leader.getByRole('dialog').getByRole('button', { name: '作废', exact: true }).click();
  await expect(card(worker, '作废')).toBeVisible();
  await press(worker, '返回');
  await left(100);
});
