import { refusal } from '@/api/ApiException';
import { accountSend } from '@/api/accountSend';
import { client, type Page, type PageOperation } from '@/api/client';
import { userUtil } from '@/api/session';
import { whenSignedIn } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import type { Expense, Order, Summary } from './records';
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

/** What several folders ask of the expense service. */
export const CostApi = {
  getSummary: postGet<{ month: string }, Summary>('/api/cost/workbench/summary'),
  getExpense: get<{ id: string }, Expense>('/api/cost/expense/personal/:id'),
  getOrder: get<{ id: string }, Order>('/api/cost/reimbursement/order/:id'),
  getUnlinkedExpensePageList: costList<{ keyword: string }, Expense>('/api/cost/expense/personal/GetUnlinkedPageList'),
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
