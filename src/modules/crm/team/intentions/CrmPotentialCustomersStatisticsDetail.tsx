/*
 * Shows the prospects of one salesperson in three tabs, taken from a single answer. The outer
 * component reads the route, sets the title and loads; Lists gets the finished detail and picks
 * the customers for the current tab. A press on a card opens that customer.
 */
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Tabs } from '@/components/list/Tabs';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { TeamApi } from '../api';
import type { ProspectDetail } from '../records';
import { followLook, IntentionCard } from './IntentionCard';

/**
 * Each entry holds the field with the count, which is also the tab's key, then the label, then the
 * field with the customers. `as const` keeps the field names as literal types, without which they
 * couldn't index ProspectDetail.
 */
const lists = [
  ['letCustomer', '意向客户数', 'letCuss'],
  ['monthlyNewLet', '本月新增', 'monthlyNewLetCuss'],
  ['followAnomalies', '跟进异常', 'followAnomaliesCuss'],
] as const;

/** A salesperson's customers who think of buying: all, the new ones, and those whom nobody follows up. */
export default function CrmPotentialCustomersStatisticsDetail() {
  const { userId, realName, deptTitle } = useScreen<'CrmPotentialCustomersStatisticsDetail'>().params.item;
  // filter(Boolean) drops a missing department or name, so no stray space is left. The hook has to
  // stay above the return below, since React needs the same hooks in each render.
  useHeader({ title: [deptTitle, realName].filter(Boolean).join(' ') });
  if (!userId) return <EmptyView title="用户id获取异常" text="请返回列表重新打开" />;
  return (
    <Loaded load={() => TeamApi.androidLetCustomerInfo({ userId })}>{(detail) => <Lists detail={detail} />}</Loaded>
  );
}

const Lists = ({ detail }: { detail: ProspectDetail }) => {
  const [tab, setTab] = useState<(typeof lists)[number][0]>('letCustomer');
  // The `!` holds because the tab starts as a key of `lists` and is set from the keys of the tabs
  // made from it. The badge shows the count field, not the length of this array, and a missing
  // array gives an empty list.
  const customers = detail[lists.find(([key]) => key === tab)![2]] ?? [];
  return (
    <Page
      top={
        <Tabs
          tabs={lists.map(([key, label]) => ({ key, label, count: detail[key] ?? 0 }))}
          current={tab}
          onSelect={(key) => setTab(key as typeof tab)}
        />
      }
    >
      <PagedList
        key={tab}
        list={wholeList(customers)}
        rowKey={({ id }) => id}
        row={(customer) => (
          <IntentionCard
            customer={{ ...customer, chargeName: detail.realName }}
            onPress={() => push('CustomerDetail', { item: customer, position: 0 })}
          >
            <span className={`type-13 font-semibold ${followLook(customer.finalFollowDay)}`}>
              未跟进 {customer.finalFollowDay ?? 0} 天
            </span>
          </IntentionCard>
        )}
        empty="没有这类客户"
      />
    </Page>
  );
};
