/*
 * Lists the reports that wait for an audit and opens the pressed one in the form that settles it.
 * The `Permission` from the screen's parameters is handed on as part of the query.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { WAITING } from './records';
import { StaffReports } from './StaffReports';

/** The reports by bar code that wait for the user's audit. */
export default function RWReportingWorkAuditList() {
  const { Permission } = useScreen<'RWReportingWorkAuditList'>().params;
  return (
    <StaffReports
      State={WAITING}
      Permission={Permission}
      amounts={({ syNumber, badNumber }) => [
        ['报工', `+${syNumber ?? '--'}`],
        ['不良数', badNumber],
      ]}
      onPress={(item) => void push('RWReportingWorkAuditListDetail', { item })}
    />
  );
}
