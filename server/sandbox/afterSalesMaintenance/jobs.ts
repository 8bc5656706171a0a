/*
 * Turns repair requests into work orders and writes each change of an order back to its request.
 * Orders are seeded from requests that are accepted or further on; later submissions become orders
 * when somebody opens a job list or asks for `openJobs`. Starting, refusing and finishing go
 * through `move`, which keeps both records in step. `jobFor` lets in the engineer and the
 * collaborators, while `jobToDo` narrows an action to the engineer and to the states it is meant
 * for.
 */
import dayjs from 'dayjs';
import type { ServiceJob } from '../../../src/modules/afterSalesMaintenance/records';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { erp, keepFiles } from '../base/erp';
import { allow, type Call, refuse } from '../base/sandbox';
import { ACCEPTED, FINISHED, REFUSED, type RequestRecord, requests, STARTED, SUBMITTED } from './requests';

/** The work orders: who is sent to repair what was reported. */
const at = (path: string) => `/api/ERP/serviceMobile/${path}`;

interface JobRecord extends ServiceJob {
  requestId: string;
  /** 3 to be done, 4 in progress, 5 finished; 6 the engineer has refused it. */
  status: number;
  operatorId: string;
  collaboratorIds: string[];
  billDate: string;
  /** The times and places at which the engineer came. */
  checkIns: { address: string; time: string; travelMode?: string }[];
}
/**
 * From 3 to 5 these equal the request's `applyState`, which is why the seed can pass `applyState`
 * straight in as the status. 6 exists for orders alone: the request goes back to submitted
 * instead.
 */
const TO_DO = 3;
export const IN_PROGRESS = 4;
export const DONE = 5;
const TURNED_DOWN = 6;

/**
 * The code joins the request's date and the digits of its id, so repair-2 ends in -002. Account
 * 20107 is the engineer of each order and 10001 the collaborator. No id is set here: the seed
 * derives one, and `dispatch` adds the order without.
 */
const jobOf = (company: Company, { id, billDate = '', ...request }: RequestRecord, status: number) => ({
  requestId: id,
  code: `PG-${dayjs(billDate).format('YYMMDD')}-${id.replace(/\D/g, '').padStart(3, '0')}`,
  serviceType: `${request.productName}维修`,
  priority: request.priority ?? 1,
  cusShortName: request.cusShortName,
  cusContactName: request.cusContactName,
  cusContactPhone: request.cusContactPhone,
  cusAddress: request.cusAddress,
  billDate,
  demand: request.memo,
  memoToOperator: request.priority === 2 ? '客户急用，请带好常用备件' : '',
  status,
  operatorId: company.guidOf('20107'),
  collaboratorIds: [company.guidOf('10001')],
  checkIns: [],
});

/**
 * repair-2 becomes job-2, and the sample receipts replace the prefix once more, so the word "job"
 * in the id must stay.
 */
export const jobs = collection<JobRecord>('serviceJob', (company) =>
  requests(company)
    .all.filter(({ applyState }) => applyState >= ACCEPTED)
    .map((request) => ({ id: request.id.replace('repair', 'job'), ...jobOf(company, request, request.applyState) })),
);

/** Nobody dispatches by phone: what was reported since then goes to the engineer as soon as somebody looks. */
function dispatch(company: Company) {
  // A request that the engineer refused is back at SUBMITTED; without the test of `handleStatus`
  // it would go out again at the next look.
  const { add } = jobs(company);
  for (const request of requests(company).all)
    if (request.applyState === SUBMITTED && request.handleStatus !== REFUSED) {
      add(jobOf(company, request, TO_DO));
      // Marks the request as dispatched; otherwise each later look would make another order of it.
      request.applyState = ACCEPTED;
    }
}

const worksOn = ({ userGuid }: Person, { operatorId, collaboratorIds }: JobRecord) =>
  [operatorId, ...collaboratorIds].includes(userGuid);

/**
 * Drops what `JobRecord` adds to a `ServiceJob`, except the bill date.
 */
const shown = ({
  requestId: _,
  status: __,
  operatorId: ___,
  collaboratorIds: ____,
  checkIns: _____,
  ...job
}: JobRecord) => job;

/**
 * Makes the handler for both lists, which differ just in whose orders count. Dispatching comes
 * first so that a fresh request is in the same answer. An empty filter matches every order,
 * because any code includes ''. The status is compared with ===, so it has to arrive as a number.
 */
const listed =
  (isMine: (me: Person, job: JobRecord) => boolean) =>
  ({ company, me, args }: Call) => {
    dispatch(company);
    const wanted = String(args.filter ?? '').trim();
    const { rows, total } = jobs(company).page(
      args,
      (job) =>
        isMine(me, job) &&
        job.status === args.status &&
        [job.cusShortName, job.code].some((text) => text?.includes(wanted)),
    );
    return { rows: rows.map(shown), total };
  };
erp.post(
  at('getMyAssignedJob'),
  'page rows status',
  listed(({ userGuid }, { operatorId }) => operatorId === userGuid),
);
erp.post(
  at('getMyCollaborativeJob'),
  'page rows status',
  listed(({ userGuid }, { collaboratorIds }) => collaboratorIds.includes(userGuid)),
);

/** A work order for somebody who works on it. */
export function jobFor(company: Company, me: Person, id: string) {
  // Whether the person works on it is checked before the state, so a stranger isn't told that an
  // order was turned down.
  const job = jobs(company).get(id);
  allow(worksOn(me, job), '这张工单不是您的');
  return job.status === TURNED_DOWN ? refuse('这张工单已经退回') : job;
}
/** The same for the engineer who is to do it, as long as it stands there. */
export function jobToDo({ company, me }: Call, id: string, ...states: number[]) {
  // Collaborators pass `jobFor` but stop at the next check. The list of states keeps an action
  // from happening twice: a second start finds the order in progress instead of to be done, and is
  // refused.
  const job = jobFor(company, me, id);
  allow(job.operatorId === me.userGuid, '这张工单由别人负责');
  return states.includes(job.status) ? job : refuse('工单的状态已经变了，请刷新后再试');
}
/**
 * The reporter's lists read the request and the engineer's read the order, so a status set without
 * the other would show them different things. Callers pass the result of `jobToDo` as an argument,
 * so a refusal there comes before either record is touched.
 */
function move(company: Company, job: JobRecord, status: number, change: Partial<RequestRecord>) {
  job.status = status;
  requests(company).change(job.requestId, change);
}
export const finish = (company: Company, job: JobRecord) => move(company, job, DONE, { applyState: FINISHED });

erp.get(at(':id/jobDetailById'), '', ({ company, me, args }) => shown(jobFor(company, me, args.id)));
erp.post(at(':id/startJob'), '', (call) =>
  move(call.company, jobToDo(call, call.args.id, TO_DO), IN_PROGRESS, { applyState: STARTED }),
);
erp.post(at('rejectJob'), 'id reason', (call) => {
  if (!String(call.args.reason).trim()) refuse('请填写拒绝理由');
  // Both values are needed: SUBMITTED shows the reporter that nobody has accepted it, and REFUSED
  // keeps `dispatch` from sending it out again.
  const change = { applyState: SUBMITTED, handleStatus: REFUSED };
  move(call.company, jobToDo(call, call.args.id, TO_DO), TURNED_DOWN, change);
});
// Collaborators may check in too, hence `jobFor` and not `jobToDo`. It works before the start as
// well as during the job, and the files are kept under the order's id.
erp.post(at('fieldCheckInForVelkor'), 'jobId address', (call) => {
  const { jobId, address, travelMode, filesRoot } = call.args;
  const job = jobFor(call.company, call.me, jobId);
  if (job.status === DONE) refuse('这张工单已经完成');
  job.checkIns.push({ address, travelMode, time: dayjs().format('YYYY-MM-DD HH:mm:ss') });
  keepFiles(call.company, job.id, filesRoot);
});

/** What a field sign-in can be for: the open work orders of whoever signs in. */
export function openJobs(company: Company, me: Person, search: string) {
  // Open means 3 or 4: finished is 5 and turned down is 6, so one comparison leaves out both. The
  // search runs over the joined text, such as "华阳模具：注塑机维修", and so finds the customer as well as
  // the device.
  dispatch(company);
  return jobs(company)
    .all.filter((job) => worksOn(me, job) && job.status < DONE)
    .map(({ id, cusShortName, serviceType }) => ({
      jobId: id,
      projectName: [cusShortName, serviceType].filter(Boolean).join('：'),
    }))
    .filter(({ projectName }) => projectName.includes(search));
}

/** "江苏省苏州市昆山市晨丰路5号" names the places, the largest first. */
const placesIn = (address = '') => {
  // Each group is optional and stops at its first ending, so the address above gives 江苏省, 苏州市 and
  // 昆山市. One without a province starts at the city, and an empty one gives three empty strings.
  const [, province = '', city = '', county = ''] = /^(.+?省)?(.+?市)?(.+?[区县市])?/.exec(address) ?? [];
  return { province, city, county };
};
/** A work order as the office knows it, and as an expense names it. */
const forOffice = (company: Company, job: JobRecord) => ({
  ...shown(job),
  ...placesIn(job.cusAddress),
  cusName: job.cusShortName,
  operatorName: company.person(requests(company).find(job.requestId)?.creatorId ?? '')?.realName,
  projectName: '',
  street: '',
  jobType: 1,
  serviceWay: '手机报修',
});
erp.get('/api/ERP/serviceJob/serviceJobPaged', 'page rows', ({ company, args }) => {
  // Times are compared as text, so a missing start of '' and a missing end of '9999' exclude
  // nothing. The bill date is cut to the minute for the upper bound; otherwise an end at 08:20
  // would lose an order of 08:20:40.
  const { cusName = '', startCreationTime: from = '', endCreationTime: to = '9999' } = args;
  const within = ({ billDate }: JobRecord) => from <= billDate && billDate.slice(0, 16) <= to;
  const found = jobs(company).all.filter((job) => (job.cusShortName ?? '').includes(cusName) && within(job));
  const { rows, total } = pageOf(found, args);
  return { rows: rows.map((job) => forOffice(company, job)), total };
});
erp.get('/api/ERP/serviceJob/serviceJobInfo', 'id', ({ company, args }) =>
  forOffice(company, jobs(company).get(args.id)),
);
