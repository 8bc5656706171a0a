import { Plus } from 'lucide-react';
import { CostLine } from '@/components/claims/CostLine';
import { OpenCosts } from '@/components/claims/OpenCosts';
import { withRecord } from '@/components/claims/withRecord';
import { SmallKey } from '@/components/SmallKey';
import { Tile } from '@/components/Tile';
import { useAsk } from '@/navigation/answers';
import { lacksInvoice, noteOf } from '../expenses/ExpenseRow';
import { signOf } from '../kinds';
import { amountOf } from '../money';
import type { Expense } from '../records';
import { inFull } from './claim';

/** An expense as a line of its claim. */
export const lineOf = (expense: Expense) => ({
  title: expense.feeItemName || '费用',
  amount: amountOf(expense),
  note: noteOf(expense),
  sign: <Tile icon={signOf(expense.feeItemName)} hue="flow" />,
  remark: lacksInvoice(expense) ? (['lacks', '还没有发票'] as const) : undefined,
});

interface CostsProps {
  expenses: Expense[];
  /** Those that the service has in the claim. */
  held: Expense[];
  onChange: (expenses: Expense[] | Promise<Expense[]>) => void;
}

/** The expenses of an open claim: noted on the spot, or taken from the book. A press on one corrects it. */
export const Costs = ({ expenses, held, onChange }: CostsProps) => {
  const askExpense = useAsk('ExpenseEditor', (expense) => onChange(withRecord(expenses, expense)));
  // The book's rows don't say all of an expense.
  const askBook = useAsk('ExpenseBookPicker', (chosen) => onChange(inFull(chosen.map(({ id }) => id))));
  const removed = held.filter(({ id }) => !expenses.some((expense) => expense.id === id));
  return (
    <OpenCosts
      keys={
        <>
          <SmallKey icon={Plus} text="记一笔" look="text-link" onPress={() => askExpense({})} />
          <SmallKey
            icon={Plus}
            text="账本导入"
            look="text-link"
            onPress={() => askBook({ chosen: expenses, removed })}
          />
        </>
      }
      empty="从账本里选几笔，或现在记一笔"
    >
      {expenses.map((expense) => (
        <CostLine
          key={expense.id}
          {...lineOf(expense)}
          onPress={() => askExpense({ id: expense.id })}
          onRemove={() => onChange(expenses.filter((other) => other !== expense))}
        />
      ))}
    </OpenCosts>
  );
};
