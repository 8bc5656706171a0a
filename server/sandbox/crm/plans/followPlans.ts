/*
 * Serves the endpoints that list, show, create, change, withdraw and delete plans, and connects
 * them to the approvals. Plans and their approval documents sit in two collections of the company
 * and share one id, so a document is found by its plan's id. Creating a follow plan or a mission
 * stores it with status 1 and submits a document; the decision comes back through documentKind and
 * sets status 3 or 4. Withdrawing drops the document and sets status 0, and deleting demands
 * status 0 or 4. Calendar plans start at status 3 and are submitted to nobody.
 */
import dayjs from 'dayjs';
import { remindTimeOf } from '../../../../src/modules/crm/plans/forms/planDraft';
import type { FollowPlanDetailInfo, Participant } from '../../../../src/modules/crm/plans/records';
import { pageOf } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { allow, refuse } from '../../base/sandbox';
import { approverOf, audits, documentKind, submit } from '../audits';
import { at, crm, holds, listed, mayActFor, within } from '../backEnd';
import { filesOf, keepFiles } from '../files';
import { tell } from '../messages';
import { allowReading } from '../rights';
import { asParticipant, namesOf } from './parts';
import {
  type Dispatch,
  dispatchesOn,
  mayRead,
  onItsDay,
  type PlanRecord,
  plans,
  progress,
  stateOf,
  visitsOf,
} from './plans';

/** Making, changing and approving plans; follow plans and special missions have an approver. */
const auditWords = { 0: '已撤回', 1: '审批中', 3: '已通过', 4: '已驳回' };
const minutes = (time?: string) => (time ? dayjs(time).format('M月D日 HH:mm') : undefined);

/** The plan on its first day, for whoever is the first to carry it out. */
function firstDispatch(company: Company, plan: PlanRecord) {
  // A mission is carried out by those it was assigned to, so the first of them counts; other plans
  // belong to whoever is in charge.
  const person = company.person(plan.kind === 'mission' ? (plan.operList[0]?.operId ?? '') : plan.chargeOperId);
  const day = plan.planStartTime.slice(0, 10);
  // The match is by object identity, not by id, so a copied plan would find no dispatch here and
  // stateWords would fall back to the approval's word.
  return person && dispatchesOn(company, person, day).find((dispatch) => dispatch.plan === plan);
}
/**
 * The default also applies when detailOf passes on an undefined dispatch: a plan shown as a whole
 * takes the state of its first day, while dayDetailOf hands in its own dispatch.
 */
const stateWords = (company: Company, plan: PlanRecord, dispatch = firstDispatch(company, plan)) =>
  dispatch ? stateOf(company, dispatch).words : auditWords[plan.auditStatus];

/**
 * The earlier versions that kept stores under since and before are bookkeeping and are stripped
 * here, so neither rows nor details carry them.
 */
const asRow = ({ since, before, ...plan }: PlanRecord) => ({
  ...plan,
  auditStatusName: auditWords[plan.auditStatus],
  operNames: namesOf(plan.operList),
});
/** A dispatch without the account in its middle: what everybody did about a plan on a day has this in common. */
const ofAnybody = (id: string) => id.replace(/-[^-]+/, '');
/**
 * An end on the starting day is shortened to its time, so 10:00 to 11:30 ends as 11:30, while a
 * later day is written out. A plan without isVisit counts as field work. The records of a single
 * day gather everybody's progress: d3-30211 and d3-30213 both reduce to d3. Without a dispatch the
 * prefix with its hyphen selects all days of the plan, and keeps d1 from also catching d10-30212.
 */
const detailOf = (company: Company, plan: PlanRecord, dispatch?: Dispatch): FollowPlanDetailInfo => ({
  ...asRow(plan),
  relationName: plan.relationName ?? plan.customerName,
  planStartTimeName: minutes(plan.planStartTime),
  planEndTimeName:
    plan.planEndTime?.slice(0, 10) === plan.planStartTime.slice(0, 10)
      ? plan.planEndTime.slice(11)
      : minutes(plan.planEndTime),
  remindTimeName: minutes(plan.remindTime),
  followPlanStateName: stateWords(company, plan, dispatch),
  isVisitName: plan.isVisit === false ? '内勤' : '外勤',
  files: filesOf(company, plan.id),
  recordList: progress(company)
    .all.filter(({ id }) => (dispatch ? ofAnybody(id) === ofAnybody(dispatch.id) : id.startsWith(`${plan.id}-`)))
    .flatMap(({ id }) => visitsOf(company, id)),
});
/** The same of a plan on one of its days. */
export const dayDetailOf = (company: Company, dispatch: Dispatch) => detailOf(company, onItsDay(dispatch), dispatch);

const belongs: Record<string, (company: Company, me: Person, plan: PlanRecord) => boolean> = {
  1: (_, me, { chargeOperId }) => chargeOperId === me.userGuid,
  // One's own plans are excluded before the question of acting for somebody, so lists 1 and 2
  // share no plan.
  2: (company, me, { chargeOperId }) => chargeOperId !== me.userGuid && mayActFor(company, me, chargeOperId),
  // Anyone named in the list counts whatever the handleType, so an invitation not yet answered
  // shows up here too.
  4: (_, me, { chargeOperId, operList }) =>
    chargeOperId !== me.userGuid && operList.some(({ operId }) => operId === me.userGuid),
};
/**
 * Times are compared as text, which gives the order in time as long as they are written as
 * YYYY-MM-DD HH:mm.
 */
const newestFirst = (a: PlanRecord, b: PlanRecord) => (a.planStartTime < b.planStartTime ? 1 : -1);
crm.get(at('androidFollowPlan/followPlanPage'), 'page rows belongType', ({ company, me, args }) => {
  // An unknown belongType is refused here, before any plan is looked at.
  const inScope = belongs[args.belongType] ?? refuse('没有这类计划');
  const found = plans(company).all.filter(
    (plan) =>
      plan.kind !== 'mission' &&
      inScope(company, me, plan) &&
      holds(plan.content, args.filter) &&
      within(plan.planStartTime, args.planStartTime, args.planEndTime) &&
      (!args.operId || plan.chargeOperId === args.operId),
  );
  // The filter has made a new array, so sorting in place leaves the stored order of the plans
  // alone.
  return pageOf(found.sort(newestFirst).map(asRow), args);
});
crm.get(at('androidFollowPlan/followPlanByRelationId'), 'relationId', ({ company, me, args }) => {
  allowReading(company, me, args.relationId);
  // Withdrawn plans, status 0, are hidden from the customer's page; waiting and rejected ones stay
  // visible.
  return plans(company)
    .all.filter(({ relationId, auditStatus }) => relationId === args.relationId && auditStatus !== 0)
    .map(asRow);
});
crm.get(at('androidFollowPlan/androidGetPlanDetailInfo'), 'id', ({ company, me, args }) => {
  const plan = plans(company).get(args.id);
  // The approver may have no other right to read the plan. A plan without a document gives
  // undefined here, which equals nobody's id.
  const isApprover = audits(company).find(plan.id)?.approverId === me.userGuid;
  allow(mayRead(company, me, plan) || isApprover, '没有权限查看这项计划');
  return detailOf(company, plan);
});

/**
 * A plan that repeats never counts as started, so it can be changed at any time; kept then
 * preserves its past days. For other plans an entry of progress is not enough: it needs a clock-in
 * or must be finished.
 */
const isStarted = (company: Company, plan: PlanRecord) =>
  !plan.rule &&
  progress(company).all.some(
    ({ id, clockTime, isFinished }) => id.startsWith(`${plan.id}-`) && (clockTime || isFinished),
  );

/**
 * What a change leaves as it was: of a plan that comes again the days that have been, with today's once it has begun.
 * Nothing when none has.
 */
function kept(company: Company, plan: PlanRecord): Pick<PlanRecord, 'since' | 'before'> | undefined {
  const today = dayjs().format('YYYY-MM-DD');
  // Progress of a repeating plan has the day at the end of its id, without hyphens, so today's
  // entry is recognised by its suffix.
  const hasBegun = progress(company).all.some(
    ({ id }) => id.startsWith(`${plan.id}-`) && id.endsWith(`-${today.replaceAll('-', '')}`),
  );
  // This is the first day on which the changed version applies. Changed on a Wednesday without
  // progress, the plan is new from Wednesday; with an entry for that day, from Thursday.
  const since = hasBegun ? dayjs().add(1, 'day').format('YYYY-MM-DD') : today;
  // A plan that does not repeat, or first takes place on or after that day, has no past to keep,
  // and spreading undefined into the change adds nothing. Otherwise the stored copy brings its own
  // since and before along, so several changes form a chain back to the oldest version.
  if (!plan.rule || plan.planStartTime.slice(0, 10) >= since) return;
  // Changed twice on a day, it stood in between for no day at all.
  return { since, before: plan.since === since ? plan.before : { ...plan } };
}

/**
 * A missing time becomes the text "undefined", which is no valid date and is refused as well. A
 * valid one is returned as it was sent, not reformatted.
 */
const dated = (time: unknown) => (dayjs(String(time)).isValid() ? String(time) : refuse('时间格式不正确'));
const spanOf = ({ planStartTime, planEndTime }: { planStartTime: string; planEndTime?: string }) => {
  const start = dated(planStartTime);
  const end = planEndTime && dated(planEndTime);
  // This compares text, so both times must be written alike. Equal times pass.
  if (end && end < start) refuse('结束时间不能早于开始时间');
  // An empty end is stored as undefined, which means a plan without an end.
  return { planStartTime: start, planEndTime: end || undefined };
};
/** Who is new among the participants is invited, and who had declined once more; whoever makes the plan takes part. */
const invite = (company: Company, me: Person, ids: string[], known: Participant[] = []) =>
  [...new Set(ids)].map((id) => {
    const person = company.person(id) ?? refuse('没有这位参与人员');
    // Somebody who declined is deliberately not found here, and so is treated like a new person:
    // told again and set back to 0.
    const before = known.find(({ operId, handleType }) => operId === id && handleType !== 1);
    if (!before && person !== me) tell(company, person, '新的协同任务', `${me.realName}邀请您参与计划`);
    // Those already invited or taking part keep their entry with its answer. The result replaces
    // the whole list, so whoever is missing from the ids is dropped from the plan.
    return before ?? asParticipant(person, person === me ? 2 : 0);
  });

/** How a kind of plan stands among the approvals. */
const codes = { follow: 'FollowPlan', mission: 'SpecialPlan' } as const;
/**
 * The document takes the plan's id, on which every lookup in the approvals relies. The filing day
 * appears for missions alone.
 */
const asDocument = (plan: PlanRecord, filed = dayjs()) => ({
  id: plan.id,
  code: plan.kind === 'mission' ? codes.mission : codes.follow,
  name: plan.content,
  facts: {
    计划内容: plan.content,
    计划开始时间: plan.planStartTime,
    计划结束时间: plan.planEndTime,
    客户名称: plan.customerName,
    ...(plan.kind === 'mission' && {
      发起日期: filed.format('YYYY-MM-DD'),
      发起人员: plan.chargeOperName,
      关联业务: plan.relationName ?? plan.customerName,
    }),
    [plan.kind === 'mission' ? '指派给' : '参与人员']: namesOf(plan.operList),
  },
});
for (const [kind, code] of Object.entries(codes))
  documentKind(code, {
    title: kind === 'mission' ? '特派任务' : '跟进计划',
    // The approvals call this with the document's id, which is the plan's.
    decided(company, id, isPass) {
      const plan = plans(company).change(id, { auditStatus: isPass ? 3 : 4 });
      // Follow plans invited their participants when they were made; the people of a mission hear
      // of it here, once it is approved, and never of a rejected one.
      if (kind !== 'mission' || !isPass) return;
      for (const { operId } of plan.operList) {
        const person = company.person(operId);
        if (person) tell(company, person, '新的特派任务', `${plan.chargeOperName}派您：${plan.content}`);
      }
    },
    samples: (company) =>
      plans(company)
        .all.filter((plan) => plan.kind === kind)
        .map((plan) => {
          const applicant = company.person(plan.chargeOperId)!;
          // The digits in the format are no tokens for dayjs and stay as they are, giving 16:05 of
          // yesterday. That falls after the creation two days ago.
          const finishTime = dayjs().subtract(1, 'day').format('YYYY-MM-DD 16:05');
          // A sample plan still waiting gets no isPass at all, which is how the change below
          // recognises an undecided document.
          return {
            ...asDocument(plan, dayjs().subtract(2, 'day')),
            applicantId: applicant.userGuid,
            applicantName: applicant.realName,
            creationTime: dayjs().subtract(2, 'day').format('YYYY-MM-DD 10:20'),
            approverId: approverOf(company, applicant).userGuid,
            ...(plan.auditStatus === 3 && { isPass: true, finishTime, remark: '审批通过' }),
            ...(plan.auditStatus === 4 && { isPass: false, finishTime, remark: '先电话确认，不用上门' }),
          };
        }),
  });

crm.post(
  at('androidFollowPlan/androidPlanCreate'),
  'content customerId customerName planStartTime planEndTime chargeOperId recentlyFollowWay contactName contactPhone operList',
  ({ company, me, args }) => {
    // These three are taken out because they are stored in another form than the one they arrive
    // in.
    const { rule, operList, isLock, ...fields } = args as PlanRecord;
    if (!fields.content.trim()) refuse('请输入计划内容');
    allow(mayActFor(company, me, fields.chargeOperId), '只能为自己或下属制定计划');
    // A plan that says whether it takes the whole day was made in the calendar; it needs no approval.
    const kind = 'isFullDay' in fields ? 'calendar' : 'follow';
    // Times and participants are checked while the record is being put together, so a refusal
    // comes before the plan is stored. The checked span follows the sent fields and replaces
    // theirs.
    const plan = plans(company).add({
      ...fields,
      ...spanOf(fields),
      kind,
      operList: invite(
        company,
        me,
        operList.map(({ operId }) => operId),
      ),
      auditStatus: kind === 'calendar' ? 3 : 1,
      rule: rule && { ...rule, id: company.nextId(), isActive: true, isCustom: !!rule.isCustom },
      isLock,
      lockOperName: isLock ? me.realName : undefined,
    });
    if (kind === 'follow') submit(company, me, asDocument(plan));
    return plan.id;
  },
);
crm.post(at('androidFollowPlan/androidPlanChange'), 'planId content operIds', ({ company, me, args }) => {
  // What is taken out here needs translating first; the remaining fields go into the plan under
  // their own names.
  const { planId, operIds, repeatRule, followPlanState, isLock, reminderType, ...fields } = args;
  const plan = plans(company).get(planId);
  allow(mayActFor(company, me, plan.chargeOperId), '只能修改自己的计划');
  if (plan.isLock && plan.lockOperName !== me.realName) refuse(`计划已被${plan.lockOperName}锁定，不能修改`);
  if (isStarted(company, plan)) refuse('计划已经开始，不能修改');
  if (!String(fields.content).trim()) refuse('请输入计划内容');
  // A start that was not sent stays as stored, but an end that was not sent leaves the plan
  // without one.
  const span = spanOf({ planStartTime: fields.planStartTime ?? plan.planStartTime, planEndTime: fields.planEndTime });
  // The later spreads win over the sent fields. A reminderType of null clears the reminder, a
  // number computes its time from the new start. A repeated rule keeps its id. Among the states
  // sent, 6 cancels the plan and another one revives it. The earlier version is copied by kept
  // before the change is applied.
  const changed = plans(company).change(planId, {
    ...fields,
    ...kept(company, plan),
    ...span,
    // Without a word about it a time that was chosen by hand stays.
    ...(reminderType !== undefined && {
      reminderType: reminderType ?? undefined,
      remindTime: remindTimeOf({ reminderType, planStartTime: span.planStartTime }),
    }),
    operList: invite(company, me, listed(operIds), plan.operList),
    // The calendar's form sends a rule or means none; the other form doesn't speak of it.
    ...((isLock === undefined || repeatRule) && {
      rule: repeatRule && { ...repeatRule, id: plan.rule?.id ?? company.nextId(), isActive: true },
    }),
    ...(isLock !== undefined && { isLock, lockOperName: isLock ? (plan.lockOperName ?? me.realName) : undefined }),
    ...(followPlanState !== undefined && { isCancelled: followPlanState === 6 }),
  });
  // Whoever decides about it reads what it says now.
  const waiting = audits(company).find(planId);
  // The waiting document is overwritten in place, so applicant and approver stay. A decided one
  // keeps the wording it was decided on.
  if (waiting && waiting.isPass === undefined) Object.assign(waiting, asDocument(changed));
});

/**
 * This is stricter than changing a plan: acting for a subordinate is not enough to withdraw or
 * delete.
 */
const ownPlan = (company: Company, me: Person, id: string) => {
  const plan = plans(company).get(id);
  allow(plan.chargeOperId === me.userGuid, '只能处理自己的计划');
  if (plan.isLock && plan.lockOperName !== me.realName) refuse(`计划已被${plan.lockOperName}锁定，不能撤回或删除`);
  return plan;
};
crm.post(at('androidFollowPlan/planDelete'), 'id', ({ company, me, args }) => {
  const { auditStatus } = ownPlan(company, me, args.id);
  // A waiting plan has to be withdrawn first, which brings it to 0. Calendar plans stand at 3 from
  // the start and are refused here too.
  if (auditStatus !== 0 && auditStatus !== 4) refuse('审批中或已通过的计划不能删除');
  audits(company).remove(args.id);
  plans(company).remove(args.id);
});
crm.post(at('androidFollowPlan/androidPlanRevoke'), 'id', ({ company, me, args }) => {
  if (ownPlan(company, me, args.id).auditStatus !== 1) refuse('计划已被审批，不能撤回');
  // With its document gone, the plan can no longer be decided upon by the approver.
  audits(company).remove(args.id);
  plans(company).change(args.id, { auditStatus: 0 });
});
/** The plan behind what an expense names: the plan itself, or one of its days. */
crm.get(
  at('androidFollowPlan/followPlanId'),
  'reference',
  ({ company, args }) => plans(company).get(String(args.reference).split('-')[0]!).id,
);

crm.get(at('androidFollowPlan/AndroidGetSpecialPlanPage'), '', ({ company, me, args }) => {
  // Whoever may read a mission sees it here, without a belongType, and the result is not cut into
  // pages: total is the number of rows sent.
  const rows = plans(company)
    .all.filter(
      (plan) =>
        plan.kind === 'mission' &&
        mayRead(company, me, plan) &&
        holds(plan.content, args.content) &&
        holds(plan.customerName, args.customerName) &&
        holds(plan.chargeOperName, args.operName) &&
        within(plan.planStartTime, args.execBeginDate, args.execEndDate),
    )
    .sort(newestFirst)
    .map((plan) => ({
      id: plan.id,
      content: plan.content,
      followPlanStateName: stateWords(company, plan),
      customerName: plan.customerName,
      chargeOperName: plan.chargeOperName,
      operNames: namesOf(plan.operList),
      planEndTimeName: dayjs(plan.planStartTime).format('YYYY-MM-DD'),
    }));
  return { rows, total: rows.length };
});
crm.post(
  at('androidFollowPlan/androidSpecialNewly'),
  'content relationId relationName planEndTime specialStartTime specialEndTime hours chargeOperId chargeOperName operList',
  ({ company, me, args }) => {
    // The end that was sent is dropped, because it is worked out again from the special times
    // below.
    const { filesRoot, operList, planEndTime: _, ...fields } = args;
    const { specialStartTime: start, specialEndTime: end } = args;
    // A mission of a night ends on the next day, and is sent with the day on which it begins.
    const isNight = dated(end) < dated(start);
    allow(mayActFor(company, me, args.chargeOperId), '只能以自己或下属的名义派发');
    const people = operList.map(({ operId }: Participant) => company.person(operId) ?? refuse('没有这位被指派的人员'));
    if (!people.length) refuse('请选择指派给');
    // Sent as 22:00 to 02:00 of one day, the plan ends at 02:00 of the next, while specialEndTime
    // stays as it was sent. The people are entered as taking part at once, with no invitation to
    // answer.
    const plan = plans(company).add({
      ...(fields as PlanRecord),
      ...spanOf({
        planStartTime: start,
        planEndTime: isNight ? dayjs(end).add(1, 'day').format('YYYY-MM-DD HH:mm') : end,
      }),
      kind: 'mission',
      operList: people.map((person: Person) => asParticipant(person, 2)),
      auditStatus: 1,
    });
    // The files are kept under the plan's id, which exists only after the plan was added.
    keepFiles(company, plan.id, filesRoot);
    submit(company, me, asDocument(plan));
    return plan.id;
  },
);
