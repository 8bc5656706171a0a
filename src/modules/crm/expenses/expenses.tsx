import type { Field } from '@/components/form/fields';
import type { ListQuery } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { money } from '@/components/Yuan';
import { AppEventNames } from '@/events/app';
import { momentWords } from '@/utils/momentWords';
import { CrmRefreshEvents, signedInAgain } from '../events';
import { myId } from '../parts/me';
import { ExpenseApi } from './api';
import { stateOf } from './claim';
import type { CrmExpenseClaim } from './records';

export interface ClaimFilter {
  days?: [from: string, to: string];
}
export const search = { placeholder: '费用内容' };
export const filter = {
  fields: [{ name: 'days', label: '创建时间', kind: 'dateRange' }] satisfies Field<ClaimFilter>[],
};

/** After these one's own claims load again. */
export const claimEvents = [
  CrmRefreshEvents.EXPENSE_EDIT_REFRESH,
  CrmRefreshEvents.BATCH_COMMIT_EXPENSE_REFRESH,
  CrmRefreshEvents.AUDIT_REFRESH,
  AppEventNames.CATCH_UP,
  ...signedInAgain,
];

/** One's own claims: drafts (0), those that wait for the approver (1), or completed ones (2). */
export const claims =
  (statusEnum: 0 | 1 | 2) =>
  async ({ search, days }: ListQuery<ClaimFilter>, page: number, size: number) =>
    ExpenseApi.expensePageOutputs(
      {
        filter: search,
        startCreationTime: days && `${days[0]} 00:00:00`,
        endCreationTime: days && `${days[1]} 23:59:59`,
        statusEnum,
        CreatorId: await myId(),
      },
      page,
      size,
    );

export const ClaimCard = ({ claim, onPress }: { claim: CrmExpenseClaim; onPress?: () => unknown }) => (
  <RecordCard
    title={claim.title}
    amount={claim.amount}
    text={`${claim.total ?? 0} 笔费用 · ${claim.invoiceTotal ?? 0} 张发票 ¥${money(claim.invoiceAmount ?? 0)}`}
    who={claim.creatorName}
    when={momentWords(claim.creationTime)}
    status={stateOf(claim)}
    onPress={onPress}
  />
);
