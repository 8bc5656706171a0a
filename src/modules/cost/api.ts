import { refusal } from '@/api/ApiException';
import { accountSend } from '@/api/accountSend';
import { client } from '@/api/client';
import { userUtil } from '@/api/session';
import { whenSignedIn } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import type { Expense, Order, Summary } from './records';
import { costSystem, tenantId } from './session';

const dialect = {
  baseUrl: AppConfig.COST_BASE_URL,
  send: accountSend(costSystem, (): Record<string, string> => (tenantId.get() ? { __tenant: tenantId.get() } : {})),
};
export const costClient = client(dialect);
/** Its portal of approvals, which calls the size of a page otherwise. */
export const approvalClient = client({ ...dialect, pageFields: ['page', 'size'] });
const { get, postGet, postList } = costClient;

/** What several folders ask of the expense service. */
export const CostApi = {
  getSummary: postGet<{ month: string }, Summary>('/api/cost/workbench/summary'),
  getExpense: get<{ id: string }, Expense>('/api/cost/expense/personal/:id'),
  getOrder: get<{ id: string }, Order>('/api/cost/reimbursement/order/:id'),
  getUnlinkedExpensePageList: postList<{ keyword: string }, Expense>('/api/cost/expense/personal/GetUnlinkedPageList'),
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
