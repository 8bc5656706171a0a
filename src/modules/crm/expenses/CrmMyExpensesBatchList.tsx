/*
 * Offers the claims of the first list state for ticking and submits the ticked ones in a single
 * call. Ticking is on from the start, and a press on a row has no detail to open.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { Yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { totalOf } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import { CrmExpenseApi } from './api';
import { ClaimCard, claims, filter, search } from './expenses';
import type { Period } from './period';
import type { CrmExpenseClaim } from './records';

/** Several drafts, submitted in one go. */
export default function CrmMyExpensesBatchList() {
  const { back } = useScreen();
  return (
    <ListScreen<CrmExpenseClaim, Period>
      size={10}
      load={claims(0)}
      rowKey={({ id }) => id}
      row={(claim) => <ClaimCard claim={claim} />}
      search={search}
      filter={filter}
      empty={<EmptyView title="没有草稿" text="保存的报销单会出现在这里" />}
      batch={{
        always: true,
        // Adds up the amounts of the ticked drafts alone.
        sum: (drafts) => ({ value: <Yuan value={totalOf(drafts.map(({ amount }) => amount))} className="type-22" /> }),
        actions: [
          {
            text: (count) => (count ? `提交 ${count} 项` : '提交'),
            send: async (drafts) => {
              // The order matters: if the call fails, neither the success message nor the step
              // back is reached.
              await CrmExpenseApi.batchCommitExpense({ id: drafts.map(({ id }) => id) });
              ToastUtils.success('提交成功');
              back();
            },
          },
        ],
      }}
    />
  );
}
