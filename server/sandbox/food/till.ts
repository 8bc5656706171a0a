import type { MoneyInfo } from '../../../src/modules/food/till/api';
import type { CashFlow } from '../../../src/modules/food/wallet/api';
import { cents, inYuan } from '../../../src/utils/money';
import { seal, unseal } from '../../identity';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { passHolder } from '../base/passes';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { balanceOf, book, bookings, CREDIT } from './accounts';

/** The wallet, and all the ways by which money gets into it and out of it besides ordering meals. */

const at = (action: string) => `/api/Cafeteria/${action}`;
const runsTill = (me: Person) => may(me, 'FSMobileScanRechargeOrPayResult');
const holderOf = (company: Company, code: string) =>
  passHolder(company, code) ?? refuse('没有找到这个员工码，可能已经过期，请对方刷新后再试');

/** A typed amount in cents. What is no whole cent can't be paid. */
function amount(typed: unknown) {
  const value = Number(typed) * 100;
  if (!(value > 0) || !Number.isSafeInteger(Math.round(value))) return refuse('金额不对');
  if (Math.abs(value - Math.round(value)) > 1e-6) refuse('金额最多两位小数');
  return Math.round(value);
}

main.get(at('GetDinnerAppMyBalance'), '', ({ company, me }) => ({
  balance: balanceOf(company, me.userGuid) / 100,
  precharge: balanceOf(company, me.userGuid, CREDIT) / 100,
  subsidy: 0,
}));

main.get(at('GetCashFlowPagedList'), 'id date page rows', ({ company, me, args }) => {
  allow(args.id === me.userGuid, '只能查看自己的交易记录');
  const month = bookings(company).all.filter(
    ({ userGuid, createTime }) => userGuid === me.userGuid && createTime.startsWith(args.date),
  );
  const sum = (sign: 1 | -1) =>
    month.reduce((total, { change }) => total + (change * sign > 0 ? cents(change) : 0), 0) / 100;
  const { rows, total } = pageOf(month, args);
  const shown = rows.map(
    ({ id, feeTypeName, change, createTime, remark }): CashFlow => ({ id, feeTypeName, change, createTime, remark }),
  );
  return { rows: shown, total, input: sum(1), output: sum(-1) };
});

main.get(at('GetOperatorInfoByQRCode'), 'hashid', ({ company, me, args }) => {
  allow(runsTill(me));
  const { userGuid, realName } = holderOf(company, args.hashid);
  return { id: userGuid, realName };
});

/** Whoever has paid by the canteen's own code pays for themselves; the till takes money from others. */
main.post(at('ShoppingPay'), 'totalPrice payerId', ({ company, me, args }) => {
  const isOwn = args.payerId === me.userGuid;
  allow(isOwn || runsTill(me), '不能用他人的账户付款');
  const payer = company.person(args.payerId) ?? refuse('没有这个人');
  const words: [string, string] = isOwn ? ['扫码付款', '食堂付款码'] : ['移动收银', `收银员 ${me.realName}`];
  book(company, payer, -amount(args.totalPrice), ...words);
});
main.post(at('ShoppingRefund'), 'totalPrice payerId', ({ company, me, args }) => {
  allow(runsTill(me));
  const person = company.person(args.payerId) ?? refuse('没有这个人');
  book(company, person, amount(args.totalPrice), '移动充值', `收银员 ${me.realName}`);
});

/** Changes with every movement of an account. */
const stampOf = (company: Company, userGuid: string) =>
  `${balanceOf(company, userGuid)}-${bookings(company).all.filter((each) => each.userGuid === userGuid).length}`;

const settles = (me: Person) => allow(may(me, 'FSScanDepartureAccount'));
main.get(at('GetMoneyInfo'), 'code', ({ company, me, args }): MoneyInfo => {
  settles(me);
  const person = holderOf(company, args.code);
  const [balance, precharge] = [balanceOf(company, person.userGuid), balanceOf(company, person.userGuid, CREDIT)];
  return {
    operatorId: person.userGuid,
    timeStamp: stampOf(company, person.userGuid),
    realName: person.realName,
    departmentName: company.departmentName(person),
    balance: balance / 100,
    precharge: precharge / 100,
    amount: (balance - precharge) / 100,
  };
});
main.post(at('RefundOrSupplement'), 'id timeStamp', ({ company, me, args }) => {
  settles(me);
  const person = company.person(args.id) ?? refuse('没有这个人');
  if (args.timeStamp !== stampOf(company, person.userGuid)) refuse('账户有新的变动，请重新扫码核对');
  const credit = balanceOf(company, person.userGuid, CREDIT);
  const own = balanceOf(company, person.userGuid) - credit;
  // What the leaver owes has to be there before the credit goes.
  book(company, person, -own, '离职结算', own > 0 ? '退还余额' : '补缴欠款');
  book(company, person, -credit, CREDIT, '离职收回');
});

/** A top-up that waits at the bank. */
interface Payment {
  id: string;
  userGuid: string;
  /** In cents. */
  amount: number;
  paid?: boolean;
}
const payments = collection<Payment>('canteenPayment', () => []);

const MOST = 500_00;
main.post(at('CreateH5PayPayment'), 'amount', ({ company, me, args }) => {
  const asked = amount(args.amount);
  if (asked > MOST) refuse('单次充值金额最大500');
  const { id } = payments(company).add({ userGuid: me.userGuid, amount: asked });
  const fields = { order: seal({ payment: id }), amount: inYuan(asked), subject: '食堂充值' };
  const inputs = Object.entries(fields).map(([name, value]) => `<input type="hidden" name="${name}" value="${value}">`);
  // An iPhone says of a form that is posted into a new window that it comes from another site, and nobody listens to that.
  return `<form method="get" action="/sandbox/pages/canteen/bank">${inputs.join('')}</form><script>document.forms[0].submit()</script>`;
});

/** The payment behind what the bank was sent. */
export function paymentOf(company: Company, order: unknown) {
  const id = unseal<{ payment?: string }>(String(order))?.payment;
  return id ? payments(company).find(id) : undefined;
}

/** The bank's side of a top-up: the account gets the money once, however often the bank says so. */
export function payIn(company: Company, payment: Payment) {
  const person = company.person(payment.userGuid);
  if (!person || payment.paid) return;
  payment.paid = true;
  book(company, person, payment.amount, '充值', '支付宝');
}
