/*
 * Lists expenses not yet paid back, ten a page, under a heading with their sum and number. The sum
 * is added up here from the rows in the answer, so the heading says when it covers only part of
 * them.
 */
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { momentWords } from '@/utils/momentWords';
import { totalOf } from '@/utils/money';
import { money, useAmounts } from '../../parts/amounts';
import { FigureCard, Overview, rowCount } from '../../parts/FigureCard';
import { type Expense, FinanceApi } from './api';

/**
 * Used for the sum and for the single amounts, so both are cut to the same number of decimals.
 */
const formatAmount = (value: unknown) => money(value, '¥', { most: 3 });

/** What staff have spent for the company and not got back yet. */
export default function UnreimbursedPage() {
  const { cover, eye } = useAmounts({ hidden: true });
  return (
    <ListScreen<Expense>
      size={10}
      load={(_, page, size) => FinanceApi.GetExpenseDetail({}, page, size, quiet)}
      rowKey={({ id }) => id}
      top={(answer) => {
        const { rows = [], total } = answer ?? {};
        // With 10 rows of 23 the label names the first 10; once all 23 are there it drops the
        // addition. Before the first answer the plain label stands.
        const isWhole = !answer || rows.length === total;
        // Stays undefined until there is an answer, so no sum is made up from rows that haven't
        // come.
        const sum = answer && totalOf(rows.map(({ applyAmount }) => applyAmount));
        return (
          <Overview
            title="已发生未报销概况"
            extra={eye}
            main={[isWhole ? '未报销金额' : `未报销金额（前 ${rows.length} 笔）`, cover(formatAmount(sum))]}
            figures={[['未报销数量', answer ? `${rowCount(answer)}笔` : '--']]}
          />
        );
      }}
      row={({ project, salesman, date, applyAmount, expenseSubject }) => (
        <FigureCard
          title={`${project ?? ''}报销`}
          note={`费用说明：${expenseSubject || '-'}`}
          figures={[
            ['申请人', salesman || '-'],
            ['申请时间', momentWords(date) || '-'],
            ['申请金额', cover(formatAmount(applyAmount)), 'font-semibold'],
          ]}
        />
      )}
      empty={<EmptyView title="没有未报销的费用" />}
    />
  );
}
