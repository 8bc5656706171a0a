/*
 * Lists the waiting reports page by page for the screens that approve them one by one or several
 * at once. The chosen days, person and department pass through askedStaff into the query, where
 * State is fixed to WAITING. What differs between the screens, a head button, a batch action or a
 * press, comes in as props.
 */
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { type Staff, useStaffFilter } from '../parts/useStaffFilter';
import { type ReportRow, readOf, WAITING } from '../records';
import { ReportRowCard } from '../reports/ReportRowCard';

/** What a list of approvals asks of its filter. */
export const askedStaff = ({ days, person, department }: Partial<Staff>) => ({
  BeginDate: days?.[0],
  EndDate: days?.[1],
  PersonID: person?.id ?? null,
  DepartmentID: department?.id ?? null,
});

type AuditListProps = Pick<ListScreenProps<ReportRow, Staff>, 'head' | 'batch'> & {
  onPress?: (report: ReportRow) => void;
};

/** The reports that wait for the user's approval. */
export function AuditList({ onPress, ...list }: AuditListProps) {
  // The batch screen shows this list too and is opened with the same Permission, so the parameter
  // is read here for both; a missing one is sent as null.
  const { Permission = null } = useScreen<'PGReportingWorkAuditList'>().params;
  return (
    <ListScreen<ReportRow, Staff>
      {...list}
      load={(wanted, page, size) =>
        PGApiService.GetNoAuditWorkDataList({ ...askedStaff(wanted), State: WAITING, Permission }, page, size)
      }
      rowKey={({ workId }) => workId}
      reads={readOf}
      filter={useStaffFilter()}
      row={(report) => <ReportRowCard report={report} state={WAITING} onPress={onPress && (() => onPress(report))} />}
    />
  );
}
