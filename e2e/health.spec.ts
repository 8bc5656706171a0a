import { filmedBy, filmNothing, filmPath, filmQrCode } from './camera';
import { expect, gone, hosted, open, press, said, test } from './fixtures';

const film = filmPath('health');
filmQrCode('PASS-20418-0', film);

test.use(filmedBy(film));

test('somebody is checked at the gate, registers their return, changes it, and is let back to work', async ({
  phone,
}) => {
  const [monitor, employee] = await Promise.all([phone('leader'), phone('employee')]);

  await open(monitor, 'HealthMonitoringHome');
  await expect(monitor.getByText('林晓梅', { exact: true })).toBeVisible();
  await press(monitor, '咳嗽');
  await monitor.getByRole('textbox', { name: '体温' }).pressSequentially('38.2');
  await press(monitor, '保存，扫下一位');
  // Her code is still before the camera; the next one comes by name.
  await said(monitor, '林晓梅刚登记过');
  await monitor.getByRole('searchbox', { name: '姓名或工号' }).fill('20419');
  await press(monitor, '查找');
  await expect(monitor.getByText('马秀兰', { exact: true })).toBeVisible();
  filmNothing(film);
  await press(monitor, '保存并结束');
  await said(monitor, '已登记马秀兰');
  await open(monitor, 'HealthMonitoringAuditList');
  await expect(monitor.getByRole('main')).toContainText('1人异常人数');

  await open(employee, 'HealthMonitoringApplyList');
  await expect(employee.getByRole('listitem').first()).toContainText('发热咳嗽');

  await open(employee, 'ReturnWorkApplyList');
  await press(employee, '登记返岗');
  const form = hosted(employee);
  // It sends only for whom it knows.
  await form.getByText('林晓梅，').waitFor();
  const from = form.getByLabel('从哪里返回');
  await from.fill('苏州吴中');
  // Its key stands where the last press was, and for a moment takes no second one: the keyboard's sends at once.
  await from.press('Enter');
  await press(employee, /^林晓梅的返岗申请/);
  await press(employee, '修改申请');
  await expect(from).toHaveValue('苏州吴中');
  await from.fill('苏州相城');
  await from.press('Enter');
  await expect(employee.getByRole('button', { name: /^林晓梅的返岗申请/ })).toContainText('苏州相城');

  await open(monitor, 'ApprovalList');
  await expect(monitor.getByRole('button', { name: /^林晓梅的返岗申请/ })).toBeVisible();
  await open(monitor, 'ReturnWorkAuditList');
  await press(monitor, /^林晓梅的返岗申请/);
  await press(monitor, '同意');
  await gone(monitor.getByRole('button', { name: /^林晓梅的返岗申请/ }), 'ReturnWorkAuditList');
});
