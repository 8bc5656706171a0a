/*
 * Keeps special tasks, each split into parts for single people, and answers the requests that
 * offer staff, create a task, list what waits and approve it. A part created by request starts
 * with status 0; the task's leader opens it by the part's own id and then approves it, which sets
 * 1. Approval belongs to the part, so a task with three parts takes three approvals. The set of
 * candidates that is offered for a new task is checked again when the task is created.
 */
import dayjs from 'dayjs';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { contains, management, nameIn } from './backEnd';
import { projects } from './records';
import { projectStaff } from './standing';

/** What one person does of a special task. */
interface SpecialTaskPart {
  /**
   * Has to be unique across the parts of all tasks, because approval finds a part by this id
   * alone.
   */
  id: string;
  dispatchId: string;
  dispatchName: string;
  content: string;
  startTime: string;
  endTime: string;
  /** Hours, as they were typed. */
  maxNumber: string;
  /** 0 waits, 1 has passed. */
  auditStatus: number;
}
interface SpecialTask {
  id: string;
  projectId?: string;
  name: string;
  creator: string;
  leaderId: string;
  content: string;
  startTime: string;
  endTime: string;
  details: SpecialTaskPart[];
}

export const specialTasks = collection<SpecialTask>('specialTask', ({ guidOf }) => {
  // Counts from the current day, so the samples stay recent: [-3, 1] began three days ago and ends
  // tomorrow.
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 00:00:00');
  const task = (
    id: string,
    name: string,
    [from, to]: number[],
    auditStatus: number,
    leader = '20107',
  ): SpecialTask => ({
    id,
    name,
    creator: guidOf(leader),
    leaderId: guidOf(leader),
    content: '按时完成，结果报给负责人',
    startTime: day(from!),
    endTime: day(to!),
    details: [
      {
        id,
        dispatchId: guidOf('20418'),
        dispatchName: '林晓梅',
        content: name,
        startTime: day(from!),
        endTime: day(to!),
        maxNumber: '8',
        auditStatus,
      },
    ],
  });
  return [
    task('1', '整理首件样品并送检', [0, 2], 0),
    task('2', '配合设备搬迁，调试 3 号线', [-3, 1], 1),
    task('3', '带新员工熟悉车间', [-20, -19], 1, '10001'),
  ];
});

const statusName = ({ auditStatus }: SpecialTaskPart) => (auditStatus ? '已通过' : '待审批');

const belongsTo = ({ userGuid }: Person, { creator, leaderId, details }: SpecialTask) =>
  [creator, leaderId, ...details.map(({ dispatchId }) => dispatchId)].includes(userGuid);

/**
 * The creator's guid is taken out and replaced by a name, while `leaderId` stays beside
 * `leaderName`.
 */
const answerOf = (company: Company, { creator, ...task }: SpecialTask) => ({
  ...task,
  createUserName: nameIn(company, creator),
  leaderName: nameIn(company, task.leaderId),
  details: task.details.map((part) => ({ ...part, auditStatusName: statusName(part) })),
});

const path = (action: string) => `/api/SpecialTaskApplicationMobile/${action}`;

management.get(path('GetApplicationDetailListByUserId'), 'id', ({ company, me, args }) => {
  const person = company.person(args.id);
  // One's own tasks are recognised by comparing objects, not guids, so `me` and the person looked
  // up must be the same object.
  allow(!person || person === me || company.leads(me, person), '只能查看自己部门员工的任务');
  return specialTasks(company)
    .all.flatMap(({ details }) => details)
    .filter(({ dispatchId }) => dispatchId === args.id);
});

const staffRow = (company: Company, person: Person) => ({
  userId: person.userGuid,
  realName: person.realName,
  departmentName: company.departmentName(person),
  phoneNumber: person.phoneNumber,
});

/** Whom a special task can be given to, or led by. */
const candidates = (company: Company, me: Person) => {
  // Looked up once, before the filter runs over everyone. Filtering the company's people also
  // keeps somebody who qualifies in several ways from appearing twice.
  const staff = projectStaff(company);
  return company.people.filter((person) => person === me || company.leads(me, person) || staff.includes(person));
};

// The cut to 50 comes after the search, so a person further down the list can still be found by
// typing part of the name.
management.get('/api/Task/GetUsers', '', ({ company, args }) =>
  company.people
    .filter(({ realName }) => contains(args.filter, realName))
    .slice(0, 50)
    .map((person) => staffRow(company, person)),
);

management.post('/api/User/GetAllSalaries', 'isEnablePage', ({ company, me }) => {
  const items = candidates(company, me).map((person) => staffRow(company, person));
  return { items, totalCount: items.length };
});

/**
 * Tests for truth, not for type: a missing value, an empty string and the number 0 fail, while the
 * text "0" passes.
 */
const texts = (record: object, names: string[]) => names.every((name) => (record as Record<string, unknown>)[name]);

management.post(path('CreateApplication'), 'name leaderId content startTime endTime details isIssued', (call) => {
  const { company, me, args } = call;
  allow(me.role !== 'employee', '只有负责人可以派发特殊任务');
  const details = args.details as SpecialTaskPart[];
  if (!texts(args, ['name', 'leaderId', 'content'])) return refuse('请填写任务名称、负责人和工作内容');
  // `every` is true for an empty list, so the length needs its own check.
  if (!details.length || !details.every((part) => texts(part, ['dispatchId', 'content', 'maxNumber'])))
    return refuse('请填写项目人员的任务');
  // The leader and each performer must come from this set; one unknown guid refuses the whole task
  // before anything is stored.
  const known = new Set(candidates(company, me).map(({ userGuid }) => userGuid));
  if (![args.leaderId, ...details.map(({ dispatchId }) => dispatchId)].every((id) => known.has(id)))
    return refuse('只能派给自己部门的员工或项目人员');
  // Brings times to one form with seconds: "2027-03-09 08:30" becomes "2027-03-09 08:30:00".
  const moment = (text: string) => dayjs(text).format('YYYY-MM-DD HH:mm:ss');
  // The record is built field by field: names come from the company and the status starts at 0,
  // whatever else the request's parts contain. A project is looked up only if one was named.
  return specialTasks(company).add({
    projectId: args.projectId && projects(company).get(args.projectId).id,
    name: args.name,
    creator: me.userGuid,
    leaderId: args.leaderId,
    content: args.content,
    startTime: moment(args.startTime),
    endTime: moment(args.endTime),
    details: details.map((part) => ({
      id: company.nextId(),
      dispatchId: part.dispatchId,
      dispatchName: nameIn(company, part.dispatchId),
      content: part.content,
      startTime: moment(part.startTime),
      endTime: moment(part.endTime),
      maxNumber: part.maxNumber,
      auditStatus: 0,
    })),
  }).id;
});

/** The parts that wait, one's own and those that one decides about or gave out. */
management.post(path('GetAllPendingAuditApplication'), 'page rows isEnablePage', ({ company, me, args }) => {
  // Yields one row per part, not per task. The row's `id` is the part's, so the task's goes into
  // `mainId`. Somebody who is both creator and leader still gets the part once.
  const waiting = specialTasks(company).all.flatMap((task) =>
    task.details
      .filter(
        ({ dispatchId, auditStatus }) =>
          !auditStatus && [dispatchId, task.creator, task.leaderId].includes(me.userGuid),
      )
      .map((part) => ({
        ...part,
        mainId: task.id,
        createUserName: nameIn(company, task.creator),
        leaderName: nameIn(company, task.leaderId),
      })),
  );
  // The count is called `total` here, not `totalCount`, so `itemsOf` doesn't fit.
  const { rows, total } = pageOf(waiting, args);
  return { items: rows, total };
});

management.get(path('GetApplicationById'), 'id', ({ company, me, args }) => {
  const task = specialTasks(company).get(args.id);
  allow(belongsTo(me, task) || me.role === 'administrator', '这项任务与您无关');
  return answerOf(company, task);
});

/** The part that a code names, for the one who decides about it. */
function partToAudit(company: Company, me: Person, id: string) {
  const task = specialTasks(company).all.find(({ details }) => details.some((part) => part.id === String(id)));
  const part = task?.details.find((each) => each.id === String(id));
  if (!task || !part) return refuse('任务不存在或已被删除');
  // Neither the creator nor an administrator can stand in for the leader here.
  if (task.leaderId !== me.userGuid) return refuse(`这项任务由${nameIn(company, task.leaderId)}审核`);
  return { task, part };
}

management.get(path('GetApplicationByDetailId'), 'id', ({ company, me, args }) =>
  answerOf(company, partToAudit(company, me, args.id).task),
);

management.get(path('ScanAudit'), 'id', ({ company, me, args }) => {
  const { part } = partToAudit(company, me, args.id);
  if (part.auditStatus) return refuse('这项任务已经审核通过，不用再审');
  // No saving step follows, so this relies on `partToAudit` handing back the stored part itself.
  part.auditStatus = 1;
  return true;
});
