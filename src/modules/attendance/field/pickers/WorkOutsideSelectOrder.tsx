import type { ApplicationRecord } from '@/api/kqRecords';
import { signedInUser } from '@/api/session';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import { readApplication } from '../../applications/application';
import { isClosed, own } from '../../applications/own';
import { WorkOrderItem } from '../../applications/StampCard';

/** Choosing the application that an outing belongs to. */
export default function WorkOutsideSelectOrder() {
  const { params, back } = useScreen<'WorkOutsideSelectOrder'>();
  const tab = (type: 'Out' | 'Trip', label: string): ListTab<ApplicationRecord> => ({
    key: type,
    label,
    load: async (_, page, size) => {
      const operatorGuid = (await signedInUser())?.userGuid ?? '';
      const { rows, total } = await own[type].list({ operatorGuid }, page, size, { showLoading: false });
      return { rows: rows.filter((row) => !isClosed(row)), total };
    },
    row: (row) => {
      const { state, detail, ...application } = readApplication(type, row);
      return (
        <WorkOrderItem
          own
          item={{ ...application, type, memoName: detail, auditStatus: state }}
          onPress={() => {
            params.returnData?.({ guid: row.id, type });
            back();
          }}
        />
      );
    },
  });
  return <ListScreen<ApplicationRecord> tabs={[tab('Out', '外出'), tab('Trip', '出差')]} rowKey={({ id }) => id} />;
}
