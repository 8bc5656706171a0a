import { QGApiService } from '../api';
import { StaffScanner } from './StaffScanner';

/** Lends people to the department that the server decides on. */
export default function QGStaffSecondment() {
  return (
    <StaffScanner
      title="management.scan_staff_num_tips1"
      move={(code) => QGApiService.MoveOperatorDepartment({ code })}
    />
  );
}
