/*
 * Loads one expense by the id in the route and shows it as cards: the facts, then trips, invoices
 * and attachments where there are some. `RecordDetail` gets the loader and the actions, and
 * `ExpenseView` only draws the record that it is given. Deleting and editing are both tied to
 * `isFree`, so an expense that a claim holds can be read but not changed from here.
 */
import { Card } from '@/components/Card';
import { Amount } from '@/components/claims/CostLine';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { Tile } from '@/components/Tile';
import { money } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { CostApi } from '../api';
import { signOf } from '../kinds';
import { amountOf, isInYuan } from '../money';
import type { Expense } from '../records';
import { Attachments } from './Attachments';
import { ExpenseApi } from './api';
import { isFree, lacksInvoice } from './ExpenseRow';
import { InvoiceLines, Lines } from './InvoiceLines';
import { invoicesOf } from './invoice';
import { wayOf } from './mileage';

export default function ExpenseDetail() {
  const { expenseId: id } = useScreen<'ExpenseDetail'>().params;
  return (
    <RecordDetail<Expense>
      load={() => CostApi.getExpense({ id })}
      deps={[id]}
      actions={[
        {
          text: '删除',
          look: 'danger',
          when: isFree,
          question: '删除这笔费用？',
          // Both actions go by `isFree`, which refuses only order status 1: an expense that comes
          // without a status may still be deleted or edited.
          send: () => ExpenseApi.deleteExpense({ id }),
          toast: '已删除',
          close: 1,
        },
        {
          text: '编辑',
          when: isFree,
          // Only the id goes along. The editor reads the expense again by it and doesn't start
          // from what is shown here.
          opens: () => push('ExpenseEditor', { id }),
        },
      ]}
    >
      {(expense) => <ExpenseView expense={expense} />}
    </RecordDetail>
  );
}

/**
 * The heading shows what `amountOf` makes of the expense, while the row for the original currency
 * shows `totalAmount` with its currency code. Rows for currency and rate are there only for a
 * foreign expense; a rate that is missing or 0 is replaced by words saying that it is needed
 * before claiming.
 */
const ExpenseView = ({ expense }: { expense: Expense }) => {
  const { feeItemName, reasonDesc, occurDate, projectName, code, currencyCode, exchangeRate, totalAmount } = expense;
  // Null and empty invoices differ. Without a list there is no invoice card at all. With an empty
  // one the card appears only if `lacksInvoice` agrees: a mileage allowance with [] shows nothing,
  // while another kind with [] says that the invoice is still missing.
  const { invoices, mileages, attachments } = expense;
  const isForeign = !isInYuan(expense);
  return (
    <>
      <Card>
        <div className="flex flex-wrap items-center gap-3">
          <Tile icon={signOf(feeItemName)} hue="flow" size={44} />
          <h2 className="type-17 flex-1 font-semibold">{feeItemName || '费用'}</h2>
          <Amount value={amountOf(expense)} />
        </div>
        <div className="mt-3">
          <Facts
            rows={[
              ['事由', reasonDesc],
              ['日期', DateUtils.dayWords(occurDate)],
              isForeign && ['原币', `${currencyCode} ${money(Number(totalAmount))}`],
              isForeign && ['汇率', exchangeRate || '还没有，补上后才能报销'],
              ['关联项目', projectName],
              ['费用编号', code],
              ['状态', isFree(expense) ? undefined : '已关联报销单'],
            ]}
          />
        </div>
      </Card>
      {!!mileages?.length && (
        <Card
          title="里程"
          note={`${mileages.length} 段`}
          more={{ label: '项目分摊', onPress: () => push('ExpenseAllocation', { mileages }) }}
        >
          <Lines
            lines={mileages.map((trip) => ({
              title: trip.reasonDesc || '行程',
              note: wayOf(trip),
              amount: trip.subsidyAmount ?? 0,
            }))}
          />
        </Card>
      )}
      {invoices && (!!invoices.length || lacksInvoice(expense)) && (
        <Card title="发票">
          {invoices.length ? (
            <InvoiceLines invoices={invoicesOf(expense)} />
          ) : (
            <p className="type-15 text-warm">还没有发票</p>
          )}
        </Card>
      )}
      <Attachments files={attachments} />
    </>
  );
};
