import { refusal, taken } from '@/api/ApiException';
import { client, type Page } from '@/api/client';
import { writtenBy } from '@/api/ids';
import { userUtil } from '@/api/session';
import { sideSend } from '@/api/sideSend';
import { whenSignedIn } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import { instantNow } from '@/utils/companyTime';
import type { Expense, Mileage, Order, Summary } from './records';
import { costSystem, tenantId } from './session';

/** The tenant, as the service of the accounts writes it. */
const tenantHeader = (): Record<string, string> =>
  tenantId.get() ? { __tenant: writtenBy(AppConfig.COST_IAM_BASE_URL, tenantId.get()) } : {};

export const costClient = client({
  baseUrl: AppConfig.COST_BASE_URL,
  send: sideSend(costSystem, { headers: tenantHeader }),
});
const { get, postGet, postList } = costClient;

/** A trip as its service sends it: some name it only by the allowance. */
export type SentMileage = Omit<Mileage, 'id'> & { id?: string };
export const tripOf = (trip: SentMileage): Mileage => ({ ...trip, id: trip.id ?? trip.mileageSubsidyId ?? '' });

/** An expense as its service sends it: some name it only as a claim does. */
export type SentExpense = Omit<Expense, 'id' | 'mileages'> & { id?: string; mileages?: SentMileage[] };
export const expenseOf = (expense: SentExpense): Expense => ({
  ...expense,
  id: expense.id ?? expense.personalExpenseId ?? '',
  mileages: expense.mileages?.map(tripOf),
});

/** How a new record is called. Its service answers the id, by itself or in the record. */
export type Created = string | number | { id: string };
export const idIn = (answer: Created) => String(typeof answer === 'object' ? answer.id : answer);

/** A page with its rows read as something else. */
export const inPage = <Sent, Row>(answer: Page<Sent>, read: (row: Sent) => Row): Page<Row> => ({
  ...answer,
  rows: answer.rows.map(read),
});

const getExpense = get<{ id: string }, SentExpense | undefined>('/api/cost/expense/personal/:id');
const getOrder = get<{ id: string }, Order | undefined>('/api/cost/reimbursement/order/:id');
/** For what is gone the service answers nothing. */
const GONE = '记录不存在或已被删除';
const getUnlinked = postList<{ keyword: string; orderStatus: 0 }, SentExpense>(
  '/api/cost/expense/personal/GetUnlinkedPageList',
);

/** What several folders ask of the expense service. */
export const CostApi = {
  getSummary: postGet<{ month: string }, Summary>('/api/cost/workbench/summary'),
  getExpense: async (query: { id: string }) => expenseOf(taken(await getExpense(query), GONE)),
  getOrder: async (query: { id: string }) => taken(await getOrder(query), GONE),
  getUnlinkedExpensePageList: async (...query: Parameters<typeof getUnlinked>) =>
    inPage(await getUnlinked(...query), expenseOf),
};

export const loadSummary = () => CostApi.getSummary({ month: instantNow() });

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
