/*
 * Keeps each person's loans from the company: they ask for one, list their own, look at one and
 * delete it while it is unpaid. Only the loan and its repayments are stored; what is repaid, what
 * remains and how far repayment has come are worked out by `view` at each reading. The list's
 * categories are built on that result, so they follow the repayments. The caller has to be the
 * borrower on every route.
 */
import dayjs from 'dayjs';
import { totalOf } from '../../../src/utils/money';
import { now } from '../approvals/documents';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { isAmount } from '../base/invoices';
import { allow, refuse } from '../base/sandbox';
import { cost } from '../base/serviceAccounts';
import { projects } from '../projectManagement';

interface Loan {
  id: string;
  borrowNo: string;
  borrowUserId: string;
  borrowAmount: number;
  borrowReason: string;
  expectedRepayDate: string;
  relateProjectId?: string | null;
  settlementType: number;
  paymentAccountId: string;
  remark?: string;
  creationTime: string;
  /** 0 as long as nobody has paid it out. */
  documentStatus: 0 | 1;
  /**
   * The sole source for the repaid and remaining amounts; neither is stored on the loan.
   */
  repayRecords: { id: string; repayDate: string; repayAmount: number }[];
}

const loans = collection<Loan>('costLoan', (company) => {
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
  // The due date falls 30 days after the day of creation. For `loan(2, 2000, …, 40)` that is
  // `day(-10)`, so its repayment at `day(-12)` came two days early.
  const loan = (id: number, borrowAmount: number, borrowReason: string, days: number, who = '20418'): Loan => ({
    id: `loan${id}`,
    borrowNo: `JK-${String(id).padStart(4, '0')}`,
    borrowUserId: company.guidOf(who),
    borrowAmount,
    borrowReason,
    expectedRepayDate: day(30 - days),
    settlementType: 0,
    paymentAccountId: 'account-2',
    creationTime: `${day(-days)} 10:00:00`,
    documentStatus: 1,
    repayRecords: [],
  });
  const repaid = loan(2, 2000, '外训备用金', 40);
  return [
    loan(1, 1000, '上海展会备用金', 10),
    loan(3, 3000, '校园招聘备用金', 6, '10001'),
    { ...repaid, repayRecords: [{ id: 'r1', repayDate: day(-12), repayAmount: 2000 }] },
  ];
});

/**
 * Adds names and the repayment figures. With 2000 borrowed and 500 repaid, 1500 remain and
 * `repayStatus` is 1; at 2000 it becomes 2, and without any repayment it is 0.
 */
function view(company: Company, loan: Loan) {
  const actualRepayAmount = totalOf(loan.repayRecords.map(({ repayAmount }) => repayAmount));
  return {
    ...loan,
    borrowUserName: company.person(loan.borrowUserId)?.realName,
    relateProjectName: projects(company).find(loan.relateProjectId ?? '')?.name,
    paymentAccountName: loan.paymentAccountId === 'account-1' ? '基本户 工行 0088' : '备用金账户',
    actualRepayAmount,
    remainRepayAmount: totalOf([loan.borrowAmount, -actualRepayAmount]),
    repayStatus: actualRepayAmount >= loan.borrowAmount ? 2 : actualRepayAmount ? 1 : 0,
  };
}
/**
 * 1 waits to be paid out, 2 is paid out but not fully repaid, 3 is fully repaid. A partly repaid
 * loan stays in 2.
 */
const categoryOf = ({ documentStatus, repayStatus }: ReturnType<typeof view>) =>
  documentStatus === 0 ? 1 : repayStatus === 2 ? 3 : 2;

const at = (name: string) => `/api/cost/borrow/order/${name}`;
function mine(company: Company, me: Person, id: string) {
  const loan = loans(company).get(id);
  allow(loan.borrowUserId === me.userGuid, '只能查看自己的借款');
  return loan;
}

const fields = 'borrowUserId borrowAmount borrowReason expectedRepayDate settlementType paymentAccountId';
cost.post(at('Create'), fields, ({ company, me, args }) => {
  allow(args.borrowUserId === me.userGuid, '只能为自己借款');
  if (!isAmount(args.borrowAmount) || !args.borrowReason.trim()) refuse('请填写借款金额和借款事由');
  // Fields are picked by name, since `as Loan` checks nothing at run time. A `documentStatus` or
  // `repayRecords` sent along is therefore dropped.
  const { borrowUserId, borrowAmount, borrowReason, expectedRepayDate, relateProjectId, ...more } = args as Loan;
  const { settlementType, paymentAccountId, remark } = more;
  return loans(company).add({
    ...{ borrowUserId, borrowAmount, borrowReason, expectedRepayDate, relateProjectId },
    ...{ settlementType, paymentAccountId, remark },
    borrowNo: `JK-${company.nextId()}`,
    creationTime: now(),
    documentStatus: 0,
    repayRecords: [],
  }).id;
});
cost.delete(at('Delete'), 'id', ({ company, me, args }) => {
  const loan = mine(company, me, args.id);
  if (loan.documentStatus) refuse('借款已经打款，不能删除');
  loans(company).remove(loan.id);
});
cost.post(at('GetMyPageList'), 'category page rows', ({ company, me, args }) => {
  // Category is compared strictly, so it has to arrive as a number. A missing keyword becomes an
  // empty string, which matches each loan.
  const { rows, total } = loans(company).page(
    args,
    (loan) =>
      loan.borrowUserId === me.userGuid &&
      categoryOf(view(company, loan)) === args.category &&
      `${loan.borrowNo}${loan.borrowReason}`.includes(args.keyword ?? ''),
  );
  return { rows: rows.map((loan) => view(company, loan)), total };
});
cost.get(at(':id'), '', ({ company, me, args }) => view(company, mine(company, me, args.id)));
