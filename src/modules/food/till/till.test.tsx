/*
 * Drives the till's pages and operations against the sandbox company and compares the balances
 * before and after. Pages are opened by route and fed with typed pass codes, while the last group
 * calls TillApi directly. The figures build on the sandbox's opening balances, such as 168.5 yuan
 * for 20418 and 320 for 20107, so a change to those breaks the sums here.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { company, loseAnswer, openScreen, signIn } from '@/test/sandbox';
import { issuePass } from '../../../../server/sandbox/base/passes';
import { balanceOf, bookings } from '../../../../server/sandbox/food/accounts';
import { updatePrice } from './amount';
import { TillApi } from './api';
import { owedWords } from './settlement';

/**
 * Several buttons may bear the same name at once; the last one in the document is pressed.
 */
const press = async (name: string | RegExp) =>
  userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);
const guid = (number: string) => company().guidOf(number);
/**
 * balanceOf counts in cents; the tests compare yuan.
 */
const balance = (number: string) => balanceOf(company(), guid(number)) / 100;
/**
 * Asks for a pass at the moment of the call, so reading a person again doesn't lean on a code kept
 * from before.
 */
const passOf = (number: string) => issuePass(company(), company().person(guid(number))!).code;

// Text that is no number, such as "1.2.", falls back to what stood before. An empty field and a
// trailing point must pass, or nobody could clear the amount or type "12.5" digit by digit.
it.each([
  ['1.2.', '1.2', '1.2'],
  ['.', '', ''],
  ['¥12.50元', '', '12.50'],
  ['12.', '12', '12.'],
  ['.5', '', '.5'],
  ['', '7', ''],
  ['12x', '12', '12'],
])('%s typed into an amount of "%s" leaves "%s"', (typed, before, after) => {
  expect(updatePrice(typed, before)).toBe(after);
});

describe('the till', () => {
  /** A phone without a camera takes typed codes the same way. */
  const read = async (code: string) => {
    await press('手动输入');
    await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), code);
    await press('查找');
  };

  it('takes each pass once until it comes back to the front; after a refusal the next one counts at once', async () => {
    await openScreen('FSMobileScanRechargeOrPayResult', { type: 2 }, 'administrator');
    await press('下一步');
    await screen.findByText('请确认金额');
    await userEvent.type(await screen.findByLabelText('收银金额'), '8');
    await press('下一步');
    await read('PASS-20418-1');
    await screen.findByText(/没有找到这个员工码/);
    const poor = passOf('20419');
    await read(poor);
    await screen.findByText(/余额不足/);
    // Now 20419 could pay: 3.5 and 50 make 53.5. The next reading of the same pass must still not
    // charge them.
    bookings(company()).add({ userGuid: guid('20419'), feeTypeName: '充值', change: 50, remark: '', createTime: '' });
    await read(poor);
    await read(passOf('20418'));
    await screen.findByRole('heading', { name: '支付成功' });
    // 20418 paid 8 out of 168.5. 20419 keeps the whole 53.5; a charge after the refusal would have
    // left 45.5.
    expect([balance('20418'), balance('20419')]).toEqual([160.5, 53.5]);
  });

  it('charges nobody where the answer about a pass is a record without a person', async () => {
    const pay = vi.spyOn(TillApi, 'ShoppingPay');
    // An empty object isn't null, so a check for null alone would let it through and send a
    // payment without a payer.
    vi.spyOn(TillApi, 'GetOperatorInfoByQRCode').mockResolvedValueOnce({} as { id: string });
    await openScreen('FSMobileScanRechargeOrPay', { type: 2, price: '8' }, 'administrator');
    await read('PASS-1');
    await screen.findByText(/没有找到这个员工码/);
    expect(pay).not.toHaveBeenCalled();
  });

  it('charges nobody a second time without a press, whatever their pass shows by then', async () => {
    await openScreen('FSMobileScanRechargeOrPay', { type: 2, price: '8' }, 'administrator');
    // The payment is booked and its answer gets lost, which the page can't tell from a payment
    // that never arrived.
    loseAnswer('ShoppingPay');
    await read(passOf('20418'));
    await screen.findByText('没有收到回音');
    // 8 yuan are gone from 168.5 although the page knows of no success: charging again by itself
    // would take them twice.
    expect(balance('20418')).toBe(160.5);
    await press('重新扫码');
    await read(passOf('20107'));
    await screen.findByRole('heading', { name: '支付成功' });
    // Back in front, the scan page reads passes again but still remembers whom it has served, so
    // 20107 is asked about before anything is sent.
    history.back();
    await read(passOf('20107'));
    await press('不用了');
    // Still 320 less one payment of 8: declining sent nothing.
    expect(balance('20107')).toBe(312);
    await read(passOf('20107'));
    await press('再收一次');
    await waitFor(() => expect(balance('20107')).toBe(304));
  });
});

// The amount has to survive a refusal, so that it can be corrected or sent again after a top-up.
it('a payment that was refused keeps the amount and says why', async () => {
  await openScreen('FSVelkorScanToPay');
  await userEvent.type(await screen.findByLabelText('支付金额'), '200');
  await press('确认支付');
  await screen.findByText('余额不足，请先充值');
  expect(screen.getByLabelText('支付金额')).toHaveProperty('value', '200');
  expect(NavigationService.currentRoute()).toBe('FSVelkorScanToPay');
});

// The cast lets text stand where a number is declared: "-3" counts as a debt of 3, while an empty
// text means that nothing was told. Read as 0, it would claim that the account is settled.
it.each([
  [12.5, '食堂应退还许曼'],
  ['-3', '许曼应补缴'],
  [0, '许曼的账户已两清'],
  [undefined, '应退还或补缴的金额'],
  ['', '应退还或补缴的金额'],
])('with %s in a leaver’s account it says %s', (amount, words) =>
  expect(owedWords({ realName: '许曼', amount: amount as number })).toBe(words),
);

it('a leaver pays back what they owe, and the account is closed with nothing in it', async () => {
  await openScreen('FSDepartureFinishedSettlement', { code: passOf('21004') }, 'administrator');
  await screen.findByRole('heading', { name: /应补缴$/ });
  await screen.findByText('37.60');
  // The code of their pass has ended meanwhile.
  company()
    .state('passCodes', () => new Map())
    .clear();
  // The settlement is sent with the leaver's id and the timeStamp of the figures, so it doesn't
  // need the pass code any more.
  await press('结算');
  await waitFor(() => expect(balance('21004')).toBe(0));
});

describe('the server', () => {
  const pay = (totalPrice: string, number: string) =>
    TillApi.ShoppingPay({ totalPrice, payerId: guid(number) }, { showError: false });

  it('takes money from others, and gives it, only for the till', async () => {
    await signIn();
    await expect(pay('5', '20107')).rejects.toThrow('不能用他人的账户付款');
    await expect(TillApi.ShoppingRefund({ totalPrice: '5', payerId: guid('20418') })).rejects.toThrow('没有权限');
    await expect(pay('0.001', '20418')).rejects.toThrow('两位小数');
    await expect(pay('Infinity', '20418')).rejects.toThrow('金额不对');
    await expect(pay('-5', '20418')).rejects.toThrow('金额不对');
    // updatePrice lets "12." stand, so the server has to read it as 12: 168.5 becomes 156.5. The
    // refused calls before it must have moved nothing.
    await pay('12.', '20418');
    expect([balance('20418'), balance('20107')]).toEqual([156.5, 320]);
  });

  // The payment of 1 yuan comes between showing and settling, which makes the timeStamp stale. The
  // refusal leaves 167.5 in the account instead of emptying it.
  it('settles only the figures that were shown', async () => {
    await signIn('administrator');
    const shown = await TillApi.GetMoneyInfo({ code: passOf('20418') });
    await pay('1', '20418');
    const { operatorId: id, timeStamp } = shown!;
    await expect(TillApi.RefundOrSupplement({ id, timeStamp })).rejects.toThrow('新的变动');
    expect(balance('20418')).toBe(167.5);
  });
});
