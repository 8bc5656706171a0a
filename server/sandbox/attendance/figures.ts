/*
 * Turns day records into attendance figures for one person's month, one person's day and a whole
 * department. monthOf builds the records of a month through dayRecord, and the handlers count and
 * list from them, so totals and details come from the same data. Personal figures go through
 * readable to find whose they are, while department figures go through team, which checks that the
 * caller leads the people shown. Times and dates are compared as text, which works only while they
 * are padded and in year-first order.
 */
import dayjs from 'dayjs';
import type { Company, Person } from '../base/company';
import { asOperator } from '../base/directory';
import { allow, main } from '../base/sandbox';
import { overtimeLeft } from '../timeOff';
import { type Approved, applications, type DayRecord, dayRecord, readable, signWay, today } from './attendance';

/** The attendance of a month and of a department, counted from the days. */

const operatorModel = (company: Company, person: Person) => ({
  ...asOperator(person),
  departmentName: company.departmentName(person),
});

/** The days of a month ("2027-03" or "2027-3"), up to today. */
function monthOf(company: Company, person: Person, month: string) {
  // Converting to numbers accepts both "2027-03" and "2027-3". Months count from 0 in Date, hence
  // the subtraction.
  const [year, number] = month.split('-').map(Number);
  const first = dayjs(new Date(year!, number! - 1, 1));
  const days = Array.from({ length: first.daysInMonth() }, (_, index) => first.add(index, 'day').format('YYYY-MM-DD'));
  // The dates span the full month, but the records stop at today: on 2027-03-09 there are 9
  // records and endDate is still 2027-03-31. A month yet to come has no records at all, so callers
  // can't count on a first one.
  return {
    beginDate: days[0]!,
    endDate: days.at(-1)!,
    records: days.filter((day) => day <= today()).map((day) => dayRecord(company, person, day)),
  };
}

/**
 * One punch is enough to count as attended, even if the other is missing.
 */
const attendedOf = (records: DayRecord[]) =>
  records.filter(({ checkInTime, checkOutTime }) => checkInTime || checkOutTime);
/** The days of a month on which somebody came to work. */
export const attendedDays = (company: Company, person: Person, month: string) =>
  attendedOf(monthOf(company, person, month).records).length;

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);
/**
 * Adds up whole requests, so the list must hold each request once.
 */
const hours = (list: Approved[]) => sum(list.map(({ timeLength }) => timeLength));

/** A trip begins and ends at noon or with the day. */
const halves = [
  ['08:00', '12:00'],
  ['12:00', '17:00'],
];
/**
 * A half counts only if one trip covers it entirely, and only once if trips overlap. A trip from
 * 2027-03-09 12:00 to 2027-03-10 17:00 gives 0.5 for the 9th and 1 for the 10th.
 */
const tripDaysOf = ({ day, approved }: DayRecord) =>
  halves.filter(([from, to]) =>
    approved.some(
      ({ kind, startTime, endTime }) => kind === 'Trip' && startTime <= `${day} ${from}` && `${day} ${to}` <= endTime,
    ),
  ).length / 2;

/**
 * Lateness takes precedence: the minutes of leaving early appear only on a day without lateness.
 */
const dayRow = ({ day, checkInTime, checkOutTime, late, early }: DayRecord) => ({
  date: day,
  checkInTime,
  checkOutTime,
  minutes: late || early,
});

main.get('/api/Attendance/MyKaoQin', 'operatorGuid date', (call) => {
  const { company, args } = call;
  const person = readable(call);
  const { beginDate, endDate, records } = monthOf(company, person, args.date);
  // A request that spans several days stands in the record of each of them. Keying by id leaves
  // one copy, so a leave of 16 hours over two days adds 16 hours and not 32.
  const approved = [...new Map(records.flatMap((record) => record.approved).map((each) => [each.id, each])).values()];
  const of = (kind: Approved['kind']) => approved.filter((each) => each.kind === kind);
  const attended = attendedOf(records);
  const late = records.filter((record) => record.late);
  const leftEarly = records.filter((record) => record.early);
  const leave = of('Proposal');
  // Time off is a part of leave, so these hours are contained in the leave total as well.
  const timeOff = hours(leave.filter(({ typeName }) => typeName === '调休'));
  // Field sign-ins are taken from the punches of the days, so an outing counts once for going and
  // once for coming back.
  const signs = records.flatMap(({ punches }) => punches.filter((punch) => punch.signWay === signWay.field));
  // In the answer, leave means the days on which somebody left early, and proposal the hours of
  // approved leave. The shift comes from the first record, or from the first day of the month when
  // there are no records yet.
  return {
    beginDate,
    endDate,
    operatorModel: operatorModel(company, person),
    operatorRoles: [person.role],
    ruleModel: (records[0] ?? dayRecord(company, person, beginDate)).shift,
    operatorRule: { needSupport: false, atLeastNumber: 0 },
    day: records.length,
    workDay: attended.length,
    vacationDay: records.filter((record) => !record.isWorkday).length,
    late: late.length,
    leave: leftEarly.length,
    absenteeism: records.filter((record) => record.absent).length,
    retroactiveNumber: of('DayRecord').length,
    proposal: hours(leave),
    sjProposalTimes: hours(leave.filter(({ typeName }) => typeName === '事假')),
    subTimes: timeOff,
    overWork: hours(of('OverWork')),
    subOverWork: timeOff,
    syOverWork: overtimeLeft(company, person),
    wyOverWork: timeOff,
    outTimes: of('Out').length,
    outSignTimes: signs.length,
    tripDay: sum(records.map(tripDaysOf)),
    dayRecordList: attended.map(dayRow),
    vacationList: records.filter((record) => !record.isWorkday).map(dayRow),
    lateResultList: late.map(dayRow),
    leaveResultList: leftEarly.map(dayRow),
    absenteeismList: records.filter((record) => record.absent).map(dayRow),
    retroactiveList: of('DayRecord'),
    proposalResultList: leave,
    overWorkResultList: of('OverWork'),
    outResultList: of('Out'),
    outSignResultList: signs,
    tripResultList: of('Trip'),
  };
});

// Gives one entry per day up to today, without totals. A day with two requests of the same kind
// names that kind once.
main.get('/api/Attendance/MyKaoQinDetail', 'operatorGuid date', (call) => {
  const person = readable(call);
  const { records } = monthOf(call.company, person, call.args.date);
  return {
    operatorModel: operatorModel(call.company, person),
    ruleModel: records[0]?.shift,
    operatorRule: { needSupport: false, atLeastNumber: 0 },
    detailData: records.map((record) => ({
      date: record.day,
      isVacation: !record.isWorkday,
      checkInTime: record.checkInTime,
      checkOutTime: record.checkOutTime,
      late: record.late,
      leave: record.early,
      absenteeism: record.absent,
      types: [...new Set(record.approved.map(({ kind }) => kind))],
    })),
  };
});

main.get('/api/Attendance/MyKaoQinDetailByDate', 'operatorGuid date', (call) => {
  const person = readable(call);
  const record = dayRecord(call.company, person, call.args.date);
  const { checkInTime, checkOutTime } = record;
  // A request to make up a missing punch can exist on a day without any punch, so its audit state
  // alone is enough for dayRecord not to be null below.
  const makeUp = applications.makeUpOf(call.company, person, call.args.date);
  const of = (kind: Approved['kind']) => record.approved.filter((each) => each.kind === kind);
  return {
    dayRecordDetail: {
      dayRecord: checkInTime || checkOutTime || makeUp.auditStates ? { checkInTime, checkOutTime, ...makeUp } : null,
      late: record.late,
      leave: record.early,
      absenteeism: record.absent,
    },
    IsVacation: !record.isWorkday,
    proposal: of('Proposal'),
    overWork: of('OverWork'),
    attendanceOut: of('Out'),
    attendanceOutSign: record.punches.filter((punch) => punch.signWay === signWay.field),
    trip: of('Trip'),
    timeSignLength: workedHours(record),
  };
});

/** Hours between check-in and check-out, to one place. */
function workedHours({ checkInTime, checkOutTime }: DayRecord) {
  // With only one of the two punches there is no span to measure, so the day counts as 0 hours.
  if (!checkInTime || !checkOutTime) return 0;
  // Pads "08:30" to "08:30:00" and leaves a time with seconds alone. Reading both as UTC on one
  // fixed date keeps clock changes out of the difference.
  const [from, to] = [checkInTime, checkOutTime].map((time) => Date.parse(`1970-01-01T${time.padEnd(8, ':00')}Z`));
  // 360,000 ms are a tenth of an hour, so rounding happens in tenths: 08:30 to 17:15 is 87.5
  // tenths, rounded to 88, which gives 8.8. A check-out before the check-in gives 0.
  return Math.max(0, Math.round((to! - from!) / 360_000) / 10);
}

/** The people of a department and of those below it, as far as the caller leads them. */
export function team({ company, me }: { company: Company; me: Person }, departmentId: string | null | undefined) {
  allow(me.role !== 'employee', '只有部门负责人可以查看团队考勤');
  // Without a department, an administrator starts from 'D0' and anybody else from their own
  // department.
  const below = company.departmentsBelow(departmentId || (me.role === 'administrator' ? 'D0' : me.departmentId));
  const people = company.people.filter((person) => below.includes(person.departmentId));
  // One person whom the caller doesn't lead refuses the entire request instead of being left out.
  // A department without people passes and gives an empty list.
  allow(
    people.every((person) => company.leads(me, person)),
    '只能查看自己部门的考勤',
  );
  return people;
}

/** Their newest sign-in at a customer's, or wherever else work took them. */
export const lastOutside = ({ punches }: DayRecord) => punches.findLast((punch) => punch.signWay === signWay.field);

/** How many have come, and how many are expected: on a day off those who agreed to work, and whoever came. */
export const headCount = (records: DayRecord[]) => ({
  actualArriveCount: records.filter(({ checkInTime }) => checkInTime).length,
  shouldArriveCount: records.filter(
    ({ isWorkday, checkInTime, approved }) =>
      isWorkday || checkInTime || approved.some(({ kind }) => kind === 'OverWork'),
  ).length,
});

/** Where somebody stands on a day, in the order in which it matters to a leader. */
export function standing(record: DayRecord) {
  const { approved, checkInTime, late, early, isWorkday, day } = record;
  // Approved requests are tested before punches, so somebody on leave for half a day is shown as
  // on leave even after checking in.
  const kinds = approved.map(({ kind }) => kind);
  if (kinds.includes('Proposal')) return '请假';
  if (kinds.includes('Trip')) return '出差';
  if (kinds.includes('Out')) return '外出';
  // Without a check-in, a field sign-in still shows that the person is at work elsewhere. It has
  // to come before the next line, which would call them absent.
  if (!checkInTime && lastOutside(record)) return '外出';
  // A missing check-in means absence only once the day has passed; today it is merely not there
  // yet, and on a day off it means rest.
  if (!checkInTime) return !isWorkday ? '休息' : day < today() ? '缺勤' : '未打卡';
  return late ? '迟到' : early ? '早退' : '正常';
}

main.get('/api/Attendance/TeamKaoQinInfo', 'date', ({ company, me, args }) => {
  // The records are made in the order of the people, and the list below pairs the two by index, so
  // neither may be filtered or sorted alone.
  const people = team({ company, me }, args.depId);
  const records = people.map((person) => dayRecord(company, person, args.date));
  return {
    ...headCount(records),
    operatorList: records.map((record, index) => {
      const { checkInTime, checkOutTime, late, early } = record;
      const status = standing(record);
      return { ...operatorModel(company, people[index]!), checkInTime, checkOutTime, minutes: late || early, status };
    }),
  };
});
