/*
 * Takes an overtime request and an approval through several steps each, in which records found in
 * a list are acted upon. Each step shows by a message, or by the entry leaving the list, that the
 * service has found the record again.
 */
import { expect, open, press, said, test } from './fixtures';

/** These services take an id only in the type in which they keep it, and write it otherwise in other columns. */

test('overtime is filed and withdrawn although its id came as a text when it was filed', async ({ phone }) => {
  const applicant = await phone('employee');
  await open(applicant, 'WorkOvertime');
  await press(applicant, '工作日加班');
  await applicant.getByRole('textbox', { name: /(事由|原因|理由)$/ }).fill('赶制样件');
  await press(applicant, /^提交/);
  // The form has to be closed and the home back before the next screen is opened.
  await applicant.getByRole('navigation').waitFor();
  await open(applicant, 'ApplyList', { tab: 'OverWork' });
  await applicant.getByRole('button', { name: /赶制样件/ }).click();
  await press(applicant, '撤回申请');
  // The dialog's button has the same name as the one that opened it, so the search is confined to
  // the dialog.
  await press(applicant.getByRole('dialog'), '撤回申请');
  await said(applicant, '加班申请已撤回');
});

test('a colleague is asked about an approval, which is then taken back and decided', async ({ phone }) => {
  const leader = await phone('leader');
  await open(leader, 'ApprovalWorkbenchHomeRoute');
  await leader.getByRole('button', { name: /机加刀具季度补货/ }).click();
  await press(leader, '转签');
  await press(leader, /^协审人/);
  await leader.getByRole('radio', { name: /沈静/ }).click();
  await leader.getByRole('textbox', { name: '转签原因' }).fill('价格比去年高');
  await press(leader, '发起转签');
  // The approval is decided only after the question has been withdrawn.
  await press(leader, '撤回转签');
  await press(leader.getByRole('dialog'), '撤回转签');
  await said(leader, '转签已撤回');
  await press(leader, '同意');
  await expect(leader.getByRole('button', { name: /机加刀具季度补货/ })).toBeHidden();
});
