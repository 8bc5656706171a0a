/*
 * Carries one repair through two phones: the reporter files it, the engineer serves it on site and
 * has it signed for, and the reporter rates it. Both sides scan the same filmed code, and each
 * finds the job again by the texts that were entered before, so the order of the blocks matters.
 * On the way, forms are sent incomplete or saved as drafts to see what is refused and what is
 * kept.
 */
import type { Page } from '@playwright/test';
import { filmedBy, filmPath, filmQrCode } from './camera';
import { addPhotos, expect, open, press, said, sign, signInBeside, test } from './fixtures';

const film = filmPath('device');
// The writer of the code and the options of the browser share this one path, so both scans read
// this device.
filmQrCode('FK45-2311-0086', film);
test.use(filmedBy(film));

const fill = (page: Page, name: string | RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);
const card = (page: Page, words: RegExp) => page.getByRole('button', { name: words }).click();

/** Reads the device before the camera: its name comes with the code. */
async function scanDevice(page: Page) {
  await press(page, '扫描设备码');
  // Waits for the result of the scan, so that nothing else is filled in before the name has
  // arrived.
  await expect(page.getByRole('textbox', { name: /^设备名称/ })).toHaveValue('封口机');
}

test('a device is reported, repaired on site, signed for and rated', async ({ phone }) => {
  const [reporter, engineer] = await Promise.all([phone('employee'), phone('leader')]);
  await signInBeside(reporter, 'employee');
  await signInBeside(engineer, 'leader');
  // Permission and position have to be there before the engineer signs in on site, which shows the
  // district further down.
  await engineer.context().grantPermissions(['geolocation', 'camera']);
  await engineer.context().setGeolocation({ latitude: 31.3107, longitude: 120.5878 });

  await open(reporter, 'AsmMyRepairList');
  await press(reporter, '报修');
  await scanDevice(reporter);
  await fill(reporter, '报修描述', '切刀卡住');
  await fill(reporter, /^报修人/, '姜师傅');
  await fill(reporter, /^联系电话/, '13862147725');
  await fill(reporter, /^客户地址/, '北塘路109号');
  await press(reporter, '暂存');
  // Even a draft is refused without a photo; the second attempt, with one, goes through.
  await expect(reporter.getByText('请上传现场服务照片')).toBeVisible();
  await addPhotos(reporter, '服务现场图片', 'invoice-fuel.svg');
  await press(reporter, '暂存');
  // Opens the draft again to see that its photo was kept, before it is submitted.
  await card(reporter, /封口机.*切刀卡住/);
  await expect(reporter.getByRole('button', { name: '查看服务现场图片 1' })).toBeVisible();
  await press(reporter, '提交');
  await said(reporter, '编辑成功');

  await open(engineer, 'AsmMyAssignedJobList');
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '开始服务');
  // The confirmation has the same name as the button that opened it, hence the search inside the
  // dialog.
  await engineer.getByRole('dialog').getByRole('button', { name: '开始服务', exact: true }).click();
  await engineer.getByRole('tab', { name: /^进行中/ }).click();
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '现场签到');
  // The place has to be found before the rest of the check-in goes on.
  await engineer.getByRole('status').filter({ hasText: '望星区' }).waitFor();
  await card(engineer, /^起点/);
  await engineer.getByRole('radio').first().click();
  await press(engineer, '确定');
  await card(engineer, /^出行方式/);
  await engineer.getByRole('radio').first().click();
  await addPhotos(engineer, '照片', 'invoice-fuel.svg');
  await press(engineer, '打卡');

  await press(engineer, '填回执');
  await scanDevice(engineer);
  await press(engineer, '机械');
  await fill(engineer, /^处理情况/, '更换切刀');
  await fill(engineer, /^材料金额/, '120.5');
  await fill(engineer, /^服务金额/, '200');
  await addPhotos(engineer, '服务图片', 'invoice-fuel.svg');
  await press(engineer, '支持客户签字');
  await sign(engineer);
  await press(engineer, '保存');
  await press(engineer, '暂存');
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '填回执');
  await expect(engineer.getByRole('img', { name: '客户签字' })).toBeVisible();
  // The sum of both amounts: 120.5 + 200 = 320.50. Like the signature, it is read from the
  // reopened draft.
  await expect(engineer.getByText('¥320.50')).toBeVisible();
  await press(engineer, '提交');
  await said(engineer, '提交成功');

  await open(reporter, 'AsmCustomerEvaluationList');
  await card(reporter, /封口机.*切刀卡住/);
  await press(reporter, '提交评价');
  await expect(reporter.getByText('请选择评价得分')).toBeVisible();
  await press(reporter, '满意');
  await press(reporter, '提交评价');
  await reporter.getByRole('tab', { name: /^已评价/ }).click();
  await card(reporter, /封口机.*切刀卡住/);
  // Without `exact`, longer texts that contain this word would match too.
  await expect(reporter.getByText('满意', { exact: true })).toBeVisible();
});
