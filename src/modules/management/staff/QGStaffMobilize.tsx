/*
 * Lets the user pick a department and then moves the bearer of each scanned code there. The answer
 * of the department page lands in state, which both labels the row and supplies the id that move
 * sends.
 */
import { useState } from 'react';
import { refusal } from '@/api/ApiException';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import type { DepartmentNode } from '@/utils/people';
import { QGApiService } from '../api';
import { StaffScanner } from './StaffScanner';

/** Transfers people to the department that was chosen first. */
export default function QGStaffMobilize() {
  const [department, setDepartment] = useState<DepartmentNode>();
  const choose = useAsk('FSDepartmentTree', setDepartment);
  const move = async (code: string) => {
    // Thrown before any request, so StaffScanner shows the words and doesn't count the code as
    // done; it can be scanned again after choosing.
    if (!department) throw refusal(translate('management.select_dept_tips'));
    return QGApiService.MoveOperatorDepartment({ departmentId: department.id, code });
  };
  return (
    // For another department everybody counts anew, also the code that is still before the camera.
    <StaffScanner key={department?.id} title="management.scan_staff_num_tips2" move={move}>
      <Card className="px-4 py-1">
        <FormRow label={translate('management.mobilize_staff_to_dept_title')} onPress={() => choose()}>
          {department?.text ?? <span className="text-mute">{translate('attendance.please_select')}</span>}
        </FormRow>
      </Card>
    </StaffScanner>
  );
}
