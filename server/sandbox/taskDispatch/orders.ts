/*
 * Answers the requests that add, list, end and cancel production orders. A new order passes the
 * checks of the records module before it is stored, and then those who report on it are told.
 * Progress isn't kept on the order: what is left and its status are worked out from its reports at
 * each request, so voiding a report changes both at once. Lists of tasks share one conversion, and
 * ending or cancelling share one rule about who may do it.
 */
import type { DispatchedTask, DispatchOrder, MyTask, SpecialTask } from '../../../src/modules/taskDispatch/records';
import { HOURS, SPECIAL, VOID, WAITING } from '../../../src/modules/taskDispatch/records';
import { tell } from '../attendance/applicationNews';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';
import {
  figure,
  type Job,
  jobFrom,
  jobs,
  leftOf,
  nameOf,
  peopleFrom,
  products,
  type Report,
  reports,
  reportsOn,
  sorts,
  sortsBelow,
} from './records';

const at = (operation: string) => `/api/BookJob/${operation}`;

main.get(at('GetTaskSortTree'), '', () => sorts);
// A category also finds the products of those directly below it: S1 brings those of S11. Without
// SortId only the name counts.
main.get(at('GetProTaskList'), 'Page Rows SearchText', ({ company, args }) =>
  products(company).page(
    args,
    ({ sortId, proName }) =>
      proName.includes(args.SearchText) && (!args.SortId || sortsBelow(args.SortId).includes(sortId)),
  ),
);

/** Adds an order and tells its number. */
main.post(at('AddOrUpdateProTaskJob'), 'jobType jobName isAve groupPropleList', ({ company, me, args }) => {
  allow(me.role !== 'employee', '只有主管可以派工');
  const order = args as DispatchOrder;
  // Refuses a missing name, or a catalogue price that doesn't match, before anything is stored.
  const job = jobFrom(company, me, order);
  const isSpecial = job.proType === SPECIAL;
  if (isSpecial && !order.memo?.trim()) refuse('派工内容不能为空');
  // Pieces must be whole, hours may have decimals: 7.5 passes as hours and is refused as pieces.
  // Zero is refused for both.
  const whole = job.proType !== HOURS;
  // The quantity and the people are checked while the argument is being built, so a refusal here
  // leaves no half-made order behind. A special task skips the quantity and gets 0.
  const added = jobs(company).add({
    ...job,
    memo: order.memo ?? '',
    max: isSpecial ? 0 : figure(whole ? order.maxNumber : order.maxTime, '派工数量', { whole }),
    people: peopleFrom(company, job.isAve, order.groupPropleList),
  });
  // In team average this reaches one person, otherwise everybody on the order, because peopleFrom
  // insists on exactly that.
  for (const { id, isLeader } of added.people)
    if (isLeader) tell(company, id, `${me.realName}派给您一项任务`, added.jobName);
  return added.id;
});

/** Whether somebody can report on an order now. */
export const canReport = (company: Company, job: Job, personId: string) =>
  !job.isOver &&
  job.people.some(({ id, isLeader }) => id === personId && isLeader) &&
  (job.proType === SPECIAL
    ? !reportsOn(company, job.id).some((report) => report.personId === personId)
    : leftOf(company, job) > 0);

/**
 * Fills either the pair for hours or the pair for pieces and leaves the other at 0. Sample order 1
 * has 8 hours with 6 reported, so maxTime is 8, syTime 2, and both numbers are 0.
 */
const asTask = (company: Company, job: Job): DispatchedTask => {
  const isTime = job.proType === HOURS;
  const [max, left] = [job.max, leftOf(company, job)];
  const { id, jobName, memo, jobType, proType } = job;
  return {
    id,
    jobName,
    memo,
    jobType,
    proType,
    maxTime: isTime ? max : 0,
    syTime: isTime ? left : 0,
    maxNumber: isTime ? 0 : max,
    syNumber: isTime ? 0 : left,
  };
};

/** All work of somebody that isn't closed. */
export const dispatchedTo = (company: Company, { userGuid }: Person) =>
  jobs(company)
    .all.filter(({ people, isOver }) => !isOver && people.some(({ id }) => id === userGuid))
    .map((job) => asTask(company, job));

/** What they can report on. */
export const tasksOf = (company: Company, { userGuid }: Person) =>
  jobs(company)
    .all.filter((job) => canReport(company, job, userGuid))
    .map((job) => asTask(company, job));

/** The home asks without a page and gets the whole list. */
main.get(at('GetProTaskJobListWorkData'), 'JobType', ({ company, me, args }) => {
  // Compared below by identity with the caller, so asking for one's own id needs no leading role.
  const person = args.userid ? company.person(args.userid) : me;
  if (!person) return refuse('员工不存在');
  allow(person === me || company.leads(me, person), '没有权限查看该员工的任务');
  // JobType 3 stands for all types here; orders themselves carry 0, 1 or 2.
  const tasks = tasksOf(company, person).filter(
    ({ jobName, jobType }) =>
      jobName.includes(args.SearchText ?? '') && (Number(args.JobType) === 3 || jobType === Number(args.JobType)),
  );
  return args.Page ? pageOf(tasks, args) : tasks;
});

main.get(at('GetProTaskJobUserList'), 'JobId', ({ company, args }) =>
  jobs(company)
    .get(args.JobId)
    .people.map(({ id }) => {
      // Somebody who can't be found any more keeps a row, with an empty name and no picture.
      const { image = null, phoneNumber } = company.person(id) ?? {};
      return { id, personName: nameOf(company, id), image, phoneNumber };
    }),
);

/**
 * Takes the first match in the order of the collection and compares no dates. Void reports are
 * left out, so after a rejection the order counts as not reported.
 */
const latestOf = (company: Company, job: Job, personId: string): Report | undefined =>
  reportsOn(company, job.id).find((report) => report.personId === personId);

/** 0 not reported yet, 1 waiting, 2 approved. */
const statusOf = (report?: Report) => (!report ? 0 : report.state === WAITING ? 1 : 2);

/** Who has dispatched an order can also end it. */
const dispatched = (me: Person, { dispatcherId }: Job) => dispatcherId === me.userGuid || me.role === 'administrator';

/** What somebody has dispatched: a row for each who reports. */
main.get(at('GetMyPgTask'), 'Page Rows beginDate endDate', ({ company, me, args }) => {
  // Stays empty without a departmentId, and then no department is filtered out.
  const below = args.departmentId && company.departmentsBelow(args.departmentId);
  const mine = jobs(company).all.filter((job) => dispatched(me, job));
  const rows = mine.flatMap((job) =>
    job.people
      .filter(({ isLeader }) => isLeader)
      .flatMap(({ id }): MyTask[] => {
        // An order gives one row for each reporter who can still be found, so an order with
        // several reporters shows up several times, each with its own status but the same quantity
        // left.
        const person = company.person(id);
        if (!person) return [];
        if ((args.bgPersonId && args.bgPersonId !== id) || (below && !below.includes(person.departmentId))) return [];
        const report = latestOf(company, job, id);
        return [
          {
            jobId: job.id,
            bgPersonId: id,
            workId: report?.id ?? null,
            proType: job.proType,
            jobName: job.jobName,
            bgPerson: person.realName,
            jobTime: job.jobTime,
            status: statusOf(report),
            isOver: job.isOver,
            syNumber: leftOf(company, job),
            allNumber: job.max,
          },
        ];
      }),
  );
  // A missing filter or '3' lets everything through. Values are compared as text, so isOver has to
  // arrive as 'true' or 'false'.
  const passes = (wanted: unknown, value: unknown) =>
    wanted === undefined || wanted === '3' || wanted === String(value);
  // Dates are compared as YYYY-MM-DD text, which sorts like the calendar; both end days are
  // included. Filtering comes before paging, so that pages are cut from matching rows only.
  return pageOf(
    rows.filter(
      (row) =>
        passes(args.status, row.status) &&
        passes(args.proType, row.proType) &&
        passes(args.isOver, row.isOver) &&
        row.jobTime.slice(0, 10) >= args.beginDate &&
        row.jobTime.slice(0, 10) <= args.endDate,
    ),
    args,
  );
});

main.get(at('MyPgTaskInfo'), 'jobId bgPersonId', ({ company, me, args }): SpecialTask => {
  const job = jobs(company).get(args.jobId);
  const person = company.person(args.bgPersonId) ?? refuse('员工不存在');
  // Open to the worker, to whoever dispatched the order and to those who lead the worker.
  allow(person === me || job.dispatcherId === me.userGuid || company.leads(me, person));
  const report = latestOf(company, job, person.userGuid);
  // What was sent back can still be read; it waits to be reported anew.
  const written = reports(company).all.find((each) => each.jobId === job.id && each.personId === person.userGuid);
  return {
    workId: report?.id ?? null,
    jobId: job.id,
    jobName: job.jobName,
    pgMemo: job.memo,
    bgMemo: written?.memo ?? null,
    bgPerson: person.realName,
    status: statusOf(report),
    workAtts: written?.images ?? [],
  };
});

main.post(at('OverProTaskJob'), 'JobId', ({ company, me, args }) => {
  const job = jobs(company).get(args.JobId);
  allow(dispatched(me, job), '只有派工人可以关闭任务');
  if (job.isOver) refuse('任务已经关闭');
  // Only the flag changes. Reports already written keep their state, but canReport turns false and
  // the order leaves the workers' lists.
  job.isOver = true;
});

/** Takes somebody out of a special task, with what they have reported. */
main.post(at('CancelSpecialWorkData'), 'jobId personId', ({ company, me, args }) => {
  const job = jobs(company).get(args.jobId);
  allow(dispatched(me, job), '只有派工人可以作废任务');
  // Also stops a second cancellation, since the first has taken the person off the order.
  if (!job.people.some(({ id }) => id === args.personId)) refuse('任务已经作废');
  job.people = job.people.filter(({ id }) => id !== args.personId);
  // Void reports stay in the collection but no longer count in reportsOn, so neither the status
  // nor the quantity left sees them.
  for (const report of reports(company).all)
    if (report.jobId === job.id && report.personId === args.personId) report.state = VOID;
});
