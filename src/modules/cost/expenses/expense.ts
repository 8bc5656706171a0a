import { refusal } from '@/api/ApiException';
import { idsOf } from '@/api/ids';
import { AppConfig } from '@/config/AppConfig';
import { companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { cents, inYuan, totalOf } from '@/utils/money';
import { asSent } from '@/utils/normalized';
import { costPerson } from '../api';
import { type Choice, loadCostRmbCurrency } from '../choices';
import { MILEAGE } from '../kinds';
import { amountFault, isRmbCurrency } from '../money';
import type { Expense, Invoice, Mileage } from '../records';
import { ExpenseApi, type ExpenseBody } from './api';
import { invoiceOf, paperOf } from './invoice';
import { allowanceOf } from './mileage';

/** An expense while somebody notes it. */
export interface ExpenseDraft
  extends Pick<Expense, 'feeItemName' | 'occurDate' | 'reasonDesc' | 'isReplace' | 'replaceReason' | 'allocateType'> {
  id?: string;
  feeItemId?: string;
  /** Missing as long as nobody chose one: then it is the company's own. */
  currencyId?: string;
  currencyCode: string;
  exchangeRate: string;
  /** The month whose rate was taken, "2027-03". */
  rateDate?: string;
  totalAmount: string;
  ownerUserId?: string;
  project?: Choice;
  mileages: Mileage[];
  invoices: Invoice[];
  attachments: NonNullable<Expense['attachments']>;
}

export const newExpense = (): ExpenseDraft => ({
  occurDate: companyToday(),
  currencyCode: 'CNY',
  exchangeRate: '1',
  totalAmount: '',
  reasonDesc: '',
  mileages: [],
  invoices: [],
  attachments: [],
});

export function draftOf(expense: Expense): ExpenseDraft {
  const { projectId, projectName, mileages, invoices, attachments, totalAmount, exchangeRate, ...rest } = expense;
  const occurDate = rest.occurDate?.slice(0, 10) ?? '';
  return {
    ...rest,
    occurDate,
    currencyCode: rest.currencyCode || 'CNY',
    exchangeRate: String(exchangeRate ?? ''),
    rateDate: exchangeRate ? occurDate.slice(0, 7) : undefined,
    totalAmount: inYuan(cents(totalAmount)),
    project: projectId ? { id: projectId, name: projectName ?? '' } : undefined,
    mileages: mileages ?? [],
    invoices: invoices ?? [],
    attachments: attachments ?? [],
  };
}

const yuan = { currencyId: undefined, currencyCode: 'CNY', exchangeRate: '1', rateDate: undefined };

/** Another kind: trips belong to the mileage allowance alone, and so does the amount that they come to. */
export function withKind(draft: ExpenseDraft, { id, name }: Choice): Partial<ExpenseDraft> {
  if (id === draft.feeItemId) return {};
  const isAboutTrips = [name, draft.feeItemName].includes(MILEAGE);
  return {
    feeItemId: id,
    feeItemName: name,
    mileages: [],
    allocateType: 0,
    ...(isAboutTrips && { totalAmount: '' }),
    ...(name === MILEAGE && yuan),
  };
}

export const withTrips = (mileages: Mileage[]): Partial<ExpenseDraft> => ({
  mileages,
  totalAmount: allowanceOf(mileages).toFixed(2),
  ...yuan,
});

export const tripWords = (trips: Mileage[]) =>
  trips.length ? `${trips.length} 段，${totalOf(trips.map(({ actualMileage }) => actualMileage))} 公里` : undefined;

/** Invoices say how much was spent and when. A mileage allowance follows its trips instead. */
export function withInvoices(invoices: Invoice[], draft: ExpenseDraft): Partial<ExpenseDraft> {
  if (draft.feeItemName === MILEAGE) return {};
  const isNew = invoices.some((invoice) => !draft.invoices.includes(invoice));
  const day = isNew && invoices[0]?.invoiceDate?.slice(0, 10);
  return {
    totalAmount: invoices.length ? totalOf(invoices.map(({ invoiceAmount }) => invoiceAmount)).toFixed(2) : '',
    ...(day && { occurDate: day }),
  };
}

/** Elsewhere a `currencyId` is a code and goes out to the letter; here it is an id like any other. */
const currencyAsSent = (id: string) => asSent(id, idsOf(AppConfig.COST_BASE_URL).write, 'id') as string;

/** Another currency, with the rate of the month in which the money was spent. */
export async function withCurrency({ occurDate }: ExpenseDraft, { id, code = '' }: Choice) {
  const chosen = { currencyId: id, currencyCode: code };
  if (isRmbCurrency(code)) return { ...yuan, ...chosen };
  const day = dayjs(occurDate);
  const [rateYear, rateMonth] = [day.year(), day.month() + 1];
  const { rows } = await ExpenseApi.getCurrencyRates({ currencyId: currencyAsSent(id), rateYear, rateMonth }, 1, 20);
  const rate = rows.find(
    (row) =>
      row.isEnabled &&
      String(row.currencyId) === id &&
      Number(row.rateYear) === rateYear &&
      Number(row.rateMonth) === rateMonth &&
      Number(row.exchangeRate) > 0 &&
      Number(row.exchangeRate) <= 100_000,
  );
  if (!rate) throw refusal(`${code} 在${rateYear}年${rateMonth}月未配置有效汇率，请联系管理员配置`);
  return { ...chosen, exchangeRate: String(rate.exchangeRate), rateDate: occurDate.slice(0, 7) };
}

/** What keeps an expense from being sent. */
export function faultIn(draft: ExpenseDraft): string | undefined {
  const { feeItemId, totalAmount, currencyCode, exchangeRate, rateDate, occurDate, mileages, feeItemName } = draft;
  if (!feeItemId) return '请选择费用类型';
  if (feeItemName === MILEAGE && !mileages.length) return '请选择有效的里程记录';
  const odd = amountFault(totalAmount);
  if (odd) return odd;
  if (!isRmbCurrency(currencyCode)) {
    if (!(Number(exchangeRate) > 0)) return '还没有汇率，请重新选择币种以获取月度汇率';
    if (rateDate !== occurDate.slice(0, 7)) return '发生月份已变更，请重新选择币种以获取月度汇率';
  }
  return cents(totalAmount) > 0 ? undefined : '请填写金额';
}

/** A draft that was begun before the person and the company's currency were known takes them now. */
export async function bodyOf(draft: ExpenseDraft): Promise<ExpenseBody> {
  const { id, feeItemId = '', occurDate, reasonDesc, project, mileages, invoices, attachments } = draft;
  const [person, currency] = await Promise.all([
    draft.ownerUserId ?? costPerson().then(({ userId }) => userId),
    draft.currencyId ?? loadCostRmbCurrency().then((found) => found?.id),
  ]);
  if (!currency) throw refusal('服务端未配置启用的人民币，请选择可用币种');
  return {
    id,
    feeItemId,
    occurDate,
    reasonDesc,
    currencyId: currencyAsSent(currency),
    exchangeRate: isRmbCurrency(draft.currencyCode) ? 1 : Number(draft.exchangeRate),
    totalAmount: cents(draft.totalAmount) / 100,
    ownerUserId: person,
    isReplace: !!draft.isReplace,
    replaceReason: draft.replaceReason ?? '',
    allocateType: draft.allocateType || (mileages.length ? 2 : 0),
    projectId: project?.id ?? null,
    mileageSubsidyIds: mileages.map(({ id }) => id),
    // A stored one goes back as it came.
    invoices: invoices.map((invoice) => (invoice.id ? invoice : invoiceOf(paperOf(invoice)))),
    attachments: attachments.map((file, sort) => ({ ...file, sort })),
  };
}
