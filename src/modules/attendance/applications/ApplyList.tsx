/*
 * Shows the user's own applications in tabs: four attendance kinds, return to work, and the
 * administrative tabs taken over from the approvals module. The rows share one union type, so the
 * tabs built here cast a row back to the type that their own `load` delivers. A press on such a
 * row hands it on unchanged to its detail screen.
 */
import { HealthApi, type ReturnWorkApplication } from '@/api/HealthApi';
import type { ApplicationRecord } from '@/api/kqRecords';
import { me } from '@/api/me';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { type AdministrativeApplication, administrativeTabs } from '@/modules/approvals/public';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { readApplication } from './application';
import { type OwnKind, own } from './own';
import { WorkOrderItem, WorkReturnAuditItem } from './StampCard';

type Row = ApplicationRecord | AdministrativeApplication | ReturnWorkApplication;

const attendanceTab = (kind: OwnKind, label: string): ListTab<Row> => ({
  key: kind,
  label,
  empty: `还没有${label}申请`,
  // `me()` is asked on each load, since the list needs the user's id.
  load: async (_, page, size) => own[kind].list({ operatorGuid: (await me()).userGuid }, page, size),
  row: (row) => {
    const item = row as ApplicationRecord;
    // This reading is for the card; the detail screen gets the untouched `item` and does its own.
    const { state, detail, ...application } = readApplication(kind, item);
    return (
      <WorkOrderItem
        own
        item={{ ...application, type: kind, memoName: detail, auditStatus: state }}
        onPress={() => void push('ApplyDetail', { item, type: kind, title: translate(own[kind].title) })}
      />
    );
  },
});

const returnTab: ListTab<Row> = {
  key: 'ReturnWork',
  label: '返岗',
  empty: '还没有返岗申请',
  permission: 'myReturnWorkApplyListPermissions',
  load: (_, page, size) => HealthApi.GetOperatorReturnWorkPageListDto({}, page, size),
  row: (row) => {
    const item = row as ReturnWorkApplication;
    return <WorkReturnAuditItem {...item} onPress={() => void push('ReturnWorkApplyDetail', { item })} />;
  },
};

const tabs: ListTab<Row>[] = [
  attendanceTab('Proposal', '请假'),
  attendanceTab('OverWork', '加班'),
  attendanceTab('Out', '外勤'),
  attendanceTab('Trip', '出差'),
  returnTab,
  ...(administrativeTabs as ListTab<Row>[]),
];

/** Everything that one has applied for, kind by kind; the route's `tab` is a kind. */
export default function ApplyList() {
  return (
    <ListScreen<Row>
      tabs={tabs}
      firstTab={useScreen<'ApplyList'>().params.tab}
      rowKey={(row) => {
        const { applicationId, applicationNo, id } = row as Partial<AdministrativeApplication & ApplicationRecord>;
        // Rows differ in which id they carry: one with `applicationId` 12 gives "12", one with
        // just `id` 7 gives "7". A row with none of the three is its own key as JSON, so two with
        // equal content would share it.
        return String(applicationId ?? applicationNo ?? id ?? JSON.stringify(row));
      }}
    />
  );
}
