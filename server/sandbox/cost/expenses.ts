/*
 * Keeps personal expenses and offers the trips whose mileage can still be claimed. Create and
 * Update shape their input with bodyOf, pass it through check and store it only then, so a refusal
 * changes nothing. Calls that name one expense fetch it through mine, which admits its owner
 * alone. An expense counts as linked once orderOf finds an order for it; that blocks deletion and
 * narrows who may change it and when.
 */
import dayjs from 'dayjs';
import { cents, totalOf } from '../../../src/utils/money';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { isAmount, numberOf } from '../base/invoices';
import { allow, refuse } from '../base/sandbox';
import { cost } from '../base/serviceAccounts';
import { tripsOf } from '../base/trips';
import { projects } from '../projectManagement';
import { isEditable, type Order, orderOf } from './holders';
import { currencies, feeItems, MILEAGE, rateOf } from './masterData';
import { expenseSamples } from './samples';

export interface Invoice {
  id: string;
  /** 0 another paper, 1 a special VAT invoice, 2 an ordinary one. */
  invoiceType: number;
  /**
   * Kept in the form that numberOf gives, so that numbers can be compared. No two invoices of a
   * company may share one.
   */
  invoiceNo: string;
  invoiceAmount: number;
  taxAmount: number;
  invoiceDate: string;
}

export interface Expense {
  id: string;
  code: string;
  feeItemId: string;
  occurDate: string;
  currencyId: string;
  /** Missing where a foreign amount was entered before anybody knew the rate. */
  exchangeRate?: number;
  /**
   * In the currency of currencyId; inYuan converts it.
   */
  totalAmount: number;
  ownerUserId: string;
  projectId?: string | null;
  reasonDesc: string;
  allocateType: number;
  /**
   * The routeId of each trip claimed. A trip belongs to one expense at most.
   */
  mileageSubsidyIds: string[];
  invoices: Invoice[];
  attachments: { id?: string; fileName: string; fileUrl: string; fileSize: number }[];
  isReplace?: boolean;
  replaceReason?: string;
}
/** One that is new has no id yet. */
type Typed = Omit<Expense, 'id'> & { id?: string };
export const expenses = collection<Expense>('costExpense', expenseSamples);

/** In yuan, to the cent. Nothing where the rate is missing. */
export const inYuan = ({ totalAmount, currencyId, exchangeRate = 0 }: Typed) => {
  // A rate in whole millionths keeps the product an integer. 12.34 at 7.1234 is 1234 × 7123400 =
  // 8790275600; divided by a million and rounded that is 8790 cents, or 87.9 yuan.
  const millionths = currencyId === 'cny' ? 1_000_000 : Math.round(exchangeRate * 1_000_000);
  return Math.round((cents(totalAmount) * millionths) / 1_000_000) / 100;
};

/** A trip to a customer is paid by the project there. */
const paying = (company: Company, { routeEnd, amount }: ReturnType<typeof tripsOf>[number]) =>
  projects(company)
    .all.filter(({ type, customer }) => type === 0 && routeEnd.includes(customer))
    .slice(0, 1)
    .map(({ id, name }) => ({ projectId: id, projectName: name, allocateAmount: amount }));

/** The trips that somebody may claim, each with its allowance. */
const mileagesOf = (company: Company, person: Person) =>
  tripsOf(company, person).map((trip) => ({
    id: trip.routeId,
    getOnTime: `${trip.date} 08:00:00`,
    reasonDesc: trip.planDispatchIdName || `去${trip.routeEnd}`,
    actualMileage: trip.mileage,
    referenceMileage: Math.round(trip.mileage),
    subsidyAmount: trip.amount,
    getOnAddress: trip.routeStart,
    getOffAddress: trip.routeEnd,
    allocates: paying(company, trip),
  }));
/**
 * Looks the trips up afresh among the owner's own, so an id that isn't among them silently drops
 * out. The check compares the counts to notice that.
 */
const mileages = (company: Company, { ownerUserId, mileageSubsidyIds }: Typed) => {
  const owner = company.person(ownerUserId);
  return owner ? mileagesOf(company, owner).filter(({ id }) => mileageSubsidyIds.includes(id)) : [];
};
/**
 * The exception is the expense being changed, whose own trips would otherwise count as taken.
 */
const usedMileages = (company: Company, except?: string) =>
  expenses(company).all.flatMap(({ id, mileageSubsidyIds }) => (id === except ? [] : mileageSubsidyIds));

/**
 * Names are looked up at each call and not stored, so they follow a renamed project or person. The
 * trip ids give way to the trips themselves.
 */
export function expenseView(company: Company, expense: Expense) {
  const { mileageSubsidyIds, ...fields } = expense;
  return {
    ...fields,
    feeItemName: feeItems.find(({ id }) => id === expense.feeItemId)?.feeName,
    currencyCode: currencies.find(({ id }) => id === expense.currencyId)?.currencyCode,
    ownerUserName: company.person(expense.ownerUserId)?.realName,
    projectName: projects(company).find(expense.projectId ?? '')?.name,
    orderStatus: orderOf(company, expense.id) ? 1 : 0,
    mileages: mileages(company, expense),
  };
}

/** What staff have spent and not got back yet, newest first. */
export const unpaidExpenses = (company: Company) =>
  expenses(company)
    .all.filter(({ id }) => orderOf(company, id)?.paid !== 'whole')
    .map((expense) => {
      const { feeItemName, ownerUserName, projectName, reasonDesc, occurDate, id } = expenseView(company, expense);
      return { id, ownerUserName, projectName, feeItemName, reasonDesc, occurDate, amount: inYuan(expense) };
    })
    .sort((one, other) => other.occurDate.localeCompare(one.occurDate));

/**
 * The Swedish locale writes 2027-03-09, in the server's time zone, so days can be compared as
 * text.
 */
const today = () => new Date().toLocaleDateString('sv');
/**
 * The pattern alone would let 2027-13-01 through; Date.parse gives NaN for it.
 */
const isDay = (text = '') => /^\d{4}-\d{2}-\d{2}$/.test(text) && !Number.isNaN(Date.parse(text));
/**
 * The sum is in cents, so it must be compared with cents and not with an amount in yuan.
 */
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + cents(amount), 0);

function checkInvoices(company: Company, { id, invoices, totalAmount }: Typed) {
  // Leaves out the expense being changed, or its own invoices would clash with themselves. A new
  // one has no id, and nothing is left out.
  const others = expenses(company).all.filter((other) => other.id !== id);
  const known = new Set(others.flatMap(({ invoices }) => invoices.map(({ invoiceNo }) => invoiceNo)));
  for (const { invoiceNo, invoiceDate, invoiceAmount } of invoices) {
    if (!invoiceNo) refuse('请输入发票号码');
    if (known.has(invoiceNo)) refuse('发票号码已存在');
    // Makes a number that appears twice within this expense clash as well.
    known.add(invoiceNo);
    if (!isDay(invoiceDate)) refuse('请选择有效的开票日期');
    if (invoiceDate > today()) refuse('开票日期不能晚于今天');
    if (!isAmount(invoiceAmount)) refuse('发票金额必须大于零');
  }
  const total = sum(invoices.map(({ invoiceAmount }) => invoiceAmount));
  // Invoices of 60 and 50 cover a claim of 100, as 11000 cents is not below 10000. An expense
  // without invoices passes.
  if (invoices.length && total < cents(totalAmount)) refuse('发票金额不能小于报销金额');
  const isSpecial = invoices.some(({ invoiceType }) => invoiceType === 1);
  // A single special invoice binds the whole sum: with one among those 60 and 50, the claim must
  // be exactly 110.
  if (isSpecial && total !== cents(totalAmount)) refuse('专票报销金额必须等于发票合计');
}

/** The rules that every expense keeps, in the order in which people hear of them. */
function check(company: Company, me: Person, expense: Typed) {
  const { id, feeItemId, ownerUserId, occurDate, currencyId, exchangeRate, mileageSubsidyIds } = expense;
  const holder = id ? orderOf(company, id) : undefined;
  // A linked expense may still be changed by the order's applicant while that order is editable.
  if (holder && !(isEditable(company, holder) && holder.applicantUserId === me.userGuid))
    refuse('已关联单据的费用不能直接修改');
  const kind = feeItems.find((item) => item.id === feeItemId) ?? refuse('请选择费用类型');
  allow(ownerUserId === me.userGuid, '只能记自己的费用');
  if (!isDay(occurDate)) refuse('请选择有效的发生日期');
  if (occurDate > today()) refuse('发生日期不能晚于今天');
  if (!currencies.some((currency) => currency.id === currencyId)) refuse('请选择币种');
  // The rate must be exactly that of the month of the expense. dayjs counts months from 0, so
  // March gives 2 + 1 = 3.
  if (currencyId !== 'cny' && exchangeRate !== rateOf(currencyId, dayjs(occurDate).month() + 1)) refuse('汇率无效');
  // A missing rate counts as 0 in inYuan, so a foreign expense without one is refused here.
  if (!isAmount(expense.totalAmount) || !(inYuan(expense) > 0)) refuse('报销金额必须大于零');
  checkInvoices(company, expense);
  const used = usedMileages(company, id);
  if (mileageSubsidyIds.some((each) => used.includes(each))) refuse('里程已被其他费用使用');
  if (kind.feeName !== MILEAGE) return;
  const trips = mileages(company, expense);
  // An unknown, foreign or repeated id leaves fewer trips than ids: the same id twice finds one
  // trip for two.
  if (!trips.length || trips.length !== mileageSubsidyIds.length) refuse('请选择有效的里程记录');
  const allowance = sum(trips.map(({ subsidyAmount }) => subsidyAmount));
  // Allowances of 12.4 and 8.8 come to 2120 cents, so the claim must be 21.2 yuan exactly.
  if (currencyId !== 'cny' || allowance !== cents(expense.totalAmount)) refuse('里程补贴金额须按已选里程计算');
}

/**
 * What Create and Update both ask for. The other fields are optional, and some get a default in
 * bodyOf.
 */
const fields = 'feeItemId occurDate currencyId exchangeRate totalAmount ownerUserId invoices mileageSubsidyIds';
/**
 * Picks the known fields one by one, so an id or code sent along never reaches the stored expense.
 * A field left out isn't kept from before: an update without reasonDesc stores an empty one. An
 * invoice that already has an id keeps it.
 */
const bodyOf = (company: Company, args: object) => {
  const { feeItemId, occurDate, currencyId, exchangeRate, totalAmount, ownerUserId, projectId, ...more } =
    args as Expense;
  const { reasonDesc = '', allocateType = 0, mileageSubsidyIds, invoices, attachments = [], ...replaced } = more;
  const { isReplace, replaceReason } = replaced;
  return {
    ...{ feeItemId, occurDate, currencyId, exchangeRate, totalAmount, ownerUserId, projectId },
    ...{ reasonDesc, allocateType, mileageSubsidyIds, attachments, isReplace, replaceReason },
    invoices: invoices.map((invoice) => ({
      ...invoice,
      id: invoice.id ?? company.nextId(),
      invoiceNo: numberOf(invoice.invoiceNo),
    })),
  };
};
const at = (name: string) => `/api/cost/expense/personal/${name}`;

cost.post(at('Create'), fields, ({ company, me, args }) => {
  const expense = { ...bodyOf(company, args), code: `FY-${company.nextId()}` };
  check(company, me, expense);
  return expenses(company).add(expense).id;
});
cost.put(at('Update'), `id ${fields}`, ({ company, me, args }) => {
  const known = mine(company, me, args.id);
  // A merged copy, so the stored expense stays untouched until the check has passed. The id and
  // code come from the known one.
  const expense = { ...known, ...bodyOf(company, args) };
  check(company, me, expense);
  Object.assign(known, expense);
});

function mine(company: Company, me: Person, id: string) {
  const expense = expenses(company).get(id);
  allow(expense.ownerUserId === me.userGuid, '只能查看自己的费用');
  return expense;
}
cost.delete(at('Delete'), 'id', ({ company, me, args }) => {
  const { id } = mine(company, me, args.id);
  if (orderOf(company, id)) refuse('已关联单据的费用不能删除');
  expenses(company).remove(id);
});

/**
 * Filters after the view is built, because orderStatus and feeItemName exist only there. Without
 * an orderStatus it lists the unlinked ones.
 */
const listed = ({ company, me, args }: { company: Company; me: Person; args: Record<string, string> }) => {
  const found = expenses(company)
    .all.filter(({ ownerUserId }) => ownerUserId === me.userGuid)
    .map((expense) => expenseView(company, expense))
    .filter(({ orderStatus }) => orderStatus === Number(args.orderStatus ?? 0))
    .filter(({ code, reasonDesc, feeItemName }) => `${code}${reasonDesc}${feeItemName}`.includes(args.keyword ?? ''))
    .sort((one, other) => other.occurDate.localeCompare(one.occurDate));
  return pageOf(found, args);
};
cost.post(at('GetPageList'), 'page rows', listed);
// Sets orderStatus last, so it wins over one that the caller sent.
cost.post(at('GetUnlinkedPageList'), 'page rows', (call) =>
  listed({ ...call, args: { ...call.args, orderStatus: '0' } }),
);
cost.get(at(':id'), '', ({ company, me, args }) => expenseView(company, mine(company, me, args.id)));

/** The trips that no expense has claimed yet. */
function freeMileages(company: Company, me: Person) {
  // No exception is passed, so trips of an expense under change count as taken too.
  const used = usedMileages(company);
  return mileagesOf(company, me).filter(({ id }) => !used.includes(id));
}
cost.post('/api/cost/mileage/subsidy/GetSelectableList', 'page rows', ({ company, me, args }) =>
  pageOf(freeMileages(company, me), args),
);
cost.get('/api/cost/mileage/subsidy/GetSummary', '', ({ company, me }) => {
  const free = freeMileages(company, me);
  return {
    subsidyAmount: totalOf(free.map(({ subsidyAmount }) => subsidyAmount)),
    actualMileage: totalOf(free.map(({ actualMileage }) => actualMileage)),
    count: free.length,
  };
});

// Only reports and refuses nothing. The number alone decides; amount and date play no part.
cost.post('/api/cost/invoice/Check', 'invoiceNo invoiceAmount invoiceDate', ({ company, args }) => {
  const usedBy = expenses(company)
    .all.filter(({ invoices }) => invoices.some(({ invoiceNo }) => invoiceNo === numberOf(args.invoiceNo)))
    .map(({ code }) => code);
  return { duplicated: usedBy.length > 0, usedBy };
});

/** What an order comes to. Amounts without a rate wait until they have one. */
export const orderTotal = (company: Company, { personalExpenseIds }: Order) =>
  totalOf(personalExpenseIds.map((id) => inYuan(expenses(company).get(id))));
