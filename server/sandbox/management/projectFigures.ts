/*
 * Serves the figures on projects and on the people who work in them: totals, warnings, cost by
 * month, a status list and a calendar of days. Most answers start from standings, which pairs a
 * project with its computed standing, and stateOf turns that pair into the one state that counts
 * and filters share. The calendar picks people first, by project, state or department, and then
 * asks the work module about their days. Money and progress are computed on request; nothing here
 * changes the collections.
 */
import dayjs from 'dayjs';
import type { PersonnelDay, ProjectDashboard } from '../../../src/modules/management/figures/projects/api';
import type { ProjectStatus } from '../../../src/modules/management/parts/api';
import { today } from '../attendance/attendance';
import { pageOf } from '../base/collection';
import { type Company, departments, type Person } from '../base/company';
import { HOUR, nodesOf, type Project, projectStanding, projects, reports, tasks } from '../projectManagement';
import { dashboard, photoOf, recordsOf } from './backEnd';
import { daysBetween, hoursOf, statusesOn, tasksOn } from './work';

/**
 * Computes the standing of all projects anew on each call, so a handler calls it once and reuses
 * the list.
 */
const standings = (company: Company) =>
  projects(company).all.map((project) => ({ project, standing: projectStanding(company, project) }));
type Standing = ReturnType<typeof standings>[number];

/**
 * These codes are compared with stateOf, which can also say "overdue". Late projects are thus in
 * none of these four counts, but in overdueCount.
 */
const states = [
  ['unstarted', '未开始'],
  ['ongoing', '进行中'],
  ['suspended', '搁置'],
  ['completed', '已完成'],
] as const;
/** A project counts once: what is late doesn't count as running or not begun too. */
const stateOf = ({ standing }: Standing) => (standing.isOverdue ? 'overdue' : standing.state);
/**
 * Looked up by the number in project.type, so the order is part of the data: type 0 is the first
 * name.
 */
const types = ['商用项目', '自研项目', '日常项目'];

/**
 * Names come in the order of their first appearance, and an empty list gives an empty result.
 * Shares are rounded one by one, so they needn't add up to 100: three different names give 33
 * each.
 */
const counted = (names: string[]) =>
  [...new Set(names)].map((name) => {
    const value = names.filter((each) => each === name).length;
    return { name, value, percent: Math.round((value / names.length) * 100) };
  });
/**
 * Takes the larger of contract and budget for a project. Dividing by 1000, rounding and dividing
 * by 10 leaves one decimal: 1,234,567 becomes 1235, then 123.5万.
 */
const inTenThousands = (list: Standing[]) =>
  `${Math.round(list.reduce((sum, { project }) => sum + Math.max(project.contract, project.budget), 0) / 1000) / 10}万`;

dashboard.get('GetProjectDashboard', '', ({ company }): ProjectDashboard => {
  const all = standings(company);
  const late = all.filter(({ standing }) => standing.isOverdue);
  return {
    totalCount: all.length,
    totalAmount: inTenThousands(all),
    overdueCount: late.length,
    overdueAmount: inTenThousands(late),
    category: counted(all.map(({ project }) => types[project.type]!)),
    classified: counted(all.map(({ project }) => project.industry)),
    status: states.map(([code, name]) => ({
      name,
      value: all.filter((each) => stateOf(each) === code).length,
    })),
    warnings: [
      { key: 'overdue', title: '超期', count: late.length },
      { key: 'overtime', title: '超工时', count: all.filter(({ standing }) => standing.isOvertime).length },
      {
        key: 'overspent',
        title: '超预算',
        count: all.filter(({ project, standing }) => standing.usedCost > project.budget + project.addedBudget).length,
      },
    ],
  };
});

/** What the work reported in a month cost, project by project. */
dashboard.get('GetProjectInvestment', 'month', ({ company, args }) => {
  // The month is matched as the beginning of the day's text, so both must be written alike, as in
  // "2027-03". A report knows only its task, and the task leads to the project; projects without
  // cost in that month drop out.
  const ofMonth = reports(company).all.filter(({ day }) => day.startsWith(args.month));
  return projects(company)
    .all.map(({ id, name }) => ({
      id,
      name,
      costAmount: ofMonth
        .filter(({ taskId }) => tasks(company).find(taskId)?.projectId === id)
        .reduce((sum, { hours }) => sum + hours * HOUR, 0),
    }))
    .filter(({ costAmount }) => costAmount)
    .sort((a, b) => b.costAmount - a.costAmount);
});

/**
 * A guid that belongs to nobody still gives an entry, without a name.
 */
const asMember = (company: Company, guid: string) => {
  const person = company.person(guid);
  return { personId: guid, personName: person?.realName, faceImgUrl: photoOf(person) };
};
/**
 * For a suspended project the start shown is the day of its suspension. overdueDays is set only
 * for late projects, and the list below sorts by it.
 */
const asStatus = (company: Company, { project, standing }: Standing): ProjectStatus => ({
  projectId: project.id,
  projectName: project.name,
  members: project.members.map((guid) => asMember(company, guid)),
  milestoneNodes: nodesOf(company, project).map(({ id, name }) => ({ id, milestoneTemplateDetail: name })),
  currentMilestone: standing.currentNode && { id: standing.currentNode.id },
  progress: Math.round(standing.progress),
  principal: company.person(project.leader)?.realName,
  startTime: standing.state === 'suspended' ? project.suspended : project.start,
  endTime: project.end,
  completionTime: standing.completed,
  overdueDays: standing.isOverdue ? dayjs(today()).diff(project.end, 'day') : undefined,
});
dashboard.get('GetProjectMobileStatusList', 'overdueOnly pageNum pageSize', ({ company, args }) => {
  // Arguments come as text, hence the comparison with 'true'. overdueOnly goes before statusCode,
  // and without either all projects are listed. Those that aren't late count as 0 days and follow
  // the late ones in their former order.
  const found = standings(company)
    .filter((each) =>
      args.overdueOnly === 'true' ? each.standing.isOverdue : !args.statusCode || stateOf(each) === args.statusCode,
    )
    .map((each) => asStatus(company, each));
  return recordsOf(
    pageOf(
      found.sort((a, b) => (b.overdueDays ?? 0) - (a.overdueDays ?? 0)),
      args,
    ),
  );
});

const byLine = ({ position }: Person) => position === '操作工';
dashboard.get('GetPersonnelFilters', '', ({ company }) => ({
  departments: departments.map(({ id, text }) => {
    // Counts by the same rule as the calendar's choice by department, so the number matches the
    // people shown there. Change both together.
    const below = company.departmentsBelow(id);
    return {
      deptId: id,
      departmentName: text,
      personCount: company.people.filter((person) => below.includes(person.departmentId) && !byLine(person)).length,
    };
  }),
}));

/** The days of those who don't stand at a line: of a department, of a project, or of all projects in one state. */
dashboard.get('GetPersonnelCalendar', 'startDate endDate', ({ company, args }): PersonnelDay[] => {
  // Without a department the search starts at D0.
  const below = company.departmentsBelow(args.deptId || 'D0');
  // A projectId goes before a statusCode. With neither, no state equals undefined, so nothing is
  // chosen here and the department decides below.
  const chosen = standings(company).filter((each) =>
    args.projectId ? each.project.id === args.projectId : stateOf(each) === args.statusCode,
  );
  const works = ({ leader, members }: Project, { userGuid }: Person) =>
    leader === userGuid || members.includes(userGuid);
  // Going through the people rather than the projects lists somebody once, even if they work in
  // several chosen projects. The operators are left out only in the choice by department; a
  // project brings in whoever leads it or belongs to it.
  const people = company.people.filter((person) =>
    args.projectId || args.statusCode
      ? chosen.some(({ project }) => works(project, person))
      : below.includes(person.departmentId) && !byLine(person),
  );
  return people.map((person) => ({
    userId: person.userGuid,
    userName: person.realName,
    position: person.position,
    faceImgUrl: photoOf(person),
    dailyStatusList: daysBetween(args.startDate, args.endDate).map((date) => {
      // Read once for the day, so that statuses, hours and the list itself rest on the same tasks.
      const taskList = tasksOn(company, person, date);
      return { date, statuses: statusesOn(company, person, date, taskList), workHours: hoursOf(taskList), taskList };
    }),
  }));
});
