/*
 * Answers the phone's requests about project tasks: it lists them, takes reports of the hours
 * worked, and lets whoever handed a task out pass those reports and then grade the task. A report
 * is stored with `passed` and a fresh `ticket`, waits if its author isn't the dispatcher, and is
 * passed through the approval route. Once a task is done and nothing waits, grading sets
 * `task.review`, which also closes its reports to correction. The routes share the stored tasks
 * and reports, and ask `taskStanding` for the progress instead of keeping a copy of it.
 */
import dayjs from 'dayjs';
import { kanban } from '../approvals/requests';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { contains, itemsOf, management, midnight, nameIn } from './backEnd';
import { type ProjectTask, projects, reports, tasks, type WorkReport } from './records';
import { reportsOf, taskStanding } from './standing';

/** What is decided about: the waiting reports of a task, or the finished task itself. */
const approvalTypes = { reports: 1, task: 2 };
/**
 * The one `approvalResult` that the approval route accepts; a rejection, or whatever else comes,
 * is refused there.
 */
const PASSED = 2;

/**
 * Compares the dates as text, so the earliest comes first as long as `end` is written year first
 * with padded months and days.
 */
const byDeadline = (one: ProjectTask, other: ProjectTask) => one.end.localeCompare(other.end);

/** A task as the phone reads it; lists and records call its planned days by different names. */
export function taskRow(company: Company, task: ProjectTask) {
  const { progress, isDone, isBegun, isOverdue, usedHours } = taskStanding(company, task);
  const [start, end] = [midnight(task.start), midnight(task.end)];
  const project = projects(company).get(task.projectId).name;
  // The first case that holds decides the status: a finished task is 3 even if it is overdue as
  // well, and a begun one that is overdue is 4, not 2. `syNumber` isn't held at zero: 40 planned
  // hours with 46 used give -6.
  return {
    id: task.id,
    name: task.name,
    status: isDone ? 3 : isOverdue ? 4 : isBegun ? 2 : 1,
    statusName: isDone ? '已完成' : isOverdue ? '已逾期' : isBegun ? '进行中' : '未开始',
    taskPropertyName: project,
    projectName: project,
    startTime: start,
    endTime: end,
    planStartTime: start,
    deadline: end,
    dispatcherName: nameIn(company, task.dispatcher),
    workNumber: task.hours,
    syNumber: task.hours - usedHours,
    progress,
    creationTime: task.creationTime,
  };
}

/**
 * Callers make sure that there is a report first, because the maximum of nothing is -Infinity. The
 * result is text so that it can be compared strictly with the `approvalId` that the phone sends
 * back.
 */
const newest = (all: WorkReport[]) => String(Math.max(...all.map(({ ticket }) => ticket)));

/** Of the tasks that somebody does or handed out, first those with reports for them to read, then their own. */
management.post('/api/Mobile/GetAllTask', 'page rows isEnablePage isCompleted', ({ company, me, args }) => {
  // Waiting reports are emptied for everyone but the dispatcher, and that has to happen before the
  // filter on `isCompleted`. A finished task with two unread reports is thus still open for its
  // dispatcher but completed for the person who did it. The comparison is strict, so `isCompleted`
  // must be a real boolean.
  const found = tasks(company)
    .all.filter(({ userId, dispatcher }) => [userId, dispatcher].includes(me.userGuid))
    // Nothing is to be done for a project that rests.
    .filter(({ projectId }) => args.isCompleted || !projects(company).get(projectId).suspended)
    .map((task) => ({ task, ...taskStanding(company, task) }))
    .map((each) => ({ ...each, waiting: each.task.dispatcher === me.userGuid ? each.waiting : [] }))
    // Whoever has something to read of a task isn't done with it.
    .filter(({ isDone, waiting }) => (isDone && !waiting.length) === args.isCompleted)
    .filter(({ task }) => contains(args.filter, task.name));
  // Rank 0 can go to the dispatcher alone, as `waiting` was emptied above for the others. Tasks
  // handed out to somebody else with nothing to read come last.
  const rank = ({ waiting, task }: (typeof found)[number]) =>
    waiting.length ? 0 : task.userId === me.userGuid ? 1 : 2;
  found.sort((one, other) => rank(one) - rank(other) || byDeadline(one.task, other.task));
  // Pages are cut after sorting; the other way round, a task with unread reports could be stuck on
  // a later page.
  const { rows, total } = pageOf(found, args);
  return itemsOf({
    total,
    rows: rows.map(({ task, waiting }) => ({
      ...taskRow(company, task),
      ...(waiting.length && { approvalId: newest(waiting), approvalType: approvalTypes.reports }),
    })),
  });
});

/** The same for the field sign-in, which asks the management back end. */
kanban.get('/mobilemasterapi/task/task-mode/list', 'page rows operatorGuid', ({ company, me, args }) => {
  // A person who isn't found counts as not permitted, just like one whom the asker doesn't lead.
  const person = company.person(args.operatorGuid);
  allow(person && (person === me || company.leads(me, person)), '只能查看自己部门员工的任务');
  // Narrower than the list above: tasks merely handed out are left out, and a finished task
  // disappears even while its reports wait.
  const found = tasks(company)
    .all.filter(({ userId, name }) => userId === args.operatorGuid && contains(args.filter, name))
    .filter((task) => !projects(company).get(task.projectId).suspended && !taskStanding(company, task).isDone)
    .toSorted(byDeadline);
  const { rows, total } = pageOf(found, args);
  return itemsOf({ total, rows: rows.map((task) => taskRow(company, task)) });
});

/**
 * Takes plain decimals from 0 up to and including `most`: "8", "7." and ".5" pass. A sign, an
 * exponent, blank text or a missing value becomes NaN, and since NaN <= most is false, it is
 * refused on the same path as 25 hours would be.
 */
const number = (value: unknown, most: number) => {
  const read = /^(\d+\.?\d*|\.\d+)$/.test(String(value)) ? Number(value) : Number.NaN;
  return read <= most ? read : refuse('工时或进度填写有误');
};
/**
 * The conversion to text matters: dayjs(undefined) is the present moment and would pass as valid,
 * while the text "undefined" is an invalid date and is refused.
 */
const moment = (value: unknown) => {
  const day = dayjs(String(value));
  return day.isValid() ? day.format('YYYY-MM-DD HH:mm:ss') : refuse('请选择开始和结束时间');
};

/** What a report says, under the names that a new one and a changed one have in common. */
function said(hours: unknown, from: unknown, until: unknown, rest: Record<string, unknown>) {
  const [start, end] = [moment(from), moment(until)];
  // Both moments have the same fixed format, so comparing them as text compares the times. No
  // return follows `refuse` here, so these checks count on it to end the call.
  if (end <= start) refuse('结束时间应晚于开始时间');
  // Just the start must have passed: at 10:00, a report from 09:00 until 12:00 is accepted.
  if (start > dayjs().format('YYYY-MM-DD HH:mm:ss')) refuse('工作还没有开始，不能报工');
  return {
    day: dayjs(String(rest.workDate)).format('YYYY-MM-DD'),
    start,
    end,
    hours: number(hours, 24),
    progress: number(rest.progress, 100),
    remarks: String(rest.remarks ?? ''),
  };
}

/** The word of whoever hands out a task needs nobody's approval. */
const handedIn = (company: Company, me: Person, task: ProjectTask) => ({
  passed: task.dispatcher === me.userGuid,
  ticket: Number(company.nextId()),
});

management.post('/api/Mobile/ReportWork', '0', ({ company, me, args }) => {
  // The reports arrive under index keys, "0", "1" and so on. The standing is read anew for each of
  // them, after the earlier ones of the same request were added.
  for (const each of Object.values(args)) {
    const task = tasks(company).get(each.id);
    allow([task.userId, task.dispatcher].includes(me.userGuid), '这项任务不是派给您的');
    if (taskStanding(company, task).isDone) refuse('任务已经完成，不用再报工');
    // `handedIn` marks the report as passed at once if the dispatcher reports on their own task;
    // otherwise it starts out waiting.
    reports(company).add({
      taskId: task.id,
      userId: me.userGuid,
      ...said(each.workHour, each.beginWorkDate, each.endWorkDate, each),
      files: each.addFiles ?? [],
      copies: each.cCList ?? [],
      ...handedIn(company, me, task),
    });
  }
});

/** A corrected report waits again. */
management.post('/api/Mobile/EditWorkData', 'id workNumber beginWorkTime endWorkTime', ({ company, me, args }) => {
  // Only the author may correct a report, not even the dispatcher, and a graded task closes it for
  // good, because the grade rests on what was reported.
  const report = reports(company).get(args.id);
  allow(report.userId === me.userGuid, '只能修改自己的报工');
  const task = tasks(company).get(report.taskId);
  if (task.review) refuse('任务已经评审，报工不能再修改');
  // `handedIn` takes back an earlier pass and draws a new ticket, so an approval based on the old
  // text no longer fits. Files and copies stay as they were if left out, but an empty list
  // replaces them; remarks left out become empty.
  reports(company).change(report.id, {
    ...said(args.workNumber, args.beginWorkTime, args.endWorkTime, args),
    files: args.files ?? report.files,
    copies: args.ccList ?? report.copies,
    ...handedIn(company, me, task),
  });
});

/**
 * Holds what both report lists share; the callers add the start and end under the names that each
 * list uses.
 */
const reportRow = (company: Company, { id, userId, hours, progress, remarks, files, passed }: WorkReport) => ({
  id,
  realName: nameIn(company, userId),
  workNumber: hours,
  progress,
  remarks,
  files,
  auditStatus: passed ? 2 : 1,
});

management.post('/api/Mobile/GetReportWorkDetail', 'id page rows', ({ company, me, args }) => {
  const task = tasks(company).get(args.id);
  const { leader, members } = projects(company).get(task.projectId);
  // Everyone on the project may read the reports of a task, not just the two people it concerns;
  // administrators may read them without belonging to it.
  const readers = [task.userId, task.dispatcher, leader, ...members];
  allow(me.role === 'administrator' || readers.includes(me.userGuid), '这项任务与您无关');
  const { rows, total } = pageOf(reportsOf(company, task), args);
  return itemsOf({
    total,
    rows: rows.map((report) => ({
      ...reportRow(company, report),
      startWorkDate: report.start,
      endWorkDate: report.end,
    })),
  });
});

management.post('/api/Mobile/GetWorkData', 'page rows', ({ company, me, args }) => {
  // The filter runs before the page is cut, so `total` counts the matches and not all reports.
  const { rows, total } = reports(company).page(
    args,
    ({ userId, remarks, taskId }) =>
      userId === me.userGuid && contains(args.filter, remarks, tasks(company).get(taskId).name),
  );
  return itemsOf({
    total,
    rows: rows.map((report) => ({
      ...reportRow(company, report),
      taskName: tasks(company).get(report.taskId).name,
      workDate: report.day,
      beginWorkDate: report.start,
      endWorkDate: report.end,
      ccList: report.copies,
    })),
  });
});

/** A task is graded once it is finished and everything that was reported for it has passed. */
const isGradable = (company: Company, task: ProjectTask) => {
  // `isDone` alone isn't enough, since the report that finished the task may still be waiting and
  // may yet be corrected.
  const { isDone, waiting } = taskStanding(company, task);
  return isDone && !waiting.length;
};
/** Finished tasks, for whoever handed them out: 1 still to be graded, 2 graded. */
management.post('/api/Mobile/GetTaskCompletedAudit', 'page rows auditStatus', ({ company, me, args }) => {
  // A graded task is listed without asking for its standing again. Any `auditStatus` other than 1
  // or 2 matches nothing.
  const { rows, total } = tasks(company).page(
    args,
    (task) =>
      task.dispatcher === me.userGuid &&
      (task.review || isGradable(company, task)) &&
      (task.review ? 2 : 1) === args.auditStatus &&
      contains(args.filter, task.name),
  );
  // The order of the spreads counts: the status from `taskRow`, 3 for a finished task, is
  // overwritten with 2 until there is a review. Grade, amount and idea are undefined until then.
  return itemsOf({
    total,
    rows: rows.map((task) => ({
      ...taskRow(company, task),
      // Only a graded task counts as done here.
      ...(!task.review && { status: 2, statusName: '待评审' }),
      auditStatus: task.review ? 2 : 1,
      auditStatusName: task.review ? '已审核' : '待审核',
      approvalId: task.id,
      approvalType: approvalTypes.task,
      evaluationGrade: task.review?.grade,
      amount: task.review?.amount,
      auditIdea: task.review?.idea,
    })),
  });
});

const fields = 'approvalId relationId approvalResult approvalType';
management.post('/api/Approval/Approval', fields, ({ company, me, args }) => {
  // `relationId` names the task for both kinds of approval; `approvalId` is compared for reports
  // alone, where it is a ticket.
  const task = tasks(company).get(args.relationId);
  allow(task.dispatcher === me.userGuid, '只有派工人员可以审核');
  if (args.approvalResult !== PASSED) return refuse('不支持的审核结果');
  const { waiting } = taskStanding(company, task);
  if (args.approvalType === approvalTypes.reports) {
    if (!waiting.length) return refuse('这项任务的报工已经审核过了');
    // Keeps unread reports from being passed. If the dispatcher's list showed tickets 41 and 44,
    // it sent "44"; should a report with ticket 47 have come in since, the approval is refused
    // until the list is read again.
    if (newest(waiting) !== args.approvalId) return refuse('又有新的报工，请看过再通过');
    for (const report of waiting) report.passed = true;
    return true;
  }
  // Any approval type other than reports arrives here and is treated as grading.
  if (task.review) return refuse('这项任务已经评审过了');
  // Tested ahead of `isGradable`, which would fail for waiting reports too; this way the last
  // refusal is left for a task that is no longer finished.
  if (waiting.length) return refuse('还有报工没有审核，请先看过再评审');
  if (!isGradable(company, task)) return refuse('报工有修改，任务还没有完成');
  // The amount is whole or has exactly two decimals: "12", "12.50" and ".50" pass, "12.5" and "-3"
  // don't. A missing amount fails as well.
  if (!args.evaluationGrade || !/^(\d+|\d*\.\d\d)$/.test(args.amount)) return refuse('请填写评分和扣款金额');
  task.review = { grade: args.evaluationGrade, amount: args.amount, idea: args.description ?? '' };
  return true;
});
