import dayjs from 'dayjs';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { refuse } from '../base/sandbox';
import { roomPayments } from '../privateDining/samples';
import { mealSettings, menus } from './canteen';
import { sampleOrders } from './sampleOrders';

/**
 * The canteen's accounts, one for each person. Whatever moves money books it here, so that the balance is always the sum
 * of the records.
 */
interface Booking {
  id: string;
  userGuid: string;
  feeTypeName: string;
  /** In yuan, below 0 for what was spent. */
  change: number;
  remark: string;
  createTime: string;
}

/** What is left today, in yuan. Some have little, to see how that is shown. */
const balances: Record<string, number> = { 20418: 168.5, 20107: 320, 20419: 3.5, 21003: 0, 21004: 62.4, 10001: 500 };

/** What the company lends somebody is booked like any other money, so the balance includes it. */
export const CREDIT = '信用授权';
const credits: Record<string, number> = { 20418: 50, 21004: 100 };

export const bookings = collection<Booking>('canteenBooking', (company) => {
  const spent = sampleOrders(company)
    .filter(({ cancelled }) => !cancelled)
    .map(({ id, userGuid, paid, createTime, menuId }) => ({
      id,
      userGuid,
      feeTypeName: '订餐',
      change: -paid / 100,
      remark: mealSettings(company).get(menus(company).get(menuId).settingId).name,
      createTime,
    }))
    .concat(roomPayments(company));
  const createTime = dayjs().subtract(15, 'day').format('YYYY-MM-DD 09:00:00');
  const others = company.people.flatMap(({ userGuid, number }) => {
    const gone = spent.reduce((sum, each) => sum + (each.userGuid === userGuid ? cents(each.change) : 0), 0);
    const credit = credits[number] ?? 0;
    const change = (cents(balances[number] ?? 100) - cents(credit) - gone) / 100;
    const [feeTypeName, remark] = change < 0 ? ['移动收银', '小卖部'] : ['充值', '工资代扣'];
    return [
      { id: `top-up-${number}`, userGuid, feeTypeName, change, remark, createTime },
      ...(credit
        ? [{ id: `credit-${number}`, userGuid, feeTypeName: CREDIT, change: credit, remark: '', createTime }]
        : []),
    ];
  });
  return [...spent, ...others].sort((one, other) => other.createTime.localeCompare(one.createTime));
});

/** In cents; of one kind of booking alone where it is named. */
export const balanceOf = (company: Company, userGuid: string, kind?: string) =>
  bookings(company).all.reduce(
    (sum, each) => sum + (each.userGuid === userGuid && (!kind || each.feeTypeName === kind) ? cents(each.change) : 0),
    0,
  );

/** Moves money, in cents: below 0 it is taken. Refuses what the account doesn't hold. */
export function book(company: Company, person: Person, amount: number, feeTypeName: string, remark: string) {
  if (!amount) return;
  if (balanceOf(company, person.userGuid) + amount < 0) refuse('余额不足，请先充值');
  const createTime = dayjs().format('YYYY-MM-DD HH:mm:ss');
  bookings(company).add({ userGuid: person.userGuid, feeTypeName, change: amount / 100, remark, createTime });
}
