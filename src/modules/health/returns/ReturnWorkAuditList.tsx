import { HealthApi, type ReturnWorkApplication } from '@/api/HealthApi';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { WorkReturnAuditItem } from '@/modules/attendance/public';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';

const tab = (key: string, label: string, auditstatus: boolean): ListTab<ReturnWorkApplication> => ({
  key,
  label,
  load: (_, page, size) => HealthApi.GetOperatorReturnWorkPageListDto({ auditstatus }, page, size),
});

/** The returns to work that wait for one's decision, and those that one has decided. */
export default function ReturnWorkAuditList() {
  return (
    <ListScreen<ReturnWorkApplication>
      tabs={[
        {
          ...tab('waiting', translate('attendance.wait_approval_segment'), false),
          badge: 'total',
          empty: <EmptyView title="都处理完了" />,
        },
        tab('decided', translate('attendance.have_approvaled_segment'), true),
      ]}
      size={100}
      rowKey={({ id }) => id}
      row={(item) => (
        <WorkReturnAuditItem
          {...item}
          onPress={() =>
            void push('ReturnWorkAuditDetail', {
              item,
              title: translate('health.someone_return_work', { realName: item.realName }),
            })
          }
        />
      )}
      // Somebody else may have been faster, which only the record above told.
    />
  );
}
