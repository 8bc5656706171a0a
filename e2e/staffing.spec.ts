/*
 * Tests two tasks of an administrator: moving people to another department by scanning their
 * passes, and filling in the company's details. The first collects the codes from the employees'
 * own phones and puts them into one film for the administrator's camera. The second reads the
 * details from sample pictures and the set position, saves them, and opens the form again to see
 * what was kept.
 */
import { filmedBy, filmPath, filmQrCode } from './camera';
import { attach, expect, open, press, signIn, test } from './fixtures';

const film = filmPath('staffing');

test.use(filmedBy(film));

test('people belong to another department from the moment their passes were scanned', async ({ page, phone }) => {
  const codes: string[] = [];
  const employee = await phone('employee');
  for (const owner of [employee, await phone('colleague')]) {
    // Waiting starts before the screen is opened, since the response may come before the next line
    // runs.
    const shown = owner.waitForResponse(/GetQRCode/);
    await open(owner, 'MyPassQrCode');
    codes.push((await (await shown).json()).data.code);
  }
  // Both codes go into the film before the administrator opens the scanning screen.
  filmQrCode(codes, film);

  await signIn(page, 'administrator');
  await press(page, '工作台');
  await press(page, '人员调动');
  // The passes are before the camera all the time.
  await page.getByRole('alert').filter({ hasText: '请先选择部门' }).waitFor();
  await press(page, /调往部门/);
  await page.getByRole('radio', { name: '选择质量部' }).click();
  await press(page, '选定');
  // Two and no more, although the camera shows the same passes over and over: a person counts
  // once.
  await expect(page.getByText('已调动人员（2）')).toBeVisible();
  for (const name of ['林晓梅', '马秀兰'])
    await expect(page.getByRole('listitem').filter({ hasText: name })).toHaveText(/质量部/);
});

test('a company keeps its details, from the licence to its place on the map', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  // Set before the form asks for the position, which happens at "定位".
  await context.setGeolocation({ latitude: 31.2989, longitude: 120.5853 });
  await signIn(page, 'administrator');
  await open(page, 'SettingEnterpriseShortName');
  await page.getByLabel('企业简称').fill('启衡三厂');
  await press(page, '保存');
  // The short name alone isn't enough to save: the form asks for the credit code, which the
  // picture of the licence then supplies.
  await expect(page.getByText('请输入统一社会信用代码')).toBeVisible();

  await press(page, /^营业执照/);
  await attach(page, '拍摄营业执照', 'business-license.svg');
  await expect(page.getByText('913205050000000002')).toBeVisible();
  await press(page, '保存');
  await press(page, /^身份证/);
  await attach(page, '拍摄人像面', 'id-card-front.svg');
  await expect(page.getByText('林晓梅')).toBeVisible();
  await attach(page, '拍摄国徽面', 'id-card-back.svg');
  await expect(page.getByText('苏州市公安局虎丘分局')).toBeVisible();
  await press(page, '保存');
  await press(page, '定位');
  await expect(page.getByRole('button', { name: '调整地点' })).toBeVisible();
  await press(page, '保存');
  await expect(page.getByText('启衡三厂')).toBeVisible();

  // The form is opened afresh, so what it shows now comes from what was saved and not from the
  // earlier input.
  await open(page, 'SettingEnterpriseShortName');
  await expect(page.getByLabel('统一社会信用代码')).toHaveValue('913205050000000002');
  await expect(page.getByRole('button', { name: /身份证.*林晓梅/ })).toBeVisible();
  await expect(page.getByRole('button', { name: '调整地点' })).toBeVisible();
  await press(page, /^营业执照/);
  await expect(page.getByRole('button', { name: '拍摄营业执照' }).locator('img')).toBeVisible();
});
