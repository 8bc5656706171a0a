/*
 * Takes an application for a private dining room from filing to decision. The chosen rule supplies
 * the approvers, whom stepsOf turns into a list of waiting steps; Audit then fills in one step
 * after the other, and the status of the application follows from them. Applicants see and change
 * their own applications, while approvers see those that have come to them. The handlers work on
 * the stored records themselves, so a decision shows at once in the lists, and whatever is checked
 * has to be checked before the first assignment.
 */
import type { ApprovalPerson } from '../../../src/modules/privateDining/api';
import { PASSED, REFUSED, WAITING } from '../../../src/modules/privateDining/states';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { today } from '../food/canteen';
import { applications, asFull, asRow, hasCome, rules, stepsOf, turnOf } from './applications';
import { now } from './orders';

/** Applying for a private dining room, and deciding about it. */
const at = (action: string) => `/api/CafeteriaApplication/${action}`;

const mayApply = (me: Person) => allow(may(me, 'BXReceptionMealApply'));

/** A `status` that is left out asks for all. */
const wants = (wanted: unknown, status: number) => wanted === undefined || wanted === null || Number(wanted) === status;

main.post(at('GetCafeteriaApprovalRuleListByGuid'), '', ({ company, me }) => {
  mayApply(me);
  return rules(company).all.map(({ id, title }) => ({ id, title }));
});

main.get(at('GetCafeteriaApplicationPerson'), 'CafeteriaApprovalRuleGuid', ({ company, args }): ApprovalPerson[] => {
  const { approvers, copies } = rules(company).get(args.CafeteriaApprovalRuleGuid);
  const as = (type: number) => (number: string) => {
    const person = company.person(company.guidOf(number));
    return { type, operatorName: person?.realName ?? '', imgUrl: person?.image, name: person?.position };
  };
  // Type 0 marks those who decide, in the order in which they are asked, and type 1 those who are
  // only told.
  return [...approvers.map(as(0)), ...copies.map(as(1))];
});

/** What is sent of an application, as far as it makes sense. */
function checked(company: Company, { args }: Pick<Call, 'args'>, before?: { dinnerDate: string }) {
  const { dinnerDate, dinnerStartTime, dinnerEndTime, dinnerNumber, useReason } = args;
  // Whoever corrects an application afterwards leaves its day.
  const isDay = /^\d{4}-\d\d-\d\d$/.test(dinnerDate);
  // Days in this form compare correctly as text. A past day passes only if the application had it
  // before: one for 2027-03-01 can still be corrected on 2027-03-05, but not moved to 2027-03-02.
  if (!isDay || (dinnerDate < today() && dinnerDate !== before?.dinnerDate)) refuse('用餐日期已经过去');
  if (![dinnerStartTime, dinnerEndTime].every((time) => /^\d\d:\d\d:\d\d$/.test(time))) refuse('用餐时间不对');
  // Written as a negated comparison so that text which is no number is refused too: NaN > 0 is
  // false, just as 0 > 0 is.
  if (!(Number(dinnerNumber) > 0)) refuse('用餐人数不对');
  // Nobody, one name or a list may arrive; flat makes a list of whichever it is.
  const companions = [args.AccompanyOperators ?? []].flat() as string[];
  if (!companions.every(company.person)) refuse('陪同人员不存在');
  const ruleId = rules(company).get(args.cafeteriaApprovalRuleId).id;
  return { dinnerDate, dinnerStartTime, dinnerEndTime, dinnerNumber, useReason, companions, ruleId };
}

/** Files an application, or with its `id` sends a changed one once more: it keeps its photos and is decided anew. */
main.post(
  at('CreateOrUpdate'),
  'cafeteriaApprovalRuleId operatorGuid operatorName sn dinnerDate dinnerStartTime dinnerEndTime dinnerNumber useReason',
  ({ company, me, args, files }) => {
    mayApply(me);
    allow(args.operatorGuid === me.userGuid, '只能为自己申请');
    const before = args.id ? applications(company).get(args.id) : undefined;
    const fields = checked(company, { args }, before);
    const photos = files.filter(({ field }) => field === 'ImgFiles').map(({ path }) => path);
    // The steps are built afresh from the rule, so earlier opinions vanish and the first approver
    // is asked again, even if they had already agreed.
    const anew = { ...fields, status: WAITING, steps: stepsOf(company, fields.ruleId) };
    if (!before) {
      // On 2027-03-09 the code begins with BX270309, followed by the company's next id.
      const code = `BX${today().replaceAll('-', '').slice(2)}${company.nextId()}`;
      applications(company).add({ ...anew, code, userGuid: me.userGuid, images: photos, createTime: now() });
      return;
    }
    allow(before.userGuid === me.userGuid, '只能修改自己的申请');
    // Only a waiting or refused application may change, because a room can be booked on the
    // strength of a passed one.
    if (before.status !== WAITING && before.status !== REFUSED) refuse('申请已经审批，不能再修改');
    // New photos are added behind the old ones; code, applicant and creation time stay as they
    // are.
    Object.assign(before, anew, { images: [...before.images, ...photos] });
  },
);

main.get(at('GetCafeteriaApplicationListByPaged'), 'OperatorGuid page rows', ({ company, me, args }) => {
  allow(args.OperatorGuid === me.userGuid);
  const own = applications(company).all.filter(
    ({ userGuid, status }) => userGuid === me.userGuid && wants(args.status, status),
  );
  return pageOf(
    own.map((each) => asRow(company, each)),
    args,
  );
});

main.post(at('GetAudit'), 'page rows', ({ company, me, args }) => {
  allow(may(me, 'BXReceptionMealAuditList'));
  // Somebody who has agreed while a later approver still waits finds the application when no
  // status is asked for, but not among the waiting ones. An approver whose turn hasn't come
  // doesn't see it at all.
  const rows = applications(company).all.filter(
    (each) =>
      hasCome(each, me) &&
      wants(args.status, each.status) &&
      // What waits for somebody else now isn't this approver's to do.
      (Number(args.status ?? -1) !== WAITING || turnOf(each) === me.userGuid),
  );
  return pageOf(
    rows.map((each) => asRow(company, each)),
    args,
  );
});

main.get(at('GetCafeteriaApplication'), 'guid', ({ company, me, args }) => {
  const application = applications(company).get(args.guid);
  // Open to the applicant and to the approvers in its steps, including those whose turn is still
  // to come.
  allow(application.userGuid === me.userGuid || application.steps.some(({ userGuid }) => userGuid === me.userGuid));
  return asFull(company, application);
});

main.post(at('Audit'), 'cafeteriaApplicationGuid status', ({ company, me, args }) => {
  const application = applications(company).get(args.cafeteriaApplicationGuid);
  const step = application.steps.find(({ userGuid }) => userGuid === me.userGuid);
  allow(may(me, 'BXReceptionMealAuditList') && step);
  // Having a step isn't enough: it must be the first one waiting, which keeps the approvers in
  // order and stops a second decision.
  if (!step || turnOf(application) !== me.userGuid) return refuse('这份申请现在不由您审批');
  if (args.status !== PASSED && args.status !== REFUSED) refuse('审批结果不对');
  Object.assign(step, { auditStatus: args.status, auditDate: now(), auditIdea: args.auditIdea ?? '' });
  // One refusal settles the application, and the remaining steps are never asked. Passing needs
  // every step: under rule 2, account 30101 agreeing leaves it waiting for 10001, whose agreement
  // then passes it.
  if (args.status === REFUSED) application.status = REFUSED;
  else if (application.steps.every(({ auditStatus }) => auditStatus === PASSED)) application.status = PASSED;
});
