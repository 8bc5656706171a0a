import type { ApplicationKind, ApplicationState } from '@/api/KQConstants';
import { me } from '@/api/me';
import { AppEventNames } from '@/events/app';
import { KQEvents } from '@/events/kq';
import { AttendanceAuditApi } from './api';

export const waitingStates: ApplicationState[] = ['Waiting', 'WaitingInvalid'];
export const decidedStates: ApplicationState[] = ['Passed', 'Nopass', 'Invalid'];

export const auditChanges = [KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH, AppEventNames.CATCH_UP];

/** The approver's applications in these states and of these kinds; without kinds, of all. */
export async function loadAudits(auditstates: ApplicationState[], typestrs: ApplicationKind[]) {
  const { userGuid: operatorGuid } = await me();
  const query = { auditstates, operatorGuid, typestrs };
  return await AttendanceAuditApi.GetMyAudit(query);
}
