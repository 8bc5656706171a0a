import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { ClaimView } from '@/components/claims/ClaimView';
import { Facts } from '@/components/FormRow';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { InvoiceLines } from '../expenses/InvoiceLines';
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

/** A claim as its applicant and its approvers read it. */
export const OrderView = ({ order, status, isMine, children }: OrderViewProps) => {
  const { applicantUserName = '', deptName, creationTime, reason, code, payeeName, payeeId } = order;
  const { relateProjectName, jointUsers, remark, expenses, invoices } = order;
  // An invoice doesn't say in which currency of the expenses it is.
  const isForeign = expenses?.some((expense) => !isInYuan(expense));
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
                  // Some claims have the invoices of all their expenses in one list.
                  ...(invoices?.length && { remark: undefined }),
                  id: expenseId(expense),
                  onPress: isMine ? () => push('ExpenseDetail', { expenseId: expenseId(expense) }) : undefined,
                })),
              },
            ]
          : []
      }
    >
      {!!invoices?.length && (
        <Card title="发票" note={`${invoices.length} 张`}>
          <InvoiceLines invoices={invoices} currency={isForeign ? '原币' : undefined} />
        </Card>
      )}
      {children}
    </ClaimView>
  );
};
