import dayjs from 'dayjs';
import type { ApplicationKind, ApplicationState } from '../../../src/api/KQConstants';
import type { ReturnWorkRecord } from '../../../src/modules/health/api';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { sampleApplications } from './applicationSamples';
import { type Approved, applications as approvedApplications, isWorkday } from './attendance';
import { fieldSigns } from './fieldSignIn';

/**
 * The applications of all kinds, their rules, and what can happen to them: a guarantor answers (`guarantee`), an
 * approver decides (`decide`) or rules on a request to void (`ruleOnVoid`), the applicant takes one back (`withdraw`)
 * or asks to void it (`requestVoid`). The operations of the back end only find the record and call these.
 */

export interface StoredFile {
  /** Below the picture server. */
  filePath: string;
  fileName: string;
  /** The content type. */
  memo: string;
}

/** One approver, in the order of approval. */
export interface Step {
  operatorGuid: string;
  /** "Waiting" until the approver has decided. */
  status: ApplicationState;
  date?: string;
  idea?: string;
}

/** A colleague who was asked to vouch; without `guarantTime` until they answer. */
export interface Guarantee {
  id: string;
  operatorGuid: string;
  remark?: string;
  fileList: StoredFile[];
  guarantTime?: string;
}

/** What only an application to return to work tells. */
export type ReturnDetails = Pick<
  ReturnWorkRecord,
  'returnWorkType' | 'addressApp' | 'returnTransport' | 'isOtherSymptom' | 'isFamilySymptom' | 'dayConditionList'
>;

export interface Application {
  id: string;
  type: ApplicationKind;
  status: ApplicationState;
  operatorGuid: string;
  /** "2027-03-09 18:20:00" */
  createTime: string;
  /**
   * "2027-03-09 08:00"; a make-up punch holds its check-in here and its check-out, or nothing, in `endTime`; a field
   * sign-in its moment in both.
   */
  startTime: string;
  endTime: string;
  /** Hours; a business trip's are days. */
  timeLength: number;
  /** The leave type, the kind of overtime ("Workingday"), or the place. */
  detail: string;
  reason: string;
  memo?: string;
  /** The last approver's words on a refusal, or the applicant's on a request to void. */
  auditReason?: string;
  steps: Step[];
  copied: string[];
  guarantors: Guarantee[];
  /** Companions of an outing or a trip, participants of overtime. */
  together: string[];
  /** Field sign-ins that belong to it. */
  signGuids: string[];
  imageList: StoredFile[];
  returnWork?: ReturnDetails;
}

export const kindNames: Record<ApplicationKind, string> = {
  Proposal: '请假',
  OverWork: '加班',
  Out: '外出',
  Trip: '出差',
  DayRecord: '补卡',
  OutSign: '外勤补签',
  ReturnWork: '返岗',
};

/** Who approves first, by department; the personnel manager follows on leave and trips. By account. */
const firstApprover: Record<string, string> = { D11: '20107', D12: '20108', D2: '30101', D3: '10001', D4: '10001' };
const PERSONNEL = '10001';

function approverNumbers({ departmentId, number }: Pick<Person, 'departmentId' | 'number'>, kind: ApplicationKind) {
  const second = kind === 'Proposal' || kind === 'Trip' ? [PERSONNEL] : [];
  const others = new Set([firstApprover[departmentId] ?? PERSONNEL, ...second].filter((each) => each !== number));
  return others.size ? [...others] : [number === PERSONNEL ? '20107' : PERSONNEL];
}
/** The approvers in their order; those who have left are missing. */
export const approversOf = (company: Company, person: Person, kind: ApplicationKind) =>
  approverNumbers(person, kind).flatMap((number) => company.people.find((each) => each.number === number) ?? []);

export const copiedOf = (company: Company, person: Person, kind: ApplicationKind) =>
  company.people.filter((each) => each.number === '40310' && each !== person && kind !== 'OverWork');

/** Which kinds need somebody who vouches, and how many at least. */
export const guarantorRule = (company: Company, kind: ApplicationKind) =>
  company.state(
    'guarantorRules',
    (): Partial<Record<ApplicationKind, { needSupport: boolean; atLeastNumber: number }>> => ({
      DayRecord: { needSupport: true, atLeastNumber: 1 },
      OutSign: { needSupport: true, atLeastNumber: 1 },
    }),
  )[kind] ?? { needSupport: false, atLeastNumber: 0 };

const YEAR = 366 * 24 * 60;
/** Refuses what nobody applies for: more than a year, or times that are none. */
function minutesBetween(from: string, to: string) {
  const minutes = dayjs(to).diff(from, 'minute');
  return Math.abs(minutes) <= YEAR ? minutes : refuse('一次申请最长一年，请检查开始和结束时间');
}
const round = (hours: number) => Math.round(hours * 10) / 10;

/** The working hours between two moments: four before noon, four after; negative when the end lies before the start. */
function workingHours(from: string, to: string): number {
  if (minutesBetween(from, to) < 0) return round(minutesBetween(from, to) / 60);
  let minutes = 0;
  for (let day = dayjs(from).startOf('day'); !day.isAfter(to); day = day.add(1, 'day')) {
    const date = day.format('YYYY-MM-DD');
    if (!isWorkday(date)) continue;
    for (const [start, end] of [
      ['08:00', '12:00'],
      ['13:00', '17:00'],
    ]) {
      const first = `${date} ${start}` > from ? `${date} ${start}` : from;
      const last = `${date} ${end}` < to ? `${date} ${end}` : to;
      minutes += Math.max(0, minutesBetween(first, last));
    }
  }
  return round(minutes / 60);
}
const clockHours = (from: string, to: string) => round(minutesBetween(from, to) / 60);

/** A trip's days, by halves that part at noon. */
function tripDays(from: string, to: string) {
  const halves = Number(!from.endsWith('12:00')) + Number(!to.endsWith('12:00'));
  return Math.round(minutesBetween(from.slice(0, 10), to.slice(0, 10)) / (24 * 60)) + halves / 2;
}

/** How long an application lasts: a trip in days, any other in hours; negative when it ends before it begins. */
export function lengthOf(kind: ApplicationKind, from: string, to: string) {
  if (kind === 'Trip') return tripDays(from, to);
  return (kind === 'OverWork' || kind === 'DayRecord' ? clockHours : workingHours)(from, to);
}

export const applications = collection<Application>('application', (company) => {
  const person = (number: string) => company.people.find((each) => each.number === number)!;
  return sampleApplications(company, {
    approvers: (who, kind) => approversOf(company, person(who), kind).map((each) => each.userGuid),
    copied: (who, kind) => copiedOf(company, person(who), kind).map((each) => each.userGuid),
    hours: lengthOf,
  });
});

/** The application of this kind, or the server's refusal. */
export function applicationOf(company: Company, id: string, type: ApplicationKind) {
  const application = applications(company).get(id);
  return application.type === type ? application : refuse(`没有找到这份${kindNames[type]}申请`);
}

const active: ApplicationState[] = ['Guarantee', 'Waiting', 'Passed', 'WaitingInvalid'];
export const isActive = ({ status }: Application) => active.includes(status);

export const mine = (company: Company, me: Person) =>
  applications(company).all.filter((each) => each.operatorGuid === me.userGuid);

/** The step whose turn it is, if the application is at its approvers. */
export const currentStep = ({ status, steps }: Application) =>
  status === 'Waiting'
    ? steps.find((step) => step.status === 'Waiting')
    : status === 'WaitingInvalid'
      ? steps.at(-1)
      : undefined;

/** Whether it waits for this person's decision. */
export const waitsForApprover = (application: Application, me: Person) =>
  currentStep(application)?.operatorGuid === me.userGuid;

/** The person's unanswered request to vouch for it. */
export const openGuarantee = (application: Application, me: Person) =>
  application.status === 'Guarantee'
    ? application.guarantors.find((each) => each.operatorGuid === me.userGuid && !each.guarantTime)
    : undefined;

/** Who may read it: the applicant and whoever leads them, its approvers and guarantors, and those it names. */
export function mayRead(company: Company, me: Person, application: Application) {
  const applicant = company.person(application.operatorGuid);
  const { operatorGuid, steps, guarantors, copied, together } = application;
  const named = [operatorGuid, ...copied, ...together, ...[...steps, ...guarantors].map((each) => each.operatorGuid)];
  return named.includes(me.userGuid) || (!!applicant && company.leads(me, applicant));
}

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

/** An approver passes or refuses it; the next approver follows, and the last one's word stands. */
export function decide(me: Person, application: Application, status: 'Passed' | 'Nopass', idea = '') {
  const step = currentStep(application);
  if (application.status !== 'Waiting' || !step) return refuse('这份申请已经处理过了');
  allow(step.operatorGuid === me.userGuid, '还没有轮到您审批');
  Object.assign(step, { status, idea, date: now() });
  if (status === 'Nopass') Object.assign(application, { status, auditReason: idea });
  else if (!currentStep(application)) application.status = 'Passed';
}

/** The last approver rules on a request to void: "Passed" keeps the application, "Invalid" voids it. */
export function ruleOnVoid(me: Person, application: Application, status: 'Passed' | 'Invalid') {
  if (application.status !== 'WaitingInvalid') refuse('这份申请没有待处理的作废请求');
  allow(waitsForApprover(application, me), '还没有轮到您审批');
  application.status = status;
  Object.assign(application.steps.at(-1)!, { status: 'Passed', date: now() });
}

export const REFUSED_GUARANTEE = '拒绝担保';

/** A guarantor answers. When all have agreed the approvers see it; a refusal ends it. */
export function guarantee(
  company: Company,
  me: Person,
  application: Application,
  remark: string,
  fileList: StoredFile[],
) {
  const request = openGuarantee(application, me) ?? refuse('这份申请不需要您担保，或您已经答复过了');
  Object.assign(request, { remark, fileList, guarantTime: now() });
  if (remark === REFUSED_GUARANTEE)
    Object.assign(application, { status: 'Nopass', auditReason: `${company.person(me.userGuid)?.realName}${remark}` });
  else if (application.guarantors.every((each) => each.guarantTime)) application.status = 'Waiting';
}

/** The applicant takes it back before it is decided. */
export function withdraw(me: Person, application: Application) {
  allow(application.operatorGuid === me.userGuid, '只能撤回自己的申请');
  if (application.status !== 'Guarantee' && application.status !== 'Waiting') refuse('这份申请已经审批，不能撤回');
  application.status = 'Invalid';
}

/** The applicant asks to void an approved one; its last approver rules on that. */
export function requestVoid(me: Person, application: Application, reason: string) {
  allow(application.operatorGuid === me.userGuid, '只能作废自己的申请');
  if (application.status !== 'Passed') refuse('只有已通过的申请可以作废');
  Object.assign(application, { status: 'WaitingInvalid', auditReason: reason });
  Object.assign(application.steps.at(-1) ?? {}, { status: 'WaitingInvalid' });
}

export type NewApplication = Pick<Application, 'type' | 'startTime' | 'endTime' | 'detail' | 'reason'> &
  Partial<Pick<Application, 'memo' | 'together' | 'signGuids' | 'imageList' | 'returnWork'>> & {
    guarantors?: string[];
  };

/** Files an application, or says why the rules don't allow it. */
export function apply(company: Company, me: Person, { guarantors = [], ...wanted }: NewApplication): Application {
  const { type, startTime, endTime, reason, imageList = [] } = wanted;
  const name = kindNames[type];
  if (!reason?.trim()) refuse(`请填写${name}事由`);
  if (endTime && endTime < startTime) refuse('结束时间不能早于开始时间');
  if (mine(company, me).some((each) => each.type === type && isActive(each) && clashes(each, wanted)))
    refuse(`这段时间您已经有${name}申请了`);
  const picture = imageList.find(({ memo }) => !/^(image|video)/.test(memo));
  if (picture) refuse(`图片“${picture.fileName}”无法识别，请删除后重新选择`);
  const rule = guarantorRule(company, type);
  const friends = [...new Set(guarantors)].filter((guid) => guid !== me.userGuid && company.person(guid));
  if (rule.needSupport && friends.length < Math.max(1, rule.atLeastNumber))
    refuse(`${name}需要至少${Math.max(1, rule.atLeastNumber)}位同事担保`);
  const approvers = approversOf(company, me, type);
  if (approvers.length < approverNumbers(me, type).length) refuse('有审批人已离职，请联系人事调整审批流程后再提交');
  return applications(company).add({
    together: [],
    signGuids: [],
    imageList,
    ...wanted,
    // A make-up punch may lack its check-out.
    timeLength: lengthOf(type, startTime, endTime || startTime),
    operatorGuid: me.userGuid,
    createTime: now(),
    status: friends.length ? 'Guarantee' : 'Waiting',
    steps: approvers.map(({ userGuid }) => ({ operatorGuid: userGuid, status: 'Waiting' })),
    copied: copiedOf(company, me, type).map(({ userGuid }) => userGuid),
    guarantors: friends.map((operatorGuid) => ({ id: company.nextId(), operatorGuid, fileList: [] })),
  });
}
type Period = Pick<Application, 'type' | 'startTime' | 'endTime'>;
/** A day may have several make-up punches, but only one that is undecided; field sign-ins never get in each other's way. */
function clashes(earlier: Application, { type, startTime, endTime }: Period) {
  if (type === 'OutSign') return false;
  if (type === 'DayRecord')
    return earlier.status !== 'Passed' && earlier.startTime.slice(0, 10) === startTime.slice(0, 10);
  return earlier.startTime < endTime && startTime < earlier.endTime;
}

/** What the days and the figures of attendance need to know. */
approvedApplications.approvedOf = (company, person) =>
  mine(company, person)
    .filter(({ status }) => status === 'Passed' || status === 'WaitingInvalid')
    .map(
      ({ id, type, detail, startTime, endTime, timeLength, reason }): Approved => ({
        id,
        kind: type,
        typeName: type === 'Proposal' ? detail : kindNames[type],
        startTime,
        // A trip's afternoon lasts until the shift ends; a make-up punch may lack its check-out.
        endTime: type === 'Trip' ? endTime.replace('17:00', '18:00') : endTime || startTime.slice(0, 10),
        timeLength: type === 'Trip' ? timeLength * 8 : timeLength,
        reason,
        place: type === 'OutSign' ? detail : undefined,
      }),
    );
approvedApplications.makeUpOf = (company, person, day) => {
  const latest = mine(company, person).find((each) => each.type === 'DayRecord' && each.startTime.startsWith(day));
  return { auditStates: latest?.status, auditReason: latest?.auditReason };
};

/** How the wire names the lists of each kind: "proposalGuarantDetailList". */
export const listPrefix: Record<ApplicationKind, string> = {
  Proposal: 'proposal',
  OverWork: 'overWork',
  Out: 'out',
  Trip: 'trip',
  DayRecord: 'dayRecord',
  OutSign: 'outSign',
  ReturnWork: 'returnWork',
};

/** An application to return to work as its own lists and those of all kinds carry it. */
export const returnOf = (company: Company, { operatorGuid, startTime, returnWork }: Application) => {
  const { dayConditionList: _, ...details } = returnWork ?? {};
  return {
    realName: company.person(operatorGuid)?.realName ?? '已离职员工',
    returnWorkDate: startTime.slice(0, 10),
    ...details,
  };
};

/** An application as the wire carries it, with all its people by name. */
export function recordOf(company: Company, application: Application) {
  const { type, steps, copied, guarantors, together, signGuids, detail, status, ...rest } = application;
  const named = (guid: string) => ({
    operatorGuid: guid,
    operatorName: company.person(guid)?.realName ?? '已离职员工',
  });
  const prefix = listPrefix[type];
  const hasType = type === 'Proposal' || type === 'OverWork';
  const companions = together.map((guid) => ({ ...named(guid), operatorHead: null, image: null }));
  return {
    ...rest,
    userName: named(rest.operatorGuid).operatorName,
    image: null,
    enclosureUrl: '',
    status,
    auditStates: status,
    type: hasType ? detail : type,
    ...(type === 'Proposal' && { typeIsSubTime: detail === '调休', subTime: detail === '调休' ? rest.timeLength : 0 }),
    ...(!hasType && { place: detail }),
    ...(type === 'DayRecord' && { checkInTime: rest.startTime, checkOutTime: rest.endTime || null }),
    ...(type === 'OutSign' && { signPlace: detail, signTime: rest.startTime }),
    // What is filed afterwards says where it stands by `auditStates` alone.
    ...((type === 'DayRecord' || type === 'OutSign') && {
      status: true,
      remark: rest.memo ?? '',
      fileList: rest.imageList,
    }),
    signList: fieldSigns(company).all.filter(({ id }) => signGuids.includes(id)),
    ...(type === 'OverWork' ? { overWorkDetails: companions } : { [`${prefix}TogetherDetailList`]: companions }),
    [`${prefix}AuditDetailList`]: steps.map(({ operatorGuid, status: auditStatus, date, idea }) => ({
      auditUserName: named(operatorGuid).operatorName,
      operatorGuid,
      image: null,
      auditStatus,
      auditDate: date ?? null,
      auditIdea: idea ?? '',
    })),
    [`${prefix}CopyPersonList`]: copied.map((guid) => ({ ...named(guid), image: null })),
    [`${prefix}GuarantDetailList`]: guarantors.map(({ operatorGuid, ...answer }) => ({
      ...named(operatorGuid),
      operatorHead: null,
      ...answer,
    })),
  };
}
