import type { Page } from '@/api/client';
import { everyRow } from '@/api/findRow';
import { quiet } from '@/api/Request';
import { companyToday } from '@/utils/companyTime';
import { grouped } from '@/utils/money';
import { DashboardApi } from './api';

/** A part of the company with one figure, and what the figure counts. */
export interface Board {
  title: string;
  note: string;
  unit: string;
  /** Anything but 0 is bad, and the card lies open then. */
  judged?: boolean;
  /** The figure, some of the records behind it (what, who, and how much), and the screens that count a part of it. */
  load: () => Promise<{ count?: number; rows?: (string | undefined)[][]; parts?: Way[] }>;
  /** The screens behind it; those that this build lacks stay away. */
  leadsTo: Way[];
}
type Way = [route: string, words: string, params?: object];

/** Days without a follow-up after which a customer counts as neglected. */
const NEGLECTED = 15;
const SHOWN = 3;

/** The first rows of a list, and how many there are; where no page says that, they are counted. */
async function counted<Row>(load: (page: number, size: number) => Promise<Page<Row>>) {
  const { rows, total } = await load(1, SHOWN);
  return { rows, count: total ?? (await everyRow(load)).length };
}
/** What is late is late in either. */
const CURRENCIES = ['人民币', '美元'];

export const boards: Board[] = [
  {
    title: '人员',
    note: '今日空闲',
    unit: '人',
    leadsTo: [['HrDashboardPage', '看人员']],
    async load() {
      const today = companyToday();
      const range = { startDate: today, endDate: today };
      // The rows say no more than the figure: nobody is more idle than the others.
      const { todayIdleCount } = await DashboardApi.GetTodayIdleDetail(range, 1, 1, quiet);
      return { count: todayIdleCount };
    },
  },
  {
    title: '项目',
    note: '逾期',
    unit: '个',
    judged: true,
    leadsTo: [['ProjectDashboardPage', '看项目']],
    async load() {
      const { rows, count } = await counted((page, size) =>
        DashboardApi.GetProjectMobileStatusList({ overdueOnly: true }, page, size, quiet),
      );
      return {
        count,
        rows: rows.map((project) => [project.projectName, project.principal, `${project.overdueDays ?? '--'} 天`]),
      };
    },
  },
  {
    title: '客户',
    note: '超期未跟进',
    unit: '家',
    judged: true,
    leadsTo: [['CustomerFollowDashboardPage', '看客户跟进']],
    async load() {
      const { rows, count } = await counted((page, size) =>
        DashboardApi.GetIntentionCustomerNotFollowPage({ days: NEGLECTED }, page, size, quiet),
      );
      return {
        count,
        rows: rows.map((each) => [each.customerName, each.followUserName, `${each.finalFollowDay ?? '--'} 天`]),
      };
    },
  },
  {
    title: '财务',
    note: '逾期合同',
    unit: '笔',
    judged: true,
    leadsTo: [['FinanceDashboardPage', '看财务']],
    async load() {
      const answers = await Promise.all(
        CURRENCIES.map((_, place) => DashboardApi.GetCustomerCurrencySummary({ currencyId: place + 1 }, 1, 20, quiet)),
      );
      const counts = answers.flatMap(({ overdueContractCount }) => overdueContractCount ?? []);
      const late = answers.flatMap(({ rows }) => rows).filter((each) => each.overdueContractCount);
      return {
        count: counts.length ? counts.reduce((sum, count) => sum + count) : undefined,
        rows: late
          .slice(0, SHOWN)
          .map((each) => [each.customerName, each.projectLeader, `${each.overdueContractCount} 笔`]),
        // The page behind knows one currency at a time.
        parts: answers.flatMap(({ overdueContractCount: count }, place): Way[] =>
          count
            ? [['FinanceDesignDetailPage', `${CURRENCIES[place]} ${grouped(count)} 笔`, { currencyId: place + 1 }]]
            : [],
        ),
      };
    },
  },
  {
    title: '资产',
    note: '固定资产',
    unit: '件',
    leadsTo: [
      ['FixedAssetPage', '看固定资产'],
      ['IntangibleAssetPage', '看无形资产'],
      ['BorrowRentAssetPage', '看借用和租赁'],
    ],
    load: async () => ({ count: (await DashboardApi.GetFixedAssetStatistics(quiet)).totalCount }),
  },
];
