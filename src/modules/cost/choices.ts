import { refusal } from '@/api/ApiException';
import type { Page, PageOperation } from '@/api/client';
import { costList } from './api';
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
}

type Enabled = { keyword?: string; isEnabled: true };
const getFeeItemList = costList<Enabled, FeeItem>('/api/cost/basic/fee-item/GetPageList');
const getCurrencyList = costList<Enabled, Currency>('/api/cost/basic/currency/GetPageList');
const getFundAccountList = costList<Enabled, Account>('/api/cost/basic/fund-account/GetPageList');
const getProjectList = costList<{ projectStatus: 1 }, Project>('/api/cost/basic/project/GetPageList');
const getOperatorList = costList<{ keyword: string }, Operator>('/api/cost/basic/operator/GetPageList');

/** Reads a list to its end. */
async function everything<Query, Row>(list: PageOperation<Query, Row>, query: Query) {
  const all: Row[] = [];
  for (let page = 1; ; page++) {
    const { rows, total = 0 } = await list(query, page, 20);
    all.push(...rows);
    if (!rows.length || page * 20 >= total) return all;
  }
}

const mapped =
  <Query, Row>(list: PageOperation<Query, Row>, query: (keyword: string) => Query, choice: (row: Row) => Choice) =>
  async (keyword: string, page: number, size: number): Promise<Page<Choice>> => {
    const answer = await list(query(keyword), page, size);
    return { ...answer, rows: answer.rows.map(choice) };
  };
const enabled = (keyword: string): Enabled => ({ keyword, isEnabled: true });

export const sources = {
  type: { title: '费用类型', load: mapped(getFeeItemList, enabled, ({ id, feeName }) => ({ id, name: feeName })) },
  currency: {
    title: '币种',
    load: mapped(getCurrencyList, enabled, ({ id, currencyCode, currencyName }) => ({
      id,
      name: currencyName,
      code: currencyCode,
    })),
  },
  paymentAccountId: {
    title: '付款账户',
    load: mapped(getFundAccountList, enabled, ({ id, accountName }) => ({ id, name: accountName })),
  },
  project: {
    title: '关联项目',
    /** The service doesn't search them. */
    async load(keyword: string, page: number, size: number): Promise<Page<Choice>> {
      const query = { projectStatus: 1 } as const;
      const choice = ({ id, projectName }: Project) => ({ id, name: projectName });
      if (!keyword) return mapped(getProjectList, () => query, choice)('', page, size);
      const rows = (await everything(getProjectList, query)).map(choice).filter(({ name }) => name.includes(keyword));
      return { rows, total: rows.length };
    },
  },
};

/** The kind of expense that pays for trips. */
export async function loadMileageKind(): Promise<Choice> {
  const known = await everything(getFeeItemList, enabled(MILEAGE));
  const [kind, another] = known.filter(({ feeName, isEnabled }) => feeName === MILEAGE && isEnabled);
  if (!kind) throw refusal('当前账套未配置启用的里程补贴费用类型，请联系管理员配置后重试');
  if (another) throw refusal('当前账套存在多个里程补贴费用类型，请联系管理员确认后重试');
  return { id: kind.id, name: kind.feeName };
}

/** The company's own currency: the one called CNY, or else one called RMB. */
export async function loadCostRmbCurrency(): Promise<Choice | undefined> {
  const all = await everything(getCurrencyList, { isEnabled: true });
  const named = (code: string) =>
    all.find(({ currencyCode, isEnabled }) => isEnabled && currencyCode?.trim().toUpperCase() === code);
  const found = named('CNY') ?? named('RMB');
  return found && { id: found.id, name: found.currencyName, code: found.currencyCode };
}

/** Colleagues with whom a claim may be shared. */
export async function loadOperators(keyword: string, page: number, size: number) {
  const answer = await getOperatorList({ keyword }, page, size);
  const rows = answer.rows.map(({ id, userId = id ?? '', userName, deptName }) => ({
    id: userId,
    realName: userName,
    position: deptName,
  }));
  return { ...answer, rows };
}
