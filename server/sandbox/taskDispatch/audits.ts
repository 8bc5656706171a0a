/*
 * Lets those in charge look through, approve, reject, void and reopen reports of work, singly or
 * merged by person and day. Reading routes filter the reports by who may audit them; writing
 * routes first fetch a report through a check of permission and state, then change it in place and
 * tell the worker. A report goes from waiting to approved or void, and an approved one can be
 * voided or set back to waiting. At the end, the approved reports of a month are turned into
 * earnings.
 */
import dayjs from 'dayjs';
import type { MergedSheet, SheetReport, WorkReport } from '../../../src/modules/taskDispatch/records';
import { APPROVED, HOURS, SPECIAL, VOID, WAITING } from '../../../src/modules/taskDispatch/records';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { tasksOf } from './orders';
import {
  amountOf,
  audits,
  figure,
  jobs,
  jobTypes,
  leftOf,
  nameOf,
  quantity,
  type Report,
  reports,
  shareOf,
  sum,
  tellWorker,
} from './records';
import { asRow } from './reports';

const at = (operation: string) => `/api/BookJob/${operation}`;

/** 0 everything, 1 the line workers, 2 those who lead others. */
function inScope(person: Person | undefined, permission: unknown) {
  // A missing or zero scope lets everybody pass. Otherwise both sides must agree: 1 needs the role
  // of employee, 2 needs any other role, and somebody who isn't found counts under 2.
  const scope = Number(permission ?? 0);
  return !scope || (scope === 1) === (person?.role === 'employee');
}

const waitingFor = (company: Company, me: Person, permission?: unknown) =>
  reports(company).all.filter(
    (report) =>
      report.state === WAITING &&
      audits(company, me, jobs(company).get(report.jobId), report.personId) &&
      inScope(company.person(report.personId), permission),
  );

/** What passes the filter of a list of approvals. */
function asked({ company, me, args }: Call) {
  // Without a department this stays falsy and the last condition lets all pass; with one, people
  // in the departments below it are included. Dates are compared as YYYY-MM-DD text, both ends
  // included, after the time is cut off.
  const below = args.DepartmentID && company.departmentsBelow(args.DepartmentID);
  return reports(company).all.filter(
    (report) =>
      report.state === Number(args.State) &&
      audits(company, me, jobs(company).get(report.jobId), report.personId) &&
      inScope(company.person(report.personId), args.Permission) &&
      report.workDate.slice(0, 10) >= args.BeginDate &&
      report.workDate.slice(0, 10) <= args.EndDate &&
      (!args.PersonID || args.PersonID === report.personId) &&
      (!below || below.includes(company.person(report.personId)?.departmentId ?? '')),
  );
}

const listFields = 'Page Rows BeginDate EndDate State';
// Sorting comes before paging, or only the rows within a page would be in order.
main.get(at('GetNoAuditWorkDataList'), listFields, (call) =>
  pageOf(
    asked(call)
      .map((report) => asRow(call.company, report))
      .sort((left, right) => right.workDate.localeCompare(left.workDate)),
    call.args,
  ),
);

/** The report; of somebody who hasn't reported yet, the order. */
main.get(at('GetNoAuditWorkDataByGuid'), '', ({ company, me, args }): WorkReport => {
  // With a WorkId, the job and the person come from the report and the other arguments are
  // ignored. Without one, JobId and BgPersonId say whose order is meant, and the fields of the
  // report fall back to null, 0 or an empty list.
  const report = args.WorkId ? reports(company).get(args.WorkId) : undefined;
  const job = jobs(company).get(report?.jobId ?? args.JobId);
  const personId = report?.personId ?? args.BgPersonId;
  const mine = [personId, report?.agentId, report?.checkerId, job.dispatcherId].includes(me.userGuid);
  allow(mine || audits(company, me, job, personId), '没有权限查看这份报工');
  const { number = 0, badNumber = 0, badPrice = 0 } = report ?? {};
  return {
    workId: report?.id ?? null,
    jobId: job.id,
    jobName: job.jobName,
    workPersonName: nameOf(company, personId),
    proType: job.proType,
    proPrice: job.proPrice,
    number,
    amount: amountOf(job, { number, badPrice }),
    badNumber,
    badPrice,
    checkPerson: nameOf(company, report?.checkerId ?? job.auditorId) || null,
    allNumber: job.max,
    syNumber: leftOf(company, job),
    workDate: report?.workDate ?? null,
    beginWorkDate: report?.begin ?? null,
    endWorkDate: report?.end ?? null,
    workTimeType: report?.workTimeType ?? 0,
    isAve: job.isAve,
    aveNumber: job.aveNumber,
    personList: job.isAve ? job.people.map(({ id }) => ({ workPersonName: nameOf(company, id) })) : [],
    pgMemo: job.memo,
    memo: report?.memo ?? null,
    state: report?.state ?? null,
    workAtts: report?.images ?? [],
  };
});

const words = (company: Company, { personId, jobId }: Report) =>
  `${nameOf(company, personId)}的“${jobs(company).get(jobId).jobName}”`;

/** A report that still waits for this person's word. */
function open({ company, me }: Call, id: string): Report {
  // Permission is checked before the state, so the refusals that name worker, job and approver
  // reach only somebody who may audit the report. Approved and void reports stop here, which keeps
  // a report from being decided twice.
  const report = reports(company).get(id);
  allow(audits(company, me, jobs(company).get(report.jobId), report.personId), '没有权限审批这份报工');
  if (report.state === APPROVED) refuse(`${words(company, report)}已由${nameOf(company, report.checkerId)}审批`);
  if (report.state === VOID) refuse(`${words(company, report)}已作废`);
  return report;
}

main.post(at('AuditWorkData'), 'workId', (call) => {
  const { company, me, args } = call;
  const report = open(call, args.workId);
  const job = jobs(company).get(report.jobId);
  // The jobId is optional, but one that is sent must match the report's own job.
  if ((args.jobId ?? job.id) !== job.id) refuse('这份报工不是这项任务的');
  // Hours and pieces come in different fields, yet both end up in `number`.
  const typed = job.proType === HOURS ? args.workTime : args.workNumber;
  // The figures are all checked while this object is built, before anything is assigned, so a
  // refused figure leaves the report as it was. A field that wasn't sent adds nothing and the
  // worker's value stays; an empty or null defect figure counts as 0. A special task keeps its
  // number whatever is typed.
  Object.assign(report, {
    ...(job.proType !== SPECIAL && typed !== undefined && { number: quantity(company, job, typed, report.number) }),
    ...(args.badNumber !== undefined && {
      badNumber: figure(args.badNumber || 0, '不良数量', { whole: true, zero: true }),
    }),
    ...(args.badPrice !== undefined && {
      badPrice: figure(args.badPrice || 0, '不良扣款', { money: true, zero: true }),
    }),
    ...(args.workTimeType !== undefined && { workTimeType: Number(args.workTimeType) }),
    state: APPROVED,
    checkerId: me.userGuid,
  });
  tellWorker(company, report);
});

/** All of them, or none. */
function approveAll(call: Call, ids: string[], more: Partial<Report> = {}) {
  // Opens the whole list before the first change: if the third of five is refused, the first two
  // are still waiting.
  const all = ids.map((id) => open(call, id));
  for (const report of all) {
    Object.assign(report, { state: APPROVED, checkerId: call.me.userGuid, ...more });
    tellWorker(call.company, report);
  }
}
main.post(at('MergeAuditWorkData'), 'workIdList', (call) => approveAll(call, call.args.workIdList));
main.post(at('NewAuditWorkData'), 'workIdList checkLevel', (call) => {
  const { workIdList, checkLevel, checkMemo } = call.args;
  // Text such as '3' passes as a number, 2.5 or 6 doesn't. This comes first, so a wrong grade
  // approves nothing.
  if (![1, 2, 3, 4, 5].includes(Number(checkLevel))) refuse('评价等级不正确');
  approveAll(call, workIdList, { checkLevel: Number(checkLevel), checkMemo: checkMemo ?? undefined });
});

function toVoid(company: Company, report: Report) {
  report.state = VOID;
  tellWorker(company, report);
}

/** Sends it back: the worker can report anew. */
main.post(at('RejectWorkData'), 'workId', (call) => {
  const report = open(call, call.args.workId);
  const reason = call.args.rejectMemo ?? undefined;
  // Rejecting ends in the same state as voiding, but keeps the reason and tells it to the worker.
  Object.assign(report, { state: VOID, checkMemo: reason });
  tellWorker(call.company, report, '被驳回', reason);
});

/**
 * Unlike `open`, this takes approved reports as well as waiting ones; only a report that is
 * already void is refused.
 */
function voidable({ company, me }: Call, id: string): Report {
  const report = reports(company).get(id);
  allow(audits(company, me, jobs(company).get(report.jobId), report.personId), '没有权限作废这份报工');
  return report.state === VOID ? refuse(`${words(company, report)}已作废`) : report;
}
main.post(at('CancelWorkData'), 'WorkId', (call) => toVoid(call.company, voidable(call, call.args.WorkId)));
main.post(at('BcCancelWorkData'), 'WorkIdList', (call) => {
  // Checks the whole list first, so that one refusal leaves them all unchanged.
  const all = (call.args.WorkIdList as string[]).map((id) => voidable(call, id));
  for (const report of all) toVoid(call.company, report);
});

main.post(at('retractAuditWorkData'), 'WorkId', ({ company, me, args }) => {
  const report = reports(company).get(args.WorkId);
  allow(audits(company, me, jobs(company).get(report.jobId), report.personId), '没有权限撤回这份审批');
  if (report.state !== APPROVED) refuse(`${words(company, report)}不是已审批状态`);
  // Back in the waiting state, the report can pass `open` again. The checker is cleared because
  // the approval no longer stands.
  Object.assign(report, { state: WAITING, checkerId: undefined });
  tellWorker(company, report);
});

/** The waiting reports of a person on a day. */
function sheets(company: Company, waiting: Report[]): MergedSheet[] {
  const days = new Map<string, Report[]>();
  for (const report of waiting) {
    // Day and person make the key: reports of one worker at 08:00 and 17:00 on the same day fall
    // together, those of the next day don't.
    const key = `${report.workDate.slice(0, 10)} ${report.personId}`;
    days.set(key, [...(days.get(key) ?? []), report]);
  }
  return [...days.values()].map((of) => {
    const rows = of.map((report) => asRow(company, report));
    // A group is only made when a report goes into it, so there is always a first row. Its person
    // and day hold for the whole group.
    const [first] = rows as [(typeof rows)[number]];
    // A special task has none.
    const prices = new Set(rows.flatMap(({ proType, proPrice }) => (proType === SPECIAL ? [] : proPrice)));
    // One price is shown only if the rows agree on it: 5 and 5 give 5, while 5 and 7 give null, as
    // do special tasks alone.
    return {
      workIdList: rows.map(({ workId }) => workId),
      workPersonId: first.workPersonId,
      workPersonName: first.workPersonName,
      number: sum(rows.map(({ number }) => number)),
      proPrice: prices.size === 1 ? [...prices][0] : null,
      amount: sum(rows.map(({ amount }) => amount)),
      proTypeName: [...new Set(rows.map(({ proTypeName }) => proTypeName))].join('、'),
      workDate: first.workDate.slice(0, 10),
    };
  });
}
// Merges reports of whatever state the call asks for, then pages the sheets, so a page counts
// sheets and not reports.
main.get(at('GetNewNoAuditWorkDataList'), listFields, (call) =>
  pageOf(
    sheets(call.company, asked(call)).sort((left, right) => right.workDate.localeCompare(left.workDate)),
    call.args,
  ),
);
main.post(at('GetNewNoAuditWorkDataByGuid'), 'WorkIdList', ({ company, me, args }): SheetReport[] =>
  (args.WorkIdList as string[]).map((id) => {
    const report = reports(company).get(id);
    const job = jobs(company).get(report.jobId);
    // One report that this person may neither audit nor see here refuses the whole call.
    allow(audits(company, me, job, report.personId), '没有权限查看这份报工');
    return {
      workId: id,
      jobName: job.jobName,
      number: report.number,
      memo: report.memo,
      syNumber: leftOf(company, job),
      allNumber: job.max,
      proType: job.proType,
      beginWorkDate: report.begin ?? null,
      endWorkDate: report.end ?? null,
      workAtts: report.images,
    };
  }),
);

// Scopes 1 and 2 exclude each other and leave nobody out, so the first two counts add up to the
// third. The last counts sheets: three waiting reports of one person on one day add 1.
main.get(at('GetMessageCount'), '', ({ company, me }) => ({
  cxAuditCount: waitingFor(company, me, 1).length,
  glAuditCount: waitingFor(company, me, 2).length,
  allAuditCount: waitingFor(company, me).length,
  bgCount: tasksOf(company, me).length,
  newAllAuditCount: sheets(company, waitingFor(company, me)).length,
}));

/** What somebody has earned with approved work in a month, by kind of work; a team in average shares it. */
export function earned(company: Company, { userGuid }: Person, month: string) {
  // The month is matched as the start of the work date, so work counts for the month it was done
  // in, not the one it was approved in.
  const approved = reports(company).all.filter(
    ({ state, workDate }) => state === APPROVED && workDate.startsWith(month),
  );
  const mine = approved.flatMap((report) => {
    const job = jobs(company).get(report.jobId);
    // For a job in average the team comes from the job, whoever sent the report; otherwise the
    // reporter stands alone at place 0. A person outside the team gets an empty list, which
    // flatMap drops.
    const team = job.isAve ? job.people.map(({ id }) => id) : [report.personId];
    const place = team.indexOf(userGuid);
    if (place < 0) return [];
    const { proType, jobName: name, aveNumber } = job;
    const work = `${report.number} ${proType === HOURS ? '小时' : '件'}`;
    return {
      proType,
      name,
      note: `${dayjs(report.workDate).format('M月D日')} ${work}${aveNumber ? `，${aveNumber} 人均分` : ''}`,
      amount: shareOf(amountOf(job, report), place, aveNumber ?? 1),
    };
  });
  // The position in jobTypes is the proType, so their order matters. A kind without work still
  // gets an entry, with no items.
  return jobTypes.map((name, kind) => {
    const items = mine.filter(({ proType }) => proType === kind).map(({ proType: _, ...item }) => item);
    return { name, amount: sum(items.map(({ amount }) => amount)), items };
  });
}
