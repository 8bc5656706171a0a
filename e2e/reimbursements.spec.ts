/*
 * Takes an expense claim through the whole app in a browser. The first test hands one claim from
 * person to person: a seller drafts and submits it, a sales manager reaches it through its filmed
 * code and passes it, an administrator returns it, and the seller reads the reason. The claim's
 * id, caught from a request on the way, ties these steps together, so they can't be reordered. The
 * second test stays with one seller and checks that an unsaved claim and its invoice outlast a
 * dropped request and a reload.
 */
import { codeOf } from '../src/modules/erp/documents/documentCode';
import { filmedBy, filmPath, filmQrCode } from './camera';
import { attach, expect, open, pressLast as press, said, signIn, signInBeside, test } from './fixtures';

/**
 * The same path goes into the browser's settings here and to filmQrCode in the first test. With
 * two different paths the manager's scan would miss the code drawn there.
 */
const film = filmPath('reimbursement');
test.use(filmedBy(film));

test('a meal is claimed with its invoice, plan and file, passed by its code, and returned with a reason', async ({
  page,
  phone,
}) => {
  await signIn(page, 'seller');
  await signInBeside(page, 'seller');
  await open(page, 'ErpMyReimbursementList');
  await press(page, '新建报销');
  await page.getByRole('textbox', { name: /报销标题/ }).fill('杭州 供货谈判');
  await press(page, '添加费用');
  await attach(page, '添加发票', 'invoice-dinner.svg');
  await expect(page.getByText('照片已识别')).toBeVisible();
  await press(page, '上传发票');
  // Nobody types the amount: 386 has to come out of the attached invoice.
  await expect(page.getByRole('textbox', { name: /报销金额/ })).toHaveValue('386');
  await press(page, '餐费');
  await press(page, /^城市/);
  await page.getByRole('radio', { name: '浙江省' }).click();
  await page.getByRole('radio', { name: '杭州市' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await press(page, /^关联业务/);
  await page.getByRole('radio', { name: /恒越机电 供货条款确认/ }).click();
  await attach(page, /^附件/, 'leave-rules.pdf', '选择文件');
  await expect(page.getByText('leave-rules.pdf')).toBeVisible();
  await press(page, '确定');
  await press(page, '暂存');
  await said(page, '暂存成功');

  await press(page, /杭州 供货谈判/);
  await press(page, /^餐费/);
  await expect(page.getByText('leave-rules.pdf')).toBeVisible();
  await expect(page.getByText('恒越机电 供货条款确认')).toBeVisible();
  await press(page, '返回');
  await press(page, '提交');
  await said(page, '提交成功');
  await page.getByRole('tab', { name: /^待审核/ }).click();
  // Listening begins before the press, or a request sent at once would be missed. The promise
  // isn't awaited yet, because the press that causes the request is still to come.
  const asked = page.waitForRequest(/expenseInfo/);
  await press(page, /杭州 供货谈判/);
  const id = new URL((await asked).url()).searchParams.get('id')!;

  // The code contains the id, so it can be filmed only after the claim is submitted, and it must
  // be there before the manager scans.
  filmQrCode(codeOf({ id, auditStatus: 1 }), film);
  const manager = await phone('salesManager');
  await signInBeside(manager, 'salesManager');
  await open(manager, 'ErpReimbursementAuditList');
  await press(manager, '扫单据二维码');
  await press(manager, /^餐费/);
  await expect(manager.getByText('leave-rules.pdf')).toBeVisible();
  await press(manager, /^跟进计划/);
  await expect(manager.getByRole('heading', { name: '恒越机电 供货条款确认' })).toBeVisible();
  await press(manager, '返回');
  await press(manager, '返回');
  await press(manager, '通过');
  await manager.getByRole('dialog').getByRole('button', { name: '情况属实' }).click();
  await manager.getByRole('dialog').getByRole('button', { name: '通过', exact: true }).click();
  await said(manager, '已通过陈志远的报销');

  const office = await phone('administrator');
  await signInBeside(office, 'administrator');
  await open(office, 'ErpReimbursementAuditDetailApprove', { preData: { id } });
  await office.getByRole('textbox', { name: '审批意见' }).fill('请附上菜单');
  await press(office, '驳回');
  await office.getByRole('dialog').getByRole('button', { name: '驳回', exact: true }).click();
  await said(office, '已驳回陈志远的报销');

  await open(page, 'ErpMyReimbursementDetail', { preData: { id, auditStatus: 4 } });
  await expect(page.getByText('请附上菜单')).toBeVisible();
});

test('invoices stay with their document through a lost answer, a look at another draft and a reload', async ({
  page,
}) => {
  await signIn(page, 'seller');
  await signInBeside(page, 'seller');
  await open(page, 'ErpMyReimbursementAdd');
  await page.getByRole('textbox', { name: /报销标题/ }).fill('杭州 供货谈判');
  await press(page, '添加费用');
  await attach(page, '添加发票', 'invoice-dinner.svg');
  await expect(page.getByText('照片已识别')).toBeVisible();
  await press(page, '上传发票');
  await press(page, '餐费');
  await page.getByRole('switch', { name: '临时任务' }).click();
  await page.getByRole('textbox', { name: /事由说明/ }).fill('与客户午餐');
  await press(page, '确定');

  // Breaks one request only, so the first save fails and the later one gets through.
  await page.route('**/expenseCreate', (route) => route.abort('connectionreset'), { times: 1 });
  await press(page, '暂存');
  await press(page, '查看列表');
  await press(page, /无锡 客户现场调试/);
  await expect(page.getByRole('button', { name: '移除餐费' }).last()).toBeVisible();
  // Two steps back: from the other draft to the list, then from the list to the unsaved claim.
  await press(page, '返回');
  await press(page, '返回');
  // The reload wipes the page's memory. The button to save again can come back only if the claim
  // was kept outside it.
  await page.reload();
  await press(page, '再次暂存');
  await said(page, '暂存成功');
  await open(page, 'ErpMyReimbursementList');
  // Title, amount and invoice count must stand in one entry, in this order. A claim saved twice
  // would fail as well, since the expectation accepts a single match.
  await expect(page.getByRole('button', { name: /杭州 供货谈判.*386.*1 张发票/ })).toBeVisible();
});
