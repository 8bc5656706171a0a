/*
 * Turns the paged lists of the expense service into choices of id and name for pickers. Most
 * loaders share one signature of keyword, page and size: they pass the keyword on, ask for one
 * page and rewrite its rows. Projects differ, as a search among them runs here over a list that
 * each opened picker reads for itself. Two further functions read a whole list to settle on a
 * single kind or currency, and the last one pages through colleagues.
 */
import { refusal } from '@/api/ApiException';
import type { Page, PageOperation } from '@/api/client';
import { everyRow } from '@/api/findRow';
import { costClient, inPage } from './api';
import { MILEAGE } from './kinds';

/** What is chosen from the lists that the expense service keeps. */
export interface Choice {
  id: string;
  name: string;
  /** Of a currency. */
  code?: string;
}

interface Project {
  id: string;
  projectName: string;
}
interface Account {
  id: string;
  accountName: string;
}
interface Currency {
  id: string;
  currencyCode: string;
  currencyName: string;
  isEnabled?: boolean;
}
interface FeeItem {
  id: string;
  feeName: string;
  isEnabled?: boolean;
}
interface Operator {
  id?: string;
  userId?: string;
  userName: string;
  deptName?: string;
  phoneNumber?: string;
}

const { postList } = costClient;
/**
 * The keyword may be left out, as the search for the company's currency does; the flag may not, so
 * no list of this type is asked for without it.
 */
type Enabled = { keyword?: string; isEnabled: true };
const getFeeItemList = postList<Enabled, FeeItem>('/api/cost/basic/fee-item/GetPageList');
const getCurrencyList = postList<Enabled, Currency>('/api/cost/basic/currency/GetPageList');
const getFundAccountList = postList<Enabled, Account>('/api/cost/basic/fund-account/GetPageList');
const getProjectList = postList<{ projectStatus: 1 }, Project>('/api/cost/basic/project/GetPageList');
const getOperatorList = postList<{ keyword: string }, Operator>('/api/cost/basic/operator/GetPageList');

type LoadChoices = (keyword: string, page: number, size: number) => Promise<Page<Choice>>;

/**
 * Takes the operation, the way to build its query and the way to read a row, and gives back the
 * loader. Only the rows change: the total and whatever else the page carries come through from
 * inPage.
 */
const mapped =
  <Query, Row>(
    list: PageOperation<Query, Row>,
    query: (keyword: string) => Query,
    choice: (row: Row) => Choice,
  ): LoadChoices =>
  async (keyword: string, page: number, size: number) =>
    inPage(await list(query(keyword), page, size), choice);
const enabled = (keyword: string): Enabled => ({ keyword, isEnabled: true });

export const loadKinds = mapped(getFeeItemList, enabled, ({ id, feeName }) => ({ id, name: feeName }));
const loadCurrencies = mapped(getCurrencyList, enabled, ({ id, currencyCode, currencyName }) => ({
  id,
  name: currencyName,
  code: currencyCode,
}));
const loadAccounts = mapped(getFundAccountList, enabled, ({ id, accountName }) => ({ id, name: accountName }));

/** The service doesn't search projects: all of them are read once, when somebody begins to search. */
function openProjects(): LoadChoices {
  const query = { projectStatus: 1 } as const;
  const choice = ({ id, projectName }: Project) => ({ id, name: projectName });
  const loadSome = mapped(getProjectList, () => query, choice);
  // Belongs to one opened picker, since each call of openProjects makes its own. It holds the
  // promise rather than the rows, so searches typed while the first read still runs wait for that
  // same read.
  let all: Promise<Choice[]> | undefined;
  const loadAll = async () => (await everyRow((...page) => getProjectList(query, ...page))).map(choice);
  return async (keyword, page, size) => {
    if (!keyword) return loadSome('', page, size);
    all ??= loadAll().catch((error) => {
      // Forgets a failed read. Otherwise the rejected promise would stay here and every later
      // search in this picker would fail without asking again.
      all = undefined;
      throw error;
    });
    // Matches come as one page whatever page and size were asked for: three hits give three rows
    // and a total of 3. Case counts, and a project without a name never matches.
    const rows = (await all).filter(({ name }) => name?.includes(keyword));
    return { rows, total: rows.length };
  };
}

/** What can be chosen from; `open` begins a picker. */
export const sources: Record<
  'type' | 'currency' | 'paymentAccountId' | 'project',
  { title: string; open: () => LoadChoices }
> = {
  type: { title: '费用类型', open: () => loadKinds },
  currency: { title: '币种', open: () => loadCurrencies },
  paymentAccountId: { title: '付款账户', open: () => loadAccounts },
  project: { title: '关联项目', open: openProjects },
};

/** The kind of expense that pays for trips. */
export async function loadMileageKind(): Promise<Choice> {
  const known = await everyRow((...page) => getFeeItemList(enabled(MILEAGE), ...page));
  // The service's search may find more than the exact name, so name and flag are compared again
  // here. Taking the first two is enough to tell none, one and several apart.
  const [kind, another] = known.filter(({ feeName, isEnabled }) => feeName === MILEAGE && isEnabled);
  if (!kind) throw refusal('当前账套未配置启用的里程补贴费用类型，请联系管理员配置后重试');
  if (another) throw refusal('当前账套存在多个里程补贴费用类型，请联系管理员确认后重试');
  return { id: kind.id, name: kind.feeName };
}

/** The company's own currency: the one called CNY, or else one called RMB. */
export async function loadCostRmbCurrency(): Promise<Choice | undefined> {
  const all = await everyRow((...page) => getCurrencyList({ isEnabled: true }, ...page));
  const named = (code: string) =>
    all.find(({ currencyCode, isEnabled }) => isEnabled && currencyCode?.trim().toUpperCase() === code);
  // The code decides, not the place in the list: with RMB first and " cny " second, the second
  // wins, since codes are trimmed and put in capitals before they are compared. With neither, the
  // result is undefined.
  const found = named('CNY') ?? named('RMB');
  return found && { id: found.id, name: found.currencyName, code: found.currencyCode };
}

/** Colleagues with whom a claim may be shared. */
export async function loadOperators(keyword: string, page: number, size: number) {
  const answer = await getOperatorList({ keyword }, page, size);
  // The user's id goes before the row's own: userId "u1" with id "7" gives "u1", and id "7" alone
  // gives "7". A row with neither gets an empty id.
  return inPage(answer, ({ id, userId = id ?? '', userName, deptName, phoneNumber }) => ({
    id: userId,
    realName: userName,
    departmentName: deptName,
    phoneNumber,
  }));
}
