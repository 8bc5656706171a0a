/*
 * Derives sales contracts from the customers and answers from them what is owed, by whom and how
 * late. Everything rests on two figures per contract, the sum still owed and the days overdue,
 * which the summaries, rankings, overdue lists and finance dashboard then filter, group by
 * customer and add up. Totals are kept to one currency, since yuan and dollars can't be added.
 * Reminders take the same contracts and turn them into notices for the people responsible.
 */
import dayjs from 'dayjs';
import type {
  FinanceDashboard,
  OverdueContract,
  RankingRow,
} from '../../../src/modules/management/figures/finance/api';
import type { CustomerContracts } from '../../../src/modules/management/parts/api';
import { draw } from '../attendance/attendance';
import { collection, pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { refuse } from '../base/sandbox';
import { elements } from '../crm/backEnd';
import { customers } from '../crm/customers';
import { projects } from '../projectManagement';
import { dashboard, recordsOf } from './backEnd';
import { monthCost } from './costs';
import { type Anomaly, groupsOf, remind } from './reminders';

/** A contract with a customer. Its id is a whole number, as text. */
interface SalesContract {
  /**
   * Goes out as a number in contractId and comes back as one in reminders, so it must survive the
   * change from text to number and back.
   */
  id: string;
  customerName: string;
  name: string;
  number: string;
  signDate: string;
  dueDate: string;
  amount: number;
  received: number;
  /**
   * 1 is CNY, 2 is USD.
   */
  currencyId: 1 | 2;
  projectName: string;
  /** People, by their guid. */
  projectLeader: string;
  /**
   * May be missing; a reminder then goes to the project's leader.
   */
  businessLeader?: string;
}

const kinds = ['年度供货合同', '设备改造合同', '备件合同', '技术服务合同'];
export const contracts = collection<SalesContract>('salesContract', (company) =>
  customers(company)
    .all.filter(({ intentionStatus }) => intentionStatus === 5 || intentionStatus === 10)
    .flatMap(({ name, shortName, chargeId }, place) =>
      kinds.slice(0, 1 + (place % 3)).map((kind, index): SalesContract => {
        // Each customer gets one to three contracts, and a step of 4 keeps their numbers apart:
        // the third customer has 9, 10 and 11, the fourth begins at 13.
        const number = place * 4 + index + 1;
        // Goes round the projects. At least one must exist, or there is nothing to take apart
        // here.
        const { name: projectName, leader } = projects(company).all[number % projects(company).all.length]!;
        // One draw decides amount, age and payment together, so dearer contracts are also older.
        // With 0.5 the amount is 470000, signed 180 days ago and due 30 days ago; it is paid in
        // full unless the number divides by 3.
        const chance = draw(`contract ${number}`);
        const amount = Math.round(20 + chance * 900) * 1000;
        const signed = dayjs().subtract(30 + Math.round(chance * 300), 'day');
        return {
          id: String(7000 + number),
          customerName: name,
          name: `${shortName}${kind}`,
          number: `HT-${signed.format('YYMM')}-${String(number).padStart(3, '0')}`,
          signDate: signed.format('YYYY-MM-DD'),
          dueDate: signed.add(150, 'day').format('YYYY-MM-DD'),
          amount,
          // The older half is paid, but for every third.
          received: number % 3 && chance > 0.45 ? amount : Math.round(amount * 0.3),
          currencyId: place % 6 === 5 ? 2 : 1,
          projectName,
          projectLeader: leader,
          businessLeader: chargeId,
        };
      }),
    ),
);

const owed = ({ amount, received }: SalesContract) => amount - received;
/**
 * 0 when nothing is owed or the due day hasn't passed, so the result also serves as a yes or no in
 * filters. Only whole days count: on the due day itself it is still 0.
 */
export const overdueDays = (contract: SalesContract) =>
  owed(contract) > 0 ? Math.max(0, dayjs().diff(contract.dueDate, 'day')) : 0;
const sum = (list: SalesContract[], value: (contract: SalesContract) => number) =>
  list.reduce((total, contract) => total + value(contract), 0);

/**
 * The currency may come as text. A missing one becomes NaN, which matches no contract.
 */
const of = (company: Company, currencyId: unknown) =>
  contracts(company).all.filter((contract) => contract.currencyId === Number(currencyId));
const byCustomer = (list: SalesContract[]) => groupsOf(list, ({ customerName }) => customerName);
/**
 * Without a guid, or with one that nobody has, the name is undefined.
 */
const nameIn = (company: Company, guid = '') => company.person(guid)?.realName;

/** A customer with contracts on which something is still owed, all or some of them: that is what each row's amount says. */
const asCustomer = (
  company: Company,
  [customerName, list]: [string, SalesContract[]],
  shown = list,
): CustomerContracts => ({
  customerName,
  currencyId: list[0]!.currencyId,
  currencyName: list[0]!.currencyId === 1 ? 'CNY' : 'USD',
  totalContractCount: list.length,
  overdueContractCount: list.filter(overdueDays).length,
  projectLeader: nameIn(company, list[0]!.projectLeader),
  contracts: shown.map((contract) => ({
    contractId: Number(contract.id),
    contractName: contract.name,
    contractSignDate: contract.signDate,
    contractAmount: owed(contract),
    isOverdue: overdueDays(contract) > 0,
    projectLeader: nameIn(company, contract.projectLeader),
    businessLeader: nameIn(company, contract.businessLeader),
  })),
});

dashboard.get('GetCustomerCurrencySummary', 'pageNum pageSize currencyId', ({ company, args }) => {
  // Paid contracts are left out before grouping, so all counts below are of contracts on which
  // something is still owed.
  const open = of(company, args.currencyId).filter((contract) => owed(contract) > 0);
  const rows = byCustomer(open).map((customer) => asCustomer(company, customer));
  // The three counts cover all customers in this currency; only pageResult is cut to the page.
  return {
    customerCount: rows.length,
    totalContractCount: open.length,
    overdueContractCount: open.filter(overdueDays).length,
    pageResult: recordsOf(pageOf(rows, args)),
  };
});
dashboard.get('GetFinanceReport', 'currencyId', ({ company, args }) => ({
  nowReceivableTotal: sum(of(company, args.currencyId), owed),
}));

/**
 * Takes the figure to rank by and returns the ranking for it. contractAmount adds up the full
 * contracts whatever the figure, and customers whose figure is 0 drop out. The count includes paid
 * contracts.
 */
const ranking = (value: (contract: SalesContract) => number) => (company: Company, currencyId: unknown) =>
  byCustomer(of(company, currencyId))
    .map(([companyName, list]) => ({
      companyName,
      contractCount: list.length,
      contractAmount: sum(list, ({ amount }) => amount),
      amount: sum(list, value),
    }))
    .filter(({ amount }) => amount)
    .sort((a, b) => b.amount - a.amount);
const contribution = ranking(({ amount }) => amount);
const payback = ranking(owed);
const paged = (rows: RankingRow[], args: Record<string, unknown>) => ({
  ...recordsOf(pageOf(rows, args)),
  current: Number(args.pageNum),
  pages: Math.ceil(rows.length / Number(args.pageSize)),
});
dashboard.get('GetCustomerContributionRanking', 'pageNum pageSize currencyId', ({ company, args }) =>
  paged(contribution(company, args.currencyId), args),
);
dashboard.get('GetCustomerPaymentRanking', 'pageNum pageSize currencyId', ({ company, args }) => {
  // The ranking's `amount` is what is still owed here, so it goes out as waitAmount; the paging
  // fields pass through unchanged.
  const { records, ...page } = paged(payback(company, args.currencyId), args);
  return { ...page, records: (records as RankingRow[]).map(({ amount, ...row }) => ({ ...row, waitAmount: amount })) };
});

/**
 * Here contractAmount is the full contract, unlike in asCustomer, where it is what is owed. The
 * owed sum is not split: once the due day has passed, all of it counts as overdue, before that
 * none.
 */
const asOverdue = (company: Company, contract: SalesContract): OverdueContract => ({
  id: contract.id,
  contractId: Number(contract.id),
  contractNumber: contract.number,
  customerName: contract.customerName,
  projectName: contract.projectName,
  contractName: contract.name,
  contractAmount: contract.amount,
  pendingAmount: owed(contract),
  uncollectedAmount: owed(contract),
  overdueAmount: overdueDays(contract) ? owed(contract) : 0,
  overdueDays: overdueDays(contract),
  businessLeader: nameIn(company, contract.businessLeader),
  projectLeader: nameIn(company, contract.projectLeader),
});
/**
 * Without a name this gives the contracts of all customers, in both currencies.
 */
const ofCustomer = (company: Company, name: unknown) =>
  contracts(company).all.filter(({ customerName }) => !name || customerName === name);
/** Without a name, those of all customers in yuan: the answer has no place for a currency. */
dashboard.get('GetOverdueByCustomer', '', ({ company, args }) =>
  ofCustomer(company, args.customerName)
    .filter((contract) => overdueDays(contract) && (args.customerName || contract.currencyId === 1))
    .sort((a, b) => overdueDays(b) - overdueDays(a))
    .map((contract) => asOverdue(company, contract)),
);
// Contracts that aren't late come too, with 0 overdue days and an overdue amount of 0.
dashboard.get('GetAllOverdueByCustomer', 'customerName', ({ company, args }) =>
  ofCustomer(company, args.customerName).map((contract) => asOverdue(company, contract)),
);

/** Money that is late is the business of whoever looks after the customer, or else of whoever leads the project. */
export const asAnomaly = (contract: SalesContract): Anomaly => ({
  module: 'FINANCE',
  urgent: overdueDays(contract) > 60,
  recipientId: contract.businessLeader ?? contract.projectLeader,
  sourceName: contract.name,
  sourceNo: contract.number,
  fault: overdueDays(contract) ? `回款逾期 ${overdueDays(contract)} 天` : '请跟进回款',
  businessDate: contract.dueDate,
});

/** Takes the list of contract ids itself. */
dashboard.post('OneClickFinanceReminder', '', ({ company, args }) => {
  // The ids arrive as numbers, while contracts are kept under text.
  const chosen = elements<number>(args).map((id) => contracts(company).get(String(id)));
  if (!chosen.length) refuse('没有选择合同');
  // Each notice names whoever is responsible; more than 60 days late makes it urgent, and one that
  // isn't late only asks to follow up.
  remind(company, chosen.map(asAnomaly));
});

/**
 * Upper limits in days, in rising order. Each step begins where the one before it ends, so the
 * order can't be changed, and the endless last one catches the rest.
 */
const ages = [
  ['notDue', '未到期', 0],
  ['month', '逾期 30 天内', 30],
  ['quarter', '逾期 90 天内', 90],
  ['longer', '逾期 90 天以上', Number.POSITIVE_INFINITY],
] as const;
dashboard.get('GetFinanceDashboard', 'currencyId', ({ company, args }): FinanceDashboard => {
  const open = of(company, args.currencyId).filter((contract) => owed(contract) > 0);
  // Keeps the customers with something late and puts those who owe most on late contracts first.
  // The three shown further down list only their late contracts, though their counts take in all
  // open ones.
  const late = byCustomer(open)
    .map((customer) => ({ customer, contracts: customer[1].filter(overdueDays) }))
    .filter(({ contracts }) => contracts.length)
    .sort((a, b) => sum(b.contracts, owed) - sum(a.contracts, owed));
  // The current month isn't over, so the series ends with the one before it.
  const lastMonth = dayjs().startOf('month').subtract(1, 'month');
  return {
    receivables: ages.map(([key, label, upTo], index) => ({
      key,
      label,
      amount: sum(
        open.filter((contract) => {
          const days = overdueDays(contract);
          // The first step has no lower limit. A contract 45 days late fails 30 and lands in the
          // step up to 90, so each one is counted once.
          return days <= upTo && (!index || days > ages[index - 1]![2]);
        }),
        owed,
      ),
    })),
    overdueCustomers: late.slice(0, 3).map(({ customer, contracts }) => asCustomer(company, customer, contracts)),
    overdueCustomerCount: late.length,
    laborMonths: Array.from({ length: 12 }, (_, index) => {
      // Oldest first: in June this runs from June of last year to May.
      const month = lastMonth.subtract(11 - index, 'month').format('YYYY-MM');
      const { labor, total } = monthCost(company, month);
      // A percentage with one decimal: labor of 1 in a total of 3 gives 33.3.
      return { month, amount: labor, ratio: Math.round((labor / total) * 1000) / 10 };
    }),
  };
});
