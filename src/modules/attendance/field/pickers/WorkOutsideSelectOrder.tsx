/*
 * Lists somebody's own applications for outings and for trips in two tabs, without the closed
 * ones. A press answers with the application's id and its type, which is enough to tell the two
 * kinds apart.
 */
import { everyRow } from '@/api/findRow';
import type { ApplicationRecord } from '@/api/kqRecords';
import { me } from '@/api/me';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { useAnswer } from '@/navigation/answers';
import { readApplication } from '../../applications/application';
import { isClosed, own } from '../../applications/own';
import { WorkOrderItem } from '../../applications/StampCard';

/** Choosing the application that an outing belongs to. */
export default function WorkOutsideSelectOrder() {
  // Both tabs share one answer.
  const answer = useAnswer<'WorkOutsideSelectOrder'>();
  const tab = (type: 'Out' | 'Trip', label: string): ListTab<ApplicationRecord> => ({
    key: type,
    label,
    empty: `没有可选的${label}申请`,
    // Whole pages may hold nothing but closed ones.
    load: async () => {
      // The list is asked for by the operator's guid, so that has to be known first.
      const { userGuid: operatorGuid } = await me();
      const rows = await everyRow((page, size) => own[type].list({ operatorGuid }, page, size));
      return rows.filter((row) => !isClosed(row));
    },
    row: (row) => {
      // State and detail are taken out because the card expects them under other names,
      // auditStatus and memoName.
      const { state, detail, ...application } = readApplication(type, row);
      return (
        <WorkOrderItem
          own
          item={{ ...application, type, memoName: detail, auditStatus: state }}
          onPress={() => answer({ guid: row.id, type })}
        />
      );
    },
  });
  return <ListScreen<ApplicationRecord> tabs={[tab('Out', '外出'), tab('Trip', '出差')]} rowKey={({ id }) => id} />;
}
