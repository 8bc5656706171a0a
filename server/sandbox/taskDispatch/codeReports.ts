/*
 * Handles reports of work made by scanning a job's bar code, from looking up the code to the
 * approver's verdict, and shows how far the production orders have come. A code leads to a job,
 * `take` checks a submission against what is left of it and stores the records, and the audit
 * route settles them. Quantities aren't kept on the job: leftOf and madeOf derive them from the
 * stored reports, so a change to a report's number, state or validity shows up at once in the
 * limits and the schedule.
 */
import dayjs from 'dayjs';
import type {
  BarCodeInfo,
  CodeReport,
  CodeReportRow,
  Maker,
  NewCodeReport,
  ScheduledOrder,
} from '../../../src/modules/taskDispatch/barCode/records';
import { APPROVED, WAITING } from '../../../src/modules/taskDispatch/records';
import { tell } from '../attendance/applicationNews';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, backEnd, type Call, refuse } from '../base/sandbox';
import {
  type CodeJob,
  type CodeReportRecord,
  codeJobs,
  codeReports,
  leftOf,
  madeOf,
  productionOrders,
  workGroups,
} from './codeJobs';
import { defects, figure, nameOf, sum } from './records';

const dispatch = backEnd('dispatch');
const at = (operation: string) => `/api/BookJob/${operation}`;
/**
 * Indexed by workTimeType, so the order is fixed: 1 is overtime on a workday.
 */
const natures = ['工作日报工', '工作日加班', '周末加班', '节假日加班'];

const jobWith = (company: Company, code: string) => codeJobs(company).all.find(({ barCode }) => barCode === code);

dispatch.post('/api/ReProTask/ReturnBarCodeInfo', 'BarCode', ({ company, args }): BarCodeInfo => {
  const job = jobWith(company, args.BarCode) ?? refuse(`没有条码为 ${args.BarCode} 的任务`);
  const { barCode, stepName, stepType, orderId } = job;
  // Waiting reports already use up the quantity. In the sample data, lot F210-A02 has 80 to press;
  // reports of 24 waiting and 16 approved leave 40.
  const maxNumber = leftOf(company, job);
  if (!maxNumber) refuse(`“${stepName}”${job.bdCode} 已经报完`);
  // The same step in all lots of the order, so that the worker can switch to another lot without
  // scanning again.
  const lots = codeJobs(company).all.filter((each) => each.orderId === orderId && each.stepName === stepName);
  return {
    barCode,
    stepName,
    stepType,
    maxNumber,
    isTask: true,
    barCodeList: lots.map(({ id, bdCode, barCode }) => ({ id, bdCode, barCode, image: null })),
  };
});
dispatch.get('/api/ReBasicColumn/GetWorkGroupList', '', ({ company }) =>
  workGroups(company).all.map(({ id, groupName, image }) => ({ id, groupName, image })),
);
dispatch.get(
  '/api/ReBasicColumn/GetWorkGroupDetailList',
  'Id',
  ({ company, args }) => workGroups(company).get(args.Id).stations,
);

/** Who decides about somebody's reports. */
const audits = (company: Company, me: Person, personId: string) => {
  const person = company.person(personId);
  // Nobody decides about their own reports, even with the permission; the person must also exist
  // and be led by whoever asks.
  return me.userGuid !== personId && may(me, 'RWReportingWorkAuditList') && !!person && company.leads(me, person);
};

/** What a maker has done; a station's share may be a part of a piece. */
function numberOf(
  company: Company,
  job: CodeJob,
  typed: unknown,
  { personId, stationName }: Pick<Maker, 'personId' | 'stationName'>,
) {
  const name = `${stationName ?? nameOf(company, personId)}的报工数量`;
  // Only a step in whole pieces, reported without a station, must be a whole number. With a
  // station named, 7.5 is fine even for such a step.
  return figure(typed, name, { whole: !job.stepType && !stationName });
}

/** Takes a report: one record for each who reports. `audited` says whether it is settled at once. */
const take = (audited: boolean) => (call: Call) => {
  const { company, me } = call;
  const given = call.args as NewCodeReport;
  const job = jobWith(company, given.barCode ?? '') ?? refuse('没有这个条码的任务，请重新扫码');
  if (!given.personList.length) refuse('请选择工作人员');
  const leaders = given.personList.filter(({ isLeader }) => isLeader);
  // Leaders are those who get a record. In average there must be exactly one, who stands for the
  // team; otherwise each person has to be marked. Three people in average make one record, three
  // on their own make three.
  if (given.isAve ? leaders.length !== 1 : leaders.length !== given.personList.length) refuse('报工人设置不正确');
  // Goes through the whole list, not just the leaders, since members of a team in average share
  // the pay without a record of their own.
  for (const { personId } of given.personList) {
    const person = company.person(personId ?? '') ?? refuse('工作人员已离职');
    allow(person.departmentId === me.departmentId || company.leads(me, person), `不能替${person.realName}报工`);
  }
  const date = dayjs(given.workDate);
  // Any time today is accepted, even a later hour; tomorrow isn't.
  if (!date.isValid() || date.isAfter(dayjs().endOf('day'))) refuse('报工日期不正确');
  const made = leaders.map((maker) => {
    // A team in average has one set of figures on the form itself; otherwise each maker brings
    // their own.
    const figures = given.isAve ? given : maker;
    return {
      jobId: job.id,
      personId: maker.personId!,
      team: given.isAve ? given.personList.map(({ personId }) => personId!) : [],
      aveNumber: given.isAve ? figure(given.aveNumber, '均分人数', { whole: true }) : null,
      stationName: maker.stationName,
      authorId: me.userGuid,
      number: numberOf(company, job, figures.workNumber, maker),
      ...defects(figures, !job.stepType),
      workTimeType: Number(given.workTimeType),
      workDate: date.format('YYYY-MM-DD HH:mm'),
      images: [],
      state: audited ? APPROVED : WAITING,
      isValid: true,
      checkerId: audited ? me.userGuid : undefined,
    };
  });
  // The sum is what has to fit: with 40 left, 25 and 20 would each pass alone, but 45 is refused.
  const [all, left] = [sum(made.map(({ number }) => number)), leftOf(company, job)];
  if (all > left) refuse(`“${job.stepName}”${job.bdCode} 只剩 ${left}，不能报 ${all}`);
  // Stores only after each check has passed, so a refused report leaves no part of itself behind.
  for (const report of made) codeReports(company).add(report);
  return made;
};
const reportFields = 'barCode jobName isTask isAve personList workTimeType maxNumber workDate';
dispatch.post(at('AddWorkData'), reportFields, (call) => {
  const { company } = call;
  const made = take(false)(call);
  const leaders = company.people.filter(({ role }) => role === 'leader');
  for (const { personId, jobId } of made) {
    // Tells the first leader in the company's list who may decide about this person. If there is
    // none, the report waits without a message.
    const leader = leaders.find((each) => audits(company, each, personId));
    const { stepName } = codeJobs(company).get(jobId);
    if (leader) tell(company, leader.userGuid, `${nameOf(company, personId)}的报工等您审批`, stepName);
  }
});
dispatch.post(at('AddAuditWorkData'), reportFields, (call) => {
  // Has to come before `take`, which would store the records as approved at once.
  allow(may(call.me, 'RWReportingWorkAddByAudit'), '只有主管可以派报审');
  take(true)(call);
});

/**
 * Waiting comes first, because validity means something only once somebody has decided.
 */
const statusOf = ({ state, isValid }: CodeReportRecord) => (state === WAITING ? '待审批' : isValid ? '已审批' : '无效');

function asRow(company: Company, report: CodeReportRecord): CodeReportRow {
  const job = codeJobs(company).get(report.jobId);
  return {
    workId: report.id,
    jobName: productionOrders(company).get(job.orderId).styleName,
    stepName: job.stepName,
    workPersonName: nameOf(company, report.personId),
    bgTypeName: natures[report.workTimeType] ?? '',
    workDate: report.workDate,
    badNumber: report.badNumber,
    number: report.number,
    syNumber: leftOf(company, job),
    allNumber: job.number,
    status: statusOf(report),
  };
}

/**
 * The filter makes a new array, so sorting it leaves the collection's own order alone. Both end
 * dates are included.
 */
const listOf = ({ company, args }: Call, passes: (report: CodeReportRecord) => boolean) =>
  codeReports(company)
    .all.filter(
      (report) =>
        report.workDate.slice(0, 10) >= args.WorkBeginDate &&
        report.workDate.slice(0, 10) <= args.WorkEndDate &&
        passes(report),
    )
    .sort((left, right) => right.workDate.localeCompare(left.workDate));

/**
 * Members of a team count too, so they see the one record that was made in their leader's name.
 */
const isOf = (report: CodeReportRecord, { userGuid }: Person) =>
  [report.personId, report.authorId, ...report.team].includes(userGuid);

dispatch.get(at('GetMyWorkDataList'), 'WorkBeginDate WorkEndDate State', (call) => {
  const { company, me, args } = call;
  // State '2' asks for waiting and approved reports together.
  return listOf(call, (report) => isOf(report, me) && (args.State === '2' || report.state === Number(args.State))).map(
    (report) => asRow(company, report),
  );
});

dispatch.get(at('GetNoAuditWorkDataList'), 'WorkBeginDate WorkEndDate State', (call) => {
  const { company, me, args } = call;
  return listOf(
    call,
    ({ state, personId }) =>
      state === Number(args.State) && audits(company, me, personId) && (!args.PersonID || args.PersonID === personId),
  ).map((report) => {
    const row = asRow(company, report);
    // While a report waits, the approver's row shows its own quantity here in place of what is
    // left of the job.
    return report.state === WAITING ? { ...row, syNumber: row.number } : row;
  });
});

dispatch.get(at('GetNoAuditWorkDataByGuid'), 'WorkId', ({ company, me, args }): CodeReport => {
  const report = codeReports(company).get(args.WorkId);
  allow(isOf(report, me) || audits(company, me, report.personId), '没有权限查看这份报工');
  // The number goes out again as workNumber, so it is taken out of the row first.
  const { number, bgTypeName, ...row } = asRow(company, report);
  const { state, badPrice, workTimeType, stationName, team, aveNumber, checkerId, images } = report;
  const job = codeJobs(company).get(report.jobId);
  return {
    ...row,
    state,
    stepType: job.stepType,
    maxNumber: job.number,
    workNumber: number,
    badPrice,
    workTimeType,
    stationName,
    personList: team.map((id) => ({ realName: nameOf(company, id) })),
    aveNumber,
    checkPersonName: nameOf(company, checkerId) || null,
    workAtts: images,
  };
});

const words = (company: Company, { personId, jobId }: CodeReportRecord) =>
  `${nameOf(company, personId)}的“${codeJobs(company).get(jobId).stepName}”`;

const tellWorker = (company: Company, report: CodeReportRecord, outcome: string) =>
  tell(company, report.personId, `您的报工${outcome}`, codeJobs(company).get(report.jobId).stepName);

dispatch.post(
  at('AuditWorkData'),
  'workId isValid workTimeType maxNumber auditWorkNumber workDate',
  ({ company, me, args }) => {
    const report = codeReports(company).get(args.workId);
    allow(audits(company, me, report.personId), '没有权限审批这份报工');
    // An approved report has to be retracted before it can be decided anew.
    if (report.state !== WAITING) refuse(`${words(company, report)}已由${nameOf(company, report.checkerId)}审批`);
    const job = codeJobs(company).get(report.jobId);
    const number = numberOf(company, job, args.auditWorkNumber, report);
    // This report is waiting and so already taken off what is left; its own number has to be added
    // back. With 80 in the lot and reports of 24 and 16, 40 are left, and the one of 24 may be
    // raised to 64.
    const most = sum([leftOf(company, job), report.number]);
    if (number > most) refuse(`“${job.stepName}”${job.bdCode} 只剩 ${most}，不能报 ${number}`);
    // A report found invalid becomes APPROVED as well: the state says that it is settled, and
    // isValid says whether it counts.
    Object.assign(report, {
      number,
      ...defects({ badNumber: args.auditBadNumber, badPrice: args.badPrice }),
      workTimeType: Number(args.workTimeType),
      workDate: args.workDate,
      isValid: args.isValid,
      state: APPROVED,
      checkerId: me.userGuid,
    });
    tellWorker(company, report, args.isValid ? '已通过审批' : '被判为无效');
  },
);

dispatch.post(at('retractAuditWorkData'), 'WorkId', ({ company, me, args }) => {
  const report = codeReports(company).get(args.WorkId);
  allow(audits(company, me, report.personId), '没有权限撤回这份审批');
  if (report.state !== APPROVED) refuse(`${words(company, report)}不是已审批状态`);
  // Validity is restored because a waiting report must count in leftOf: the audit adds its number
  // back, and that would give too high a limit if it had never been taken off.
  Object.assign(report, { state: WAITING, isValid: true, checkerId: undefined });
  tellWorker(company, report, '等待重新审批');
});

dispatch.get(at('GetMessageCount'), '', ({ company, me }) => ({
  allAuditCount: codeReports(company).all.filter(
    ({ state, personId }) => state === WAITING && audits(company, me, personId),
  ).length,
}));

const progress = ['未开工', '生产中', '已完成', '已逾期'];

dispatch.post(at('GetProSchedule'), 'beginDate endDate condition', ({ company, me, args }): ScheduledOrder[] => {
  allow(may(me, 'RWProductionSchedule'));
  // Dates are compared as YYYY-MM-DD text, both ends included. The condition may stand anywhere in
  // one of the four texts, and an empty one matches all orders.
  return productionOrders(company)
    .all.filter(
      ({ beginDate, taskCode, orderCode, styleName, cusName }) =>
        beginDate >= args.beginDate &&
        beginDate <= args.endDate &&
        [taskCode, orderCode, styleName, cusName].some((text) => text.includes(args.condition)),
    )
    .map(({ beginDate, ...order }) => {
      const steps = codeJobs(company).all.filter(({ orderId }) => orderId === order.id);
      // An order is as far along as its last step, over all lots: pieces that are pressed but not
      // yet tested don't count as made. The last step is the one stored last for the order.
      const last = steps.filter(({ stepName }) => stepName === steps.at(-1)?.stepName);
      const [number, overNumber] = [sum(last.map((job) => job.number)), sum(last.map((job) => madeOf(company, job)))];
      // The delivery date carries a time, so on the day itself it is the longer text and sorts
      // after today's date. An order is late only from the next day.
      const late = order.deliveryDate < dayjs().format('YYYY-MM-DD');
      // Finished wins over late, and late over in production. The sample order for 160 bearing
      // blocks has 112 made before and 12 approved, 124 in all, and was due three days ago, so it
      // is late; its waiting and invalid reports add nothing.
      const status = overNumber >= number ? 2 : late ? 3 : steps.some((job) => madeOf(company, job)) ? 1 : 0;
      return {
        protask: { ...order, status, statusName: progress[status]!, number, overNumber },
        taskdetaillist: steps.map((job) => {
          const made = madeOf(company, job);
          return {
            stepName: job.stepName,
            number: job.number,
            overNumber: made,
            status: made >= job.number ? '已完成' : made ? '进行中' : '未开始',
            bdCode: job.bdCode,
            memo: job.memo,
          };
        }),
      };
    });
});
