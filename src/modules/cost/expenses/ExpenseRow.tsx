import { Amount } from '@/components/claims/CostLine';
import { Tile } from '@/components/Tile';
import { DateUtils } from '@/utils/DateUtils';
import { MILEAGE, signOf } from '../kinds';
import { amountOf } from '../money';
import type { Expense } from '../records';

/** Allowances need no invoice. Lists that leave the invoices out don't say that one is missing. */
export const lacksInvoice = ({ invoices, feeItemName = '' }: Expense) =>
  invoices?.length === 0 && ![MILEAGE, '出差补助'].includes(feeItemName);

/** As long as no claim holds it, its owner may change it. */
export const isFree = ({ orderStatus }: Expense) => Number(orderStatus) !== 1;

export const noteOf = ({ occurDate, reasonDesc }: Expense, day = DateUtils.dayWords(occurDate)) =>
  [day, reasonDesc].filter(Boolean).join(' · ');

interface ExpenseRowProps {
  expense: Expense;
  onPress?: () => void;
}

/** An expense among those of its month. */
export const ExpenseRow = ({ expense, onPress }: ExpenseRowProps) => (
  <button type="button" onClick={onPress} className="flex w-full items-center gap-3 px-3 text-left active:opacity-60">
    <Tile icon={signOf(expense.feeItemName)} hue="flow" />
    <span className="min-w-0 flex-1 py-2.5 wrap-anywhere">
      <span className="flex flex-wrap items-baseline justify-between gap-x-2">
        <span className="type-15 font-semibold">{expense.feeItemName || '费用'}</span>
        <Amount value={amountOf(expense)} />
      </span>
      <span className="type-13 flex flex-wrap justify-between gap-x-2 text-soft">
        {noteOf(expense, DateUtils.dayWords(expense.occurDate))}
        {isFree(expense) && lacksInvoice(expense) && <b className="font-semibold text-warm">缺发票</b>}
      </span>
    </span>
  </button>
);
