import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { ClaimView } from '@/components/claims/ClaimView';
import { Facts } from '@/components/FormRow';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { InvoiceLines } from '../expenses/InvoiceLines';
import { invoicesOf } from '../expenses/invoice';
import { isInYuan } from '../money';
import type { Order } from '../records';
import { lineOf } from './Costs';
import { expenseId } from './claim';

interface OrderViewProps {
  order: Order;
  status: readonly [Tone, string];
  /** Its expenses lead to their own pages, which only their owner may read. */
  isMine?: boolean;
  children?: ReactNode;
}

/** What a claim comes to, in yuan; nothing where nobody knows it yet. */
export const claimedBy = ({ totalReimburseAmount, amount }: Order) => totalReimburseAmount ?? amount ?? undefined;

/** The invoices of a claim: those of its expenses, and what else stands in its own list. */
function papersOf({ expenses, invoices }: Order) {
  const held = many(expenses).flatMap(invoicesOf);
  // These don't say in which currency of the expenses they are.
  const currency = many(expenses).every(isInYuan) ? undefined : '原币';
  const loose = many(invoices).filter(({ invoiceNo }) => !held.some((invoice) => invoice.invoiceNo === invoiceNo));
  return { papers: [...held, ...loose.map((invoice) => ({ ...invoice, currency }))], hasLoose: loose.length > 0 };
}

/** A claim as its applicant and its approvers read it. */
export const OrderView = ({ order, status, isMine, children }: OrderViewProps) => {
  const { applicantUserName = '', deptName, creationTime, reason, code, payeeName, payeeId } = order;
  const { relateProjectName, jointUsers, remark, expenses } = order;
  const { papers, hasLoose } = papersOf(order);
  return (
    <ClaimView
      who={{
        name: applicantUserName,
        note: [deptName, creationTime && DateUtils.dayWords(creationTime)].filter(Boolean).join(' · '),
      }}
      status={status}
      amount={claimedBy(order)}
      title={reason || '未填写费用事由'}
      about={
        <Facts
          rows={[
            ['付款对象', [payeeName, payeeId].filter(Boolean).join(' · ')],
            ['关联项目', relateProjectName],
            ['协同人员', jointUsers?.map(({ jointName }) => jointName).join('、')],
            ['备注', remark],
            ['单号', code],
          ]}
        />
      }
      costs={
        expenses?.length
          ? [
              {
                title: '费用明细',
                lines: expenses.map((expense) => ({
                  ...lineOf(expense),
                  // Its invoice may be one of those that name no expense.
                  ...(hasLoose && { remark: undefined }),
                  id: expenseId(expense),
                  onPress: isMine ? () => push('ExpenseDetail', { expenseId: expenseId(expense) }) : undefined,
                })),
              },
            ]
          : []
      }
    >
      {papers.length > 0 && (
        <Card title="发票" note={`${papers.length} 张`}>
          <InvoiceLines invoices={papers} />
        </Card>
      )}
      {children}
    </ClaimView>
  );
};
