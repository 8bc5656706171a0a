/*
 * Answers what a leader sees about one member on one day: open requests, projects, and how the day
 * was spent with its warnings, tasks and costs. timesOf is the core: it turns a day record into
 * labelled minutes, and costOf sums those minutes by type to price them. The same calculation runs
 * for the previous workday, so the costs can be compared.
 */
import dayjs from 'dayjs';
import type { DayTime, MemberDay } from '../../../src/modules/attendance/team/api';
import { DateUtils } from '../../../src/utils/DateUtils';
import { main } from '../base/sandbox';
import { projectStanding, projects } from '../projectManagement';
import { dispatchedTo } from '../taskDispatch/orders';
import { kindNames } from './applications';
import { type DayRecord, dayRecord, isAway, isWorkday, minutesOf, readable, today } from './attendance';
import { openBills } from './team';

/** The day of one member, as their leader sees it. */
const at = (action: string) => `/api/Attendance/${action}`;

// openBills works on a list of people, so the one member is passed as a list of one.
main.get(at('TeamManageUserForWaitAuditInfo'), 'userGuid checkTime', (call) =>
  openBills(call.company, [readable(call)], call.args.checkTime).map(({ type, createTime }) => ({
    typeName: kindNames[type],
    billDate: createTime,
  })),
);

main.get(at('TeamManageUserForProjectInfo'), 'userGuid checkTime', (call) => {
  const { userGuid } = readable(call);
  // Projects are chosen by membership; the leader is looked up only for the name shown.
  return projects(call.company)
    .all.filter(({ members }) => members.includes(userGuid))
    .map((project) => ({
      projectName: project.name,
      userName: call.company.person(project.leader)?.realName ?? '已离职员工',
      projectSchedule: Math.round(projectStanding(call.company, project).progress),
    }));
});

/** Minutes of a day, from and to. */
type Span = [from: number, to: number];
/**
 * Spans that don't meet come out of common with their ends crossed: [480, 720] and [780, 1020]
 * give [780, 720]. The lower limit turns that into 0 minutes.
 */
const lengthOf = ([from, to]: Span) => Math.max(0, to - from);
const common = (one: Span, other: Span): Span => [Math.max(one[0], other[0]), Math.min(one[1], other[1])];

/** How a day was spent; one that isn't over, up to now. */
function timesOf({ day, shift, checkInTime, checkOutTime, approved, late, early, absent }: DayRecord): DayTime[] {
  const now = dayjs().format('YYYY-MM-DD HH:mm');
  // Clips a moment to this day: an earlier date becomes 0 and a later one 1440, so a request over
  // several days covers only its share of this one.
  const minuteOf = (moment: string) =>
    moment.slice(0, 10) === day ? minutesOf(moment.slice(11)) : moment < day ? 0 : 1440;
  const [start, end] = [minutesOf(shift.checkInTime), minutesOf(shift.checkOutTime)];
  const left = checkOutTime ? minutesOf(checkOutTime) : minuteOf(now);
  // Without a check-out, presence runs up to now, but only today. On a past day the end is
  // unknown, so presence is empty and no work is counted.
  const present: Span = checkInTime && (checkOutTime || now.startsWith(day)) ? [minutesOf(checkInTime), left] : [0, 0];
  // Absences are cut to the shift, so a trip lasting overnight doesn't count its evening hours.
  const away = approved.filter(isAway).map(({ typeName, startTime, endTime }) => ({
    label: typeName,
    span: common([start, end], [minuteOf(startTime), minuteOf(endTime)]),
  }));
  // Work is the presence up to the end of the shift, less the absences that overlap it. With a
  // shift of 08:00 to 17:00, presence from 08:10 to 18:00 and an absence from 10:00 to 12:00, it
  // is 530 - 120 = 410 minutes; the hour after 17:00 becomes overtime.
  const worked = away.reduce(
    (minutes, { span }) => minutes - lengthOf(common(span, present)),
    lengthOf(common(present, [0, end])),
  );
  const times: DayTime[] = [
    { type: 'missing', label: '迟到', minutes: late },
    { type: 'work', label: '在岗', minutes: worked },
    ...away.map(({ label, span }): DayTime => ({ type: 'away', label, minutes: lengthOf(span) })),
    { type: 'missing', label: '早退', minutes: early },
    { type: 'overtime', label: '延时工作', minutes: lengthOf(common(present, [end, 1440])) },
    { type: 'missing', label: '缺勤', minutes: absent ? end - start : 0 },
  ];
  return times.filter(({ minutes }) => minutes > 0);
}

/** What a leader should know; the second level is the graver one. */
function warningsOf({ day, late, early, absent, checkInTime, checkOutTime }: DayRecord) {
  const isOver = day < today();
  // The second entry decides whether a warning appears, so 0 minutes drops it. Lateness of 30
  // minutes is still level 1, 31 is level 2. A missing check-out is held against somebody only
  // after the day is over.
  const all: [level: number, holds: unknown, message: string][] = [
    [2, absent, '没有打卡，也没有请假'],
    [late > 30 ? 2 : 1, late, `迟到 ${DateUtils.lasting(late)}`],
    [1, early, `早退 ${DateUtils.lasting(early)}`],
    [1, isOver && checkInTime && !checkOutTime, '下班没有打卡'],
  ];
  return all.filter(([, holds]) => holds).map(([msgLevel, , message]) => ({ msgLevel, message }));
}

/** What an hour of work costs the company, in yuan. */
const HOUR = 42;
/**
 * Rounds once, after adding up, so parts of a yuan aren't lost per entry: 410 minutes of work cost
 * 410 / 60 * 42 = 287.
 */
const costOf = (record: DayRecord, type: DayTime['type']) =>
  Math.round(
    timesOf(record)
      .filter((time) => time.type === type)
      .reduce((sum, { minutes }) => sum + (minutes / 60) * HOUR, 0),
  );

/** Nothing for somebody who has left. */
main.get(at('TeamManageUserForDayInfo'), 'userGuid checkTime', (call): MemberDay | null => {
  const { company, args } = call;
  // Comes before readable, so the guid of somebody who has left is answered here and doesn't get
  // that far.
  if (!company.person(args.userGuid)) return null;
  const person = readable(call);
  const record = dayRecord(company, person, args.checkTime);
  let before = dayjs(args.checkTime).subtract(1, 'day');
  // Steps back over days off, so a Monday after a free weekend is compared with the Friday.
  while (!isWorkday(before.format('YYYY-MM-DD'))) before = before.subtract(1, 'day');
  const earlier = dayRecord(company, person, before.format('YYYY-MM-DD'));
  return {
    times: timesOf(record),
    warnings: warningsOf(record).map((warning) => ({ ...warning, userName: person.realName })),
    tasks: dispatchedTo(company, person).map(({ jobName, proType, maxTime, syTime, maxNumber, syNumber }) => {
      // Depending on proType, a task is measured in time or in pieces; the status below needs the
      // total and the remainder in the same measure.
      const [all, left] = proType ? [maxTime, syTime] : [maxNumber, syNumber];
      // The status follows from what is left: 0 when nothing is, 1 when part is done and 2 when it
      // is untouched. With 10 in all and 4 left it is 1.
      return {
        taskJobName: jobName,
        taskJobStartTime: `${args.checkTime} ${record.shift.checkInTime}`,
        taskJobStatus: left === 0 ? 0 : left < all ? 1 : 2,
      };
    }),
    costs: (
      [
        ['工时成本', 'work'],
        ['延时成本', 'overtime'],
      ] as const
    ).map(([label, type]) => ({
      label,
      amount: costOf(record, type),
      compare: `前一工作日 ${costOf(earlier, type)} 元`,
    })),
  };
});
