/*
 * Lists the audited reports through StaffReports, on one day if the screen was given one, and
 * opens the pressed one as a record.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { states } from '../parts/codes';
import { AUDITED } from './records';
import { StaffReports } from './StaffReports';

/** The reports by bar code that were audited. */
export default function RWReportingWorkApprovalRecordsList() {
  const { day } = useScreen<'RWReportingWorkApprovalRecordsList'>().params;
  // One status fits all cards, as only audited reports are asked for. The state is also written
  // into the item, so the record gets it whatever the row held.
  return (
    <StaffReports
      day={day}
      State={AUDITED}
      status={states[AUDITED]}
      amounts={({ number, syNumber, allNumber }) => [
        ['报工', `+${number ?? '--'}`],
        ['剩余量', syNumber],
        ['派工量', allNumber],
      ]}
      onPress={(item) => void push('RWReportingWorkApprovalRecordDetail', { item: { ...item, state: AUDITED } })}
    />
  );
}
