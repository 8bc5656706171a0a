/*
 * Shows one's own claims in three tabs, each with its own load by state, and leads on to a claim's
 * detail, to a new claim and to submitting several at once. The form for a claim opens this list
 * with tab set to drafts or waiting, so those keys must stay the same in both places.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ClaimCard, claims, filter, search } from './expenses';
import type { Period } from './period';
import type { CrmExpenseClaim } from './records';

/** One's own expense claims. */
export default function CrmMyExpensesList() {
  return (
    <ListScreen<CrmExpenseClaim, Period>
      size={10}
      tabs={[
        { key: 'drafts', label: '草稿', badge: 'total', load: claims(0) },
        { key: 'waiting', label: '待审核', count: 'total', load: claims(1) },
        { key: 'done', label: '已完成', count: 'total', load: claims(2) },
      ]}
      firstTab={useScreen<'CrmMyExpensesList'>().params.tab}
      rowKey={({ id }) => id}
      row={(claim) => (
        <ClaimCard claim={claim} onPress={() => push('CrmMyExpenseDetail', { item: { id: claim.id } })} />
      )}
      search={search}
      filter={filter}
      head={{ buttons: [{ label: '批量提交', onPress: () => push('CrmMyExpensesBatchList') }] }}
      empty={<EmptyView title="没有报销单" text="拍下发票，关联行程和差旅费用，就可以报销" />}
      footer={<NorBtn text="添加费用" opens={() => push('CrmMyExpenseAdd')} />}
    />
  );
}
