import type { PageOperation } from '@/api/client';
import { KQApiService } from '@/api/KQApiService';
import type { ApplicationRecord } from '@/api/kqRecords';
import type { EventName } from '@/events/bus';
import { KQEvents } from '@/events/kq';

/** The kinds whose applications are followed in "my applications". */
export type OwnKind = 'Proposal' | 'OverWork' | 'Out' | 'Trip';

interface OwnApplications {
  /** The title of the record, such as "leave order". */
  title: string;
  /** Its form, which also edits it. */
  form: 'AskForLeave' | 'WorkOvertime' | 'WorkOutside' | 'BusinessTrip';
  /** Emitted whenever one of them has changed. */
  changed: EventName;
  list: PageOperation<{ operatorGuid: string }, ApplicationRecord>;
  find: (id: string) => Promise<ApplicationRecord | null>;
  withdraw: (id: string) => Promise<unknown>;
  withdrawn: string;
  requestVoid: (request: { id: string; xjReason: string }) => Promise<unknown>;
  /** Files the same application once more; only overtime says so. */
  again: (record: ApplicationRecord) => Promise<unknown>;
  repeated?: string;
}

const common = ({ operatorGuid, reason, startTime, endTime, timeLength, enclosureUrl }: ApplicationRecord) => ({
  operatorGuid,
  reason,
  startTime,
  endTime,
  timeLength,
  enclosureUrl: enclosureUrl ?? '',
});
const withPlace = (record: ApplicationRecord) => ({
  ...common(record),
  place: record.place,
  signGuid: record.signGuid ?? '',
});

/** Where the applications of each kind are, and what their applicant can do with one. */
export const own: Record<OwnKind, OwnApplications> = {
  Proposal: {
    title: 'attendance.leave_order',
    form: 'AskForLeave',
    changed: KQEvents.PROPOSAL_EDIT_FINISHED_REFRESH,
    list: KQApiService.GetProposalList,
    find: (id) => KQApiService.GetProposalByGuid({ proposalGuid: id }),
    withdraw: (id) => KQApiService.CancelProposal({ proposalGuid: id }),
    withdrawn: 'attendance.leave_request_withdrawn_success',
    requestVoid: KQApiService.InvalidProposal,
    again: (record) => {
      const { type, typeIsSubTime } = record;
      return KQApiService.AddProposal({ ...common(record), type, typeIsSubTime, subTime: '' });
    },
  },
  OverWork: {
    title: 'attendance.work_overtime_order',
    form: 'WorkOvertime',
    changed: KQEvents.OVERWORK_EDIT_FINISHED_REFRESH,
    list: KQApiService.GetOverWorkList,
    find: (id) => KQApiService.GetOverWorkByGuid({ overWorkGuid: id }),
    withdraw: (id) => KQApiService.CancelOverWork({ overWorkGuid: id }),
    withdrawn: 'attendance.work_overtime_request_withdrawn_success',
    requestVoid: KQApiService.InvalidOverWork,
    again: (record) => {
      const { type, signGuid } = record;
      return KQApiService.AddOverWork({ ...common(record), type, operatorGuids: '', signGuid: signGuid ?? '' });
    },
    repeated: 'attendance.work_overtime_add_success',
  },
  Out: {
    title: 'attendance.work_out_order',
    form: 'WorkOutside',
    changed: KQEvents.OUT_EDIT_FINISHED_REFRESH,
    list: KQApiService.GetOutList,
    find: (id) => KQApiService.GetOutByGuid({ overWorkGuid: id }),
    withdraw: (id) => KQApiService.CancelAttendanceOut({ outGuid: id }),
    withdrawn: 'attendance.work_out_request_withdrawn_success',
    requestVoid: KQApiService.InvalidAttendanceOut,
    again: (record) => KQApiService.AddAttendanceOut(withPlace(record)),
  },
  Trip: {
    title: 'attendance.travel_order',
    form: 'BusinessTrip',
    changed: KQEvents.TRIP_EDIT_FINISHED_REFRESH,
    list: KQApiService.GetTripList,
    find: (id) => KQApiService.GetTripByGuid({ tripGuid: id }),
    withdraw: (id) => KQApiService.CancelAttendanceTrip({ tripGuid: id }),
    withdrawn: 'attendance.travel_request_withdrawn_success',
    requestVoid: KQApiService.InvalidAttendanceTrip,
    again: (record) => KQApiService.AddAttendanceTrip(withPlace(record)),
  },
};

export const isOwnKind = (kind: string | undefined): kind is OwnKind => !!kind && kind in own;

/** The states in which nobody has decided yet. */
export const isOpen = ({ status }: ApplicationRecord) =>
  status === 'Waiting' || status === 'Guarantee' || status === 'HaveGuarantee';
export const isClosed = ({ status }: ApplicationRecord) => status === 'Nopass' || status === 'Invalid';
