/*
 * Declares the requests with which approvers list, read and decide applications, all of them under
 * `/api/Attendance/`. The type arguments let the compiler check each body: leave, overtime,
 * outings and trips send a `Decision`, rulings on voiding a `VoidRuling`, and make-up punches and
 * field sign-ins a `SupplementDecision` with field names of its own.
 */
import { client } from '@/api/client';
import type { ApplicationKind, ApplicationState } from '@/api/KQConstants';
import type { AuditItem, SupplementRecord } from '@/api/kqRecords';

const { get, post, all } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Verdict = 'Passed' | 'Nopass';
type VoidRuling = { id: string; status: 'Passed' | 'Invalid' };
/**
 * The reason may be left out or be null, and the two make different bodies: JSON drops an
 * undefined field but writes a null one.
 */
type SupplementDecision = { guid: string; auditStates: Verdict; auditReason?: string | null };
/**
 * Raises the first letter of each field name and keeps the field's type: `guid` becomes `Guid`,
 * `auditIdea` becomes `AuditIdea`. `AuditOverWork` accepts either spelling.
 */
type Capitalized<Fields> = { [Name in keyof Fields as Capitalize<Name & string>]: Fields[Name] };
interface Decision {
  guid: string;
  /** The applicant. */
  operatorGuid?: string;
  status: Verdict;
  /** The approver. */
  auditGuid: string;
  auditIdea?: string;
}
type Guid = { operatorGuid: string };

/** Deciding about applications. */
export const AttendanceAuditApi = {
  GetMyAudit: all<{ auditstates: ApplicationState[]; operatorGuid: string; typestrs: ApplicationKind[] }, AuditItem>(
    at('GetMyAudit'),
  ),
  /** Nothing unless it is, or was, this approver's turn. */
  GetMyAuditDetail: get<Guid & { type: ApplicationKind; billGuid: string }, Record<string, unknown> | null>(
    at('GetMyAuditDetail'),
  ),
  AuditProposal: post<Decision>(at('AuditProposal')),
  AuditOverWork: post<Decision | Capitalized<Decision>>(at('AuditOverWork')),
  AuditOut: post<Decision>(at('AuditOut')),
  AuditAttendanceTrip: post<Decision>(at('AuditAttendanceTrip')),
  /** "Passed" keeps the application, "Invalid" voids it. */
  AuditProposalWaitingInvalid: post<VoidRuling>(at('AuditProposalWaitingInvalid')),
  AuditOverWorkWaitingInvalid: post<VoidRuling>(at('AuditOverWorkWaitingInvalid')),
  AuditOutWaitingInvalid: post<VoidRuling>(at('AuditOutWaitingInvalid')),
  AuditAttendanceTripWaitingInvalid: post<VoidRuling>(at('AuditAttendanceTripWaitingInvalid')),
  GetDayRecordByGuid: get<{ guid: string }, SupplementRecord | null>(at('GetDayRecordByGuid')),
  AuditAttendanceDayRecord: post<SupplementDecision>(at('AuditAttendanceDayRecord')),
  AuditAttendanceDayOutSign: post<SupplementDecision>(at('AuditAttendanceDayOutSign')),
};
