/*
 * Builds the expenses and claims a company starts with. Short tuples in `lines` and `claims` are
 * expanded into full records, with defaults first and the tuple's own extras last. Claims refer to
 * expenses by ids that derive from the order of `lines`, so the two tables have to be changed
 * together. Dates are relative to the day on which the samples are built.
 */
import dayjs from 'dayjs';
import { documents } from '../approvals/documents';
import type { Company } from '../base/company';
import type { Expense } from './expenses';
import type { Order } from './holders';
import { feeItems } from './masterData';

const ago = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');
/**
 * Takes a day of the previous month. Keep it at 28 or below: a day that month lacks would roll
 * over into the current one.
 */
const lastMonth = (day: number) => dayjs().subtract(1, 'month').date(day).format('YYYY-MM-DD');

/**
 * `bare` marks an expense without an invoice. It is split off during expansion and doesn't end up
 * in the record.
 */
type Line = [
  person: string,
  kind: string,
  totalAmount: number,
  day: string,
  reasonDesc: string,
  more?: Partial<Expense> & { bare?: true },
];
/**
 * The place in this list makes the id: the fourth line is e4, which `claims` names. Add new lines
 * at the end, or the claims will hold other expenses.
 */
const lines = (): Line[] => [
  ['20418', '加油费', 200, ago(1), '送样品到恒越机电'],
  ['20418', '出差补助', 200, ago(2), '上海展会布展', { bare: true, projectId: '1' }],
  ['20418', '办公用品', 120.5, ago(4), '样品标签和包装盒', { bare: true }],
  ['20418', '住宿费', 714, ago(3), '外训 2 晚', { projectId: '1' }],
  ['20418', '机票', 1200, ago(3), '外训往返', { projectId: '1' }],
  ['20418', '出差补助', 400, ago(3), '外训 4 天', { bare: true, projectId: '1' }],
  ['20418', '招待费', 350, ago(5), '接待来厂验收的客户'],
  ['20418', '交通费', 68, ago(8), '去设备厂家学习', { bare: true }],
  ['20418', '办公用品', 312, ago(10), '班组看板和标签机'],
  ['20418', '其他费用', 1568, lastMonth(12), '叉车证复审和体检'],
  ['20419', '交通费', 180, ago(5), '去恒越机电处理返修'],
  ['30211', '招待费', 386, ago(1), '恒越机电 4 人'],
  ['30211', '交通费', 45, ago(6), '伦敦展会', { currencyId: 'gbp', exchangeRate: undefined, bare: true }],
  ['30211', '住宿费', 468, ago(2), '杭州 1 晚'],
  ['10001', '招待费', 264, ago(2), '接待来面试的工程师'],
  ['10001', '办公用品', 98.6, ago(6), '新员工胸牌', { bare: true }],
];

/**
 * Unless bare, an expense gets one invoice over its full amount, with the tax taken out of the
 * gross: 200 × 600 / 106 rounds to 1132, and divided by 100 that is 11.32. `more` is spread last,
 * so the expense in pounds replaces both the default currency and the rate of 1.
 */
export const expenseSamples = (company: Company): Expense[] =>
  lines().map(([person, kind, totalAmount, occurDate, reasonDesc, { bare, ...more } = {}], place) => ({
    id: `e${place + 1}`,
    code: `FY-${String(place + 1).padStart(4, '0')}`,
    feeItemId: feeItems.find(({ feeName }) => feeName === kind)?.id ?? '',
    occurDate,
    currencyId: 'cny',
    exchangeRate: 1,
    totalAmount,
    ownerUserId: company.guidOf(person),
    reasonDesc,
    allocateType: 0,
    mileageSubsidyIds: [],
    attachments: [],
    invoices: bare
      ? []
      : [
          {
            id: `i${place + 1}`,
            invoiceType: 2,
            invoiceNo: `2732200000031865${1000 + place}`,
            invoiceAmount: totalAmount,
            taxAmount: Math.round((totalAmount * 600) / 106) / 100,
            invoiceDate: occurDate,
          },
        ],
    ...more,
  }));

type Claim = [person: string, reason: string, expenses: string[], day: string, more?: Partial<Order>];
/**
 * Claims carry either a document in the approval centre or a `decided` value. Each expense appears
 * in one claim at most, as `bodyOf` in orders.ts demands of new ones; those not named here stay
 * free to be claimed.
 */
const claims = (company: Company): Claim[] => [
  ['20418', '培训往返差旅', ['e4', 'e5', 'e6'], ago(1), { approvalId: inCentre(company, 'FK-0308-047') }],
  ['20418', '客户来厂验收的午餐', ['e7'], ago(4), { decided: 2 }],
  ['20418', '去设备厂家学习的车费', ['e8'], ago(7), { decided: 3 }],
  ['20418', '班组看板和标签机', ['e9'], ago(9), { decided: 2, paid: 'whole' }],
  ['20418', '叉车证复审和体检', ['e10'], lastMonth(15), { decided: 2, paid: 'whole' }],
  [
    '20419',
    '返修往返车费',
    ['e11'],
    ago(4),
    { decided: 2, jointUsers: [{ jointUserId: company.guidOf('20418'), jointName: '林晓梅' }] },
  ],
  ['10001', '新员工胸牌', ['e16'], ago(5), { decided: 3 }],
];
/**
 * Looks the document up by its task number, as its id isn't known here. If there is none,
 * `approvalId` stays undefined and the claim counts as not handed in.
 */
const inCentre = (company: Company, taskId: string) =>
  documents(company).all.find(({ externalTaskId }) => externalTaskId === taskId)?.id;

/**
 * The code takes year and month from the claim's day and the number from its place, so the first
 * claim ends in 0001. `more` comes last and can replace defaults such as the empty `jointUsers`.
 */
export const orderSamples = (company: Company): Order[] =>
  claims(company).map(([person, reason, personalExpenseIds, day, more], place) => ({
    id: `o${place + 1}`,
    code: `BX-${day.slice(0, 7).replace('-', '')}-${String(place + 1).padStart(4, '0')}`,
    reason,
    applicantUserId: company.guidOf(person),
    reimburseType: 0,
    personalExpenseIds,
    jointUsers: [],
    creationTime: `${day} 09:30:00`,
    submitTime: `${day} 09:30:00`,
    ...more,
  }));
