/*
 * Plays the canteen's payments from both sides of the counter, with one film file in place of the
 * camera. The browser learns the file's path at its start, and the tests that scan write their
 * codes into it before a screen opens the camera. What was really paid is then read in the diner's
 * wallet, as rows and as a balance. Since each test has a company of its own, the wallet begins at
 * the same sum each time.
 */
import { filmedBy, filmPath, filmQrCode, showFilm } from './camera';
import { expect, open, press, signIn, test } from './fixtures';

const film = filmPath('till');

test.use(filmedBy(film));

test('the till takes money once from the pass that is held before its camera', async ({ page: cashier, phone }) => {
  const diner = await phone('employee');
  // Listened for before the screen opens, or the answer could be gone already.
  const shown = diner.waitForResponse(/GetQRCode/);
  await open(diner, 'MyPassQrCode');
  filmQrCode((await (await shown).json()).data.code, film);

  await signIn(cashier, 'administrator');
  await press(cashier, '工作台');
  await press(cashier, '移动收银');
  await cashier.getByLabel('收银金额').fill('8');
  await press(cashier, '下一步');
  await expect(cashier.getByRole('heading', { name: '支付成功' })).toBeVisible();
  // The till returns by itself; the pass was before the camera all the time.
  await expect(cashier.getByRole('button', { name: '移动收银' })).toBeVisible();

  await open(diner, 'FSBalanceEWallet');
  // 168.50 less 8. The single row below shows that a pass held still isn't charged again.
  await expect(diner.getByText('¥160.50')).toBeVisible();
  await expect(diner.getByRole('listitem').filter({ hasText: /移动收银.*−¥8$/ })).toHaveCount(1);
});

test('after a lost answer the till takes no more until the cashier begins anew, though the pass changes its code', async ({
  page: cashier,
  phone,
}) => {
  const diner = await phone('employee');
  const codes: string[] = [];
  // Going back in between makes the second opening ask for a fresh code, so the film has two
  // different codes of one diner.
  for (const _ of [1, 2]) {
    const shown = diner.waitForResponse(/GetQRCode/);
    await open(diner, 'MyPassQrCode');
    codes.push((await (await shown).json()).data.code);
    await press(diner, '返回');
  }
  filmQrCode(codes, film);
  await cashier.route(
    /ShoppingPay/,
    async (route) => {
      // The server gets the request and books the payment; the till alone never hears of it. It
      // happens once, so the next payment is answered.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  const payments = diner.getByRole('listitem').filter({ hasText: /移动收银.*−¥8$/ });

  await signIn(cashier, 'administrator');
  await open(cashier, 'FSMobileScanRechargeOrPayResult', { type: 2 });
  await cashier.getByLabel('收银金额').fill('8');
  await press(cashier, '下一步');
  await expect(cashier.getByText('没有收到回音')).toBeVisible();
  // Two codes of 15 pictures at ten a second: three seconds of film, in which the till sees both
  // again and must not charge either.
  await showFilm(cashier, codes);
  await open(diner, 'FSBalanceEWallet');
  await expect(payments).toHaveCount(1);
  await press(diner, '返回');

  await press(cashier, '重新扫码');
  // At once: this page closes by itself.
  await cashier.getByRole('heading', { name: '支付成功' }).evaluate(() => history.back());
  // The pass still lies before the camera. Its diner has just paid, so the till asks before it
  // takes money again.
  await expect(cashier.getByText('林晓梅，再收一次？')).toBeVisible();
  await press(cashier, '不用了');
  await open(diner, 'FSBalanceEWallet');
  // The payment with the lost answer and the one after it; the refused third adds nothing.
  await expect(payments).toHaveCount(2);
});

test('a diner scans the code of the canteen, pays, and shows the running clock', async ({ page }) => {
  filmQrCode('scanToPay', film);
  await signIn(page);
  await press(page, '扫一扫');
  await page.getByLabel('支付金额').fill('12.50');
  await press(page, '确认支付');
  await expect(page.getByText(/^\d+月\d+日 \d\d:\d\d:\d\d$/)).toBeVisible();
  await press(page, '确认');
  await open(page, 'FSBalanceEWallet');
  // 168.50 less 12.50. The match is exact, since "¥156" would also be found within a longer
  // figure.
  await expect(page.getByText('¥156', { exact: true })).toBeVisible();
  await expect(page.getByText('−¥12.50', { exact: true })).toBeVisible();
});

test('a top-up is paid at the bank in a window of its own, and the wallet has it afterwards', async ({
  page,
  context,
}) => {
  await signIn(page);
  await open(page, 'FSBalanceEWallet');
  await press(page, '充值');
  await press(page, '¥50');
  await press(page, '立即付款');
  // The wait begins before the press that opens the window, or the window could be missed.
  const opened = context.waitForEvent('page');
  await press(page, '去银行付款');
  const bank = await opened;
  await bank.getByRole('button', { name: '支付宝付款' }).click();
  await bank.getByText('付款成功').first().waitFor();
  await bank.close();
  await press(page, '查看余额');
  await expect(page.getByText('218.50')).toBeVisible();
});
