/*
 * Answers the dashboard's staffing requests: who has no tasks over a span of days, attendance
 * anomalies, an HR summary, and people by how well they fit their posts. The summary and the
 * detailed lists draw on the same helpers for anomalies, for the people below a department and for
 * scores, so a rule changed there changes both. Scores aren't stored but drawn from the person's
 * number and the month. The ranking of anomalies is also exported.
 */
import dayjs from 'dayjs';
import type {
  Anomaly,
  HrDashboard,
  MatchScorePerson,
  Vacancy,
} from '../../../src/modules/management/figures/staff/api';
import type { IdlePerson } from '../../../src/modules/management/parts/api';
import { dayRecord, draw, isWorkday } from '../attendance/attendance';
import { standing } from '../attendance/figures';
import { pageOf } from '../base/collection';
import { type Company, departments, type Person } from '../base/company';
import { dashboard, photoOf, recordsOf } from './backEnd';
import { daysBetween, hoursOf, tasksOn } from './work';

/**
 * Takes the first other person of the department whose role isn't employee, so nobody is named as
 * their own manager. It is undefined if there is no such person.
 */
const leaderOf = (company: Company, { departmentId, userGuid }: Person) =>
  company.people.find(
    (each) => each.departmentId === departmentId && each.role !== 'employee' && each.userGuid !== userGuid,
  )?.realName;

dashboard.get('GetTodayIdleDetail', 'startDate endDate pageNum pageSize', ({ company, args }) => {
  const days = daysBetween(args.startDate, args.endDate).filter(isWorkday);
  // Idle means without a task on each working day of the span, so three such days give 24 hours.
  // The length check is needed because every is true for an empty list: a span without working
  // days would make the whole company idle.
  const idle = company.people
    .filter((person) => days.length && days.every((day) => !tasksOn(company, person, day).length))
    .map(
      (person): IdlePerson => ({
        faceImgUrl: photoOf(person),
        personName: person.realName,
        position: person.position,
        todayIdleDuration: `${days.length * 8}小时`,
        department: company.departmentName(person),
        manager: leaderOf(company, person),
      }),
    );
  return { todayIdleCount: idle.length, page: { ...recordsOf(pageOf(idle, args)), current: Number(args.pageNum) } };
});

/** The working days of the week that ends with a day. */
const lastDays = (date: string) =>
  daysBetween(dayjs(date).subtract(6, 'day').format('YYYY-MM-DD'), date).filter(isWorkday);
/**
 * The order also ranks anomalies with equally many days: absence comes first, then lateness, then
 * leaving early.
 */
const faults = ['缺勤', '迟到', '早退'];

/** Who was missing, late or gone early, the most often ones first. */
export function anomaliesOf(company: Company, people: Person[], date: string): Anomaly[] {
  const days = lastDays(date);
  return people
    .flatMap((person) => {
      const found = days.map((day) => [day, standing(dayRecord(company, person, day))] as const);
      // A person gets one row per kind of fault, so somebody late twice and absent once appears in
      // two rows.
      return faults.flatMap((statusType): Anomaly[] => {
        const those = found.filter(([, state]) => state === statusType).map(([day]) => day);
        // Names the first and the last day only, even if there were good days between them. With a
        // single day the second entry is false and drops out, which leaves one date without a
        // dash.
        const words = [those[0], those.length > 1 && those.at(-1)].flatMap((day) =>
          day ? dayjs(day).format('M月D日') : [],
        );
        return those.length
          ? [
              {
                faceImgUrl: photoOf(person),
                personName: person.realName,
                statusType,
                department: company.departmentName(person),
                days: those.length,
                dateRange: words.join(' – '),
              },
            ]
          : [];
      });
    })
    .sort((a, b) => b.days - a.days || faults.indexOf(a.statusType) - faults.indexOf(b.statusType));
}

/** The people of a department and of those below it; without one, everybody. */
const peopleOf = (company: Company, departmentId?: string) => {
  const below = company.departmentsBelow(departmentId || 'D0');
  return company.people.filter((person) => below.includes(person.departmentId));
};
dashboard.get('GetAttendanceAnomalyPage', 'date pageNum pageSize', ({ company, args }) =>
  recordsOf(pageOf(anomaliesOf(company, peopleOf(company, args.departmentId), args.date), args)),
);

/** By the department that looks for somebody. */
const vacancies: [department: string, Vacancy][] = [
  ['D11', { positionName: '装配工', priorityLevel: '紧急', gapCount: 6, interviewedCount: 9 }],
  ['D12', { positionName: '设备工程师', priorityLevel: '重要', gapCount: 1, interviewedCount: 3 }],
  ['D2', { positionName: '销售代表', gapCount: 2, interviewedCount: 0 }],
];

/**
 * The order matters, since levelOf takes the first level whose minimum is reached: 85 is HIGH, 84
 * is MEDIUM and 69 is LOW. The minimum of 0 at the end makes sure that a score finds a level.
 */
const levels = [
  ['HIGH', 85],
  ['MEDIUM', 70],
  ['LOW', 0],
] as const;
/** How well somebody fits their post, reckoned anew every month for those who don't work at a line. */
const scored = (company: Company, yearMonth: string) =>
  company.people
    .filter(({ position }) => position !== '操作工')
    .map((person) => ({ person, score: 58 + Math.round(draw(`${person.number} ${yearMonth} score`) * 40) }));
const levelOf = (score: number) => levels.find(([, least]) => score >= least)![0];

dashboard.get('GetHrDashboard', 'date', ({ company, args }): HrDashboard => {
  const below = company.departmentsBelow(args.departmentId || 'D0');
  const people = peopleOf(company, args.departmentId);
  const anomalies = anomaliesOf(company, people, args.date);
  // Fitting one's post is reckoned for the whole company.
  const scores = scored(company, dayjs().format('YYYY-MM'));
  // Leaves out departments without people of their own, which also keeps the average below from
  // dividing by zero.
  const own = departments.filter(
    ({ id }) => below.includes(id) && people.some(({ departmentId }) => departmentId === id),
  );
  return {
    anomalies: anomalies.slice(0, 6),
    anomalyCount: anomalies.length,
    workload: own.map(({ id, text }) => {
      const staff = people.filter(({ departmentId }) => departmentId === id);
      // The value is hours per head to one decimal: 50 hours among 7 people give 7.1.
      const hours = hoursOf(staff.flatMap((person) => tasksOn(company, person, args.date)));
      return { key: id, label: text, value: Math.round((hours / staff.length) * 10) / 10 };
    }),
    vacancies: vacancies.filter(([id]) => below.includes(id)).map(([, vacancy]) => vacancy),
    matchScores: levels.map(([key]) => {
      // The shares are rounded one by one, so they need not add up to 100: three equal groups give
      // 33 each.
      const count = scores.filter(({ score }) => levelOf(score) === key).length;
      return {
        key,
        count,
        totalCount: scores.length,
        value: scores.length ? Math.round((count / scores.length) * 100) : 0,
      };
    }),
  };
});

/**
 * A department that isn't listed here gives its people no core skill.
 */
const skills: Record<string, string> = {
  D11: '装配工艺',
  D12: '设备调试',
  D2: '客户谈判',
  D3: '人员管理',
  D4: '来料检验',
};
// Takes the month from the request, while the HR summary uses the current one, so the two agree
// only for the current month. The years of experience come from the person's number and run from 2
// to 10: number 20107 leaves 1 when divided by 9, which gives 3.
dashboard.get('GetMatchScorePersons', 'level yearMonth', ({ company, args }): MatchScorePerson[] =>
  scored(company, args.yearMonth)
    .filter(({ score }) => levelOf(score) === args.level)
    .sort((a, b) => b.score - a.score)
    .map(({ person, score }) => ({
      personId: person.userGuid,
      personName: person.realName,
      avatar: photoOf(person),
      finalScore: score,
      position: person.position,
      coreSkills: skills[person.departmentId],
      experience: `${2 + (Number(person.number) % 9)} 年经验`,
    })),
);
