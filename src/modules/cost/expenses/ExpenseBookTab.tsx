/*
 * Lists expenses under two tabs that share one loader and differ in the order status they ask for.
 * Rows are grouped by the month of their date, each group with a heading and, when it is whole, a
 * sum. Only the first tab lets several be ticked, and their ids then open the editor of a claim; a
 * row opens its detail, and the footer starts a new expense.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { sumOf } from '../money';
import type { Expense } from '../records';
import { ExpenseApi } from './api';
import { ExpenseRow } from './ExpenseRow';

/**
 * Called in two steps: the status fixes the tab, and the function that comes back takes the search
 * and the page. 0 asks for expenses that no claim holds, 1 for those that one does.
 */
const load =
  (orderStatus: number) =>
  ({ search }: { search: string }, page: number, size: number) =>
    ExpenseApi.getExpensePageList({ keyword: search, orderStatus }, page, size);

/** All expenses of one's own, month by month: some of them together make a claim. */
export default function ExpenseBookTab() {
  return (
    <ListScreen<Expense>
      tabs={[
        {
          key: 'unbound',
          label: '待报销',
          load: load(0),
          batch: {
            start: '选择费用',
            sum: (ticked) => ({ value: <Yuan value={sumOf(ticked)} className="type-22" /> }),
            actions: [
              {
                text: () => '创建报销单',
                opens: (ticked) => push('DocumentEditor', { expenseIds: ticked.map(({ id }) => id) }),
              },
            ],
          },
        },
        { key: 'bound', label: '已报销', load: load(1) },
      ]}
      rowKey={({ id }) => id}
      row={(expense) => (
        <ExpenseRow expense={expense} onPress={() => push('ExpenseDetail', { expenseId: expense.id })} />
      )}
      sections={{
        // The first seven characters are the month, so 2020-03-09 goes under 2020-03. Rows without
        // a date share the empty key.
        of: ({ occurDate }) => occurDate?.slice(0, 7) ?? '',
        // All rows of a group have the same month, so the first one's date can name it. The sum
        // appears only with `isWhole`, since part of a month would give too low a figure.
        head: (rows, isWhole) => (
          <h2 className="type-15 flex flex-wrap items-baseline justify-between gap-x-2 px-1 pt-1 font-semibold">
            {DateUtils.format(rows[0]?.occurDate, 'YYYY年M月') ?? '日期未知'}
            {isWhole && (
              <span className="type-13 font-normal text-soft">
                合计 <Yuan value={sumOf(rows)} className="type-13" />
              </span>
            )}
          </h2>
        ),
      }}
      head={{ title: '我的账本' }}
      top={(answer) => !!answer?.total && <p className="type-13 px-1 text-soft">共 {answer.total} 条费用</p>}
      search={{ placeholder: '费用编号 / 事由', typing: true }}
      empty={<EmptyView title="暂无费用" text="添加费用后，可以从账本选择并创建报销单" />}
      footer={<NorBtn text="记一笔" opens={() => push('ExpenseEditor', {})} />}
    />
  );
}
