import type { AuditTarget } from '@/api/kqRecords';
import { translate } from '@/translations';
import { isThere } from '@/utils/having';
import { type Application, isKind, readApplication, readAudit } from '../applications/application';
import type { OwnKind } from '../applications/own';
import { AttendanceAuditApi } from './api';

/** How the applications of some kinds are loaded and decided by their approver. */
export interface Audit {
  /** Answers nothing when there is no such application for this approver. */
  load: (target: AuditTarget, me: string) => Promise<Application | null | undefined>;
  notMine?: string;
  /** Agreeing sends the opinion too. */
  withOpinion?: boolean;
  decide: (target: AuditTarget, status: 'Passed' | 'Nopass', opinion: string, me: string) => Promise<unknown>;
  /** Keeps an approved application, or voids it as its applicant asks. */
  ruleOnVoid?: (target: AuditTarget, status: 'Passed' | 'Invalid') => Promise<unknown>;
}

async function loadAudit({ id, type, auditStatus }: AuditTarget, me: string) {
  const answer = await AttendanceAuditApi.GetMyAuditDetail({ operatorGuid: me, type, billGuid: id });
  return isThere(answer) && isKind(type) ? readAudit(type, answer, auditStatus) : null;
}

const operations = {
  Proposal: [AttendanceAuditApi.AuditProposal, AttendanceAuditApi.AuditProposalWaitingInvalid],
  OverWork: [AttendanceAuditApi.AuditOverWork, AttendanceAuditApi.AuditOverWorkWaitingInvalid],
  Out: [AttendanceAuditApi.AuditOut, AttendanceAuditApi.AuditOutWaitingInvalid],
  Trip: [AttendanceAuditApi.AuditAttendanceTrip, AttendanceAuditApi.AuditAttendanceTripWaitingInvalid],
} as const;

/** Leave, overtime, outings and trips. */
export const planned: Audit = {
  load: loadAudit,
  notMine: '不是您的单据或者还未到您审批',
  async decide({ id, type, operatorGuid }, status, opinion, me) {
    const auditIdea = status === 'Passed' ? translate('attendance.pass_status') : opinion;
    // Only overtime that is passed is written with capital letters.
    if (type === 'OverWork' && status === 'Passed')
      return AttendanceAuditApi.AuditOverWork({
        Guid: id,
        OperatorGuid: operatorGuid,
        Status: status,
        AuditGuid: me,
        AuditIdea: auditIdea,
      });
    return operations[type as OwnKind][0]({ guid: id, operatorGuid, status, auditGuid: me, auditIdea });
  },
  ruleOnVoid: ({ id, type }, status) => operations[type as OwnKind][1]({ id, status }),
};

export const makeUpPunch: Audit = {
  async load({ id, auditStatus }) {
    const record = await AttendanceAuditApi.GetDayRecordByGuid({ guid: id });
    return isThere(record) ? readApplication('DayRecord', record, auditStatus) : null;
  },
  decide: ({ id }, auditStates, opinion) =>
    AttendanceAuditApi.AuditAttendanceDayRecord({
      guid: id,
      auditStates,
      ...(auditStates === 'Nopass' && { auditReason: opinion || null }),
    }),
};

export const signSupplement: Audit = {
  load: loadAudit,
  withOpinion: true,
  decide: ({ id }, auditStates, opinion) =>
    AttendanceAuditApi.AuditAttendanceDayOutSign({ guid: id, auditStates, auditReason: opinion || null }),
};

/** What an application waits for from this approver, if for anything. */
export function waitsFor(me: string, { state = 'Waiting', steps = [] }: Pick<Application, 'state' | 'steps'>) {
  if (state !== 'Waiting' && state !== 'WaitingInvalid') return undefined;
  const next = steps.find(({ auditStatus }) => auditStatus === state);
  if (next?.operatorGuid && next.operatorGuid !== me) return undefined;
  return state === 'Waiting' ? 'decision' : 'ruling';
}
