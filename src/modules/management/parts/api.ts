import { bossKanban } from '@/api/BossKanbanService';
import { type PageOperation, toPage } from '@/api/client';
import { figureIn } from '@/utils/figure';

const { get, list, load } = bossKanban;
/** Where the management back end keeps what executives read. */
export const at = (operation: string) => `/mobilemasterapi/dashboard/${operation}`;

/** Some answers come bare, some within `data`. */
export const content = <Content>(answer: unknown) =>
  ((answer as { data?: Content } | null)?.data ?? answer ?? undefined) as Content | undefined;

/** Somebody without a planned or assigned task. */
export interface IdlePerson {
  /** A path of the main back end. */
  faceImgUrl?: string;
  personName?: string;
  position?: string;
  /** Hours, as a number or as a text that holds it. */
  todayIdleDuration?: number | string;
  department?: string;
  manager?: string;
}

export interface ProjectStatus {
  projectId: string;
  projectName?: string;
  members?: { personId: string; personName?: string; faceImgUrl?: string }[];
  milestoneNodes?: { id: string; milestoneTemplateDetail?: string; description?: string }[];
  currentMilestone?: { id: string };
  /** Per cent. */
  progress?: number;
  principal?: string;
  startTime?: string;
  endTime?: string;
  completionTime?: string;
  overdueDays?: number;
}

/** A customer whose planned follow-up is overdue. */
export interface UnfollowedCustomer {
  customerName?: string;
  planFollowTime?: string;
  /** Days without a follow-up, as a number or as a text. */
  finalFollowDay?: number | string;
  followUserName?: string;
  followUserPhone?: string;
  followUserContact?: string;
}

export interface CustomerContracts {
  customerName?: string;
  currencyId?: number;
  currencyName?: string;
  totalContractCount?: number;
  overdueContractCount?: number;
  projectLeader?: string;
  contracts?: {
    contractId: string | number;
    contractName?: string;
    contractSignDate?: string;
    contractAmount?: number;
    isOverdue?: boolean;
    projectLeader?: string;
    businessLeader?: string;
  }[];
}

type ContractCounts = Record<'customerCount' | 'totalContractCount' | 'overdueContractCount', number>;

const customersNotFollowed = get<{ page: number; rows: number; days: number }, unknown>(
  at('GetIntentionCustomerNotFollowPage'),
);
const idleDetail = get<object, { todayIdleCount?: number; page?: unknown } | null>(at('GetTodayIdleDetail'));
const currencySummary = get<object, (Partial<ContractCounts> & { pageResult?: unknown }) | null>(
  at('GetCustomerCurrencySummary'),
);

/** What the overview and the pages behind it both ask of the management back end. */
export const CompanyApi = {
  GetTodayIdleDetail: (async (query, pageNum, pageSize, options) => {
    const { page, todayIdleCount } = (await idleDetail({ ...query, pageNum, pageSize }, options)) ?? {};
    return { ...toPage<IdlePerson>(page, pageNum), todayIdleCount };
  }) as PageOperation<{ startDate: string; endDate: string }, IdlePerson, { todayIdleCount?: number }>,
  GetProjectMobileStatusList: list<{ overdueOnly: boolean; statusCode?: string }, ProjectStatus>(
    at('GetProjectMobileStatusList'),
  ),
  GetIntentionCustomerNotFollowPage: (async ({ days }, page, rows, options) =>
    toPage(await customersNotFollowed({ page, rows, days }, options), page)) as PageOperation<
    { days: number },
    UnfollowedCustomer
  >,
  /** `currencyId` 1 is yuan, 2 is dollars. */
  GetCustomerCurrencySummary: (async (query, pageNum, pageSize, options) => {
    const answer = (await currencySummary({ ...query, pageNum, pageSize }, options)) ?? {};
    // Only these: it may add up more, under the names of a page's own fields.
    return {
      ...toPage<CustomerContracts>(answer.pageResult, pageNum),
      customerCount: figureIn(answer.customerCount) ?? 0,
      totalContractCount: figureIn(answer.totalContractCount) ?? 0,
      overdueContractCount: figureIn(answer.overdueContractCount) ?? 0,
    };
  }) as PageOperation<{ currencyId: number }, CustomerContracts, ContractCounts>,
  GetFixedAssetStatistics: load<{ totalCount?: number; totalValue?: number }>(at('GetFixedAssetStatistics')),
};
