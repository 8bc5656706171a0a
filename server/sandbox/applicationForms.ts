/*
 * Answers the routes by which people apply for leave, overtime, outings, trips and corrected
 * attendance, and by which they look up, cancel or void an application. Tables of action names
 * register the routes, so that similar kinds share a handler. New applications are checked here,
 * then go through `file`, which hands what `apply` returns to `tellNext`. Single applications are
 * fetched through `named`, which checks the kind and the right to read. Balances of leave and
 * overtime aren't stored but counted from the person's active applications whenever they are
 * needed.
 */
import dayjs from 'dayjs';
import type { ApplicationKind } from '../../src/api/KQConstants';
import { tellNext } from './applicationNews';
import {
  type Application,
  applicationOf,
  apply,
  approversOf,
  clockHours,
  copiedOf,
  guarantorRule,
  isActive,
  mayRead,
  mine,
  type NewApplication,
  recordOf,
  requestVoid,
  type StoredFile,
  withdraw,
  workingHours,
} from './applications';
import { readable, today } from './attendance';
import { pageOf } from './collection';
import type { Company, Person } from './company';
import { allow, type Call, main, refuse } from './sandbox';

/** What applicants ask and send: the rules of a form, new applications, and their own earlier ones. */
const at = (action: string) => `/api/Attendance/${action}`;

/**
 * `days` is the allowance for a year, and a type without it has no limit. The names serve as keys:
 * they are compared with the `detail` of an application, and 调休 is also written out in the
 * overtime checks, so a new name has to be changed there too.
 */
const leaveTypes: { name: string; isSubTime: boolean; days?: number; memo?: string }[] = [
  { name: '年假', isSubTime: false, days: 8 },
  { name: '调休', isSubTime: true },
  { name: '事假', isSubTime: false, memo: '不计薪' },
  { name: '病假', isSubTime: false, memo: '需证明' },
  { name: '婚假', isSubTime: false, days: 10 },
  { name: '产检假', isSubTime: false, memo: '需证明' },
];

const sum = (list: Application[]) => list.reduce((total, { timeLength }) => total + timeLength, 0);

/** What is left of a leave type this year, in days; nothing for a type without a limit. */
function daysLeft(company: Company, me: Person, name: string) {
  const days = leaveTypes.find((each) => each.name === name)?.days;
  const year = dayjs().format('YYYY');
  // The start decides the year, so leave that runs past New Year counts wholly in the year it
  // began.
  const taken = mine(company, me).filter(
    (each) => each.type === 'Proposal' && each.detail === name && isActive(each) && each.startTime.startsWith(year),
  );
  // A day is 8 hours: of 8 days, 12 hours taken leave 6.5. For a type without a limit `days` is
  // undefined, and so is the result, which `checkLeave` reads as no limit.
  return days && days - sum(taken) / 8;
}

/** The hours of approved overtime that no time off has used up yet. */
function overtimeLeft(company: Company, me: Person) {
  // Overtime has to be passed to count, whereas time off is subtracted as long as it is active.
  // With 10 hours earned and 4 taken, 6 are left.
  const own = mine(company, me).filter(isActive);
  const earned = own.filter(({ type, status }) => type === 'OverWork' && status === 'Passed');
  return sum(earned) - sum(own.filter(({ type, detail }) => type === 'Proposal' && detail === '调休'));
}

main.get(at('GetTypeList'), 'status', ({ company, me }) =>
  leaveTypes.map(({ name, isSubTime, memo }) => ({ name, isSubTime, memo, surplus: daysLeft(company, me, name) })),
);

// `as const` keeps the kinds as literal types instead of plain strings, so the helpers can take
// them.
for (const [action, kind] of [
  ['GetAuditAndCopyPersonAndTimes', 'Proposal'],
  ['GetOverWorkAuditAndCopyPerson', 'OverWork'],
  ['GetAttendanceOutAuditAndCopyPerson', 'Out'],
  ['GetTripAuditAndCopyPerson', 'Trip'],
] as const)
  main.get(at(action), 'operatorGuid', ({ company, me, args }) => {
    allow(args.operatorGuid === me.userGuid);
    // `operatorName` is the person's real name; the `name` added for approvers is their position.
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

// The same two functions count again when leave, outings and overtime are filed, so the hours
// shown beforehand agree with those stored.
for (const [action, count] of [
  ['CountTimes', workingHours],
  ['CountOverWorkTimes', clockHours],
] as const)
  main.get(at(action), 'startTime endTime operatorGuid', ({ args }) => count(args.startTime, args.endTime));

/** Files an application, and lets those know who have to act on it. */
const file = (company: Company, me: Person, wanted: NewApplication) => tellNext(company, apply(company, me, wanted));

/** The uploaded files of a form as they are kept with a record. */
export const storedFiles = ({ company, files }: Pick<Call, 'company' | 'files'>): StoredFile[] =>
  files.map(({ path, name }) => ({ filePath: path, fileName: name, memo: company.file(path)?.type ?? '' }));

/** The people of a form's list, whichever way their keys are written. */
const guids = (friends: Record<string, string>[] = []) =>
  friends.map((friend) => friend.OperatorId ?? friend.operatorId ?? '');

function checkLeave(company: Company, me: Person, type: string, hours: number) {
  const left = daysLeft(company, me, type);
  // `daysLeft` is undefined for an unknown type as well as for one without a limit, so the name
  // needs a check of its own.
  if (!leaveTypes.some(({ name }) => name === type)) refuse('没有这种假期');
  if (!hours) refuse('所选时间都是休息日，不需要请假');
  // With 1.5 days left, 12 hours pass, but 13 make 1.625 days and are refused. The undefined of an
  // unlimited type skips this, while 0 days left still counts.
  if (left !== undefined && hours / 8 > left) refuse(`${type}只剩 ${left} 天，不够这次申请`);
  if (type === '调休' && hours > overtimeLeft(company, me)) refuse('可调休的加班时长不足');
}

// The third entry names the argument that is required and becomes the `detail`: the type for leave
// and overtime, the place for outings and trips.
for (const [action, type, fields] of [
  ['AddProposal', 'Proposal', 'type'],
  ['AddOverWork', 'OverWork', 'type'],
  ['AddAttendanceOut', 'Out', 'place'],
  ['AddAttendanceTrip', 'Trip', 'place'],
] as const)
  main.post(at(action), `operatorGuid ${fields} startTime endTime reason timeLength`, (call) => {
    const { company, me, args } = call;
    allow(args.operatorGuid === me.userGuid, '不能替他人申请');
    // Cut to the minute before counting, so seconds affect neither the hours nor what is stored.
    const [startTime, endTime] = [args.startTime.slice(0, 16), args.endTime.slice(0, 16)];
    // Overtime counts by the clock, the others by working hours.
    const hours = (type === 'OverWork' ? clockHours : workingHours)(startTime, endTime);
    if (type === 'Proposal' && hours >= 0) checkLeave(company, me, args.type, hours);
    // A trip keeps the length that the applicant sent, not the hours counted above.
    // `operatorGuids` may be one value or a list: wrapping and flattening makes a list of either,
    // and an empty one when it is missing.
    file(company, me, {
      type,
      startTime,
      endTime,
      timeLength: type === 'Trip' ? Number(args.timeLength) : hours,
      detail: args[fields],
      reason: args.reason,
      guarantors: guids(args.goodFriends),
      together: type === 'OverWork' ? [args.operatorGuids || []].flat() : guids(args.togetherFriends),
      signGuids: args.SignGuids ?? [],
      imageList: storedFiles(call),
    });
    return true;
  });

main.post(at('ApplyDayRecord'), 'operatorGuid date checkInTime reason', ({ company, me, args }) => {
  allow(args.operatorGuid === me.userGuid, '不能替他人申请');
  // Days are compared as text; the current day itself is allowed.
  if (args.date > today()) refuse('还没到这一天，不能补卡');
  const { checkInTime: startTime, checkOutTime, reason, goodFriends } = args;
  // Without a check-out time there is no span to count, so the end is empty and the length 0.
  const endTime = checkOutTime ?? '';
  const timeLength = endTime ? clockHours(startTime, endTime) : 0;
  file(company, me, {
    type: 'DayRecord',
    startTime,
    endTime,
    timeLength,
    detail: '',
    reason,
    guarantors: guids(goodFriends),
  });
  return true;
});

main.post(at('ApplyDayOutSign'), 'signInPlace signLongitude signDimension signInTime reason', (call) => {
  const { company, me, args } = call;
  // Compared to the second, before the time is cut to the minute for storing.
  if (args.signInTime > dayjs().format('YYYY-MM-DD HH:mm:ss')) refuse('补签时间还没有到');
  // A sign-in is a moment, so it serves as both start and end, with a length of 0.
  const time = args.signInTime.slice(0, 16);
  file(company, me, {
    type: 'OutSign',
    startTime: time,
    endTime: time,
    timeLength: 0,
    detail: args.signInPlace,
    reason: args.reason,
    memo: args.memo,
    guarantors: guids(args.goodFriends),
    imageList: storedFiles(call),
  });
  return true;
});

/**
 * The person comes from `readable`, not straight from the caller. Newest come first, with the
 * times compared as text. Filtering makes a new array, so sorting leaves the one from `mine` as it
 * was.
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
    // Paging comes before `recordOf`, so records are made just for the rows on the page.
    const { rows, total } = pageOf(ownOf(call, type), call.args);
    return { rows: rows.map((each) => recordOf(call.company, each)), total };
  });

for (const [action, type] of [
  ['GetDayRecordReListByPage', 'DayRecord'],
  ['GetDayOutSignReListByPage', 'OutSign'],
] as const)
  main.get(at(action), 'operatorGuid StartTime Endtime page rows', (call) => {
    const { StartTime, Endtime } = call.args;
    // Both bounds are days and belong to the range. The start is cut to its day; with the time
    // left on, an application from the last day would sort after the bound and be lost.
    const inRange = ownOf(call, type).filter(({ startTime }) => {
      const day = startTime.slice(0, 10);
      return StartTime <= day && day <= Endtime;
    });
    const { rows, total } = pageOf(inRange, call.args);
    return { rows: rows.map((each) => recordOf(call.company, each)), total };
  });

/** The application that an operation names; its kind must be the operation's. */
function named({ company, me }: Call, id: string, type: ApplicationKind) {
  // Cancelling and voiding come through here too, so the right to read is checked before anything
  // changes.
  const application = applicationOf(company, id, type);
  allow(mayRead(company, me, application), '只能查看与自己有关的申请');
  return application;
}

// The key of an id differs between actions: an outing is read by `overWorkGuid` but cancelled by
// `outGuid`, which is why a row names both.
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
    // Must come before `tellNext`, which is handed the same application and should find the
    // request to void it already made. A missing reason is passed on as an empty one.
    requestVoid(call.me, application, call.args.xjReason ?? '');
    tellNext(call.company, application);
    return true;
  });
}
