/*
 * Shows intent forms in two tabs, those waiting for a presales person and those that have one. In
 * the first tab several forms can be marked and given to one person: `asks` has the person chosen,
 * then `allot` sends the ids.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import type { IntentForm } from '../records';
import { allotting } from './allot';
import { IntentFormApi } from './api';
import { type IntentFilter, IntentFormCard, intentFields, intentQuery } from './intentForm';

/** Approved forms wait here for somebody who supports the sale. */
export default function CrmIntentAllot() {
  // The pair belongs together: the person chosen in `asks` is kept where `allot` reads it, and
  // without one `allot` sends nothing.
  const { asks, allot } = allotting();
  // Both tabs ask the same endpoint; `state` goes out as `allot` and, as text, is the tab's key.
  const tab = (state: number, label: string) => ({
    key: String(state),
    label,
    count: 'total' as const,
    load: (query: Parameters<typeof intentQuery>[0]) =>
      IntentFormApi.getLetterOfIntentAllotPage({ ...intentQuery(query), allot: state, pagingSearchClose: true }),
  });
  const tabs: ListTab<IntentForm, IntentFilter>[] = [
    {
      ...tab(1, '待分配'),
      batch: {
        actions: [
          {
            // With three forms marked it reads "分配 3 项"; with none, the plain name of the action.
            text: (count) => (count ? `分配 ${count} 项` : '分配售前'),
            asks,
            send: (forms) => allot(forms.map(({ id }) => id)),
          },
        ],
      },
    },
    tab(2, '已分配'),
  ];
  return (
    <ListScreen<IntentForm, IntentFilter>
      tabs={tabs}
      empty={<EmptyView title="没有意向确认单" text="审批通过的会出现在这里，等待分配售前" />}
      rowKey={({ id }) => id}
      row={(item) => <IntentFormCard form={item} onPress={() => push('CrmIntentAllotDetail', { item })} />}
      search={{ placeholder: '客户名称' }}
      filter={{ fields: intentFields }}
    />
  );
}
