/*
 * Serves the return-to-work form: listing, reading, filing, changing, withdrawing and deciding.
 * The applications sit in the store shared with the attendance, told apart by the type
 * 'ReturnWork', and the handlers translate between that store and the fields of the page. Both the
 * list and the single record are built from rowOf, so they agree on the common fields. Filing and
 * deciding end with tellNext, while changing a waiting application does not call it.
 */
import type { ReturnWorkRecord } from '../../../src/modules/health/api';
import { tellNext } from '../attendance/applicationNews';
import {
  type Application,
  applicationOf,
  applications,
  apply,
  decide,
  mayRead,
  type ReturnDetails,
  returnOf,
  withdraw,
} from '../attendance/applications';
import { stateFor } from '../attendance/approvals';
import { pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';

/** Returning to work: applications like those of the attendance, filed on a hosted page. */
const at = (action: string) => `/api/OperatorReturn/${action}`;

const rowOf = (company: Company, application: Application) => {
  const { id, createTime, status: auditStatus } = application;
  return { id, createTime, auditStatus, ...returnOf(company, application) };
};

main.post(at('GetOperatorReturnWorkPageListDto'), 'page rows', ({ company, me, args }) => {
  const { auditstatus } = args;
  const returns = applications(company).all.filter(({ type }) => type === 'ReturnWork');
  // Without auditstatus the list holds one's own applications. With it, it holds those for which
  // stateFor yields a state for the caller: false picks the ones still 'Waiting', true the rest.
  // The comparison is strict, so auditstatus has to arrive as a boolean.
  const wanted = returns.filter((application) => {
    if (auditstatus === undefined) return application.operatorGuid === me.userGuid;
    const state = stateFor(me, application);
    return state && auditstatus === (state !== 'Waiting');
  });
  const { rows, total } = pageOf(wanted, args);
  return { rows: rows.map((application) => rowOf(company, application)), total };
});

main.get(at('GetOperatorReturnWorkEditDto'), 'guid', ({ company, me, args }) => {
  const application = applicationOf(company, args.guid, 'ReturnWork');
  allow(mayRead(company, me, application), '只能查看与自己有关的申请');
  // The opinion shown is the last non-empty one, so a later step decided without words does not
  // hide an earlier remark.
  const record: Partial<ReturnWorkRecord> = {
    ...rowOf(company, application),
    dayConditionList: application.returnWork?.dayConditionList,
    auditOpinion: application.steps.findLast(({ idea }) => idea)?.idea,
  };
  return record;
});

/** Sent by the hosted page; with an `id` it changes that application. */
main.post(at('AddOperatorReturnWork'), 'returnWorkDate returnWorkType', ({ company, me, args }) => {
  const { id, returnWorkDate, returnWorkType, dayConditionList = [] } = args;
  if (!/^\d{4}-\d\d-\d\d$/.test(returnWorkDate)) refuse('请选择返岗日期');
  if (!args.addressApp || !args.returnTransport) refuse('请填写从哪里返回和怎么返回');
  const returnWork: ReturnDetails = {
    returnWorkType: Number(returnWorkType),
    addressApp: args.addressApp,
    returnTransport: args.returnTransport,
    isOtherSymptom: !!args.isOtherSymptom,
    isFamilySymptom: !!args.isFamilySymptom,
    dayConditionList,
  };
  // One date becomes a whole working day, because the shared store wants a start and an end:
  // 2027-03-09 gives 2027-03-09 08:00 and 2027-03-09 17:00.
  const filed = { startTime: `${returnWorkDate} 08:00`, endTime: `${returnWorkDate} 17:00`, returnWork };
  if (id) {
    const application = applicationOf(company, id, 'ReturnWork');
    allow(application.operatorGuid === me.userGuid, '只能修改自己的申请');
    // The change overwrites the stored application in place, so it has to stop once somebody has
    // decided; otherwise the decision would stand on details that the approver never saw.
    if (application.status !== 'Waiting') refuse('这份申请已经处理过，不能修改');
    Object.assign(application, filed);
    return null;
  }
  const application = apply(company, me, {
    type: 'ReturnWork',
    detail: '返岗',
    reason: '返岗',
    ...filed,
  });
  tellNext(company, application);
  return null;
});

main.get(at('RevokeOperatorReturnWork'), 'guid', ({ company, me, args }) => {
  withdraw(me, applicationOf(company, args.guid, 'ReturnWork'));
  return null;
});

main.post(at('AuditOperatorReturnWork'), 'operatorReturnId isPass operatorId', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid, '不能替他人审批');
  const application = applicationOf(company, args.operatorReturnId, 'ReturnWork');
  decide(me, application, args.isPass ? 'Passed' : 'Nopass', args.auditOpinion ?? '');
  tellNext(company, application);
  return null;
});
