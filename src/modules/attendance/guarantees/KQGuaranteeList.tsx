/*
 * Lists the applications in two tabs, those still waiting for the user's word and those already
 * answered. Both are built by `tab` from one flag, and pressing a row opens the detail screen for
 * its kind with the record itself as a parameter.
 */
import type { ApplicationKind } from '@/api/KQConstants';
import type { GuaranteeRecord } from '@/api/kqRecords';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { whose } from '../applications/application';
import { statusOf, WorkOrderItem } from '../applications/StampCard';
import { GuaranteeApi } from './api';
import { isRefusal } from './guarantee';

/**
 * Kinds that aren't listed open the general KQGuaranteeDetail.
 */
const screens: Partial<Record<ApplicationKind, 'KQGuaranteeOutSignDetail' | 'KQGuaranteeSupplementDetail'>> = {
  OutSign: 'KQGuaranteeOutSignDetail',
  DayRecord: 'KQGuaranteeSupplementDetail',
};

/**
 * `Status` is the server's filter and also picks the empty text and the badge. A refusal is told
 * by its remark, whichever tab it stands in, and a record without a type can't be opened.
 */
const tab = (label: string, Status: boolean): ListTab<GuaranteeRecord> => ({
  key: label,
  label,
  empty: Status ? '还没有担保过' : <EmptyView title="没有等您担保的申请" text="同事请您担保时，会出现在这里" />,
  load: (_, page, size) => GuaranteeApi.PageGuaranteeInfos({ Status }, page, size),
  row: (item) => (
    <WorkOrderItem
      item={item}
      status={
        isRefusal(item.remark)
          ? ['refused', translate('attendance.not_agreed')]
          : statusOf(Status ? 'HaveGuarantee' : 'Guarantee')
      }
      onPress={() => item.type && void push(screens[item.type] ?? 'KQGuaranteeDetail', { item, title: whose(item) })}
    />
  ),
});
/**
 * Built once outside the component, so each render passes the same tabs.
 */
const tabs = [tab('待担保', false), tab('已担保', true)];

/** The applications for which colleagues have asked one to vouch. */
export default function KQGuaranteeList() {
  return (
    <ListScreen<GuaranteeRecord>
      tabs={tabs}
      firstTab={useScreen<'KQGuaranteeList'>().params.tab}
      rowKey={({ id }) => String(id)}
    />
  );
}
