import type { ListQuery } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { yuan } from '@/components/Yuan';
import { momentWords } from '@/utils/momentWords';
import { myId } from '../parts/me';
import { CrmExpenseApi } from './api';
import { stateOf } from './claim';
import { type Period, periodOf } from './period';
import type { CrmExpenseClaim } from './records';

export const search = { placeholder: '费用内容' };
export const filter = periodOf('创建');

/** The states of the claims in each list. */
const listed: Record<0 | 1 | 2, readonly [usual: number, ...others: number[]]> = { 0: [0, 4], 1: [1, 2], 2: [3] };

/** One's own claims: drafts (0), those that wait for the approver (1), or completed ones (2). */
export const claims =
  (statusEnum: 0 | 1 | 2) =>
  async ({ search, from, to }: ListQuery<Period>, page: number, size: number) => {
    const answer = await CrmExpenseApi.expensePageOutputs(
      {
        filter: search || undefined,
        startCreationTime: from && `${from} 00:00:00`,
        endCreationTime: to && `${to} 23:59:59`,
        statusEnum,
        CreatorId: await myId(),
      },
      page,
      size,
    );
    // How far a claim has come, the list says; its row may only say it more exactly.
    const states = listed[statusEnum];
    const stateIn = ({ auditStatus }: CrmExpenseClaim) => (states.includes(auditStatus) ? auditStatus : states[0]);
    return { ...answer, rows: answer.rows.map((claim) => ({ ...claim, auditStatus: stateIn(claim) })) };
  };

export const ClaimCard = ({ claim, onPress }: { claim: CrmExpenseClaim; onPress?: () => unknown }) => (
  <RecordCard
    title={claim.title}
    amount={claim.amount}
    text={`${claim.total ?? 0} 笔费用 · ${claim.invoiceTotal ?? 0} 张发票 ${yuan(claim.invoiceAmount ?? 0)}`}
    who={claim.creatorName}
    when={momentWords(claim.creationTime)}
    status={stateOf(claim)}
    onPress={onPress}
  />
);
