/*
 * Makes up what each salesperson sold and was meant to sell, and answers the handlers for own
 * targets, income, rankings, monthly amounts and team results. Sold amounts aren't stored: soldIn
 * computes them from a staff number and a month, and the sums over months, people and departments
 * are built on it. Visits and customers, by contrast, are counted from the sandbox's records.
 * Amounts stay in units of ten thousand yuan until salesRank and getYearlyMonthlyAmount multiply
 * them by 10_000. Handlers that tell of other people start from teamOf, so sums cover only those
 * whom the asker may see.
 */
import dayjs from 'dayjs';
import type { MonthTarget, TargetResult } from '../../../../src/modules/crm/team/sales/records';
import { type Company, departments, type Person } from '../../base/company';
import { allow } from '../../base/sandbox';
import { at, crm, holds, listed, mayActFor, SALES } from '../backEnd';
import { type CustomerRecord, customers } from '../customers';
import { plans, progress } from '../plans/plans';
import { expectedIncome } from './products';

/** What was sold and what it was meant to be; amounts in units of ten thousand yuan, made up the same for every month. */
const levels: Record<string, number> = { '30211': 58, '30212': 51, '30213': 37, '30101': 24 };
/**
 * Keeps two decimals of ten thousand yuan, so the smallest step is 100 yuan.
 */
const cents = (amount: number) => Math.round(amount * 100) / 100;

export const sellers = (company: Company) => company.people.filter(({ departmentId }) => departmentId === SALES);
/** The salespeople whose figures somebody may see: their own, and those of the people whom they lead. */
export const teamOf = (company: Company, me: Person) =>
  sellers(company).filter((person) => mayActFor(company, me, person.userGuid));

/**
 * A sine of year, month and staff number moves the level by up to 32 percent either way, so the
 * same question gets the same answer: level 58 gives between 39.44 and 76.56 a month. A number
 * without a level gives 0.
 */
function soldIn({ number }: Person, month: string) {
  // Both sides are zero-padded YYYY-MM, so text order is time order. The present month counts in
  // full, later ones as 0.
  if (month > dayjs().format('YYYY-MM')) return 0;
  const wave = Number(month.slice(0, 4)) + Number(month.slice(5)) * 1.7 + Number(number) * 0.9;
  return cents((levels[number] ?? 0) * (1 + 0.32 * Math.sin(wave)));
}
/**
 * Gives twelve keys even for the present year; soldIn turns the months to come into 0.
 */
const monthsOf = (year: number) =>
  Array.from({ length: 12 }, (_, month) => `${year}-${String(month + 1).padStart(2, '0')}`);
/**
 * Rounds once more, because adding amounts of two decimals can bring binary remainders back.
 */
const soldFrom = (person: Person, months: string[]) =>
  cents(months.reduce((sum, month) => sum + soldIn(person, month), 0));
export const soldThisYear = (people: Person[]) =>
  cents(people.reduce((sum, person) => sum + soldFrom(person, monthsOf(dayjs().year())), 0));

/**
 * Five percent above the level: 58 gives 60.9 a month. Without a level the target is 0, so whoever
 * divides by it has to check first.
 */
const monthTarget = ({ number }: Person) => (levels[number] ?? 0) * 1.05;

/** Registered visits of a month or a year: both begin the time of their plan. */
const visitsIn = (company: Company, person: Person, period: string) =>
  progress(company).all.filter(({ id, isVisited, signOutTime }) => {
    // A progress id starts with the plan's id and the staff number, parted by dashes; a dash
    // inside either would break the match.
    const [planId = '', account] = id.split('-');
    // Signing out dates the visit; without it the plan's start does, and a visit with neither
    // isn't counted.
    const day = signOutTime ?? plans(company).find(planId)?.planStartTime;
    return isVisited && account === person.number && day?.startsWith(period);
  }).length;
/** Tells everybody's customers, which are sorted once for all of a large team. */
function customersOf(company: Company) {
  // Customers without a chargeId gather under the key undefined.
  const owned = new Map<string | undefined, CustomerRecord[]>();
  for (const customer of customers(company).all) {
    const known = owned.get(customer.chargeId);
    if (known) known.push(customer);
    else owned.set(customer.chargeId, [customer]);
  }
  // Hands out the list kept in the map, not a copy, so callers filter it and mustn't sort or
  // change it in place.
  return ({ userGuid }: Person) => owned.get(userGuid) ?? [];
}

/** Somebody's year in the words of the executives' dashboards; amounts in units of ten thousand yuan. */
export const salesFiguresOf = (company: Company, person: Person, year: number) => ({
  salesTarget: cents(monthTarget(person) * 12),
  salesAmount: soldFrom(person, monthsOf(year)),
  visitCustomerCount: visitsIn(company, person, String(year)),
  dealCount: customersOf(company)(person).filter(({ intentionStatus }) => intentionStatus === 10).length,
});

crm.get(at('androidSales/personalSalesTarget'), 'TargetType Year', ({ company, me, args }) => {
  // Month 3 of 2025 becomes 2025-03, the form in which soldIn and the creation times are compared;
  // without Month the whole year is taken.
  const months = args.Month ? [`${args.Year}-${String(args.Month).padStart(2, '0')}`] : monthsOf(Number(args.Year));
  const period = args.Month ? months[0]! : String(args.Year);
  const salesAmount = soldFrom(me, months);
  // Grows with the months asked for: level 58 has 60.9 for one and 730.8 for twelve, also while
  // the year is still running.
  const targetAmount = cents(monthTarget(me) * months.length);
  return {
    salesAmount,
    targetAmount,
    completionRate: targetAmount ? cents((salesAmount / targetAmount) * 100) : 0,
    receivedAmount: cents(salesAmount * 0.73),
    visitCount: visitsIn(company, me, period),
    newCustomerCount: customersOf(company)(me).filter(({ creationTime }) => creationTime.startsWith(period)).length,
  };
});
crm.get(at('androidSales/personalIncomeTarget'), '', ({ company, me, args }) => {
  // A missing or unreadable year means the present one.
  const year = Number(args.Year) || dayjs().year();
  return {
    targetIncome: cents(expectedIncome(company, me, year)),
    signedContractShareAmount: cents(soldFrom(me, monthsOf(year)) * 0.05),
  };
});

/** The months of a period, the first and the last one included. */
function monthsBetween(start: string, end: string) {
  // Counting from the first day keeps the last month in: 1 January to 1 March is two whole months,
  // plus one makes three. From 31 January it would be one month fewer, and March would be lost.
  const first = dayjs(start).startOf('month');
  // The upper bound allows ten years at most, however far apart the dates are.
  const length = Math.min(Math.max(dayjs(end).diff(first, 'month') + 1, 0), 120);
  return Array.from({ length }, (_, index) => first.add(index, 'month').format('YYYY-MM'));
}
const asked = (company: Company, me: Person, operIds: unknown) => {
  const ids = listed(operIds);
  // No ids means the whole team. Given ids can only narrow teamOf, so one from outside the team is
  // dropped without a refusal.
  return teamOf(company, me).filter(({ userGuid }) => !ids.length || ids.includes(userGuid));
};

crm.get(at('androidSales/salesRank'), 'StartTime EndTime', ({ company, me, args }) => {
  const months = monthsBetween(args.StartTime, args.EndTime);
  // String makes a boolean and its text count alike. The reversed order puts the lowest first, and
  // Top then keeps the lowest.
  const order = String(args.IsReverse) === 'true' ? -1 : 1;
  const ownCustomers = customersOf(company);
  const customerNumber = (person: Person) =>
    ownCustomers(person).filter(({ intentionStatus }) => intentionStatus === 10).length;
  const people = teamOf(company, me).map((person) => ({ person, sold: soldFrom(person, months) * 10_000 }));
  // Sorts in place, which touches only the fresh lists built for this answer. A missing, zero or
  // unreadable Top means 10.
  const top = <Row>(rows: Row[], sold: (row: Row) => number) =>
    rows.sort((a, b) => order * (sold(b) - sold(a))).slice(0, Number(args.Top) || 10);
  return {
    operRanks: top(
      people.map(({ person, sold }) => ({
        operName: person.realName,
        operSalesAmount: sold,
        customerNumber: customerNumber(person),
      })),
      ({ operSalesAmount }) => operSalesAmount,
    ),
    teamRanks: top(
      departments.flatMap(({ id, text }) => {
        // As sellers keeps the SALES department alone, other departments find no members here and
        // drop out.
        const members = people.filter(({ person }) => person.departmentId === id);
        if (!members.length) return [];
        return {
          deptTitle: text,
          teamSalesAmount: members.reduce((sum, { sold }) => sum + sold, 0),
          customerNumber: members.reduce((sum, { person }) => sum + customerNumber(person), 0),
        };
      }),
      ({ teamSalesAmount }) => teamSalesAmount,
    ),
  };
});

crm.get(at('androidSales/getYearlyMonthlyAmount'), 'startTime endTime', ({ company, me, args }) => {
  const people = asked(company, me, args.operIds);
  const months = monthsBetween(args.startTime, args.endTime);
  // Runs once for sales and once for expenses, with the share of sales that counts in each month.
  // Months are rounded to whole yuan before the years are added up, so a yearly amount equals the
  // sum of its months.
  const amounts = (share: (month: string) => number) => {
    const monthly = months.map((month) => ({
      month: Number(month.slice(5)),
      year: Number(month.slice(0, 4)),
      monthAmount: Math.round(people.reduce((sum, person) => sum + soldIn(person, month), 0) * share(month) * 10_000),
    }));
    return {
      monthAmountList: monthly.map(({ month, monthAmount }) => ({ month, monthAmount })),
      yearAmountList: [...new Set(monthly.map(({ year }) => year))].map((year) => ({
        year,
        yearAmount: monthly.filter((each) => each.year === year).reduce((sum, { monthAmount }) => sum + monthAmount, 0),
      })),
    };
  };
  // Expenses are 20 to 26 percent of sales, by the month's remainder after division by four: July
  // leaves 3 and costs 26 percent, December leaves 0 and costs 20.
  return {
    amountOutput: amounts(() => 1),
    expenseOutput: amounts((month) => 0.2 + (Number(month.slice(5)) % 4) * 0.02),
  };
});

/** Targets and what came of them, person by person. */
function resultOf(
  company: Company,
  person: Person,
  year: number,
  month?: string,
  own: CustomerRecord[] = [],
): TargetResult {
  const planAmount = cents(monthTarget(person) * 12);
  // What was sold in the year; in the present one it still grows from month to month, while
  // planAmount covers all twelve from the start.
  const taxAmount = soldFrom(person, monthsOf(year));
  // Runs only when a month is asked for, so a caller that wants the year alone can leave own out.
  const monthly = (key: string): MonthTarget => ({
    saleTargetAmount: cents(monthTarget(person)),
    saleActualAmount: soldIn(person, key),
    customerTargetQuantity: 3,
    customerActualQuantity: own.filter(({ creationTime }) => creationTime.startsWith(key)).length,
    intentionTargetQuantity: 5,
    intentionActualQuantity: own.filter(({ intentionStatus }) => intentionStatus === 5).length,
    visitTargetQuantity: 20,
    visitActualQuantity: visitsIn(company, person, key),
  });
  return {
    targetItemId: `${person.number}-${year}`,
    operName: person.realName,
    planAmount,
    taxAmount,
    achievementRate: planAmount ? (taxAmount / planAmount) * 100 : 0,
    monthTargets: month ? [monthly(month)] : [],
  };
}
crm.get(at('androidSales/targetResultPage'), 'year', ({ company, me, args }) => {
  allow(me.role !== 'employee', '没有权限查看团队目标');
  return departments.flatMap(({ id, text }) => {
    const people = teamOf(company, me).filter(
      ({ departmentId, realName }) => departmentId === id && holds(realName, args.operName),
    );
    // A department goes when nobody in it matches the name searched for, so operQuantity counts
    // the matches and is at least 1.
    if (!people.length || !holds(text, args.deptTitle)) return [];
    const results = people.map((person) => resultOf(company, person, Number(args.year)));
    const sum = (field: 'planAmount' | 'taxAmount') => cents(results.reduce((all, result) => all + result[field], 0));
    const [planAmount, taxAmount] = [sum('planAmount'), sum('taxAmount')];
    // Comes from the sums, not from the mean of the people's rates, so a large target weighs more
    // than a small one.
    const achievementRate = planAmount ? (taxAmount / planAmount) * 100 : 0;
    return { deptId: id, deptTitle: text, operQuantity: people.length, planAmount, taxAmount, achievementRate };
  });
});
crm.get(at('androidSales/targetResultDetail'), 'deptId month', ({ company, me, args }) => {
  allow(me.role !== 'employee', '没有权限查看团队目标');
  const people = teamOf(company, me).filter(({ departmentId }) => departmentId === args.deptId);
  const ownCustomers = customersOf(company);
  // The month, as YYYY-MM, serves twice: its year for the yearly totals, the whole of it as the
  // key of the monthly figures.
  const year = Number(args.month.slice(0, 4));
  return { rows: people.map((person) => resultOf(company, person, year, args.month, ownCustomers(person))) };
});
