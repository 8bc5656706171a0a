import type { Page } from '@playwright/test';
import { filmedBy, filmPath, filmQrCode } from './camera';
import { expect, open, press, sign, test } from './fixtures';

const film = filmPath('device');
filmQrCode('FK45-2311-0086', film);
test.use(filmedBy(film));

const fill = (page: Page, name: string | RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);
const card = (page: Page, words: RegExp) => page.getByRole('button', { name: words }).click();

/** Reads the device before the camera: its name comes with the code. */
async function scanDevice(page: Page) {
  await press(page, '扫描设备码');
  // The camera and its decoder need their time on a busy machine.
  await expect(page.getByRole('textbox', { name: /^设备名称/ })).toHaveValue('封口机', { timeout: 30_000 });
}

async function addPhoto(page: Page, of: string) {
  const album = page.waitForEvent('filechooser');
  await press(page, `添加${of}`);
  await page.getByRole('radio', { name: '从相册选择' }).click();
  await (await album).setFiles('public/samples/invoice-fuel.svg');
}

test('a device is reported, repaired on site, signed for and rated', async ({ phone }) => {
  test.setTimeout(120_000);
  const [reporter, engineer] = await Promise.all([phone('employee'), phone('leader')]);
  for (const page of [reporter, engineer]) page.setDefaultTimeout(10_000);
  await reporter.evaluate(() => window.velkor.signInBeside('20418', 'Office#2027'));
  await engineer.evaluate(() => window.velkor.signInBeside('20107', 'Office#2027'));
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
  await expect(reporter.getByText('请上传现场服务照片')).toBeVisible();
  await addPhoto(reporter, '服务现场图片');
  await press(reporter, '暂存');
  await card(reporter, /封口机.*切刀卡住/);
  await expect(reporter.getByRole('button', { name: '查看服务现场图片 1' })).toBeVisible();
  await press(reporter, '提交');
  await expect(reporter.getByText('编辑成功')).toBeVisible();

  await open(engineer, 'AsmMyAssignedJobList');
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '开始服务');
  await engineer.getByRole('dialog').getByRole('button', { name: '开始服务', exact: true }).click();
  await engineer.getByRole('tab', { name: /^进行中/ }).click();
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '现场签到');
  await engineer.getByRole('status').filter({ hasText: '望星区' }).waitFor();
  await card(engineer, /^起点/);
  await engineer.getByRole('radio').first().click();
  await press(engineer, '确定');
  await card(engineer, /^出行方式/);
  await engineer.getByRole('radio').first().click();
  await addPhoto(engineer, '照片');
  await press(engineer, '打卡');

  await press(engineer, '填回执');
  await scanDevice(engineer);
  await press(engineer, '机械');
  await fill(engineer, /^处理情况/, '更换切刀');
  await fill(engineer, /^材料金额/, '120.5');
  await fill(engineer, /^服务金额/, '200');
  await addPhoto(engineer, '服务图片');
  await press(engineer, '支持客户签字');
  await sign(engineer);
  await press(engineer, '保存');
  await press(engineer, '暂存');
  await card(engineer, /封口机维修.*姜师傅/);
  await press(engineer, '填回执');
  await expect(engineer.getByRole('img', { name: '客户签字' })).toBeVisible();
  await expect(engineer.getByText('¥320.50')).toBeVisible();
  await press(engineer, '提交');
  await expect(engineer.getByText('提交成功')).toBeVisible();

  await open(reporter, 'AsmCustomerEvaluationList');
  await card(reporter, /封口机.*切刀卡住/);
  await press(reporter, '提交评价');
  await expect(reporter.getByText('请选择评价得分')).toBeVisible();
  await press(reporter, '满意');
  await press(reporter, '提交评价');
  await reporter.getByRole('tab', { name: /^已评价/ }).click();
  await card(reporter, /封口机.*切刀卡住/);
  await expect(reporter.getByText('满意', { exact: true })).toBeVisible();
});
