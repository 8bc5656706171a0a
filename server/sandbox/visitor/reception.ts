/*
 * Answers the calls of the person being visited, from beginning a reception to the business
 * report, and the one that opens an entry of the visitor book. A reception is begun, then
 * finished, and statusOf reads its stage from those two stamps, since no stage is stored. isHost
 * both filters the lists and guards the single calls, and it turns down visits that have not
 * passed. Calls that show, begin or finish a reception find the visit by receptionId; those on its
 * level and business use the collection's get.
 */
import type { BusinessRow, ReceptionRow } from '../../../src/modules/visitor/api';
import type { BookRecord } from '../../../src/modules/visitor/book/api';
import type { Reception } from '../../../src/modules/visitor/receive/api';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { rowOf, whereTo } from './gate';
import { attributes, nameOf, now, type Visit, visits } from './records';

/** Visitors are received by the person whom they came to see. */
const isHost = (person: Person) => (visit: Visit) => visit.passed && visit.intervieweeId === person.userGuid;

/**
 * The id parameter is there for FinishReceive, whose argument is spelled Id. An unknown id is
 * refused before the host is checked.
 */
function receptionOf({ company, me, args }: Call, id: unknown = args.id): Visit {
  const visit = visits(company).all.find(({ receptionId }) => receptionId === id) ?? refuse('接待记录不存在');
  allow(isHost(me)(visit));
  return visit;
}
/**
 * A finished visit still has begun set, so finished is asked first: both stamps give 2, begun
 * alone gives 1, neither gives 0.
 */
const statusOf = ({ begun, finished }: Visit) => (finished ? 2 : begun ? 1 : 0);

const factsOf = (company: Company, visit: Visit) => ({
  intervieweeOrgName: whereTo(company, visit),
  interviewee: company.person(visit.intervieweeId)?.realName ?? '',
  visitTimeStart: visit.startTime,
  visitTimeEnd: visit.endTime,
  memo: visit.memo,
  visitorsTypeName: nameOf(company, visit.visitorsTypeCode),
  receptionLevelName: nameOf(company, visit.receptionLevel),
});

// The id is written after the spread so that it wins over one from rowOf; receptionOf looks for a
// receptionId when the client sends it back.
main.get('/api/Visitor/GetVisitorRecordReceptionList', '', ({ company, me, args }): ReceptionRow[] =>
  visits(company)
    .all.filter(isHost(me))
    .filter(({ receptionLevel }) => !args.receptionLevel || receptionLevel === args.receptionLevel)
    .map((visit) => ({
      ...rowOf(visit),
      id: visit.receptionId,
      status: statusOf(visit),
      statusName: ['待接待', '接待中', '已接待'][statusOf(visit)]!,
      intervieweeOrgName: whereTo(company, visit),
    })),
);

main.get('/api/Visitor/GetVisitorRecordReception', 'id', (call): Reception => {
  const visit = receptionOf(call);
  return {
    ...factsOf(call.company, visit),
    receptionLevel: visit.receptionLevel,
    receptionTime: visit.begun ?? null,
    finishTime: visit.finished ?? null,
    tenantId: 1,
    visitorRecordMembers: visit.members,
    visitorRecordCars: visit.cars,
  };
});

main.post('/api/Visitor/BeginReceive', 'id', (call) => {
  const visit = receptionOf(call);
  if (visit.begun) refuse('接待已经开始了');
  visit.begun = now();
});

main.post('/api/Visitor/EditReceptionLevel', 'id receptionLevel', ({ company, me, args }) => {
  const visit = visits(company).get(args.id);
  allow(isHost(me)(visit));
  if (!attributes(company).all.some(({ code }) => code === args.receptionLevel)) refuse('接待等级不存在');
  visit.receptionLevel = args.receptionLevel;
});

const photos = (files: Call['files']) =>
  files.filter(({ field }) => field === 'Files').map(({ path }) => ({ filePath: path }));

main.post('/api/Visitor/FinishReceive', 'Id Context', (call) => {
  const visit = receptionOf(call, call.args.Id);
  if (!visit.begun) refuse('接待还没有开始');
  if (visit.finished) refuse('接待已经结束了');
  // Stamp and receipt are written together, after both refusals, so a second call can't overwrite
  // a receipt.
  Object.assign(visit, { finished: now(), receipt: { context: call.args.Context, files: photos(call.files) } });
});

main.get('/api/Visitor/GetVisitorRecordBusinessList', 'status page rows', ({ company, me, args }) => {
  // The status picks a test by position: 0 all, 1 without a report, 2 with one. A number outside
  // that range picks none, and wanted?.() then yields undefined, which leaves the list empty.
  const wanted = [() => true, (visit: Visit) => !visit.business, (visit: Visit) => visit.business][args.status];
  const rows = visits(company)
    .all.filter((visit) => isHost(me)(visit) && visit.finished && wanted?.(visit))
    .map((visit): BusinessRow => ({ ...rowOf(visit), companyName: visit.company, isBusiness: !!visit.business }));
  return pageOf(rows, args);
});

main.get('/api/Visitor/GetVisitorRecordBusiness', 'id', ({ company, me, args }) => {
  const visit = visits(company).get(args.id);
  allow(isHost(me)(visit));
  return visit.business ?? null;
});

main.post(
  '/api/Visitor/AddVisitorRecordBusiness',
  'VisitorRecordGuid progressContext claimingExpenses',
  ({ company, me, args, files }) => {
    const visit = visits(company).get(args.VisitorRecordGuid);
    allow(isHost(me)(visit));
    if (visit.business) refuse('这次来访已经有商务回执了');
    const claimingExpenses = Number(args.claimingExpenses);
    // Negated to catch NaN as well, for which every such comparison is false: 386.5 passes, -1 and
    // 'abc' are refused.
    if (!(claimingExpenses >= 0)) refuse('报销费用不是一个金额');
    visit.business = { progressContext: args.progressContext, claimingExpenses, files: photos(files) };
  },
);

/** Whoever opens an entry of the visitor book has seen it. */
main.get('/api/Visitor/GetVisitorRecordAccountDetail', 'id', ({ company, me, args }): BookRecord => {
  allow(may(me, 'VisitorBookList'));
  const visit = visits(company).get(args.id);
  // Set after the permission check, so a refused call leaves the entry unread.
  visit.isRead = true;
  return {
    visitorRecord: factsOf(company, visit),
    visitorRecordMemberDtos: visit.members,
    visitorRecordCarDtos: visit.cars,
    visitorRecordReception: visit.begun
      ? { receptionTime: visit.begun, finishTime: visit.finished, ...visit.receipt }
      : null,
    visitorRecordBusiness: visit.business ?? null,
  };
});
