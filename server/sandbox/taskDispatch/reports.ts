/*
 * Takes in reports of work done on jobs and lists them again. A report reaches the store in one of
 * three ways: by itself on an existing job, together with a new order that it fills, or as a
 * group's count entered by the job's dispatcher or an administrator. In each way every check comes
 * before the first write, so a refusal leaves no half-written order or group. The date of each
 * report passes through `workDate`, which consults the authorisations that the last route here
 * adds. Photos must have been uploaded before a report can name them.
 */
import dayjs from 'dayjs';
import type { GroupMember, NewReport, ReportRow, TeamReport } from '../../../src/modules/taskDispatch/records';
import { APPROVED, HOURS, SPECIAL, WAITING } from '../../../src/modules/taskDispatch/records';
import { tell } from '../attendance/applicationNews';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { passHolder } from '../base/passes';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { canReport } from './orders';
import {
  amountOf,
  defects,
  figure,
  type Job,
  jobFrom,
  jobs,
  jobTypes,
  leftOf,
  nameOf,
  peopleFrom,
  quantity,
  type Report,
  reports,
  reportsOn,
  sum,
} from './records';

const at = (operation: string) => `/api/BookJob/${operation}`;

/** For which days somebody may report later than a week after the work. */
interface Authorisation {
  id: string;
  personId: string;
  from: string;
  to: string;
}
const authorisations = collection<Authorisation>('lateReport', () => []);
/**
 * A difference of exactly seven days is still in time. If today is 10 March, work of 3 March can
 * be reported freely, while work of 2 March is eight days back and needs an authorisation.
 */
const DAYS = 7;

/** The time of the work: an instant, or the company's own time. */
function workDate(company: Company, personId: string, given: string) {
  // An instant with a zone is turned into the server's local time here, so the day used by the
  // checks below is the local one and can differ from the day written in the text.
  const date = dayjs(given);
  if (!date.isValid()) refuse('报工日期格式不正确');
  const day = date.format('YYYY-MM-DD');
  if (day > dayjs().format('YYYY-MM-DD')) refuse('报工日期不能晚于今天');
  // Both sides are cut to the start of their day. Otherwise the hour at which somebody reports
  // would influence the number of days.
  const isLate = dayjs().startOf('day').diff(dayjs(day), 'day') > DAYS;
  // Only looked up for late work. Both ends count, and the comparison is one of text, so `from`
  // and `to` need the same YYYY-MM-DD form as `day`.
  const allowed = () =>
    authorisations(company).all.some((each) => each.personId === personId && each.from <= day && day <= each.to);
  if (isLate && !allowed()) refuse(`${nameOf(company, personId)}没有 ${day} 的补报授权，${DAYS} 天以前的报工请先授权`);
  return date.format('YYYY-MM-DD HH:mm');
}

/**
 * Anything but a list counts as no photos. One path that the company's files don't hold refuses
 * the whole report, and only the path is kept of whatever else the client sent along.
 */
const stored = ({ company }: Call, images: unknown) =>
  (Array.isArray(images) ? images : []).map(({ filePath }: { filePath: string }) => {
    if (!company.file(filePath)) refuse('照片没有上传成功，请重新添加');
    return { filePath };
  });

// Files under other field names are ignored, but a single file that is no image refuses the whole
// upload. The paths returned are those that `stored` accepts later.
main.post(at('UploadImgService'), 'type', ({ company, files }) => {
  const images = files.filter(({ field }) => field === 'ImgFiles');
  if (!images.length) refuse('请选择照片');
  if (images.some(({ path }) => !company.file(path)?.type.startsWith('image/'))) refuse('只能上传图片');
  return images.map(({ path }) => ({ filePath: path }));
});

main.post(at('AddWorkData'), 'jobId workTimeType workDate WorkAtts', (call) => {
  const { company, me } = call;
  const given = call.args as NewReport;
  const job = jobs(company).get(given.jobId);
  // Without a `personId` the caller reports for themselves; otherwise they must lead the person
  // named.
  const person = given.personId ? company.person(given.personId) : me;
  if (!person) return refuse('员工不存在');
  allow(person === me || company.leads(me, person), `不能替${person.realName}报工`);
  if (job.isOver) refuse('任务已经关闭，不能再报工');
  // Being on the job isn't enough: only people marked `isLeader` hand in reports for it.
  if (!job.people.some(({ id, isLeader }) => id === person.userGuid && isLeader))
    refuse(`${person.realName}不是“${job.jobName}”的报工人`);
  // Special work has no quantity. Its memo is required instead, and its number is stored as 0.
  const isSpecial = job.proType === SPECIAL;
  if (isSpecial && !given.memo?.trim()) refuse('请输入报工内容');
  if (isSpecial && !canReport(company, job, person.userGuid)) refuse('这项任务已经报过工');
  // The object is complete before `add` runs, so a refusal from `quantity`, `workDate` or `stored`
  // leaves nothing behind. Work by the hour is measured by `workTime`, other work by `workNumber`.
  // `agentId` is set only when somebody reports for another person, which is how the agent finds
  // the report again in their own list.
  const { id } = reports(company).add({
    jobId: job.id,
    personId: person.userGuid,
    agentId: person === me ? undefined : me.userGuid,
    number: isSpecial ? 0 : quantity(company, job, job.proType === HOURS ? given.workTime : given.workNumber),
    ...defects(given),
    workTimeType: Number(given.workTimeType),
    workDate: workDate(company, person.userGuid, String(given.workDate)),
    begin: given.beginWorkDate,
    end: given.endWorkDate,
    memo: given.memo ?? '',
    images: stored(call, given.WorkAtts),
    state: WAITING,
  });
  tell(company, job.auditorId ?? job.dispatcherId, `${person.realName}的报工等您审批`, job.jobName);
  return id;
});

/** An order and the work on it in one: `state` says whether it is approved at once. */
const dispatchAndReport = (state: number) => (call: Call) => {
  const { company, me } = call;
  allow(me.role !== 'employee', '只有主管可以直接报工');
  const given = call.args as TeamReport;
  // This job is only a draft: it isn't stored until the people and all their figures have been
  // checked.
  const job = jobFrom(company, me, given);
  const isTime = job.proType === HOURS;
  const people = peopleFrom(
    company,
    job.isAve,
    given.dwPersonList.map(({ personId, isLeader }) => ({ id: personId, isLeader })),
  );
  for (const { id } of people) allow(company.leads(me, company.person(id)!), `不能替${nameOf(company, id)}报工`);
  // Checked once and shared: each report of the team gets the same list of photos.
  const images = stored(call, given.WorkAtts);
  // The order keeps the whole team, but only members marked `isLeader` get a report. Three people
  // with one leader make one order with three people and one report.
  const work = given.dwPersonList
    .filter(({ isLeader }) => isLeader)
    .map((member) => ({
      personId: member.personId,
      agentId: me.userGuid,
      number:
        job.proType === SPECIAL
          ? 0
          : figure(isTime ? member.workTime : member.workNumber, `${nameOf(company, member.personId)}的报工数量`, {
              whole: !isTime,
            }),
      ...defects(member),
      workTimeType: Number(given.workTimeType),
      workDate: workDate(company, member.personId, String(given.workDate)),
      begin: given.beginWorkDate,
      end: given.endWorkDate,
      memo: given.memo ?? '',
      images,
      state,
      checkerId: state === APPROVED ? me.userGuid : undefined,
    }));
  // Everything was right: now it is written down.
  const max = sum(work.map(({ number }) => number));
  // The order's `max` is exactly what is being reported: figures of 30 and 20 make an order of 50.
  // It is stored first because its new id goes into each report.
  const { id: jobId } = jobs(company).add({ ...job, memo: given.memo ?? '', max, people });
  for (const one of work) reports(company).add({ ...one, jobId });
  return jobId;
};
const orderFields = 'jobType jobName isAve dwPersonList workTimeType workDate';
// Here the reports wait for approval. The next route approves them at once and enters the caller
// as checker.
main.post(at('DispatchWorkData'), orderFields, dispatchAndReport(WAITING));
main.post(at('DispatchWorkAuditData'), `${orderFields} beginWorkDate endWorkDate`, dispatchAndReport(APPROVED));

/** Orders that several people work on, of which each reports. */
const groupJobs = (company: Company, me: Person) =>
  jobs(company).all.filter(
    ({ people, isAve, proType, dispatcherId }) =>
      people.length > 1 &&
      !isAve &&
      proType !== SPECIAL &&
      (dispatcherId === me.userGuid || me.role === 'administrator'),
  );

main.get(at('GetGroupWorkDataList'), 'Date', ({ company, me, args }) => {
  const day = dayjs(args.Date).format('YYYY-MM-DD');
  // Takes jobs that had begun by that day and are still open. `todayNumber` covers that day's
  // reports only, found by the date at the start of `workDate`, while `syNumber` and `allNumber`
  // concern the job as a whole.
  return groupJobs(company, me)
    .filter(({ jobTime, isOver }) => jobTime.slice(0, 10) <= day && !isOver)
    .map((job) => ({
      jobId: job.id,
      jobName: job.jobName,
      proType: job.proType,
      proTypeName: jobTypes[job.proType],
      todayNumber: sum(
        reportsOn(company, job.id)
          .filter((report) => report.workDate.startsWith(day))
          .map(({ number }) => number),
      ),
      syNumber: leftOf(company, job),
      allNumber: job.max,
      jobTime: job.jobTime,
    }));
});

type Member = GroupMember & { personId: string };
main.get(at('GetGroupWorkData'), 'JobId', ({ company, me, args }): Member[] => {
  // Looking only among `groupJobs` also checks the right to see it: a job dispatched by somebody
  // else is answered as if it didn't exist, except to an administrator. The result is an empty
  // sheet in the shape that comes back as `personList`.
  const job = groupJobs(company, me).find(({ id }) => id === args.JobId) ?? refuse('没有这项小组任务');
  return job.people.map(({ id }) => ({
    personId: id,
    personName: nameOf(company, id),
    workNumber: null,
    workTime: null,
    badNumber: null,
    badPrice: null,
  }));
});

/** The leader has counted the work: it needs no approval. */
main.post(at('AuditGroupWorkData'), 'jobId workTimeType personList workDate', ({ company, me, args }) => {
  const job = groupJobs(company, me).find(({ id }) => id === args.jobId) ?? refuse('没有这项小组任务');
  if (job.isOver) refuse('任务已经关闭，不能再报工');
  const isTime = job.proType === HOURS;
  // Members left empty or at 0 are dropped rather than refused, so a leader can enter part of the
  // group.
  const done = (args.personList as Member[]).filter((member) => Number(isTime ? member.workTime : member.workNumber));
  if (!done.length) refuse('请至少填写一位成员的报工数量');
  const lines = done.map((member) => {
    if (!job.people.some(({ id }) => id === member.personId)) refuse(`${member.personName}不在这个小组`);
    return {
      jobId: job.id,
      personId: member.personId,
      agentId: me.userGuid,
      number: figure(isTime ? member.workTime : member.workNumber, `${member.personName}的报工数量`, {
        whole: !isTime,
      }),
      ...defects(member),
      workTimeType: Number(args.workTimeType),
      workDate: workDate(company, member.personId, args.workDate),
      memo: '',
      images: [],
      state: APPROVED,
      checkerId: me.userGuid,
    };
  });
  // The result isn't used; the call is made for its refusal. It judges the sum of the group, so
  // lines of 30 and 20 are checked as 50, and it has to come before the loop that stores them.
  quantity(company, job, String(sum(lines.map(({ number }) => number))));
  for (const line of lines) reports(company).add(line);
});

/**
 * The checker is whoever decided on the report or, until then, the job's auditor. `syNumber` is
 * worked out when the row is made, so older reports show what is left of the job now, not what was
 * left then.
 */
export const asRow = (company: Company, report: Report, job: Job = jobs(company).get(report.jobId)): ReportRow => ({
  workId: report.id,
  jobId: job.id,
  workPersonId: report.personId,
  workPersonName: nameOf(company, report.personId),
  jobName: job.jobName,
  number: report.number,
  proPrice: job.proPrice,
  amount: amountOf(job, report),
  proType: job.proType,
  proTypeName: jobTypes[job.proType]!,
  workDate: report.workDate,
  checkPersonName: nameOf(company, report.checkerId ?? job.auditorId) || null,
  state: report.state,
  syNumber: leftOf(company, job),
  allNumber: job.max,
});

const newestFirst = (left: ReportRow, right: ReportRow) => right.workDate.localeCompare(left.workDate);

main.get(at('GetMyWorkDataList'), 'Page Rows StartDate EndDate State', ({ company, me, args }) => {
  // Stays falsy without a `DepartmentID`, and the filter below then lets all departments through.
  const below = args.DepartmentID && company.departmentsBelow(args.DepartmentID);
  // With `IsAgent` the list also holds what the caller reported on behalf of others.
  const mine = (report: Report) =>
    report.personId === me.userGuid || (args.IsAgent === 'true' && report.agentId === me.userGuid);
  // Both dates are inclusive, since only the day part of `workDate` is compared. State '2' stands
  // for all states.
  const rows = reports(company)
    .all.filter(mine)
    .map((report) => asRow(company, report))
    .filter(
      ({ workDate, state, proType, workPersonId }) =>
        workDate.slice(0, 10) >= args.StartDate &&
        workDate.slice(0, 10) <= args.EndDate &&
        (args.State === '2' || Number(args.State) === state) &&
        (args.ProType === undefined || Number(args.ProType) === proType) &&
        (!below || below.includes(company.person(workPersonId)?.departmentId ?? '')),
    )
    .sort(newestFirst);
  const [page, size] = [Number(args.Page), Number(args.Rows)];
  // Page 2 with 20 rows takes positions 20 to 39; `total` counts all matching rows, not just this
  // page.
  return { rows: rows.slice((page - 1) * size, page * size), total: rows.length };
});

const holderOf = (company: Company, code: string) =>
  passHolder(company, code) ?? refuse('没有找到这个员工码对应的员工');

main.post(at('AppGetOperatorInfoByQRCode'), 'hashid', ({ company, args }) => {
  const person = holderOf(company, args.hashid);
  const { realName, position, image = null } = person;
  return { realName, departmentName: company.departmentName(person), position, image };
});

main.post(at('AuthorizeSupplement'), 'hashid beginDate endDate', ({ company, me, args }) => {
  const person = holderOf(company, args.hashid);
  // Nobody can authorise themselves, whatever their rank.
  allow(person !== me && company.leads(me, person), '没有权限授权该员工补报');
  if (args.beginDate > args.endDate) refuse('截止日期早于开始日期');
  // Authorisations add up instead of replacing each other; `workDate` is content with any one that
  // covers the day.
  authorisations(company).add({ personId: person.userGuid, from: args.beginDate, to: args.endDate });
});
