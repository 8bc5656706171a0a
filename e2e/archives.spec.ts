/*
 * Follows one loan between two phones of the same company: an employee asks for a document, the
 * leader agrees, and the employee gives it back. `loan` is looked up anew at each use, so it tells
 * the row's state on whichever list stands open.
 */
import { expect, gone, open, press, test } from './fixtures';

test('a document is borrowed, agreed to and given back', async ({ phone }) => {
  const [employee, leader] = await Promise.all([phone('employee'), phone('leader')]);
  await open(employee, 'FileLoanApplyList');
  await press(employee, '借阅档案');
  await press(employee, /^借阅档案/);
  await employee.getByRole('radio', { name: /注塑机验收报告/ }).click();
  await employee.getByRole('textbox', { name: '借阅理由' }).fill('核对验收项目');
  await press(employee, '提交申请');
  const loan = employee.getByRole('listitem').filter({ hasText: '注塑机验收报告' });
  await expect(loan).toContainText('待审批');

  await open(leader, 'FileLoanApprovalList');
  await press(leader, /^林晓梅的借阅/);
  await press(leader, '同意');
  await gone(leader.getByRole('button', { name: /^林晓梅的借阅/ }), 'FileLoanApprovalList');

  await open(employee, 'FileLoanApply');
  await open(employee, 'FileLoanApplyList');
  await loan.getByRole('button', { name: '归还' }).click();
  // The row's own key has this name too, hence the search inside the dialog.
  await employee.getByRole('dialog').getByRole('button', { name: '归还', exact: true }).click();
  await expect(loan).toContainText('已归还');
});
