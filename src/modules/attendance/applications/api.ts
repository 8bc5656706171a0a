/*
 * Names the attendance server's actions for applying and types what they take and answer. The
 * entries are built once, when the module loads, from the helpers of one `client()`, and are then
 * called as functions. `at` turns an action into its path, and `count` wraps a lookup whose answer
 * has to be read as a figure first. Lookups typed with null leave the empty case to their callers,
 * as `ruleOf` does for rules.
 */
import { client } from '@/api/client';
import type { ApplicationRecord, ApplicationRule, AttachedSign, LeaveType, SupplementRecord } from '@/api/kqRecords';
import { figureIn } from '@/utils/figure';

const { get, list, post, all } = client();
/**
 * `at('CountTimes')` gives "/api/Attendance/CountTimes". The text decides the request, not the key
 * beside it in `ApplicationApi`.
 */
const at = (action: string) => `/api/Attendance/${action}`;

/**
 * Voiding takes the same `id` key for all four kinds, whereas cancelling wants a key of its own
 * for each, such as `tripGuid`; the two bodies are not interchangeable.
 */
type VoidRequest = { id: string; xjReason: string };
/** `Endtime` is the server's own spelling. */
type DayRange = Guid & { StartTime: string; Endtime: string };
/** Times are "2027-03-09 18:00". */
type Period = Guid & { startTime: string; endTime: string };
/**
 * Spelled with a small "o". `GetOperatorRule` and `ChooseSign` take `OperatorGuid` and therefore
 * declare their own shape.
 */
type Guid = { operatorGuid: string };

/** How long a period lasts. A figure that is the whole answer may come as a text, such as "0.00". */
const count = (action: string) => {
  // Made once per action; the function returned borrows its parameters, so callers pass what `get`
  // accepts. A failed request rejects through it too, which is what lets the overtime form fall
  // back on the clock.
  const ask = get<Period, unknown>(at(action));
  return async (...asked: Parameters<typeof ask>) => figureIn(await ask(...asked)) as number;
};

/** Applying, and one’s own applications. */
export const ApplicationApi = {
  GetTypeList: all<{ status: 'Used' }, LeaveType>(at('GetTypeList')),
  GetAuditAndCopyPersonAndTimes: get<Guid, ApplicationRule | null>(at('GetAuditAndCopyPersonAndTimes')),
  GetOverWorkAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetOverWorkAuditAndCopyPerson')),
  GetAttendanceOutAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetAttendanceOutAuditAndCopyPerson')),
  GetTripAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetTripAuditAndCopyPerson')),
  GetOperatorRule: get<{ OperatorGuid: string }, ApplicationRule | null>(at('GetOperatorRule')),
  CountTimes: count('CountTimes'),
  CountOverWorkTimes: count('CountOverWorkTimes'),
  AddProposal: post<object>(at('AddProposal')),
  AddOverWork: post<object>(at('AddOverWork')),
  AddAttendanceOut: post<object>(at('AddAttendanceOut')),
  AddAttendanceTrip: post<object>(at('AddAttendanceTrip')),
  ApplyDayRecord: post<object>(at('ApplyDayRecord')),
  ApplyDayOutSign: post<FormData>(at('ApplyDayOutSign')),
  ChooseSign: all<{ OperatorGuid: string }, AttachedSign>(at('ChooseSign')),
  GetProposalList: list<Guid, ApplicationRecord>(at('GetProposalList')),
  GetOverWorkList: list<Guid, ApplicationRecord>(at('GetOverWorkList')),
  GetOutList: list<Guid, ApplicationRecord>(at('GetOutList')),
  GetTripList: list<Guid, ApplicationRecord>(at('GetTripList')),
  GetDayRecordReListByPage: list<DayRange, SupplementRecord>(at('GetDayRecordReListByPage')),
  GetDayOutSignReListByPage: list<DayRange, SupplementRecord>(at('GetDayOutSignReListByPage')),
  GetProposalByGuid: get<{ proposalGuid: string }, ApplicationRecord | null>(at('GetProposalByGuid')),
  GetOverWorkByGuid: get<{ overWorkGuid: string }, ApplicationRecord | null>(at('GetOverWorkByGuid')),
  /** Takes the id under the overtime's key. */
  GetOutByGuid: get<{ overWorkGuid: string }, ApplicationRecord | null>(at('GetOutByGuid')),
  GetTripByGuid: get<{ tripGuid: string }, ApplicationRecord | null>(at('GetTripByGuid')),
  CancelProposal: post<{ proposalGuid: string }>(at('CancelProposal')),
  CancelOverWork: post<{ overWorkGuid: string }>(at('CancelOverWork')),
  CancelAttendanceOut: post<{ outGuid: string }>(at('CancelAttendanceOut')),
  CancelAttendanceTrip: post<{ tripGuid: string }>(at('CancelAttendanceTrip')),
  InvalidProposal: post<VoidRequest>(at('InvalidProposal')),
  InvalidOverWork: post<VoidRequest>(at('InvalidOverWork')),
  InvalidAttendanceOut: post<VoidRequest>(at('InvalidAttendanceOut')),
  InvalidAttendanceTrip: post<VoidRequest>(at('InvalidAttendanceTrip')),
};
