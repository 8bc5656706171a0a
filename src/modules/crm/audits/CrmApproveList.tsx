/*
 * Shows the documents of one approver in two tabs, one loading state 2 and the other state 3, with
 * a button that leads to the batch screen. Both tabs share search, filter and row key, and differ
 * in loader and row.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { AuditCard, type AuditFilter, auditFields, loadAudits, search } from './audits';
import { type AuditRecord, openerOf } from './documents';

/**
 * The flag is passed on inverted: a waiting document opens with `isCanBeApproved` true, a handled
 * one with false.
 */
const row = (handled: boolean) => (record: AuditRecord) => (
  <AuditCard record={record} handled={handled} onPress={openerOf(record, !handled)} />
);

/** The documents of salespeople about which one decides, and those about which one has. */
export default function CrmApproveList() {
  return (
    <ListScreen<AuditRecord, AuditFilter>
      size={10}
      tabs={[
        { key: 'waiting', label: '待审', load: loadAudits(2), badge: 'total', row: row(false) },
        { key: 'handled', label: '已审', load: loadAudits(3), row: row(true) },
      ]}
      rowKey={({ id }) => id}
      search={search}
      filter={{ fields: auditFields }}
      head={{ buttons: [{ label: '批量审批', onPress: () => void push('CrmApproveBatchList') }] }}
      empty={<EmptyView title="没有单据" text="新的单据会出现在这里" />}
    />
  );
}
