/*
 * Lets somebody tick expenses and hands the picked ones back to the screen that asked. The rows
 * come page by page from the service's unlinked expenses, joined by those the caller took out of
 * its claim, which the service still counts as linked.
 */
import { Amount } from '@/components/claims/CostLine';
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { Tile } from '@/components/Tile';
import { Yuan } from '@/components/Yuan';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { CostApi } from '../api';
import { signOf } from '../kinds';
import { amountOf, sumOf } from '../money';
import type { Expense } from '../records';
import { noteOf } from './ExpenseRow';

/** Which expenses of the book a claim holds. */
export default function ExpenseBookPicker() {
  const { chosen, removed = [] } = useScreen<'ExpenseBookPicker'>().params;
  return (
    <PickScreen<Expense>
      many
      all
      load={async ({ search }, page, size) => {
        const answer = await CostApi.getUnlinkedExpensePageList({ keyword: search, orderStatus: 0 }, page, size);
        // The service doesn't return these rows, so the search is repeated here on their code and
        // reason. An empty search matches all of them.
        const found = removed.filter(({ code, reasonDesc }) => `${code} ${reasonDesc}`.includes(search));
        // The removed rows stand on page 1 only, but count in the total of every page: 30 from the
        // service and 2 found give 32 throughout. An unknown total stays undefined instead of
        // becoming NaN.
        const total = answer.total === undefined ? undefined : answer.total + found.length;
        return { ...answer, rows: [...(page === 1 ? found : []), ...answer.rows], total };
      }}
      rowKey={({ id }) => id}
      sign={({ feeItemName }) => <Tile icon={signOf(feeItemName)} hue="flow" />}
      text={(expense) => (
        <span className="flex flex-wrap items-baseline justify-between gap-x-2">
          {expense.feeItemName}
          <Amount value={amountOf(expense)} />
        </span>
      )}
      note={(expense) => noteOf(expense)}
      search={{ placeholder: '费用编号 / 事由', typing: true }}
      chosen={chosen}
      sum={(expenses) => ({ value: <Yuan value={sumOf(expenses)} className="type-22" /> })}
      empty={<EmptyView title="暂无待报销费用" text="当前可选费用为空，可返回单据新增费用" />}
      onPick={useAnswer<'ExpenseBookPicker'>()}
    />
  );
}
