/*
 * Answers the pages on which projects and the staff's workload are watched. Apart from the
 * followers of a project nothing is changed here: states, hours and costs are worked out again for
 * each request from the records and work reports. Project requests go through `readable` or
 * `projectOf`, which admit the leader, the sales person, the members and whoever holds the
 * monitoring permission; the two staff requests demand that permission itself. Lists are filtered
 * before they are paged, so their totals count the matches and not the page.
 */
import dayjs from 'dayjs';
import { isWorkday } from '../attendance/attendance';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow } from '../base/sandbox';
import { contains, itemsOf, management, midnight, nameIn } from './backEnd';
import { type Project, projects } from './records';
import { nodesOf, projectStaff, projectStanding, projectWorkOn, taskStanding, tasksOf } from './standing';
import { taskRow } from './work';

/** What managers see of projects and staff. */

const seesAll = (me: Person) => may(me, 'PMProjectMonitoringCenter');

/**
 * Following a project gives no right to read it; followers are not looked at here.
 */
const isReadable = (me: Person, { leader, sales, members }: Project) =>
  seesAll(me) || [leader, sales, ...members].includes(me.userGuid);

const readable = (company: Company, me: Person) => projects(company).all.filter((project) => isReadable(me, project));

/**
 * Requests that name a project by id fetch it here, so that the right to read it is checked before
 * anything is shown or changed.
 */
function projectOf(company: Company, me: Person, id: string) {
  const project = projects(company).get(id);
  allow(isReadable(me, project), '这个项目与您无关');
  return project;
}

const stages = { unstarted: [1, '未开始'], ongoing: [2, '进行中'], completed: [3, '已完成'], suspended: [4, '已暂停'] };
const LATE = [5, '已逾期'] as const;

management.post('/api/Mobile/GetProjectProgress', 'page rows stage', ({ company, me, args }) => {
  // The stage is stored nowhere, so each readable project has to be reckoned before the filter can
  // run. The comparison is strict: `stage` must arrive as a number from 1 to 5.
  const found = readable(company, me)
    .map((project) => {
      const { state, isOverdue, currentNode, progress } = projectStanding(company, project);
      // Lateness goes before the state: an ongoing project past its end gets 5 and is no longer
      // found under 2. Completed and suspended projects never count as overdue, so they keep 3 and
      // 4.
      const [stage, stageName] = isOverdue ? LATE : stages[state];
      // No current node is left once every task is done, hence the fallback name.
      return {
        id: project.id,
        name: project.name,
        stage,
        stageName,
        customerName: project.customer,
        leaderName: nameIn(company, project.leader),
        beginDate: midnight(project.start),
        endDate: midnight(project.end),
        currentNode: currentNode?.name ?? '已交付',
        progress,
        status: stage,
      };
    })
    .filter(({ stage, name }) => stage === args.stage && contains(args.filter, name));
  return itemsOf(pageOf(found, args));
});

management.get('/api/Mobile/GetTaskProgress', 'id', ({ company, me, args }) => {
  const project = projectOf(company, me, args.id);
  return nodesOf(company, project).map((node) => {
    const parts = tasksOf(company, project).filter(({ nodeId }) => nodeId === node.id);
    // `useHour` includes reports that still wait to be passed, although progress counts passed
    // ones alone. A node can therefore show hours while its tasks stand at 0.
    return {
      nodeName: node.name,
      chargePersonName: nameIn(company, node.charge),
      startTime: midnight(node.start),
      endTime: midnight(node.end),
      maxHour: parts.reduce((sum, { hours }) => sum + hours, 0),
      useHour: parts.reduce((sum, task) => sum + taskStanding(company, task).usedHours, 0),
      details: parts.map((task) => taskRow(company, task)),
    };
  });
});

/** The projects that aren't over, as cards. */
const watched = (company: Company, me: Person) =>
  readable(company, me)
    .map((project) => ({ project, ...projectStanding(company, project) }))
    .filter(({ state }) => state !== 'completed')
    .map(({ project, progress, usedCost, isOverdue, isOvertime }) => ({
      projectId: project.id,
      projectName: project.name,
      isFollow: project.followers.includes(me.userGuid),
      isOverdue,
      isOvertime,
      isException: isOverdue || isOvertime || usedCost > project.budget + project.addedBudget,
      typeValue: project.type,
      attributeValue: project.attribute,
      progressPercentage: progress,
      leaderName: nameIn(company, project.leader),
      endDate: midnight(project.end),
      budgetCost: project.budget,
      budgetAppendCost: project.addedBudget,
      usedBudgetCost: usedCost,
    }));

/**
 * Each name is both an argument of the request and a field of the row, so a new filter needs the
 * same name on both sides.
 */
const filters = ['typeValue', 'attributeValue', 'isFollow', 'isOverdue', 'isOvertime'] as const;

management.post('/api/Mobile/GetMyProjectFollows', 'page rows', ({ company, me, args }) => {
  // Only `undefined` means that a filter is unset. Type 0 and `isFollow: false` are real choices;
  // the latter finds the projects that one doesn't follow.
  const found = watched(company, me).filter(
    (row) =>
      contains(args.filter, row.projectName) &&
      filters.every((name) => args[name] === undefined || args[name] === row[name]),
  );
  return itemsOf(pageOf(found, args));
});

management.get('/api/Mobile/GetProjectNumberAnalysis', '', ({ company, me }) => {
  // The counts overlap and needn't add up to the sum. A project of type 2 and attribute 2 is
  // counted under operation but under neither of the two types. Completed projects are missing
  // from all of them.
  const all = watched(company, me);
  const count = (passes: (row: (typeof all)[number]) => boolean) => all.filter(passes).length;
  return {
    sumNumber: all.length,
    commercialNumber: count(({ typeValue }) => typeValue === 0),
    selfResearchNumber: count(({ typeValue }) => typeValue === 1),
    devOpsNumber: count(({ attributeValue }) => attributeValue === 2),
    myFollowNumber: count(({ isFollow }) => isFollow),
    overdueNumber: count(({ isOverdue }) => isOverdue),
    overtimeNumber: count(({ isOvertime }) => isOvertime),
  };
});

for (const [action, follows] of [
  ['ProjectFollow', true],
  ['CancelProjectFollow', false],
] as const)
  management.post(`/api/Mobile/${action}`, '0', ({ company, me, args }) => {
    // Each value of the body is taken as a project id; the keys don't matter.
    for (const id of Object.values(args)) {
      const project = projectOf(company, me, id);
      // Taking oneself out first means that following twice leaves one entry, and cancelling
      // without having followed changes nothing.
      const others = project.followers.filter((guid) => guid !== me.userGuid);
      project.followers = follows ? [...others, me.userGuid] : others;
    }
  });

/**
 * The places in these two lists are the numbers in `type` and `attribute`, so their order must not
 * change: type 1 reads 自研, attribute 1 reads 正式.
 */
const typeNames = ['商用', '自研', '日常'];
const attributeNames = ['售前', '正式', '运维'];

management.get('/api/Mobile/GetProjectDetailInAnalysis', 'id', ({ company, me, args }) => {
  const project = projectOf(company, me, args.id);
  const member = (guid: string, isLeader: boolean) => ({ realName: nameIn(company, guid), isLeader });
  // Without a contract sum there is neither a sales name nor contract dates, as spreading 0 adds
  // no fields. With one, the project's own days serve as the contract's.
  return {
    projectName: project.name,
    customerName: project.customer,
    saleName: project.contract ? nameIn(company, project.sales) : undefined,
    leaderName: nameIn(company, project.leader),
    typeValueName: typeNames[project.type],
    attributeValueName: attributeNames[project.attribute],
    ...(project.contract && { contractStartTime: midnight(project.start), contractEndTime: midnight(project.end) }),
    beginDate: midnight(project.start),
    endDate: midnight(project.end),
    teams: nodesOf(company, project).map(({ id, name, charge }) => {
      // Whoever is in charge is left out here because they are added at the end as leader;
      // otherwise they would be listed twice.
      const doing = tasksOf(company, project).filter(({ nodeId, userId }) => nodeId === id && userId !== charge);
      // Somebody with two tasks in the same node is named once.
      const others = new Set(doing.map(({ userId }) => userId));
      return { nodeName: name, members: [...[...others].map((guid) => member(guid, false)), member(charge, true)] };
    }),
  };
});

const DAY = 8;
const hoursOn = (company: Company, person: Person, day: string) =>
  projectWorkOn(company, person, day).reduce((sum, { hours }) => sum + hours, 0);

/** Monday to Friday of this week. */
function weekdays() {
  // Days since Monday: `day()` gives 0 for Sunday, so (0 + 6) % 7 goes back six days, Monday goes
  // back none and Wednesday two. Sunday thus belongs to the week that is ending.
  const monday = dayjs().subtract((dayjs().day() + 6) % 7, 'day');
  return Array.from({ length: 5 }, (_, index) => monday.add(index, 'day').format('YYYY-MM-DD'));
}

/** How much somebody has to do for projects, in hours; the free days of the year up to today. */
function employeeRow(company: Company, person: Person) {
  const week = weekdays().reduce((sum, day) => sum + hoursOn(company, person, day), 0);
  // Rounding to a tenth clears the remainders that adding decimal fractions leaves, so that later
  // tests against 0 and the free hours come out even.
  const worked = Math.round(week * 10) / 10;
  const free = Math.round((weekdays().length * DAY - worked) * 10) / 10;
  // `freeWeekPercent` is a share, not per cent: 30 hours of work leave 10 of 40 free, which gives
  // 0.25.
  return {
    userId: person.userGuid,
    realName: person.realName,
    departmentName: company.departmentName(person),
    jobTypeName: person.position,
    yearFreeNumber: freeDaysOfYear(company, person),
    todayWorkNumber: Math.round(hoursOn(company, person, dayjs().format('YYYY-MM-DD')) * 10) / 10,
    weekWorkNumber: worked,
    weekFreeNumber: free,
    freeWeekPercent: free / (weekdays().length * DAY),
  };
}

function freeDaysOfYear(company: Company, person: Person) {
  let free = 0;
  // Today is included, since its midnight isn't after the present moment. Every day searches all
  // tasks again, so this grows slower as the year goes on.
  for (let date = dayjs().startOf('year'); !date.isAfter(dayjs()); date = date.add(1, 'day')) {
    const day = date.format('YYYY-MM-DD');
    // Weekends and holidays have no project hours either, so without the workday test they would
    // count as free.
    if (isWorkday(day) && !hoursOn(company, person, day)) free += 1;
  }
  return free;
}

management.post('/api/Mobile/GetUserAnalysis', '', ({ company, me, args }) => {
  allow(seesAll(me));
  // Rows are made for the whole staff even if one group is asked for, because the four numbers
  // cover everybody.
  const all = projectStaff(company).map((person) => employeeRow(company, person));
  // The groups may overlap: somebody free all week is also free today. Busy means more than 20 of
  // the 40 hours; exactly 20 gives 0.5 and doesn't count.
  const groups = {
    isTodayFree: all.filter(({ todayWorkNumber }) => !todayWorkNumber),
    isWeekFree: all.filter(({ weekWorkNumber }) => !weekWorkNumber),
    isWeekBusy: all.filter(({ freeWeekPercent }) => freeWeekPercent < 0.5),
  };
  // If several flags are set, the first in the order of `groups` wins.
  const chosen = (Object.keys(groups) as (keyof typeof groups)[]).find((name) => args[name]);
  return {
    onJobNumber: all.length,
    todayFreeNumber: groups.isTodayFree.length,
    weekFreeNumber: groups.isWeekFree.length,
    weekBusyNumber: groups.isWeekBusy.length,
    details: chosen ? groups[chosen] : all,
  };
});

management.post('/api/Mobile/GetUserDetailInAnalysis', 'userId page rows', ({ company, me, args }) => {
  allow(seesAll(me));
  // Starts from the projects so that each task has its project at hand. Unfinished tasks come
  // first, and within each half the one that ends earliest.
  const found = projects(company)
    .all.flatMap((project) => tasksOf(company, project).map((task) => ({ project, task })))
    .filter(({ task }) => task.userId === args.userId)
    .map(({ project, task }) => ({ project, task, ...taskStanding(company, task) }))
    .toSorted((one, other) => Number(one.isDone) - Number(other.isDone) || one.task.end.localeCompare(other.task.end));
  const { rows, total } = pageOf(found, args);
  // Rows are shaped after paging, so only those of the requested page are built.
  return itemsOf({
    total,
    rows: rows.map(({ project, task, isOverdue, usedHours }) => ({
      id: task.id,
      taskName: task.name,
      isException: isOverdue || usedHours > task.hours,
      usedNumber: usedHours,
      maxNumber: task.hours,
      projectName: project.name,
      endTime: midnight(task.end),
    })),
  });
});
