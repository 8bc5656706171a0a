import type { PageOperation } from '@/api/client';
import type { ApplicationRecord } from '@/api/kqRecords';
import { asItCame } from '@/utils/normalized';
import { answered } from './answered';
import { ApplicationApi } from './api';

/** The kinds whose applications are followed in "my applications". */
export type OwnKind = 'Proposal' | 'OverWork' | 'Out' | 'Trip';

interface OwnApplications {
  /** The title of the record, such as "leave order". */
  title: string;
  /** Its form, which also edits it. */
  form: 'AskForLeave' | 'WorkOvertime' | 'WorkOutside' | 'BusinessTrip';
  list: PageOperation<{ operatorGuid: string }, ApplicationRecord>;
  find: (id: string) => Promise<ApplicationRecord | null>;
  withdraw: (id: string) => Promise<unknown>;
  withdrawn: string;
  requestVoid: (request: { id: string; xjReason: string }) => Promise<unknown>;
  /** Files the same application once more; only overtime says so. */
  again: (record: ApplicationRecord) => Promise<unknown>;
  repeated?: string;
}

/** The fields that an application goes out with once more; one that it doesn't have goes out empty. */
const repeated = (record: ApplicationRecord, ...own: (keyof ApplicationRecord)[]) => {
  const names = ['operatorGuid', 'reason', 'startTime', 'endTime', 'timeLength', 'enclosureUrl', ...own] as const;
  const came = asItCame(record);
  return Object.fromEntries(names.map((name) => [name, came[name] ?? '']));
};

/** Where the applications of each kind are, and what their applicant can do with one. */
export const own: Record<OwnKind, OwnApplications> = {
  Proposal: {
    title: 'attendance.leave_order',
    form: 'AskForLeave',
    list: ApplicationApi.GetProposalList,
    find: (id) => ApplicationApi.GetProposalByGuid({ proposalGuid: id }),
    withdraw: (id) => ApplicationApi.CancelProposal({ proposalGuid: id }),
    withdrawn: 'attendance.leave_request_withdrawn_success',
    requestVoid: ApplicationApi.InvalidProposal,
    again: (record) => ApplicationApi.AddProposal({ ...repeated(record, 'type', 'typeIsSubTime'), subTime: '' }),
  },
  OverWork: {
    title: 'attendance.work_overtime_order',
    form: 'WorkOvertime',
    list: ApplicationApi.GetOverWorkList,
    find: (id) => ApplicationApi.GetOverWorkByGuid({ overWorkGuid: id }),
    withdraw: (id) => ApplicationApi.CancelOverWork({ overWorkGuid: id }),
    withdrawn: 'attendance.work_overtime_request_withdrawn_success',
    requestVoid: ApplicationApi.InvalidOverWork,
    again: async (record) =>
      answered(await ApplicationApi.AddOverWork({ ...repeated(record, 'type', 'signGuid'), operatorGuids: '' })),
    repeated: 'attendance.work_overtime_add_success',
  },
  Out: {
    title: 'attendance.work_out_order',
    form: 'WorkOutside',
    list: ApplicationApi.GetOutList,
    find: (id) => ApplicationApi.GetOutByGuid({ overWorkGuid: id }),
    withdraw: (id) => ApplicationApi.CancelAttendanceOut({ outGuid: id }),
    withdrawn: 'attendance.work_out_request_withdrawn_success',
    requestVoid: ApplicationApi.InvalidAttendanceOut,
    again: (record) => ApplicationApi.AddAttendanceOut(repeated(record, 'place', 'signGuid')),
  },
  Trip: {
    title: 'attendance.travel_order',
    form: 'BusinessTrip',
    list: ApplicationApi.GetTripList,
    find: (id) => ApplicationApi.GetTripByGuid({ tripGuid: id }),
    withdraw: (id) => ApplicationApi.CancelAttendanceTrip({ tripGuid: id }),
    withdrawn: 'attendance.travel_request_withdrawn_success',
    requestVoid: ApplicationApi.InvalidAttendanceTrip,
    again: (record) => ApplicationApi.AddAttendanceTrip(repeated(record, 'place', 'signGuid')),
  },
};

export const isOwnKind = (kind: string | undefined): kind is OwnKind => !!kind && kind in own;

/** The states in which nobody has decided yet. */
export const isOpen = ({ status }: ApplicationRecord) =>
  status === 'Waiting' || status === 'Guarantee' || status === 'HaveGuarantee';
export const isClosed = ({ status }: ApplicationRecord) => status === 'Nopass' || status === 'Invalid';
