import type { ApplicationKind, ApplicationState } from '@/api/KQConstants';
import { me } from '@/api/me';
import { AttendanceAuditApi } from './api';

export const waitingStates: ApplicationState[] = ['Waiting', 'WaitingInvalid'];
export const decidedStates: ApplicationState[] = ['Passed', 'Nopass', 'Invalid'];

/** The approver's applications in these states and of these kinds; without kinds, of all. */
export async function loadAudits(auditstates: ApplicationState[], typestrs: ApplicationKind[]) {
  const { userGuid: operatorGuid } = await me();
  const query = { auditstates, operatorGuid, typestrs };
  return await AttendanceAuditApi.GetMyAudit(query);
}
