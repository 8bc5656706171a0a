import { refusal } from '@/api/ApiException';
import { accountSend } from '@/api/accountSend';
import { client, type Page, type PageOperation } from '@/api/client';
import { userUtil } from '@/api/session';
import { whenSignedIn } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import type { Expense, Mileage, Order, Summary } from './records';
import { costSystem, tenantId } from './session';

export const costClient = client({
  baseUrl: AppConfig.COST_BASE_URL,
  send: accountSend(costSystem, (): Record<string, string> => (tenantId.get() ? { __tenant: tenantId.get() } : {})),
});
const { get, postGet } = costClient;

/** A page of a list. An answer of any other shape is a failure: it must not pass for an empty list. */
export function costPage<Row>(answer: unknown): Page<Row> {
  const { rows, items, total } = (answer ?? {}) as { rows?: Row[]; items?: Row[]; total?: unknown };
  const list = rows ?? items;
  if (!Array.isArray(list) || total === undefined || !Number.isFinite(Number(total)))
    throw refusal('费控分页响应格式不匹配，请核对服务版本');
  return { rows: list, total: Number(total) };
}

/** Declares the operation that reads a list. */
export function costList<Query extends object, Row>(path: string): PageOperation<Query, Row> {
  const ask = postGet<object, unknown>(path, { nulls: ['total'] });
  return async (query, page, size, options) => costPage(await ask({ ...query, page, rows: size }, options));
}

/** Reads a list to its end. */
export async function everything<Query, Row>(list: PageOperation<Query, Row>, query: Query) {
  const all: Row[] = [];
  for (let page = 1; ; page++) {
    const { rows, total = 0 } = await list(query, page, 20);
    all.push(...rows);
    if (!rows.length || page * 20 >= total) return all;
  }
}

/** A trip as its service sends it: some name it only by the allowance. */
export type SentMileage = Omit<Mileage, 'id'> & { id?: string };
export const tripOf = (trip: SentMileage): Mileage => ({ ...trip, id: trip.id ?? trip.mileageSubsidyId ?? '' });

const getExpense = get<{ id: string }, Expense & { mileages?: SentMileage[] }>('/api/cost/expense/personal/:id');

/** What several folders ask of the expense service. */
export const CostApi = {
  getSummary: postGet<{ month: string }, Summary>('/api/cost/workbench/summary'),
  async getExpense(query: { id: string }): Promise<Expense> {
    const expense = await getExpense(query);
    return { ...expense, mileages: expense.mileages?.map(tripOf) };
  },
  getOrder: get<{ id: string }, Order>('/api/cost/reimbursement/order/:id'),
  getUnlinkedExpensePageList: costList<{ keyword: string; orderStatus: 0 }, Expense>(
    '/api/cost/expense/personal/GetUnlinkedPageList',
  ),
};

export const loadSummary = () => CostApi.getSummary({ month: new Date().toISOString() });

let known: { token: string; person: Promise<Summary> } | undefined;
/** The signed-in person as the expense service knows them; asked once for each sign-in. */
export async function costPerson(): Promise<Pick<Summary, 'userId' | 'userName'>> {
  await whenSignedIn(costSystem);
  const token = costSystem.identity.token.get() + userUtil.getUser()?.userGuid;
  if (known?.token !== token) known = { token, person: loadSummary() };
  const mine = known;
  try {
    const person = await mine.person;
    if (!person.userId) throw refusal('当前用户资料未加载，请返回报销首页重试加载');
    return person;
  } catch (error) {
    if (known === mine) known = undefined;
    throw error;
  }
}
