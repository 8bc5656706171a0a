/*
 * Registers the routes an applicant uses: asking for the rules of a form, filing an application,
 * paging through earlier ones, and withdrawing or voiding one. New applications pass through file,
 * which stores them with apply and then notifies whoever acts next. Reading, cancelling and
 * voiding a single application all fetch it through named, which checks its kind and the right to
 * read it. Routes that differ only in their names and kind are registered in loops over tables.
 */
import dayjs from 'dayjs';
import type { ApplicationKind } from '../../../src/api/KQConstants';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { checkLeave, daysLeft, leaveTypes, overtimeLeft } from '../timeOff';
import { tellNext } from './applicationNews';
import {
  applicationOf,
  apply,
  approversOf,
  copiedOf,
  guarantorRule,
  lengthOf,
  mayRead,
  mine,
  type NewApplication,
  recordOf,
  requestVoid,
  type StoredFile,
  withdraw,
} from './applications';
import { readable } from './attendance';

/** What applicants ask and send: the rules of a form, new applications, and their own earlier ones. */
const at = (action: string) => `/api/Attendance/${action}`;

main.get(at('GetTypeList'), 'status', ({ company, me }) =>
  leaveTypes.map(({ name, isSubTime, memo }) => ({ name, isSubTime, memo, surplus: daysLeft(company, me, name) })),
);

for (const [action, kind] of [
  ['GetAuditAndCopyPersonAndTimes', 'Proposal'],
  ['GetOverWorkAuditAndCopyPerson', 'OverWork'],
  ['GetAttendanceOutAuditAndCopyPerson', 'Out'],
  ['GetTripAuditAndCopyPerson', 'Trip'],
] as const)
  main.get(at(action), 'operatorGuid', ({ company, me, args }) => {
    allow(args.operatorGuid === me.userGuid);
    // Hides the module's function of the same name within this handler; here it only shapes a
    // person for the form. For approvers, name is then set to their position, while operatorName
    // stays the real name.
    const named = (person: Person) => ({ id: person.userGuid, image: null, operatorName: person.realName });
    return {
      ruleAuditDetailList: approversOf(company, me, kind).map((each) => ({ ...named(each), name: each.position })),
      ruleCopyPersonList: copiedOf(company, me, kind).map(named),
      ...guarantorRule(company, kind),
      countOverWorkTimes: { times: overtimeLeft(company, me) },
    };
  });

main.get(at('GetOperatorRule'), 'OperatorGuid', ({ company, me, args }) => {
  allow(args.OperatorGuid === me.userGuid);
  return guarantorRule(company, 'DayRecord');
});

for (const [action, kind] of [
  ['CountTimes', 'Proposal'],
  ['CountOverWorkTimes', 'OverWork'],
] as const)
  main.get(at(action), 'startTime endTime operatorGuid', ({ args }) => lengthOf(kind, args.startTime, args.endTime));

/** Files an application, and lets those know who have to act on it. Answers its id. */
function file(company: Company, me: Person, wanted: NewApplication) {
  // If apply throws, nothing has been filed and nobody is notified, so the order of these two
  // calls matters.
  const filed = apply(company, me, wanted);
  tellNext(company, filed);
  return filed.id;
}

/** The uploaded files of a form as they are kept with a record. */
export const storedFiles = ({ company, files }: Pick<Call, 'company' | 'files'>): StoredFile[] =>
  files.map(({ path, name }) => ({ filePath: path, fileName: name, memo: company.file(path)?.type ?? '' }));

/** The people of a form's list, whichever way their keys are written. */
const guids = (friends: Record<string, string>[] = []) =>
  friends.map((friend) => friend.OperatorId ?? friend.operatorId ?? '');

// The third entry names the field that is special to the form. It is used twice, in the list of
// fields for the route and to read the value stored as detail.
for (const [action, type, fields] of [
  ['AddProposal', 'Proposal', 'type'],
  ['AddOverWork', 'OverWork', 'type'],
  ['AddAttendanceOut', 'Out', 'place'],
  ['AddAttendanceTrip', 'Trip', 'place'],
] as const)
  main.post(at(action), `operatorGuid ${fields} startTime endTime reason timeLength`, (call) => {
    const { company, me, args } = call;
    allow(args.operatorGuid === me.userGuid, '不能替他人申请');
    // Seconds are cut off: '2026-12-01 08:00:00' becomes '2026-12-01 08:00', the same precision
    // that the punch corrections below compare with.
    const [startTime, endTime] = [args.startTime.slice(0, 16), args.endTime.slice(0, 16)];
    const length = lengthOf(type, startTime, endTime);
    // Only leave draws on a balance, so the other kinds skip this. It has to come before file,
    // because afterwards the application would already be stored and announced.
    if (type === 'Proposal' && length >= 0) checkLeave(company, me, args.type, length);
    // Overtime names its people as plain ids, one or several, and flat makes a list of either; the
    // other forms send objects, from which guids takes the ids. Absent people give an empty list.
    return file(company, me, {
      type,
      startTime,
      endTime,
      detail: args[fields],
      reason: args.reason,
      guarantors: guids(args.goodFriends),
      together: type === 'OverWork' ? [args.operatorGuids || []].flat() : guids(args.togetherFriends),
      signGuids: args.SignGuids ?? [],
      imageList: storedFiles(call),
    });
  });

main.post(at('ApplyDayRecord'), 'operatorGuid date checkInTime reason', ({ company, me, args }) => {
  allow(args.operatorGuid === me.userGuid, '不能替他人申请');
  const { date, checkInTime: startTime, checkOutTime, reason, goodFriends } = args;
  // The check-out is optional. An empty string passes both checks below: it sorts before every
  // time, and the second check skips it.
  const endTime = checkOutTime ?? '';
  const now = dayjs().format('YYYY-MM-DD HH:mm');
  // Times are compared as text, which works because the format runs from year to minute with
  // padded digits. At '2026-12-01 09:30' a punch for '2026-12-01 10:00' sorts later and is
  // refused.
  if (startTime > now || endTime > now) refuse('还没到这个时间，不能补卡');
  if ([startTime, endTime].some((time) => time && !time.startsWith(date))) refuse('补卡时间不在补卡日期这一天');
  file(company, me, {
    type: 'DayRecord',
    startTime,
    endTime,
    detail: '',
    reason,
    guarantors: guids(goodFriends),
  });
  return true;
});

main.post(at('ApplyDayOutSign'), 'signInPlace signLongitude signDimension signInTime reason', (call) => {
  const { company, me, args } = call;
  if (args.signInTime > dayjs().format('YYYY-MM-DD HH:mm:ss')) refuse('补签时间还没有到');
  // The check above uses seconds, but only minutes are stored. A sign-in is a single moment, so
  // start and end get the same value.
  const time = args.signInTime.slice(0, 16);
  file(company, me, {
    type: 'OutSign',
    startTime: time,
    endTime: time,
    detail: args.signInPlace,
    reason: args.reason,
    memo: args.memo,
    guarantors: guids(args.goodFriends),
    imageList: storedFiles(call),
  });
  return true;
});

/**
 * The person comes from readable and need not be the one signed in. Filtering makes a new array,
 * so the sort, newest first, leaves the source list in its order.
 */
const ownOf = (call: Call, type: ApplicationKind) => {
  const person = readable(call);
  return mine(call.company, person)
    .filter((each) => each.type === type)
    .sort((one, other) => (one.createTime < other.createTime ? 1 : -1));
};

for (const [action, type] of [
  ['GetProposalList', 'Proposal'],
  ['GetOverWorkList', 'OverWork'],
  ['GetOutList', 'Out'],
  ['GetTripList', 'Trip'],
] as const)
  main.get(at(action), 'operatorGuid page rows', (call) => {
    // Paging comes first, so recordOf runs only for the rows that are sent.
    const { rows, total } = pageOf(ownOf(call, type), call.args);
    return { rows: rows.map((each) => recordOf(call.company, each)), total };
  });

for (const [action, type] of [
  ['GetDayRecordReListByPage', 'DayRecord'],
  ['GetDayOutSignReListByPage', 'OutSign'],
] as const)
  main.get(at(action), 'operatorGuid StartTime Endtime page rows', (call) => {
    // Both ends belong to the range, and only the first ten characters of a time count. A punch
    // for 2026-11-30 filed on 2026-12-01 is found under November and under December alike.
    const { StartTime, Endtime } = call.args;
    // What was filed in a month's first days for the one before is looked for in both.
    const inRange = ownOf(call, type).filter(({ startTime, createTime }) =>
      [startTime, createTime].some((time) => StartTime <= time.slice(0, 10) && time.slice(0, 10) <= Endtime),
    );
    const { rows, total } = pageOf(inRange, call.args);
    return { rows: rows.map((each) => recordOf(call.company, each)), total };
  });

/** The application that an operation names; its kind must be the operation's. */
function named({ company, me }: Call, id: string, type: ApplicationKind) {
  // The kind is passed along, so an id from one form is not accepted by the routes of another.
  // Being allowed to read does not settle who may cancel; for that, withdraw and requestVoid are
  // handed the person as well.
  const application = applicationOf(company, id, type);
  allow(mayRead(company, me, application), '只能查看与自己有关的申请');
  return application;
}

// The keys are part of each route's contract and do not follow one pattern: Out is opened with
// overWorkGuid but cancelled with outGuid.
for (const [type, find, idKey, cancel, cancelKey, invalidate] of [
  ['Proposal', 'GetProposalByGuid', 'proposalGuid', 'CancelProposal', 'proposalGuid', 'InvalidProposal'],
  ['OverWork', 'GetOverWorkByGuid', 'overWorkGuid', 'CancelOverWork', 'overWorkGuid', 'InvalidOverWork'],
  ['Out', 'GetOutByGuid', 'overWorkGuid', 'CancelAttendanceOut', 'outGuid', 'InvalidAttendanceOut'],
  ['Trip', 'GetTripByGuid', 'tripGuid', 'CancelAttendanceTrip', 'tripGuid', 'InvalidAttendanceTrip'],
] as const) {
  main.get(at(find), idKey, (call) => recordOf(call.company, named(call, call.args[idKey], type)));
  main.post(at(cancel), cancelKey, (call) => {
    withdraw(call.me, named(call, call.args[cancelKey], type));
    return true;
  });
  main.post(at(invalidate), 'id', (call) => {
    const application = named(call, call.args.id, type);
    // A missing reason is stored as an empty string. The next approver is notified only
    // afterwards, so a request that is refused here announces nothing.
    requestVoid(call.me, application, call.args.xjReason ?? '');
    tellNext(call.company, application);
    return true;
  });
}
