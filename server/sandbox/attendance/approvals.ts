/*
 * Serves what approvers and vouchers ask and answer about applications. An approver's list and
 * detail both pass through stateFor, which hides an application until the steps before theirs have
 * passed. Each ruling route finds the application, records the ruling with decide or ruleOnVoid
 * and then calls tellNext, so news goes out from the state after the ruling. Vouching works the
 * same way around guarantee, except that the applicant may be told too and tellNext waits until
 * the application has left the state 'Guarantee'.
 */
import type { ApplicationKind, ApplicationState } from '../../../src/api/KQConstants';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { storedFiles } from './applicationForms';
import { tell, tellNext } from './applicationNews';
import {
  type Application,
  applicationOf,
  applications,
  currentStep,
  decide,
  guarantee,
  kindNames,
  listPrefix,
  mayRead,
  recordOf,
  returnOf,
  ruleOnVoid,
} from './applications';

/** What approvers and those who vouch ask and answer. */
const at = (action: string) => `/api/Attendance/${action}`;

/**
 * Where an application stands for an approver, from their turn on: whoever has passed it sees that while others still
 * have to. Nothing before their turn, and nothing for anybody else.
 */
export function stateFor(me: Person, application: Application): ApplicationState | undefined {
  const { status, steps } = application;
  // Somebody who is no approver gets -1 here, which the check of place below turns into undefined.
  // A person with two steps is judged by the first.
  const place = steps.findIndex(({ operatorGuid }) => operatorGuid === me.userGuid);
  const isEarly = steps.slice(0, place).some((step) => step.status !== 'Passed');
  if (place < 0 || isEarly || status === 'Guarantee') return undefined;
  const next = currentStep(application);
  // Steps are compared by identity, so currentStep must hand back the very object from steps. With
  // the first of three steps passed and the second open, the first approver sees 'Passed', the
  // second sees the application's own status and the third gets undefined. Once no step is open,
  // everyone who had a turn sees the application's status.
  return next && next !== steps[place] ? 'Passed' : status;
}

main.get(at('GetMyAudit'), 'auditstates operatorGuid', ({ company, me, args }) => {
  allow(args.operatorGuid === me.userGuid, '只能查看自己的审批');
  // One value or a list of them both end up as a flat list.
  const states = [args.auditstates].flat();
  // The kinds are optional: without typestrs the list is empty and no kind is filtered out.
  const kinds = [args.typestrs ?? []].flat();
  const rows = applications(company).all.flatMap((application) => {
    const auditStatus = stateFor(me, application);
    if (!auditStatus || !states.includes(auditStatus)) return [];
    if (kinds.length && !kinds.includes(application.type)) return [];
    return { ...rowOf(company, application), auditStatus };
  });
  // Newest first by comparing text, so createTime has to be written in a form whose text order is
  // its time order. The sort works in place, but on the new array from flatMap, not on the stored
  // applications.
  return rows.sort((one, other) => (one.createTime < other.createTime ? 1 : -1));
});

/** An application as a row among those of other people. */
function rowOf(company: Company, application: Application) {
  const { id, type, operatorGuid, startTime, endTime, timeLength, reason, detail, auditReason, createTime } =
    application;
  // Spreading false adds nothing, so the fields of returnOf appear for 'ReturnWork' alone. An
  // applicant whom the company no longer knows still gets a row, under a fallback name.
  return {
    id,
    type,
    typeName: kindNames[type],
    operatorGuid,
    operatorName: company.person(operatorGuid)?.realName ?? '已离职员工',
    startTime,
    endTime,
    timeLength,
    reason,
    memoName: detail,
    auditReason: auditReason ?? '',
    createTime,
    // Work at a weekend is approved face to face.
    scanCodeAndSign: detail === 'Weekend',
    ...(type === 'ReturnWork' && returnOf(company, application)),
  };
}

main.get(at('GetMyAuditDetail'), 'operatorGuid type billGuid', ({ company, me, args }) => {
  allow(args.operatorGuid === me.userGuid, '只能查看自己的审批');
  const application = applications(company).find(args.billGuid);
  // An unknown id, a kind that doesn't match and an application whose turn hasn't come all answer
  // null rather than a refusal.
  if (!application || application.type !== args.type || !stateFor(me, application)) return null;
  return auditRecord(company, application);
});

/** The record under a name of its kind, with its lists beside it. */
function auditRecord(company: Company, application: Application): object {
  // Widened to a plain record because the names of the lists are put together at run time.
  const record: Record<string, unknown> = recordOf(company, application);
  const prefix = listPrefix[application.type];
  const listNames = ['AuditDetailList', 'CopyPersonList', 'GuarantDetailList', 'TogetherDetailList'];
  const lists = Object.fromEntries(listNames.map((name) => [prefix + name, record[prefix + name]]));
  // A field sign-in has a shape of its own and leaves before the general one. Its list is found
  // only if listPrefix.OutSign is 'outSign', since the keys of lists start with that prefix.
  if (application.type === 'OutSign')
    return { attendanceOutSignRe: record, outSignGuarantDetailList: lists.outSignGuarantDetailList };
  // The keys follow the prefix of the kind, so changing listPrefix renames them all. A 'Proposal'
  // gets no SignList, and 'OverWork' gets its details under a second name.
  return {
    [`${prefix}Model`]: record,
    [`${prefix}imageList`]: record.imageList,
    ...lists,
    ...(application.type !== 'Proposal' && { [`${prefix}SignList`]: record.signList }),
    ...(application.type === 'OverWork' && { overWorkDetailList: record.overWorkDetails }),
  };
}

/**
 * The common end of six ruling routes, whatever names their fields have. The status is checked
 * first, which also narrows it to the two values passed on to decide, and a missing idea becomes
 * an empty text.
 */
function decided({ company, me }: Call, type: ApplicationKind, id: string, status: string, idea?: string | null) {
  if (status !== 'Passed' && status !== 'Nopass') return refuse('不认识的审批结果');
  const application = applicationOf(company, id, type);
  decide(me, application, status, idea ?? '');
  tellNext(company, application);
  return true;
}

for (const [action, type] of [
  ['AuditProposal', 'Proposal'],
  ['AuditOverWork', 'OverWork'],
  ['AuditOut', 'Out'],
  ['AuditAttendanceTrip', 'Trip'],
] as const) {
  main.post(at(action), '', (call) => {
    // Overtime that is passed comes with capital letters.
    const fields = Object.entries(call.args).map(([name, value]) => [name[0]!.toLowerCase() + name.slice(1), value]);
    // Only the first letter was lowered, so AuditGuid is now auditGuid and names already in small
    // letters stay as they were. If both spellings arrive, the later one wins.
    const { guid, status, auditGuid, auditIdea } = Object.fromEntries(fields);
    // Has to use the evened-out name: call.args.auditGuid would be undefined when the request came
    // with capitals.
    allow(auditGuid === call.me.userGuid, '不能替他人审批');
    return decided(call, type, guid, status, auditIdea);
  });
  main.post(at(`${action}WaitingInvalid`), 'id status', ({ company, me, args }) => {
    // Voiding has its own pair of answers: a no is 'Invalid' here, where an ordinary ruling says
    // 'Nopass'.
    if (args.status !== 'Passed' && args.status !== 'Invalid') return refuse('不认识的审批结果');
    const application = applicationOf(company, args.id, type);
    ruleOnVoid(me, application, args.status);
    tellNext(company, application);
    return true;
  });
}

main.get(at('GetDayRecordByGuid'), 'guid', ({ company, me, args }) => {
  const application = applicationOf(company, args.guid, 'DayRecord');
  // Access rests on mayRead here, not on the order of steps that stateFor enforces.
  allow(mayRead(company, me, application), '只能查看与自己有关的申请');
  return recordOf(company, application);
});

for (const [action, type] of [
  ['AuditAttendanceDayRecord', 'DayRecord'],
  ['AuditAttendanceDayOutSign', 'OutSign'],
] as const)
  main.post(at(action), 'guid auditStates', (call) => {
    // The same ruling under other field names. No approver is named in the request, so the caller
    // is the one who rules.
    const { guid, auditStates, auditReason } = call.args;
    return decided(call, type, guid, auditStates, auditReason);
  });

/** The requests to vouch that a person has got, the newest first; those of applications taken back are gone. */
const requestsTo = ({ company, me }: Call, answered: boolean) =>
  applications(company).all.flatMap((application) => {
    const request = application.guarantors.find(({ operatorGuid }) => operatorGuid === me.userGuid);
    // An answer is known by its guarantTime. The comparison is strict, so answered must be a real
    // boolean: the text 'false' would match no request.
    if (!request || !!request.guarantTime !== answered) return [];
    // Answered requests stay listed whatever became of the application; open ones count only while
    // it still waits for vouchers.
    return answered || application.status === 'Guarantee' ? { application, request } : [];
  });

main.post(at('PageGuaranteeInfos'), 'Status page rows', (call) => {
  const { rows, total } = pageOf(requestsTo(call, call.args.Status), call.args);
  return {
    total,
    rows: rows.map(({ application, request }) => {
      const { remark = '', fileList, guarantTime, id } = request;
      // These two kinds bring just their images along; the others bring their whole record.
      const isSupplement = application.type === 'DayRecord' || application.type === 'OutSign';
      const lists = isSupplement ? { imageList: application.imageList } : recordOf(call.company, application);
      // The order of the spreads matters. The request's id must come after rowOf, which sets the
      // application's id, because EditGuaranteeInfo looks for the request by Id and for the
      // application by BillId. The status likewise ends as whether this person has answered.
      return {
        ...lists,
        ...rowOf(call.company, application),
        id,
        billId: application.id,
        status: !!guarantTime,
        remark,
        fileList,
      };
    }),
  };
});

main.post(at('EditGuaranteeInfo'), 'Id BillId Type Remark', (call) => {
  const { company, me, args } = call;
  const application = applicationOf(company, args.BillId, args.Type);
  // Id and person must match in the same request, so knowing the id of somebody else's request
  // isn't enough.
  allow(
    application.guarantors.some(({ id, operatorGuid }) => id === args.Id && operatorGuid === me.userGuid),
    '没有人请您为这份申请担保',
  );
  guarantee(company, me, application, args.Remark, storedFiles(call));
  // Read after guarantee, which may have moved the application on. In any other state the
  // applicant gets no message about the vouching.
  if (application.status === 'Guarantee' || application.status === 'Waiting')
    tell(
      company,
      application.operatorGuid,
      `${me.realName}已为您的${kindNames[application.type]}申请担保`,
      args.Remark,
    );
  // While the application is still in 'Guarantee', nobody further along hears of it.
  if (application.status !== 'Guarantee') tellNext(company, application);
  return true;
});
